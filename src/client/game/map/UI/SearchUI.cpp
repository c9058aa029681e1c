/*
 * Takes an X and a Y from two digit fields and moves the world view to that tile. Enter in the
 * first field passes the focus to the second; Enter there or the goto button runs search(). With
 * both fields filled the panel closes after the jump, while an empty one leaves it open.
 */
#include "client/game/map/UI/SearchUI.h"

#include <cmath>

#include "client/baseUI/TileBackground.h"
#include "client/game/Game.h"
#include "client/game/map/view/WorldView.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/TextInput.h"

namespace game {
namespace {

constexpr int kHeight = 494;
constexpr int kMostDigits = 4;
constexpr double kButtonWidth = 195, kButtonHeight = 60, kButtonY = 340;

} // namespace

void SearchUI::initBg(int) { BasePanel::initBg(kHeight); }
void SearchUI::initTitle(const std::string&) { BasePanel::initTitle($("Search")); }

void SearchUI::initCustomUI()
{
    MapUIUtils::createTextField("X", this, 50, 50)->moveTo(150, 140);
    MapUIUtils::createTextField("Y", this, 50, 50)->moveTo(150, 225);
    x_ = createInput("x", 135);
    x_->setReturnKey(ReturnKey::Next);
    // y_ is looked up when Enter is pressed, not when the handler is set, so it may be created
    // afterwards.
    x_->on("enter", this, [this](Event&) { y_->setFocus(); });
    y_ = createInput("y", 220);
    y_->setReturnKey(ReturnKey::Done);
    y_->on("enter", this, [this](Event&) {
        y_->clearFocus();
        search();
    });

    // Splits the width that the two buttons leave into three equal gaps, rounded down. A
    // background 600 wide gives (600 - 390) / 3 = 70, so the buttons start at 70 and 335.
    const double gap = std::floor((_bg->width() - 2 * kButtonWidth) / 3);
    DisplayUtil::createBtn1(
        $("Cancel"), this, {this, [this](Event&) { PopUpManager::removePopUp(this, true); }},
        {.type = DisplayUtil::BUTTON_RED, .x = gap, .y = kButtonY, .width = kButtonWidth, .height = kButtonHeight, .size = 20});
    DisplayUtil::createBtn1($("goto"), this, {this, &SearchUI::search},
                            {.x = 2 * gap + kButtonWidth, .y = kButtonY, .width = kButtonWidth, .height = kButtonHeight});
}

Ref<TextInput> SearchUI::createInput(const char* name, double y)
{
    const auto input = make<TextInput>();
    input->setName(name);
    input->addStyleName(Component::CUSTOM_MAIL_INPUT);
    input->setRestrict("0-9");
    input->setMaxChars(kMostDigits);
    input->setNumeric(true);
    input->resize(200, 56);
    input->moveTo(200, y);
    return add(input);
}

void SearchUI::search()
{
    if (x_->text().empty() || y_->text().empty())
        return;
    // The fields admit at most four digits, so both numbers lie between 0 and 9999.
    Game::worldView()->moveToPosition(Value(x_->text()).toInt(), Value(y_->text()).toInt());
    PopUpManager::removePopUp(this, true);
}

} // namespace game
