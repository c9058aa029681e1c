#pragma once

#include <array>

#include "client/core/BaseScreen.h"
#include "client/game/equip/MaterialFormula.h"

namespace rt {
class Label;
}

namespace game {

/// One recipe: four materials around what they become.
class MaterialFormulaScreen : public BaseScreen {
public:
    MaterialFormulaScreen();

    Ref<MaterialVO> mvo; ///< what the recipe makes

    /// `mvo`
    void applyProperties(const Value& properties) override;
    void updateView() override { refresh(); }
    void refresh() override;

protected:
    void assetsLoaded() override;
    void enteredStage() override;

private:
    class Icon;

    void craft();
    void getMaterial();
    void onStock(const Value& data);

    std::array<Ref<Icon>, MaterialFormula::PLACES> places_;
    Ref<Icon> output_;
    Ref<Label> name_;
    Ref<Button> craft_;
};

} // namespace game
