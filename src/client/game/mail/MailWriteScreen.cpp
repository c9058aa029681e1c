/*
 * Builds a form of three text fields, sends what they hold as a letter and asks before unsent text
 * is thrown away. assetsLoaded() creates the fields first, then updateView() fills in the
 * addressee. send() keeps a snapshot in sent_, the server's notice turns it into delivered_, and
 * onBackButton() compares that with the fields to decide whether to ask.
 */
#include "client/game/mail/MailWriteScreen.h"

#include "client/Manager/MailManager.h"
#include "client/core/SceneManager.h"
#include "client/game/mail/LetterMail.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Login.h"
#include "runtime/controls/TextInput.h"

namespace game {

SCREEN(MailWriteScreen, "mailWrite")

namespace {

constexpr const char* kTaken = "mail_sent"; ///< the server's notice
constexpr int kLongestTitle = 40;
constexpr double kFieldWidth = 618, kLineHeight = 60, kLeastText = 200, kAboveText = 290;

} // namespace

MailWriteScreen::MailWriteScreen() : BaseScreen(AssetsTagInXml::MAIL) {}

void MailWriteScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    const auto button = MapUIUtils::createButtonBySkinLink("mail/sendmail_up", "mail/sendmail_down",
                                                           {this, [this](Event&) { send(); }}, nullptr, "", "common");
    button->setName("send");
    header()->setRightItems({button});

    const auto column = add(DisplayUtil::createVerticalLayoutGroup(10, Align::Center, 10));
    column->setLayoutWidth(640);
    addressee_ = addField(*column, "c1", "Addressee", kLineHeight);
    title_ = addField(*column, "c2", "Title", kLineHeight);
    title_->setMaxChars(kLongestTitle);
    // The text gets what the screen leaves after the rest, but at least 200: a height of 960 gives
    // 670, while 450 gives 200 instead of 160 and the page scrolls.
    content_ = addField(*column, "c3", "Content", std::max(kLeastText, h() - kAboveText));
    content_->setMultiline(true);
    // Replaces the rule set by addField(), which also bars line breaks; the letter's text may have
    // them.
    content_->setRestrict("^\t");
    content_->setReturnKey(ReturnKey::Done);
    addressee_->on("enter", this, [this](Event&) { title_->setFocus(); });
    title_->on("enter", this, [this](Event&) { content_->setFocus(); });
    // Takes the snapshot made by send(), not the present fields, so what is typed between sending
    // and the notice still counts as unsent. Notices with another key leave delivered_ alone.
    Conn::onReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, [this](Event& event) {
        if (event.data["key"].text() == kTaken)
            delivered_ = sent_;
    });
    updateView();
}

Ref<TextInput> MailWriteScreen::addField(LayoutGroup& column, const char* icon, const char* name, double height)
{
    column.add(LetterMail::createHeading(icon, $(name)));
    const auto field = column.addNew<TextInput>();
    field->setName(name);
    field->addStyleName(Component::CUSTOM_MAIL_INPUT);
    field->resize(kFieldWidth, height);
    field->setRestrict("^\t\n\r");
    field->setReturnKey(ReturnKey::Next);
    return field;
}

void MailWriteScreen::updateView()
{
    if (const std::string& preset = _sceneManager.mailManager->globalToRoleName; !preset.empty())
        addressee_->setText(preset);
    if (!toAllMember)
        return;
    // This text is only for show: send() goes by the flag and doesn't pass the addressee on.
    addressee_->setText($("所有联盟成员"));
    addressee_->setEditable(false);
}

MailWriteScreen::Letter MailWriteScreen::written() const { return {addressee_->text(), title_->text(), content_->text()}; }

void MailWriteScreen::send()
{
    sent_ = written();
    // A preset left here would be written into the addressee again by the next updateView().
    _sceneManager.mailManager->globalToRoleName.clear();
    if (toAllMember)
        SendMessage::sendAllMemberMail(title_->text(), content_->text());
    else
        SendMessage::sendNewMail(title_->text(), content_->text(), addressee_->text());
}

void MailWriteScreen::onBackButton()
{
    // Until the notice has come delivered_ is empty, and the question appears whatever the fields
    // hold. After it, one changed character in any of the three brings the question back.
    if (delivered_ && written() == *delivered_) // nothing is lost
        return leave();
    Alerts::ask($("Leaving this page will delete your email message.Are you sure you want to leave?"), [this] { leave(); });
}

// Calls the base class directly, as this class's own onBackButton() would ask once more. The
// preset is dropped here too, for the player who leaves without sending.
void MailWriteScreen::leave()
{
    _sceneManager.mailManager->globalToRoleName.clear();
    BaseScreen::onBackButton();
}

} // namespace game
