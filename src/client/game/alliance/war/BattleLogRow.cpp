/*
 * Draws one march: the two sides with portrait and name, the target's coordinates, and a bar with
 * the time left. `made` builds everything once from the row's data, and `rowChanged` then updates
 * only the bar, reading the times afresh from `row_`.
 */
#include "client/game/alliance/war/BattleLogRow.h"

#include <algorithm>

#include "client/baseUI/Icon.h"
#include "client/baseUI/LabelBar.h"
#include "client/game/hero/HeroIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kFrame = 88, kNameWidth = 160;
constexpr double kLeft = 62, kRight = 640 - 200, kMiddle = 186, kMiddleWidth = 230;
constexpr int kUnknown = 100; // portrait of whoever has none

} // namespace

void BattleLogRow::made()
{
    Container::made();
    addNew<Quad>(640, HEIGHT)->setAlpha(0);
    addSide(kLeft, row_["icon"], row_["username"].toText());
    const Value& target = row_["toicon"];
    // A target without an icon gets the stand-by portrait number, while the attacker's icon is
    // used as it comes.
    addSide(kRight, target.toText().empty() ? Value(kUnknown) : target, $(row_["tousername"].toText()));
    const auto coordinate = [this](const char* axis, const char* key, double y) {
        // The text begins 8 right of the target's portrait, at 440 + 88 + 8 = 536, and its width
        // of 84 ends it at 620, inside the 640 wide row.
        add(DisplayUtil::createLabel(std::string(axis) + row_[key].toText(),
                                     {.x = kRight + kFrame + 8, .y = y, .size = type::SMALL, .shrinks = true, .width = 84}));
    };
    coordinate("X:", "tx", 32);
    coordinate("Y:", "ty", 62);

    const auto march = add(DisplayUtil::createLabel($("行军"), {.x = kMiddle,
                                                                .y = 30,
                                                                .size = type::MEDIUM,
                                                                .color = ink::BAD,
                                                                .bold = true,
                                                                .align = Align::Right,
                                                                .shrinks = true,
                                                                .width = kMiddleWidth / 2 + 20}));
    const auto arrow = MapUIUtils::createImage("more", this);
    // The word is right-aligned and ends at 186 + 135 = 321, so the arrow at 186 + 115 + 30 = 331
    // follows after a gap of 10. Its y centres it on the height of the word.
    arrow->moveTo(kMiddle + kMiddleWidth / 2 + 30, 30 + (march->height() - arrow->height()) / 2);
    bar_ = addNew<LabelBar>(kMiddleWidth);
    bar_->moveTo(kMiddle, 76);
    // Fills the bar for the first time, which needs `bar_` to be set.
    rowChanged();
}

void BattleLogRow::addSide(double x, const Value& icon, const std::string& name)
{
    const auto frame = addNew<Icon>("100-100-0");
    frame->setSource(HeroIcon::getRoleIconPath(icon.toInt()));
    frame->setScale(kFrame / 100);
    frame->moveTo(x, 16);
    // Centres the name under the portrait although it is wider: for x = 62 it starts at 62 + (88 -
    // 160) / 2 = 26 and ends at 186.
    add(DisplayUtil::createLabel(name, {.x = x + (kFrame - kNameWidth) / 2,
                                        .y = 116,
                                        .color = ink::BRIGHT,
                                        .bold = true,
                                        .align = Align::Center,
                                        .shrinks = true,
                                        .width = kNameWidth}));
}

void BattleLogRow::rowChanged()
{
    // A time below 0 counts as 0, which keeps the progress from passing 1. With 30 of 120 seconds
    // left the bar stands at 1 - 0.25 = 0.75, and a total of 0 leaves it empty instead of
    // dividing.
    const double left = std::max(0.0, row_["remainTime"].toNumber()), most = row_["maxTime"].toNumber();
    bar_->setText(Utils::Int2Time(left));
    bar_->setProgress(most > 0 ? 1 - left / most : 0);
}

} // namespace game
