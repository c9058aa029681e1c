#pragma once

#include <map>
#include <vector>

#include "client/core/BaseScreen.h"
#include "client/vo/EquipVO.h"
#include "client/vo/MaterialVO.h"

namespace rt {
class Label;
class ScrollContainer;
} // namespace rt

namespace game {

class CraftButton;
class EquipCDSBar;
class EquipQualityGroup;
class EquipmentCraftProp;
class InstandBtn;
class MaterialBar;
class SelecteMaterialSprite;

/// Makes a piece of equipment from a blueprint: its materials, what may come of them, and what it costs.
class EquipCraft : public BaseScreen {
public:
    EquipCraft();

    Ref<EquipVO> equipvo; ///< the blueprint

    /// `equipvo`
    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;

private:
    void setEquip();
    void rebuild();
    void onMaterials(const Value& data);
    void onMoney();
    bool canPay() const;
    void createHead();
    void createNeeds();
    void createStats();
    void createButtons();

    int craftTime() const; ///< seconds
    int instantPrice() const;

    void openMaterialMenu(MaterialBar& row);
    std::vector<Ref<MaterialVO>> getMaterialDatas(const MaterialVO& row) const;
    void changeMaterial(const Value& entry);
    void refreshQualityChance();
    void showQuality(const Value& choice);

    Value getMaterial4Craft() const;
    void setWaiting(bool waiting);
    void craftEquipment();
    void instandCraftEquipment();
    void getMaterial();
    void onEquipments(const Value& data);
    void onRefusal(const Value& data);
    void onQueueChange();

    std::vector<Ref<MaterialBar>> materials_;
    std::map<std::size_t, int> chosen_; ///< qualities that the player wants, by the row of `materials_`
    Ref<ScrollContainer> column_;
    Ref<EquipQualityGroup> qualities_;
    Ref<Label> money_;
    Ref<DisplayObject> statsTitle_;
    Ref<EquipmentCraftProp> stats_;
    Ref<InstandBtn> instant_;
    Ref<CraftButton> craft_;
    Ref<SelecteMaterialSprite> menu_;
    Ref<EquipCDSBar> bar_;
    Ref<Container> mask_;
    int price_ = 0;       ///< of an instant craft
    bool isPaid_ = false; ///< there is enough money, as shown
    bool isInstantCraft_ = false;
};

} // namespace game
