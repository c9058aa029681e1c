/*
 * Keeps the mail manager's stored mails in step with the server's messages and has the list screen
 * redrawn afterwards. The list message replaces the stored list as a whole; the save, delete and
 * mark messages change single mails by uid. New mail leaves the stored list alone: it may close
 * what is open, and it raises a notice.
 */
#include "client/net/handler/MailHandler.h"

#include "client/Manager/MailManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/textures/LoadTexture.h"
#include "protocol/Mail.h"
#include "runtime/controls/TextInput.h"

namespace game {

class MailListScreen;
class MailWriteScreen;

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
    // A saved mail leaves this list, so its uid goes to deleteMail. Without a uid nothing has
    // changed and the screen is not refreshed.
    const std::string uid = message["data"]["uid"].toText();
    if (uid.empty())
        return;
    _sceneManager.mailManager->deleteMail(uid);
    showList();
}

void MailHandler::receiveDeleteMail(const Value& message)
{
    // One message can carry several uids; the screen is refreshed once, after the last of them.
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
    // It closes what is open, but takes nothing from under the hands of somebody who writes.
    if (!TextInput::focused() && Game::instance->navigator->activeScreenID() != screen<MailWriteScreen>().NAME)
        _sceneManager.navManager->destoryNav();
    // The notice comes whether or not the screens were closed, so somebody who is writing still
    // hears of the mail.
    FloatNotice::show(FloatNoticeData::ofRow(kNewMailNotice, LoadTexture::getTexture("notice_mail"), {message["data"]["role"]}));
}

} // namespace game
