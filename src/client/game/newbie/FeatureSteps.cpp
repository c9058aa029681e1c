/*
 * Looks up the controls that feature guides point at, on the screen that is open right now. A
 * class for a step picks out the indexes whose control must be searched for, and draws the others
 * with the target that the manager holds already. A search that finds nothing ends the guide. The
 * factory at the end ties steps to classes.
 */
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/city/buildingContent/Academy.h"
#include "client/game/city/buildingContent/BaseAmmoAndWall.h"
#include "client/game/city/buildingContent/TechClassifyItem.h"
#include "client/game/map/UI/DispatchHeroScreen.h"
#include "client/game/newbie/BaseGuide.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/window/screens/BuildingInfoScreen.h"

// The steps that explain a feature once.

namespace game {
namespace {

/// The open screen, if it is the one that a record belongs to.
template <class Screen> Screen* openScreen() { return dynamic_cast<Screen*>(Game::instance->navigator->activeScreen()); }

// Null both when another screen is open and when the building screen shows other content.
template <class Content> Content* openBuilding()
{
    const auto* screen = openScreen<BuildingInfoScreen>();
    return screen ? dynamic_cast<Content*>(screen->content.get()) : nullptr;
}

class BaseFirstGuide : public BaseGuide {
public:
    using BaseGuide::BaseGuide;

protected:
    /// Without what it explains, the guide has nothing left to say.
    void pointAt(DisplayObject* control)
    {
        // `over` drops the manager's control, which is this object. Nothing here or in a caller
        // may touch a member afterwards, so each `goIndex` calls `pointAt` as its last act.
        if (!control)
            return FirstGuideManager::getInstance().over();
        // Set first, since `showDialog` draws over whatever `target` holds.
        manager_.target = control;
        manager_.showDialog();
    }
};

class FirstGuideBullet : public BaseFirstGuide {
public:
    using BaseFirstGuide::BaseFirstGuide;
    void goIndex(int index) override
    {
        // The index alone is enough, as the factory makes this class for a single step.
        if (index != GuideStep::FIRST_UNIT.index)
            return manager_.showDialog();
        const auto* plant = openBuilding<BaseAmmoAndWall>();
        // An empty list has no row to point at. The step stays the same, so `show` keeps this
        // object and enters `goIndex` again, with index 1, before this call returns.
        if (plant && plant->list->dataProvider()->length() == 0)
            return manager_.show(GuideStep::S20, 1); // the button leads here again
        pointAt(plant ? plant->list->rowAt(0) : nullptr);
    }
};

class FirstGuideTech : public BaseFirstGuide {
public:
    using BaseFirstGuide::BaseFirstGuide;
    void goIndex(int index) override
    {
        if (index != GuideStep::RESEARCH_CATEGORY.index)
            return manager_.showDialog();
        const auto* laboratory = openBuilding<Academy>();
        pointAt(laboratory ? laboratory->items[0].get() : nullptr);
    }
};

class FirstGuideMarch : public BaseFirstGuide {
public:
    using BaseFirstGuide::BaseFirstGuide;
    void goIndex(int index) override
    {
        const auto is = [index](GuideRecord record) { return index == record.index; };
        if (!is(GuideStep::CHOOSE_HERO) && !is(GuideStep::WEAPON_SLOT) && !is(GuideStep::SELECT_TROOP))
            return manager_.showDialog();
        const auto* screen = openScreen<DispatchHeroScreen>();
        if (!screen)
            return pointAt(nullptr);
        // Just three indexes get this far, so the last branch stands for `SELECT_TROOP`. A null
        // from the screen ends the guide, as a missing screen does.
        pointAt(is(GuideStep::CHOOSE_HERO)   ? screen->getHeroCheck4Guide()
                : is(GuideStep::WEAPON_SLOT) ? screen->getEquip4Guide(0)
                                             : screen->selectTroopBtn.get());
    }
};

} // namespace

std::unique_ptr<BaseGuide> GuideFactory::CreateFirstGuide(int step)
{
    FirstGuideManager& manager = FirstGuideManager::getInstance();
    switch (step) {
    case GuideStep::S20: return std::make_unique<FirstGuideBullet>(manager);
    case GuideStep::S21: return std::make_unique<FirstGuideTech>(manager);
    case GuideStep::S23: return std::make_unique<FirstGuideMarch>(manager);
    case GuideStep::S22:
    case GuideStep::S24:
    case GuideStep::S25: return std::make_unique<BaseFirstGuide>(manager); // the screens hand over all that they need
    // `show` still notes a step without a control, but calls no `goIndex` for it.
    default: return nullptr;
    }
}

} // namespace game
