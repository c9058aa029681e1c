#pragma once

#include <vector>

#include "client/core/BaseScreen.h"
#include "client/vo/HeroVO.h"

namespace rt {
class List;
}

namespace game {

class DispatchHeroListItem;

/// The first step of a march: which hero leads it, if any.
class DispatchHeroScreen : public BaseScreen {
public:
    static constexpr const char* NAME = "dispatchHeroScreen";
    static constexpr const char* GUIDE_TAG = "march";
    static constexpr int GUIDE_STEP = 23;

    DispatchHeroScreen();

    int tileType = 0; ///< the target, a `BaseTileType`
    int tileLevel = 0;
    Value oprateData; ///< as for `MapUIManager::showArmyUI`

    Ref<Button> selectTroopBtn;

    // What the guide points at, in the game's coordinates.
    Rect getHeroCheckRect4Guide() const;
    Rect getEquipRect4Guide(int index) const;

    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;

private:
    void createBottom();
    void showHeros();
    Ref<DisplayObject> createRow(const Value& hero);
    DispatchHeroListItem* rowOf(const Value& hero) const;
    void select(HeroVO* hero);
    void onRowSelected(const Value& hero);
    HeroVO* selected() const;

    void onSelectTroop();
    void checkHero(const HeroVO& hero);
    void checkNoHero();
    void openTroops();
    void startGuide();

    Ref<List> list_;
};

} // namespace game
