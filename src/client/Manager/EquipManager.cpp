#include "client/Manager/EquipManager.h"

#include <algorithm>

#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {

void EquipManager::reset()
{
    equips.clear();
    equipStoreMaxSize = 0;
}

Ref<EquipVO> EquipManager::findEquipByUid(const std::string& uid) const
{
    const auto found = std::find_if(equips.begin(), equips.end(), [&](const Ref<EquipVO>& piece) { return piece->uid == uid; });
    return found != equips.end() ? *found : nullptr;
}

void EquipManager::updateEquipData(const Value& datas)
{
    for (const Value& data : datas.items()) {
        if (const Ref<EquipVO> known = findEquipByUid(data["uid"].toText())) {
            Utils::reflectionClass(data, *known);
            continue;
        }
        const auto piece = make<EquipVO>();
        Utils::reflectionClass(data, *piece);
        piece->initData();
        equips.push_back(piece);
    }
    dispatchWith(EQUIPMENT_CHANGE_EVENT);
}

void EquipManager::deleteEquip(const std::string& uid)
{
    if (const Ref<EquipVO> piece = findEquipByUid(uid))
        equips.erase(std::find(equips.begin(), equips.end(), piece));
    dispatchWith(EQUIPMENT_CHANGE_EVENT);
}

std::vector<Ref<EquipVO>> EquipManager::findEquipByHidAndPos(const std::string& hid, int pos, int posType) const
{
    constexpr int kWeapon = 1, kGear = 3; // of these a hero wears two
    std::vector<Ref<EquipVO>> fitting;
    for (const Ref<EquipVO>& piece : equips) {
        const bool free = piece->pos == 0 || piece->pos == pos;
        const bool bothHands = posType == kWeapon && piece->rEquip() && piece->rEquip()->both_hand() != 0;
        const bool handFits = (posType != kWeapon && posType != kGear) || free || bothHands;
        if (piece->posType == posType && (piece->hid.empty() || piece->hid == hid) && handFits)
            fitting.push_back(piece);
    }
    return fitting;
}

int EquipManager::getStuffNum(int id, int quality) const
{
    for (const Value& material : stuff.items())
        if (material["id"].toInt() == id && material["quality"].toInt() == quality)
            return material["count"].toInt();
    return 0;
}

bool EquipManager::hasEquipByPos(std::int32_t posType) const
{
    return std::any_of(equips.begin(), equips.end(), [posType](const Ref<EquipVO>& piece) { return piece->posType == posType; });
}

} // namespace game
