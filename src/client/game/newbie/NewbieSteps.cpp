/*
 * Decides what the guide points at for the records of steps 1 to 4. The factory picks a class by
 * step, and its goIndex() picks a target by index, so an index means something only within its own
 * class. Records that point at the town or the HUD first clear the way with enterTown(), then set
 * the target and show the dialog. The other records just show the dialog.
 */
#include "client/App.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/InnerCity.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/MainUIButton.h"
#include "client/game/mainUI/QuestMainButton.h"
#include "client/game/newbie/BaseGuide.h"
#include "client/game/newbie/GuideManager.h"
#include "client/globals/GameType.h"
#include "client/net/SendMessage.h"
#include "client/queue/QueueBar.h"
#include "client/queue/QueueSprite.h"
#include "runtime/controls/Button.h"
#include "runtime/display/Stage.h"

// The steps that lead a new player.

namespace game {
namespace {

constexpr int kEmptyPlot = 101;

SceneManager& managers() { return SceneManager::getInstance(); }

/// Each of these steps has a record or two that point at the town or the HUD.
class NewbieGuide : public BaseGuide {
public:
    using BaseGuide::BaseGuide;

protected:
    // The target is set before the dialog is shown. It may be null when the HUD or the wanted
    // button isn't there; the dialog is shown all the same.
    void pointAt(DisplayObject* control)
    {
        manager_.target = control;
        manager_.showDialog();
    }

    /// Whatever the player has opened meanwhile goes.
    static void enterTown()
    {
        managers().navManager->destoryNav();
        if (App::sceneID == GameType::WORLD_MAP)
            managers().cityManager->toMainCity();
    }

    // Brings the plot into view if need be, then points at its ground. The place is measured after
    // enterTown(), as the town has to be the scene by then.
    void pointAtPlot(int pos)
    {
        enterTown();
        CityManager& city = *managers().cityManager;
        BuildingGrid* plot = city.innerCity->getBuildingGrid(pos);
        const Rect place = plot->bounds(App::stage.get());
        const double top = MainUI::PADDING_TOP * App::getScaleX(), bottom = MainUI::getQuestBarTop();
        // The plot has to lie between the sides, above the quest bar and at least twice the top
        // padding down. If top were 100, a plot at y 150 would still move the town, since 150 <
        // 200.
        if (place.x < 0 || place.right() > App::STAGE_WIDTH || place.y < 2 * top || place.bottom() > bottom)
            city.move2Building(pos, 0);
        pointAt(plot->ground());
    }

    // Takes the button of the first queue bar that holds a building job; later ones are passed
    // over. Without such a bar the target is null.
    void pointAtJob()
    {
        enterTown();
        Button* button = nullptr;
        if (const MainUI* hud = Game::hud())
            for (const Ref<QueueBar>& bar : hud->queues->queueBarList)
                if (!button && bar->queueData()->type() == QueueType::BUILD)
                    button = bar->_btn;
        pointAt(button);
    }

    /// At a button of the HUD.
    template <class ButtonRef> void pointAtHud(ButtonRef MainUI::*button)
    {
        enterTown();
        const MainUI* hud = Game::hud();
        pointAt(hud ? (hud->*button).get() : nullptr);
    }
};

// Index 3 points at the empty plot and index 7 at the job's button.
class GuideBuild : public NewbieGuide {
public:
    using NewbieGuide::NewbieGuide;
    void goIndex(int index) override
    {
        if (index == GuideStep::EMPTY_PLOT.index)
            pointAtPlot(kEmptyPlot);
        else if (index == GuideStep::FREE_BUILD.index)
            pointAtJob();
        else
            manager_.showDialog();
    }
};

// Index 2 points at the hall and index 6 at the job's button. In GuideBuild the same index 6 is
// BUILD_RUNS and has no target.
class GuideUpgradeBuilding : public NewbieGuide {
public:
    using NewbieGuide::NewbieGuide;
    void goIndex(int index) override
    {
        // Asked at both indices, so a job that is still queued at index 2 is ended then.
        if (index == GuideStep::UPGRADE_START.index || index == GuideStep::OLD_BUILDING.index)
            endJob();
        if (index == GuideStep::OLD_BUILDING.index)
            pointAtPlot(GuideManager::HALL_PLOT);
        else if (index == GuideStep::FREE_UPGRADE.index)
            pointAtJob();
        else
            manager_.showDialog();
    }

private:
    /// The queue has to be free for the upgrade.
    static void endJob()
    {
        // Only a request goes out here. The guide goes on to its dialog without waiting for an
        // answer.
        if (const Ref<QueueData> job = managers().queueManager->getFirst(QueueType::BUILD))
            SendMessage::sendFreeBuilding(job->building()->pos);
    }
};

class GuideQuest : public NewbieGuide {
public:
    using NewbieGuide::NewbieGuide;
    void goIndex(int index) override
    {
        if (index == GuideStep::QUESTS.index)
            pointAtHud(&MainUI::taskBtn);
        else
            manager_.showDialog();
    }
};

class GuideItems : public NewbieGuide {
public:
    using NewbieGuide::NewbieGuide;
    void goIndex(int index) override
    {
        if (index == GuideStep::ITEMS.index)
            pointAtHud(&MainUI::itemBtn);
        else
            manager_.showDialog();
    }
};

} // namespace

void BaseGuide::goIndex(int) { manager_.showDialog(); }

// Steps from 20 on have no class here and give null, so a caller has to check the result.
std::unique_ptr<BaseGuide> GuideFactory::CreateGuide(int step)
{
    GuideManager& manager = GuideManager::getInstance();
    switch (step) {
    case GuideStep::S01: return std::make_unique<GuideBuild>(manager);
    case GuideStep::S02: return std::make_unique<GuideUpgradeBuilding>(manager);
    case GuideStep::S03: return std::make_unique<GuideQuest>(manager);
    case GuideStep::S04: return std::make_unique<GuideItems>(manager);
    default: return nullptr;
    }
}

} // namespace game
