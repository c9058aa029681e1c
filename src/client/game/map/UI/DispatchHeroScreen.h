#pragma once

#include "client/core/BaseScreen.h"
#include "client/vo/HeroVO.h"

namespace game {

class HeroChoiceList;

/// The first step of a march: which hero leads it, if any.
class DispatchHeroScreen : public BaseScreen {
public:
    DispatchHeroScreen();

    int tileType = 0; ///< the target, a `BaseTileType`
    int tileLevel = 0;
    Value oprateData; ///< as for `MapUIManager::showArmyUI`

    Ref<Button> selectTroopBtn;

    // What the guide points at; null while there is no hero.
    DisplayObject* getHeroCheck4Guide() const;
    DisplayObject* getEquip4Guide(int index) const;

    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;

private:
    void createBottom();
    void onHeroChosen();

    void onSelectTroop();
    void checkHero(const HeroVO& hero);
    void checkNoHero();
    void openTroops();
    void startGuide();

    Ref<HeroChoiceList> list_;
};

} // namespace game
