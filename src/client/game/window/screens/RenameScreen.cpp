#include "client/game/window/screens/RenameScreen.h"

#include "client/game/item/ItemEffectType.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/StringUtil.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Text.h"

namespace game {

SCREEN(RenameScreen)

namespace {

/// What the server answers for a name, and the screen finds out itself.
enum Flag { IN_USE = 0, GOOD = 1, BAD_LENGTH = -1, SPECIAL_CHARACTERS = -2, BAD_NAME = -3 };

constexpr double kLeft = 40, kWidth = 560, kPause = 500;

} // namespace

RenameScreen::RenameScreen() : BaseScreen(AssetsTagInXml::NUL) {}

bool RenameScreen::renamesPlayer() const
{
    return RItem::get(item_["id"].toInt()).effectType() == ItemEffectType::CHANGE_PLAYER_NAME;
}

void RenameScreen::setItem(const Value& item)
{
    item_ = item;
    if (input_)
        updateView();
}

void RenameScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    add(DisplayUtil::createRoundRect(20, 20, 600, 76, 0.8));
    hint_ = add(DisplayUtil::createLabel("", {.x = kLeft, .y = 32, .wordWrap = true, .width = kWidth}));
    message_ = add(DisplayUtil::createLabel("", {.x = kLeft, .y = 124, .color = ink::BAD, .wordWrap = true, .width = kWidth}));
    createInput();
    left_ = addLine(246);
    longest_ = addLine(272);
    shortest_ = addLine(298);
    ok_ = DisplayUtil::createBtn1($("OK"), this,
                                  {this, [this](Event&) { SendMessage::sendUseItem(item_["id"].toInt(), 1, sendName_); }},
                                  DisplayUtil::BUTTON_GREEN);
    ok_->setName("ok");
    ok_->resize(195, 60);
    ok_->moveTo((640 - 195) / 2.0, 350);
    ok_->setVisible(false);
    updateView();

    Conn::onReply(Protocol::S_CHANGE_PLAYER_NAME, this, &RenameScreen::takeCheck);
    Conn::onReply(Protocol::S_CHECK_JUDIAN_NAME_VIL, this, &RenameScreen::takeCheck);
    Conn::onReply(Protocol::S_CHANGE_PLAYER_NAME_SUCCESS, this,
                  [this](Event& event) { takeRename(event.data, "玩家姓名修改成功", "玩家姓名修改失败"); });
    Conn::onReply(Protocol::S_CHANGE_JuDian_NAME_SUCCESS, this,
                  [this](Event& event) { takeRename(event.data, "据点名称修改成功", "据点名称修改失败"); });
}

Ref<Label> RenameScreen::addLine(double y)
{
    return add(DisplayUtil::createLabel("", {.x = kLeft, .y = y, .size = type::SMALL, .color = ink::QUIET, .width = kWidth}));
}

void RenameScreen::createInput()
{
    input_ = addNew<TextInput>();
    input_->setName("player_name");
    input_->moveTo(kLeft, 170);
    input_->resize(490, 60);
    input_->setMaxChars(maxNameLength);
    input_->setRestrict(StringUtil::NO_PUNCTUATION);
    input_->setReturnKey(ReturnKey::Done);
    input_->on("change", this, &RenameScreen::onText);
    input_->on("enter", this, [this](Event&) {
        input_->clearFocus();
        test();
    });
    sign_ = MapUIUtils::createImage("yes", this);
    sign_->moveTo(546, 178);
    sign_->setVisible(false);
}

void RenameScreen::updateView()
{
    if (!input_ || item_.isNull())
        return;
    showLeft();
    longest_->setText($("最大12个字符"));
    shortest_->setText($("Minimum of three characters"));
    hint_->setText(
        $(renamesPlayer() ? "提示:玩家名称只能以字符，数字和下划线组成" : "提示:据点名称只能以字符，数字和下划线组成"));
    input_->setPrompt($(renamesPlayer() ? "Player Name" : "据点名称"));
}

void RenameScreen::showLeft()
{
    left_->setText($("{0} Characters Left", maxNameLength - static_cast<int>(text::length(input_->text()))));
}

void RenameScreen::onText()
{
    showLeft();
    test();
    ok_->setVisible(false);
}

/// What can be known here, then what the server knows: once for each pause in typing.
void RenameScreen::test()
{
    Loop::get().cancel(check_);
    const int length = static_cast<int>(text::length(input_->text()));
    if (length < minNameLength || length > maxNameLength)
        return setTextValidity(BAD_LENGTH);
    if (!Utils::checkStrValidity(input_->text()))
        return setTextValidity(BAD_NAME);
    message_->setText("");
    check_ = Loop::get().after(kPause, this, [this] { askServer(); });
}

void RenameScreen::askServer()
{
    sendName_ = input_->text();
    if (renamesPlayer())
        SendMessage::sendPlayerName(sendName_);
    else
        SendMessage::sendJudianName(sendName_);
}

void RenameScreen::takeCheck(const Value& data)
{
    if (data["name"].toText() == input_->text())
        setTextValidity(data["flag"].toInt());
}

void RenameScreen::takeRename(const Value& data, const char* done, const char* failed)
{
    if (data["name"].toText() != input_->text())
        return;
    if (data["flag"].toInt() == GOOD) {
        Alerts::tell($(done));
        return onBackButton();
    }
    setTextValidity(data["flag"].toInt());
    Alerts::tell($(failed));
}

void RenameScreen::setTextValidity(int flag)
{
    sign_->setTexture(LoadTexture::getTexture(flag == GOOD ? "yes" : "no"));
    sign_->setVisible(true);
    ok_->setVisible(flag == GOOD);
    switch (flag) {
    case GOOD: return message_->setText("");
    case IN_USE: return message_->setText($("The name is already in use"));
    case BAD_LENGTH: return message_->setText($("Invalid length"));
    case SPECIAL_CHARACTERS: return message_->setText($("Contain special characters"));
    case BAD_NAME: return message_->setText($("Invalid name"));
    default: return;
    }
}

} // namespace game
