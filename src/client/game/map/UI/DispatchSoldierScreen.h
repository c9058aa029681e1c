#pragma once

#include <map>
#include <vector>

#include "client/core/BaseScreen.h"
#include "client/game/map/vo/TroopChoice.h"
#include "client/vo/HeroVO.h"

namespace game {

class DSListItem;
class HealAllBtn;
class HeroItem;

/// The last step of a march: which troops go. The order goes out from here.
class DispatchSoldierScreen : public BaseScreen {
public:
    DispatchSoldierScreen();

    int tileType = 0;
    Value oprateData; ///< as for `MapUIManager::showArmyUI`
    Ref<HeroVO> hvo;  ///< who leads, or null

    /// Works everything out anew, for another hero or another target.
    void bigRefresh();
    /// Shows the hero, the sums and the time.
    void refresh();

    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;

    /// The requests of a plain march, and what else a rally has to tell.
    virtual int marchHead() const;
    virtual void completeRally(Value&) const {}

private:
    void createRows();
    void createBottom();
    void showCounts();
    void onRowChanged(const Value& change);
    void onFill();
    void onMarch();
    int troopLimit() const;
    int armyState() const { return oprateData["armyState"].toInt(); }
    bool joins() const; ///< the troops go to another player's
    Value toSelectedTile() const;

    TroopChoice choice_;
    std::vector<Ref<DSListItem>> rows_;
    Ref<HeroItem> head_;
    Ref<HealAllBtn> marchBtn_;
};

/// The same against zombie bosses.
class DispatchSoldierScreen_Boss : public DispatchSoldierScreen {
public:
protected:
    int marchHead() const override;
    void completeRally(Value& request) const override;
};

} // namespace game
