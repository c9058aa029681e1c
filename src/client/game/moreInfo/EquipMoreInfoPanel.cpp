#include "client/game/moreInfo/EquipMoreInfoPanel.h"

#include "client/game/moreInfo/EquipMoreInfoCell.h"
#include "client/utils/Utils.h"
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

void EquipMoreInfoPanel::showById(int typeId)
{
    const auto topic = RMoreInfoEquip::get(typeId);
    _titleTxt->setText(topic.System_title());
    // All fields but id and title are headings, pieces and texts in turn.
    const int sections = (static_cast<int>(topic.getData().size()) - 2) / 3;
    for (int i = 0; i < sections; ++i) {
        const auto column = [&](const char* name) { return topic.column(name + std::to_string(i)); };
        Value pieces = Value::list();
        if (!column("equipID_").toText().empty())
            for (const std::string& id : Utils::fields(column("equipID_")))
                pieces.push(id);
        scrollContainer->addNew<EquipMoreInfoCell>()->update(
            Value::object({{"sub", column("sub_")}, {"image", pieces}, {"des", column("desc_")}}));
    }
}

} // namespace game
