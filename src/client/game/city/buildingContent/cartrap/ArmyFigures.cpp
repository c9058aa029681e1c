/*
 * Draws an item's icon, beside it the lines on type and match-ups, and below them a title and two
 * columns of figures. The item supplies count, upkeep and match-ups, while the figures are read
 * from the record of its id, in RBulletData for units and RTrap for the rest. It is all built
 * once, in made, so a later change of the item isn't shown.
 */
#include "client/game/city/buildingContent/cartrap/ArmyFigures.h"

#include "client/Manager/TreatManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/game/city/buildingContent/cartrap/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kEdge = 30, kTextX = 245, kWidth = 640;
constexpr double kLine = 38, kFiguresY = cartrap::Icon::SIZE + 14, kFigureLine = 30;

} // namespace

void ArmyFigures::made()
{
    Container::made();
    const auto icon = addNew<cartrap::Icon>(item_);
    icon->setX(kEdge);
    // A locked item gets no count set, not a 0.
    if (!item_->isLock)
        icon->setCount(item_->count);
    addLines();
    addNew<TitleBar>($("属性"))->setY(kFiguresY);
    if (item_->mainType == ArmyItem::UNIT)
        addColumns(RBulletData::get(item_->id));
    else
        addColumns(RTrap::get(item_->id));
}

void ArmyFigures::addLines()
{
    double y = 10;
    // A line moves `y` on by its real height plus 6, at least 38: a wrapped one 80 high takes 86,
    // a single one 26 high takes 38.
    const auto addLine = [&](const std::string& text, std::uint32_t color) {
        const auto line = add(DisplayUtil::createLabel(
            text,
            {.x = kTextX, .y = y, .size = type::MEDIUM, .color = color, .wordWrap = true, .width = kWidth - kTextX - kEdge}));
        y += std::max(kLine, line->height() + 6);
        return line;
    };
    // Upkeep and type are shown for units alone; for traps the match-ups start at the top, at y
    // 10.
    if (item_->mainType == ArmyItem::UNIT) {
        const auto upkeep = add(DisplayUtil::createLabel($("军费:"), {.x = kTextX, .y = y, .size = type::MEDIUM}));
        const auto food = MapUIUtils::createImage("food", this);
        food->setScale(0.45);
        food->moveTo(kTextX + upkeep->width() + 6, y - 4);
        add(DisplayUtil::createLabel(num::shortest(item_->armyCost),
                                     {.x = food->x() + food->width() + 6, .y = y, .size = type::MEDIUM, .color = ink::BRIGHT}));
        y += kLine;
        addLine($("类型:") + $("bullet_" + std::to_string(item_->armyType)), ink::TEXT);
    }
    addLine($("克制兵种:") + TreatManager::getArmyStr(item_->restraintArmy), ink::GOOD);
    addLine($("受制兵种:") + TreatManager::getArmyStr(item_->restrictedArmy), ink::BAD);
}

// A template, since the two record classes are separate types that offer getters of the same
// names.
template <class Row> void ArmyFigures::addColumns(const Row& row)
{
    const auto number = [](double value) { return Utils::numFormat(value); };
    // Dividing by 2.0 keeps the half in "DPS": 10 and 15 average 12.5 before formatting, where
    // whole numbers would give 12.
    const std::pair<const char*, std::string> figures[] = {
        {"伤害力", number(row.dmg_min()) + "~" + number(row.dmg_max())},
        {"DPS", number((row.dmg_min() + row.dmg_max()) / 2.0)},
        {"Attack", number(row.attack())},
        {"生命值", row.health_show()},
        {"DEF", row.defense_show()},
        {"Fast", row.speed_show()},
        {"Range", number(row.range())},
        {"Load", number(row.load())},
    };
    // The number of figures has to stay even: this rounds down, and an odd last one wouldn't be
    // drawn.
    constexpr int lines = std::size(figures) / 2;
    for (int i = 0; i < 2 * lines; ++i) {
        // The first four go left, the rest right: index 5 gets x 330 and the second line, 30 below
        // the first.
        const double x = i < lines ? kEdge : kWidth / 2 + 10, y = kFiguresY + 62 + i % lines * kFigureLine;
        constexpr double width = kWidth / 2 - kEdge - 10;
        add(DisplayUtil::createLabel($("{0}:", $(figures[i].first)), {.x = x, .y = y}));
        add(DisplayUtil::createLabel(figures[i].second,
                                     {.x = x, .y = y, .color = ink::BRIGHT, .align = Align::Right, .width = width}));
    }
}

} // namespace game
