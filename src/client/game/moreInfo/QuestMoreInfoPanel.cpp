/*
 * Shows a quest help topic in a pop-up, with one cell in the scrolling column for each section
 * that sectionsOf cuts from the topic's row.
 */
#include "client/game/moreInfo/QuestMoreInfoPanel.h"

#include "client/game/moreInfo/QuestMoreInfoCell.h"
#include "client/game/moreInfo/Sections.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"

namespace game {

void QuestMoreInfoPanel::open(int typeId)
{
    const auto panel = make<QuestMoreInfoPanel>();
    // Filled first, so the panel has its content when it is added as a pop-up.
    panel->showByID(typeId);
    PopUpManager::addPopUp(panel);
}

void QuestMoreInfoPanel::showByID(int typeId)
{
    const auto topic = RMoreInfoQuest::get(typeId);
    _titleTxt->setText(topic.System_title());
    for (const Value& section : sectionsOf(topic, "questID_").items())
        scrollContainer->addNew<QuestMoreInfoCell>()->update(section);
}

} // namespace game
