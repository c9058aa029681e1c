/*
 * Builds the level table of a resource building: a title, a header with two labelled icons, then
 * one row for each level. Labels and figures come from a LevelTable, which reads the selection at
 * that moment, so the building must be selected before updateByObj is called.
 */
#include "client/game/moreInfo/ResBuildingMoreInfoPanel.h"

#include "client/game/moreInfo/LevelTable.h"
#include "client/game/moreInfo/ResBuildingMoreInfoCell.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Scroller.h"

namespace game {

void ResBuildingMoreInfoPanel::updateByObj(const std::string& key)
{
    constexpr double kColumns[] = {170, 375}, kIconSize = 40, kMiddle = 72;
    setRowGap(2);
    const LevelTable table;
    _titleTxt->setText(table.name);

    const Ref<Container> header = addTableHeader();
    for (std::size_t i = 0; i < std::size(kColumns); ++i) {
        // Label 0 is power and is skipped: the columns show labels 1 and 2, matching the fields 1
        // and 2 of the rows. A missing label leaves its heading blank.
        const std::string label = i + 1 < table.labels.size() ? table.labels[i + 1] : std::string();
        const auto column = header->add(
            DisplayUtil::createLabel(label, {.x = kColumns[i], .color = HEADING_COLOR, .wordWrap = true, .width = 150}));
        // Centres the label on 72 however many lines it wraps to: a height of 40 puts it at 52.
        column->setY(kMiddle - column->height() / 2);
        const auto icon = MapUIUtils::createImage(key, header);
        icon->scaleToWidth(kIconSize);
        icon->scaleToHeight(kIconSize);
        icon->moveTo(kColumns[i] - 45, 55);
    }

    for (int level = 1; level <= table.maxLevel; ++level) {
        const auto cell = make<ResBuildingMoreInfoCell>();
        cell->update(Value::object({{"level", level},
                                    {"kind", table.kindOf(level)},
                                    {"income", table.value(level, 1)},
                                    {"capacity", table.value(level, 2)}}));
        scrollContainer->add(cell);
    }
}

} // namespace game
