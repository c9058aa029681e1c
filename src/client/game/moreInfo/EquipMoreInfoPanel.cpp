/*
 * Shows an equipment help topic in a pop-up, with one cell in the scrolling column for each
 * section of the topic's row.
 */
#include "client/game/moreInfo/EquipMoreInfoPanel.h"

#include "client/game/moreInfo/EquipMoreInfoCell.h"
#include "client/game/moreInfo/Sections.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {

void EquipMoreInfoPanel::open(int typeId)
{
    const auto panel = make<EquipMoreInfoPanel>();
    panel->showById(typeId);
    PopUpManager::addPopUp(panel);
}

// Cells are appended to what the column holds, so a panel is meant to be filled once.
void EquipMoreInfoPanel::showById(int typeId)
{
    const auto topic = RMoreInfoEquip::get(typeId);
    _titleTxt->setText(topic.System_title());
    for (const Value& section : sectionsOf(topic, "equipID_").items())
        scrollContainer->addNew<EquipMoreInfoCell>()->update(section);
}

} // namespace game
