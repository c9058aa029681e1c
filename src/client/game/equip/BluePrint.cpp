/*
 * Lists four kinds of equipment, and tapping one opens the EquipmentList for its position type.
 * assetsLoaded() packs each kind into a row object, SurvivorListItem shows it, and showKind()
 * reads the type back from the chosen row.
 */
#include "client/game/equip/BluePrint.h"

#include "client/core/SceneManager.h"
#include "client/game/equip/EquipmentList.h"
#include "client/game/equip/EquipmentTypes.h"
#include "client/game/equip/SurvivorListItem.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(BluePrint, "bluePrintPanel")

BluePrint::BluePrint() : BaseScreen(AssetsTagInXml::EQUIP) { setTitle($("BluePrint")); }

void BluePrint::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setRowContent([](const Value& row) { return make<SurvivorListItem>(row); });
    const auto kind = [](const char* icon, const char* name, int type) {
        return Value::object({{"icon", icon}, {"desc", $(name)}, {"type", type}});
    };
    list_->setDataProvider(Value::list(
        {kind("weaponIcon", "Weapon", EquipmentPosType::WEAPON), kind("clothesIcon", "Body", EquipmentPosType::CLOTHES),
         kind("helmetIcon", "Head", EquipmentPosType::HEAD), kind("gearIcon", "Gear", EquipmentPosType::GEAR)}));
    list_->on("change", this, &BluePrint::showKind);
}

void BluePrint::showKind()
{
    // Read before the choice is cleared, which leaves no selected item. Clearing may send "change"
    // once more, and that second call then ends at the null check.
    const Value kind = list_->selectedItem();
    list_->setSelectedIndex(-1); // the same one may be chosen again
    if (!kind.isNull())
        EquipmentList::open(kind["type"].toInt(), screen<BluePrint>());
}

} // namespace game
