/*
 * Takes a typed name through the checks that can be made here, then asks the server, and offers OK
 * only once a good answer has come. Each change of the text goes through `onText` to `test`, which
 * shows a fault at once or starts a timer for `askServer`. The answer reaches `takeCheck`, OK
 * sends the use of the item with the name, and `takeRename` reports how that went. Both handlers
 * ignore answers for a name other than the one in the field. `setItem` has to come before any
 * testing, because the item decides whether the player or the base is renamed.
 */
#include "client/game/window/NameForm.h"

#include "client/game/item/ItemEffectType.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/HTextFormat.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/StringUtil.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "protocol/Login.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

/// What the server answers for a name, and the form finds out itself.
enum Flag { IN_USE = 0, GOOD = 1, BAD_LENGTH = -1, SPECIAL_CHARACTERS = -2, BAD_NAME = -3, SAME_NAME = -4 };

constexpr double kPause = 500, kInputY = 46, kInputHeight = 60, kSignWidth = 70, kLineHeight = 26;

} // namespace

void NameForm::made()
{
    Container::made();
    message_ =
        add(DisplayUtil::createLabel("", {.color = isFirst_ ? ink::DARK_BAD : ink::BAD, .wordWrap = true, .width = width_}));
    createInput();
    // The three lines of hints start at 46 + 60 + 16 = 122 and are 26 apart, which puts the button
    // at 216. Only the first is kept, as its text changes with the input.
    const double lines = kInputY + kInputHeight + 16;
    left_ = addLine(lines);
    addLine(lines + kLineHeight, $("最大12个字符"));
    addLine(lines + 2 * kLineHeight, $("Minimum of three characters"));
    showLeft();
    const auto rename = [this](Event&) { SendMessage::sendUseItem(item_, 1, input_->text()); };
    ok_ =
        DisplayUtil::createBtn1($("OK"), this, {this, rename},
                                {.type = DisplayUtil::BUTTON_GREEN, .x = (width_ - 195) / 2, .y = lines + 3 * kLineHeight + 16});
    ok_->setName("ok");
    ok_->setVisible(false);

    // Names of the player and of the base are answered under different protocols, but with the
    // same fields, so each pair shares a handler.
    Conn::onReply(Protocol::S_CHANGE_PLAYER_NAME, this, &NameForm::takeCheck);
    Conn::onReply(Protocol::S_CHECK_JUDIAN_NAME_VIL, this, &NameForm::takeCheck);
    Conn::onReply(Protocol::S_CHANGE_PLAYER_NAME_SUCCESS, this, &NameForm::takeRename);
    Conn::onReply(Protocol::S_CHANGE_JuDian_NAME_SUCCESS, this, &NameForm::takeRename);
}

Ref<Label> NameForm::addLine(double y, const std::string& text)
{
    const std::uint32_t color = isFirst_ ? ink::DARK : ink::QUIET;
    return add(DisplayUtil::createLabel(text, {.y = y, .size = type::SMALL, .color = color, .width = width_}));
}

void NameForm::createInput()
{
    input_ = addNew<TextInput>();
    input_->setName("player_name");
    input_->setY(kInputY);
    input_->resize(width_ - kSignWidth, kInputHeight);
    input_->setMaxChars(maxNameLength);
    input_->setRestrict(StringUtil::NO_PUNCTUATION);
    input_->setReturnKey(ReturnKey::Done);
    input_->on("change", this, &NameForm::onText);
    // The flag is set before `say` reads it and is not cleared again. A fault that is on show
    // stays; the hint on allowed characters only fills an empty message.
    input_->on("refused", this, [this](Event&) {
        hasRefused_ = true;
        if (message_->text().empty())
            say("");
    });
    input_->on("enter", this, [this](Event&) {
        input_->clearFocus();
        test();
    });
    sign_ = MapUIUtils::createImage("yes", this);
    sign_->moveTo(width_ - kSignWidth + 16, kInputY + 8);
    sign_->setVisible(false);
}

void NameForm::setItem(int id)
{
    item_ = id;
    input_->setPrompt($(renamesPlayer() ? "Player Name" : "据点名称"));
}

bool NameForm::renamesPlayer() const { return RItem::get(item_).effectType() == ItemEffectType::CHANGE_PLAYER_NAME; }

void NameForm::showLeft()
{
    // After five characters this shows 7, as the limit is 12.
    left_->setText($("{0} Characters Left", maxNameLength - static_cast<int>(text::length(input_->text()))));
}

// The button is hidden last, whatever `test` found: a new text has no answer from the server yet,
// and an earlier approval doesn't count for it.
void NameForm::onText()
{
    showLeft();
    test();
    ok_->setVisible(false);
}

/// What can be known here, then what the server knows: once for each pause in typing.
void NameForm::test()
{
    // Cancelling first makes the pause start anew. With two changes 300 apart, only the second
    // leads to a question, 500 after it; a text that fails below leads to none.
    Loop::get().cancel(check_);
    const int length = static_cast<int>(text::length(input_->text()));
    if (length < minNameLength || length > maxNameLength)
        return setTextValidity(BAD_LENGTH);
    if (!Utils::checkStrValidity(input_->text()))
        return setTextValidity(BAD_NAME);
    // A first name skips this comparison, so the name that the player already has goes on to the
    // server.
    if (!isFirst_ && input_->text() == (renamesPlayer() ? RoleData::roleName : RoleData::landmapname))
        return setTextValidity(SAME_NAME);
    // Removes the fault of an earlier text while the answer is awaited.
    say("");
    check_ = Loop::get().after(kPause, this, [this] { askServer(); });
}

void NameForm::askServer()
{
    if (renamesPlayer())
        SendMessage::sendPlayerName(input_->text());
    else
        SendMessage::sendJudianName(input_->text());
}

void NameForm::takeCheck(const Value& data)
{
    // The player may have typed on since the question was sent. An answer for "Anna" is dropped
    // when the field already holds "Annab".
    if (data["name"].toText() == input_->text())
        setTextValidity(data["flag"].toInt());
}

void NameForm::takeRename(const Value& data)
{
    if (data["name"].toText() != input_->text())
        return;
    if (data["flag"].toInt() == GOOD) {
        dispatchWith(RENAMED);
        return;
    }
    // The flag is not `GOOD` here, so this also hides the button until a later check succeeds.
    setTextValidity(data["flag"].toInt());
    Alerts::tell($(renamesPlayer() ? "玩家姓名修改失败" : "据点名称修改失败"));
}

// Brings sign, button and message in line with one flag, from the server or from `test`. A flag
// without a case below gets the "no" sign and no button, but leaves the message as it is.
void NameForm::setTextValidity(int flag)
{
    sign_->setTexture(LoadTexture::getTexture(flag == GOOD ? "yes" : "no"));
    sign_->setVisible(true);
    ok_->setVisible(flag == GOOD);
    switch (flag) {
    case GOOD: return say("");
    case IN_USE: return say($("The name is already in use"));
    case BAD_LENGTH: return say($("Invalid length"));
    case SPECIAL_CHARACTERS: return say($("Contain special characters"));
    case BAD_NAME: return say($("Invalid name"));
    case SAME_NAME: return say($("This is the name already."));
    default: return;
    }
}

/// While nothing is wrong, it explains why some of what was typed isn't there.
void NameForm::say(const std::string& fault)
{
    // The colours depend on the paper behind the form, and an empty `fault` selects the quiet one,
    // for the hint.
    const std::uint32_t bad = isFirst_ ? ink::DARK_BAD : ink::BAD, quiet = isFirst_ ? ink::DARK : ink::QUIET;
    message_->setFormat(HTextFormat(20, fault.empty() ? quiet : bad));
    message_->setText(fault.empty() && hasRefused_ ? $("提示:玩家名称只能以字符，数字和下划线组成") : fault);
}

} // namespace game
