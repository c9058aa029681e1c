/*
 * Shows a survivor help topic in a pop-up: a title and one cell for each pair of heading and text
 * in the topic's row.
 */
#include "client/game/moreInfo/SurvivorMoreInfoPanel.h"

#include "client/game/moreInfo/SurvivorMoreInfoCell.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {

void SurvivorMoreInfoPanel::open(unsigned typeId)
{
    const auto panel = make<SurvivorMoreInfoPanel>();
    panel->showByID(typeId);
    PopUpManager::addPopUp(panel);
}

void SurvivorMoreInfoPanel::showByID(unsigned typeId)
{
    const auto topic = RMoreInfoHero::get(static_cast<int>(typeId));
    _titleTxt->setText(topic.System_title());
    // All fields but id and title are headings and texts in turn.
    const int sections = (static_cast<int>(topic.getData().size()) - 2) / 2;
    // Columns are numbered from 0: a row of 8 fields has (8 - 2) / 2 = 3 sections, from sub_0 and
    // desc_0 to sub_2 and desc_2.
    for (int i = 0; i < sections; ++i) {
        const auto cell = make<SurvivorMoreInfoCell>();
        cell->update(Value::object(
            {{"sub", topic.column("sub_" + std::to_string(i))}, {"des", topic.column("desc_" + std::to_string(i))}}));
        scrollContainer->add(cell);
    }
}

} // namespace game
