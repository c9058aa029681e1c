#include "client/net/handler/MailHandler.h"

#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/net/heads/Mail.h"
#include "client/textures/LoadTexture.h"

namespace game {

class MailListScreen;

constexpr int kNewMailNotice = 21;

MailHandler::MailHandler()
{
    listen(Protocol::S_MAIL_LIST, &MailHandler::receiveMailListHandler);
    listen(Protocol::S_SAVE_MAIL, &MailHandler::receiveSaveMail);
    listen(Protocol::S_MAIL_DELETE, &MailHandler::receiveDeleteMail);
    ignore({Protocol::S_MAIL_INFO}); // the screen that asked for it takes it
    listen(Protocol::S_MARK_MAIL, &MailHandler::receiveMarkHandler);
    listen(Protocol::S_NEW_MAIL, &MailHandler::receiveNewMailHandler);
}

void MailHandler::showList() { _sceneManager.navManager->updateActiveScreen(screen<MailListScreen>()); }

void MailHandler::receiveMailListHandler(const Value& message)
{
    _sceneManager.mailManager->mailList = message["data"];
    showList();
}

void MailHandler::receiveSaveMail(const Value& message)
{
    const std::string uid = message["data"]["uid"].toText();
    if (uid.empty())
        return;
    _sceneManager.mailManager->deleteMail(uid);
    showList();
}

void MailHandler::receiveDeleteMail(const Value& message)
{
    for (const Value& uid : message["data"].items())
        _sceneManager.mailManager->deleteMail(uid.toText());
    showList();
}

void MailHandler::receiveMarkHandler(const Value& message)
{
    for (const Value& uid : message["data"].items())
        _sceneManager.mailManager->markMail(uid.toText());
    showList();
}

void MailHandler::receiveNewMailHandler(const Value& message)
{
    _sceneManager.navManager->destoryNav();
    FloatNotice::show(FloatNoticeData::ofRow(kNewMailNotice, LoadTexture::getTexture("notice_mail"), {message["data"]["role"]}));
}

} // namespace game
