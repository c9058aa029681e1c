/*
 * Leads new players through the script and brings them back to a fitting record after a break.
 * `goBreakPoint` turns a saved position into the break point of its row, and checks three of those
 * against the present state of the game, so that finished work isn't asked for twice. The button
 * goes on to the last record, while `onLost` retries or skips. `isAt` answers false until
 * `setInGuide` has turned the guide on.
 */
#include "client/game/newbie/GuideManager.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/DragZoomTweenGes.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/BuildingID.h"
#include "client/game/city/InnerCity.h"
#include "client/game/datas/UIType.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/newbie/BaseGuide.h"
#include "client/game/newbie/Guide.h"
#include "client/net/Conn.h"
#include "client/queue/QueueData.h"
#include "protocol/Login.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

constexpr const char* kOver = "1000-1";

SceneManager& managers() { return SceneManager::getInstance(); }

Ref<QueueData> buildJob() { return managers().queueManager->getFirst(QueueType::BUILD); }

} // namespace

GuideManager& GuideManager::getInstance()
{
    static auto* const instance = new Ref<GuideManager>(make<GuideManager>());
    return **instance;
}

GuideRecord GuideManager::readPosition(std::string_view position)
{
    // "4-2" gives {4, 2}, and "4" alone gives {4, 0}.
    const auto parts = text::split(position, "-");
    return {Value(parts[0]).toInt(), parts.size() > 1 ? Value(parts[1]).toInt() : 0};
}

std::string GuideManager::position() const { return std::to_string(step) + "-" + std::to_string(stepIndex); }

std::unique_ptr<BaseGuide> GuideManager::createControl() const { return GuideFactory::CreateGuide(step); }

void GuideManager::setInGuide(bool on)
{
    inGuide_ = on;
    // Town and HUD may each be absent; then the flag still changes, and just that part is skipped.
    if (managers().cityManager && managers().cityManager->innerCity)
        managers().cityManager->innerCity->gesture->setEnabled(!on);
    if (const MainUI* hud = Game::hud())
        hud->buttonSprite->setVisible(!on && MainUI::uiState <= MainUI::UI_2);
}

void GuideManager::save() { Conn::send(Protocol::C_PLAYER_STEP, {{"step", position()}}); }

// Coming back.

void GuideManager::goBreakPoint(const std::string& guideId)
{
    const GuideRecord saved = readPosition(guideId);
    const Value row = getRGuideByStep(saved.step, saved.index);
    const GuideRecord begin = readPosition(row["breakPoint"].toText());
    // `show` would silently ignore a position without a row, and the HUD's buttons would stay
    // hidden.
    if (getRGuideByStep(begin.step, begin.index).isNull())
        return over(); // there is nothing to lead through
    // The checks may lead past the break point, for example from the first record straight to the
    // quests if building and upgrade are both done.
    show(begin == GuideRecord{GuideStep::S01, 1} ? resumeBuilding()
         : begin == GuideStep::UPGRADE_START     ? resumeUpgrade()
         : begin == GuideStep::ITEMS_START       ? resumeItems()
                                                 : begin);
}

GuideRecord GuideManager::resumeBuilding() const
{
    if (managers().buildingManager->getBuildingById(BuildingID::caiYuan).empty())
        return {GuideStep::S01, 1};
    const Ref<QueueData> job = buildJob();
    // The building is listed while its job still runs, so the job has to be looked at before the
    // building counts as finished.
    if (job && job->building()->id.toInt() == BuildingID::caiYuan)
        return GuideStep::BUILD_RUNS;
    managers().cityManager->innerCity->showTown(0, nullptr);
    return resumeUpgrade();
}

/// One upgrade is enough; a second one may need more than a new player has.
GuideRecord GuideManager::resumeUpgrade() const
{
    const Ref<QueueData> job = buildJob();
    if (job && job->building()->pos == HALL_PLOT)
        return GuideStep::UPGRADE_RUNS;
    const Ref<BuildingData> hall = managers().buildingManager->getBuildingData(HALL_PLOT);
    // At level 2 or more the upgrade has been done and the quests follow; at level 1, or without a
    // hall, it is still to start.
    return hall && hall->lv > 1 ? GuideStep::QUEST_START : GuideStep::UPGRADE_START;
}

/// There is one chest, and it may be open already.
GuideRecord GuideManager::resumeItems() const
{
    const bool hasChest = !managers().itemManager->getItemListByType(UIType::BAG, UIType::ITEM_TREASURES).empty();
    return hasChest ? GuideStep::ITEMS_START : GuideStep::FAREWELL;
}

// Going on.

void GuideManager::showFullScreenMask()
{
    if (guide)
        guide->showFullScreenMask();
}

void GuideManager::onGuideBtn()
{
    // `MAX_STEP` is compared with the id of the row, not with `step`.
    if (rGuide()["id"].toInt() != MAX_STEP)
        return goNext();
    // `over` sends nothing itself, so without this the server would keep the last record as the
    // place to return to.
    Conn::send(Protocol::C_PLAYER_STEP, {{"step", kOver}});
    over();
}

/// Tries the step again, then leaves it out: nobody may be stuck here.
void GuideManager::onLost()
{
    managers().navManager->destoryNav();
    // The first loss in a step notes it and goes back to the break point. If the next loss is in
    // the same step, that step is skipped: before `S04` for the following one, from there on for
    // the farewell.
    if (std::exchange(lostStep_, step) != step)
        goBreakPoint(position());
    else if (step < GuideStep::S04)
        show(step + 1, 1);
    else
        show(GuideStep::FAREWELL);
}

void GuideManager::over()
{
    // Forgotten here, so that a later run gets its retry again.
    lostStep_ = 0;
    setInGuide(false);
    end();
}

} // namespace game
