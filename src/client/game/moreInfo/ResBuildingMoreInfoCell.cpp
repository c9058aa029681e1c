/*
 * Draws one row of the resource table: a background with level, income and capacity side by side
 * on it.
 */
#include "client/game/moreInfo/ResBuildingMoreInfoCell.h"

#include "client/game/moreInfo/MoreInfoBasePanel.h"
#include "client/utils/Utils.h"
#include "runtime/data/Numbers.h"

namespace game {

void ResBuildingMoreInfoCell::updateSub(const Value& obj)
{
    // Comes first so that the columns are drawn over it.
    addBackground(obj["kind"].toInt(), 60);
    // Below 1 it is shown as a percentage with two decimals: 0.125 becomes 12.50%.
    const double capacity = obj["capacity"].toNumber();
    const auto column = [this](const std::string& text, double x, double width) {
        add(createText(text, x, 20, width, MoreInfoBasePanel::TEXT_COLOR));
    };
    column(obj["level"].toText(), 40, 100);
    column(Utils::numFormat(obj["income"].toNumber()), 150, 300);
    // No wider than the box: the panel is centred by its content.
    column(capacity < 1 ? num::fixed(capacity * 100, 2) + "%" : Utils::numFormat(capacity), 370, 160);
}

} // namespace game
