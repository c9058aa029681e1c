/*
 * Keeps the player's pieces of equipment and the material stock, and works out from them what can
 * be worn or crafted. Pieces are matched by `uid`: updateEquipData changes or adds them,
 * deleteEquip removes them, and both announce it with the same event. Material queries walk a list
 * of entries, and fillRecipe hands out units on paper only, so asking canCraft uses nothing up.
 */
#include "client/Manager/EquipManager.h"

#include <algorithm>
#include <map>

#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/equip/EquipmentStore.h"
#include "client/game/equip/EquipmentTypes.h"
#include "client/game/item/ItemEffectType.h"
#include "client/utils/UUID.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {

EquipManager::EquipManager()
{
    // As reset keeps the stock, it is dropped here, so that another player doesn't start with the
    // materials of the one before.
    _sceneManager.netManager->on(NetManager::ANOTHER_PLAYER, this, [this](Event&) { stuff = {}; });
}

void EquipManager::reset()
{
    equips.clear();
    equipStoreMaxSize = 0;
}

Ref<EquipVO> EquipManager::findEquipByUid(const std::string& uid) const
{
    // The result is the stored piece itself, so a change made through it shows in `equips`.
    const auto found = std::find_if(equips.begin(), equips.end(), [&](const Ref<EquipVO>& piece) { return piece->uid == uid; });
    return found != equips.end() ? *found : nullptr;
}

void EquipManager::updateEquipData(const Value& datas)
{
    for (const Value& data : datas.items()) {
        // A known piece is changed in place, so whoever holds it sees the new values and its place
        // in the order stays. Only a new one goes through initData, after its fields are filled.
        if (const Ref<EquipVO> known = findEquipByUid(data["uid"].toText())) {
            Utils::reflectionClass(data, *known);
            continue;
        }
        const auto piece = make<EquipVO>();
        Utils::reflectionClass(data, *piece);
        piece->initData();
        equips.push_back(piece);
    }
    // One event for the whole batch, not one for each piece.
    dispatchWith(EQUIPMENT_CHANGE_EVENT);
}

void EquipManager::deleteEquip(const std::string& uid)
{
    if (const Ref<EquipVO> piece = findEquipByUid(uid))
        equips.erase(std::find(equips.begin(), equips.end(), piece));
    // Sent even when no piece had this uid.
    dispatchWith(EQUIPMENT_CHANGE_EVENT);
}

std::vector<Ref<EquipVO>> EquipManager::findEquipByHidAndPos(const std::string& hid, int pos, int posType) const
{
    std::vector<Ref<EquipVO>> fitting;
    for (const Ref<EquipVO>& piece : equips) {
        const bool free = piece->pos == 0 || piece->pos == pos;
        // A two-handed weapon passes for either hand, even when it is worn in the other one.
        const bool bothHands = posType == EquipmentPosType::WEAPON && piece->rEquip() && piece->rEquip()->both_hand() != 0;
        // The position matters only for weapons and gear. A one-handed weapon worn at position 1
        // isn't offered for position 2, while one at position 0 is offered for both.
        const bool handFits = (posType != EquipmentPosType::WEAPON && posType != EquipmentPosType::GEAR) || free || bothHands;
        if (piece->posType == posType && (piece->hid.empty() || piece->hid == hid) && handFits)
            fitting.push_back(piece);
    }
    return fitting;
}

bool EquipManager::hasEquipByPos(std::int32_t posType) const
{
    return std::any_of(equips.begin(), equips.end(), [posType](const Ref<EquipVO>& piece) { return piece->posType == posType; });
}

void EquipManager::updateStoreMaxSize(int maxSize)
{
    equipStoreMaxSize = maxSize;
    dispatchWith(STORE_MAX_SIZE_CHANGE_EVENT, maxSize);
}

Value EquipManager::getStuff(int materialId, int quality, const Value& list)
{
    for (const Value& entry : list.items())
        if (entry["id"].toInt() == materialId && entry["quality"].toInt() == quality)
            return entry;
    return {};
}

int EquipManager::getStuffNum(int materialId, int quality, const Value& list)
{
    // A quality of 0 or below adds up the entries of the material in all qualities.
    if (quality > 0)
        return getStuff(materialId, quality, list)["count"].toInt();
    int sum = 0;
    for (const Value& entry : list.items())
        if (entry["id"].toInt() == materialId)
            sum = num::sum(sum, entry["count"].toInt());
    return sum;
}

std::vector<Ref<MaterialVO>> EquipManager::fillRecipe(int eid) const
{
    const Value recipe = REquipment::get(eid).stuff();
    // Units already given to earlier places, by material and quality. The stock itself isn't
    // changed, so without this two places could claim the same unit.
    std::map<std::pair<int, int>, int> taken;
    std::vector<Ref<MaterialVO>> places;
    // The recipe is a flat row of pairs, material then lowest quality: {7, 2, 7, 2} makes two
    // places. A last number without a partner is ignored.
    for (std::size_t i = 0; i + 1 < recipe.size(); i += 2) {
        const auto place = make<MaterialVO>();
        place->uid = UUID::create();
        place->id = recipe[i].toInt();
        place->quality = place->qualityRequire = recipe[i + 1].toInt();
        // Goes from the best quality down and stops once `count` is set. If the stock has one unit
        // of material 7 in Q_6 and one in quality 2, the first of those two places gets the Q_6
        // unit; the second finds it taken (1 < 1 fails) and goes down to quality 2.
        for (int quality = EquipmentQuality::Q_6; quality >= place->qualityRequire && !place->count; --quality)
            if (int& used = taken[{place->id, quality}]; used < getStuffNum(place->id, quality)) {
                ++used;
                // From here `quality` is that of the unit found, while `qualityRequire` keeps what
                // the recipe asks for.
                place->quality = quality;
                place->count = 1;
            }
        place->initData();
        places.push_back(place);
    }
    return places;
}

bool EquipManager::canCraft(const EquipVO& data) const
{
    const auto places = fillRecipe(data.eid);
    const bool filled = std::all_of(places.begin(), places.end(), [](const Ref<MaterialVO>& place) { return place->count > 0; });
    // An empty recipe counts as filled, since all_of is true for no places, so the blueprint's row
    // must also exist.
    return filled && REquipment::get(data.eid);
}

void EquipManager::openEquipmentStore(const std::string& back)
{
    _sceneManager.navManager->showScreen(screen<EquipmentStore>(), {{"complete", NavManager::backTo(back)}});
}

void EquipManager::buyGrids()
{
    _sceneManager.itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::ADD_EQUIP_BAG_GRIDS,
                                                 screen<EquipmentStore>(), true);
}

} // namespace game
