#pragma once

#include <string>
#include <utility>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/vo/EquipVO.h"
#include "client/vo/MaterialVO.h"

namespace game {

/// Equipment that the player owns, and the material stock.
class EquipManager : public BaseManager {
public:
    static constexpr const char* EQUIPMENT_CHANGE_EVENT = "equipmentChangeEvent";
    static constexpr const char* STORE_MAX_SIZE_CHANGE_EVENT = "storeMaxSizeChangeEvent"; ///< with the size

    std::vector<Ref<EquipVO>> equips; ///< worn or not, in order of arrival
    int equipStoreMaxSize = 0;        ///< cells of the storage that are unlocked
    Value stuff;                      ///< materials as the server lists them: `id`, `quality`, `count`; null before

    EquipManager();
    /// The materials stay: a new login of the same player doesn't always bring them.
    void reset() override;
    /// Takes pieces of the server's, known or new.
    void updateEquipData(const Value& datas);
    void deleteEquip(const std::string& uid);
    void updateStoreMaxSize(int maxSize);
    Ref<EquipVO> findEquipByUid(const std::string& uid) const; ///< or null
    /// What a hero may be offered for a slot: nothing of other heroes', and nothing from the other hand.
    std::vector<Ref<EquipVO>> findEquipByHidAndPos(const std::string& hid, int pos, int posType) const;
    /// Whether the player owns a piece for a kind of slot.
    bool hasEquipByPos(std::int32_t posType) const;

    // The stock of materials, or another list of the same form
    /// The entry of a material in one quality; null when there is none.
    Value getStuff(int materialId, int quality) const { return getStuff(materialId, quality, stuff); }
    static Value getStuff(int materialId, int quality, const Value& list);
    /// Units of a material in one quality, or in all of them when it is 0.
    int getStuffNum(int materialId, int quality) const { return getStuffNum(materialId, quality, stuff); }
    static int getStuffNum(int materialId, int quality, const Value& list);
    /// One unit for each place of a blueprint's recipe, in its order: the best that is left in the stock. A place
    /// that finds none has the `count` 0 and the quality that it needs.
    std::vector<Ref<MaterialVO>> fillRecipe(int eid) const;
    /// Whether `fillRecipe` finds a unit for every place of the blueprint `eid`.
    bool canCraft(const EquipVO& data) const;
    /// Material and quality from the number that stands for both, as in `componentCombine`.
    static std::pair<int, int> getMaterialCombineQuality(int id) { return {id / 10, id % 10}; }

    /// The storage. Leads back to the screen `back`.
    void openEquipmentStore(const std::string& back = "");
    /// The items that unlock more of its cells.
    void buyGrids();
};

} // namespace game
