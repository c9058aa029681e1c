#pragma once

#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/EquipVO.h"

namespace game {

/// Equipment that the player owns, and the material stock.
class EquipManager : public BaseManager {
public:
    static constexpr const char* EQUIPMENT_CHANGE_EVENT = "equipmentChangeEvent";

    std::vector<Ref<EquipVO>> equips; ///< worn or not, in order of arrival
    int equipStoreMaxSize = 0;
    Value stuff; ///< materials as the server lists them: `id`, `quality`, `count`; null before

    void reset() override;
    /// Takes pieces of the server's, known or new.
    void updateEquipData(const Value& datas);
    void deleteEquip(const std::string& uid);
    Ref<EquipVO> findEquipByUid(const std::string& uid) const; ///< or null
    /// What a hero may be offered for a slot: nothing of other heroes', and nothing from the other hand.
    std::vector<Ref<EquipVO>> findEquipByHidAndPos(const std::string& hid, int pos, int posType) const;
    /// Whether the player owns a piece for a kind of slot.
    bool hasEquipByPos(std::int32_t posType) const;
    /// How much there is of a material in one quality.
    int getStuffNum(int id, int quality) const;
};

} // namespace game
