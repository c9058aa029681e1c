/*
 * Shows one mail in full and lets the player step to the one before or after it. The place in the
 * list is kept in the mail manager, not here: the screen asks the server for the chosen mail, and
 * each reply goes to show, which replaces the view with one made for its kind. Stepping moves the
 * shared index and sends the next request.
 */
#include "client/game/mail/MailInfoScreen.h"

#include "client/Manager/MailManager.h"
#include "client/core/SceneManager.h"
#include "client/game/mail/BattleMail.h"
#include "client/game/mail/BossMail.h"
#include "client/game/mail/LetterMail.h"
#include "client/game/mail/MailType.h"
#include "client/game/mail/ScoutMail.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Mail.h"

namespace game {

SCREEN(MailInfoScreen, "mailInfo")

namespace {

/// The view of a mail's details, by its kind; null for an unknown one.
Ref<LayoutGroup> mailViewFactory(int mailType, const Value& data)
{
    // The constants are unsigned, hence the cast; a negative kind becomes a huge number and ends
    // in the default case.
    switch (static_cast<std::uint32_t>(mailType)) {
    case MailType::GENERAL: return make<SystemMail>(data);
    case MailType::SCOUT: return make<ScoutMail>(data);
    case MailType::BATTLE: return make<BattleMail>(data);
    case MailType::RESOURCE: return make<ResMail>(data);
    case MailType::HASSCOUT: return make<HasScountMail>(data);
    case MailType::PLAYERMAIL: return make<PlayerMail>(data);
    case MailType::BOSSMAIL: return make<BossMail>(data);
    case MailType::EXPLOREMAIL: return make<ExploreMail>(data);
    default: return {};
    }
}

} // namespace

MailInfoScreen::MailInfoScreen() : BaseScreen(AssetsTagInXml::MAIL) {}

void MailInfoScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    const auto createButton = [this](const char* name, int by) {
        const std::string picture = std::string("mail/") + name;
        const auto button = DisplayUtil::createIconBtn(picture + "_up", picture + "_down", "common", nullptr,
                                                       {this, [this, by](Event&) { step(by); }});
        button->setName(name);
        return button;
    };
    last_ = createButton("last", -1);
    next_ = createButton("next", 1);
    header()->setRightItems({last_, next_});
    // Needs both buttons, so it can't run any earlier.
    updateButtons();
    // Listens before asking, so that the handler is in place when the reply comes.
    Conn::onReply(Protocol::S_MAIL_INFO, this, &MailInfoScreen::show);
    SendMessage::sendGetMailInfo(_sceneManager.mailManager->clickMailUid);
}

// Runs for each reply, the first as well as those after a step. A kind without a view leaves just
// the title.
void MailInfoScreen::show(const Value& letter)
{
    removeChildren(true);
    // Back to the top, or a short mail after a long one could open scrolled down.
    setScrollPosition({});
    setTitle($("Mail"));
    if (const auto view = mailViewFactory(letter["aidType"].toInt(), letter))
        add(view);
}

// Relies on updateButtons to stay within the list: at either end the button that would leave it is
// disabled. The old mail stays in view until the reply arrives.
void MailInfoScreen::step(int by)
{
    MailManager& mails = *_sceneManager.mailManager;
    mails.clickMailIndex += by;
    updateButtons();
    if (const Value& record = mails.mailList[mails.clickMailIndex]; record.isObject())
        SendMessage::sendGetMailInfo(record["uid"].toText());
}

void MailInfoScreen::updateButtons()
{
    const MailManager& mails = *_sceneManager.mailManager;
    // With three mails, index 0 allows only the next and index 2 only the last, since 2 + 1 < 3 is
    // false. Adding to the index instead of taking one from the unsigned size also keeps an empty
    // list right.
    last_->setEnabled(mails.clickMailIndex > 0);
    next_->setEnabled(mails.clickMailIndex + 1 < static_cast<int>(mails.mailList.size()));
}

} // namespace game
