/*
 * Lets the player type a notice and sends it when the button is pressed. The press itself doesn't
 * close the screen: it goes back when the server's S_ALLIANCE_NOTICE reply arrives, and stays open
 * with its text until then.
 */
#include "client/game/alliance/manage/ChangeNoticeScreen.h"

#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Alliance.h"
#include "runtime/controls/TextInput.h"

namespace game {

SCREEN(ChangeNoticeScreen, "changeAllianceNotice")

namespace {

constexpr int kMostCharacters = 50;
constexpr double kWidth = 560, kHeight = 180;

} // namespace

ChangeNoticeScreen::ChangeNoticeScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void ChangeNoticeScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto column = add(DisplayUtil::createVerticalLayoutGroup(30, Align::Center, 40));
    column->setLayoutWidth(640);
    input_ = column->addNew<TextInput>();
    input_->setName("notice");
    input_->addStyleName(Component::CUSTOM_MAIL_INPUT);
    input_->resize(kWidth, kHeight);
    input_->setMultiline(true);
    input_->setMaxChars(kMostCharacters);
    // The leading caret excludes what follows it, so anything but a tab can be typed.
    input_->setRestrict("^\t");
    input_->setReturnKey(ReturnKey::Done);
    // The text is read at the moment of the press and handed on as it is, even when empty.
    DisplayUtil::createBtn1($("Accept"), column, {this, [this](Event&) { SendMessage::sendChangeNotice(input_->text()); }},
                            {.type = DisplayUtil::BUTTON_GREEN});
    Conn::onReply(Protocol::S_ALLIANCE_NOTICE, this, &ChangeNoticeScreen::onBackButton);
}

} // namespace game
