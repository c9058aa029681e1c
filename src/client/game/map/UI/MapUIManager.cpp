/*
 * Opens the pop-ups and screens of the world map and keeps the map's top bar. A tapped tile goes
 * through popTouchCellPanel, which picks the panel by the kind of tile. A march goes through
 * showArmyUI, which decides whether the player chooses a hero first or goes straight to the
 * troops, and hands the properties to showDispatch. The top bar is the only state held here; the
 * rest is made anew or kept by the navigator.
 */
#include "client/game/map/UI/MapUIManager.h"

#include <utility>

#include "client/App.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/UI/BossPointUI.h"
#include "client/game/map/UI/DispatchHeroScreen.h"
#include "client/game/map/UI/DispatchSoldierScreen.h"
#include "client/game/map/UI/EditBookMarkUI.h"
#include "client/game/map/UI/EmptyPointUI.h"
#include "client/game/map/UI/NormalBossPointUI.h"
#include "client/game/map/UI/PlayerPointUI.h"
#include "client/game/map/UI/ResourcePointUI.h"
#include "client/game/map/UI/ScoutUI.h"
#include "client/game/map/UI/SeeTroopsUI.h"
#include "client/game/map/UI/TopBarUI.h"
#include "client/game/window/screens/ProfileScreen.h"
#include "client/globals/GameType.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

MapUIManager::MapUIManager() = default;
MapUIManager::~MapUIManager() = default;

MapUIManager& MapUIManager::getInstance()
{
    // Allocated and never deleted, so no destructor runs at exit, when other objects it refers to
    // may be gone already.
    static auto& instance = *new MapUIManager;
    return instance;
}

std::string MapUIManager::getBossImg(int tileType)
{
    switch (tileType) {
    case BaseTileType::NORMAL_BOSS: return "assets/images/mapUI/boss_1.png";
    case BaseTileType::ELITE_BOSS: return "assets/images/mapUI/boss_2.png";
    default: return {};
    }
}

// A disposed bar counts as none. Callers get null instead of a dead object, and addTopBarToStage
// makes a new one.
TopBarUI* MapUIManager::topBar() const { return topBar_ && !topBar_->disposed() ? topBar_.get() : nullptr; }

void MapUIManager::addTopBarToStage()
{
    if (!topBar())
        topBar_ = make<TopBarUI>();
    Game::instance->UILayer->add(topBar_);
}

void MapUIManager::removeTopBarFromState()
{
    // topBar_ keeps its reference, so the next addTopBarToStage can show the same bar again.
    if (topBar_)
        topBar_->removeFromParent();
}

void MapUIManager::showMapUI()
{
    // Does nothing outside the world map, so showArmyUI can call it from any scene.
    if (App::sceneID == GameType::WORLD_MAP)
        Game::instance->mainUI->setUI(MainUI::UI_3);
}

void MapUIManager::popTouchCellPanel(const WorldTileVO& data)
{
    const auto kind = static_cast<int>(data.t);
    // Free land is handled apart, because its panel gets no id.
    if (BaseTileType::isEmpty(kind)) {
        PopUpManager::addPopUp(make<EmptyPointUI>(data));
        return;
    }
    // The tests run from the special kinds to the general one: whatever is neither home nor boss
    // is shown as a resource point.
    Ref<BaseMapPanel> panel;
    if (BaseTileType::isHome(kind))
        panel = make<PlayerPointUI>(data);
    else if (BaseTileType::isNormalBoss(kind))
        panel = make<NormalBossPointUI>(data);
    else if (BaseTileType::isEliteBoss(kind))
        panel = make<BossPointUI>(data);
    else
        panel = make<ResourcePointUI>(data);
    // The id is set before the panel is added, so it is there from the moment the panel shows.
    panel->id = static_cast<int>(data.i);
    PopUpManager::addPopUp(panel);
}

void MapUIManager::showArmyUI(int tileType, const Value& data, int tileLevel, const std::string& back)
{
    const int state = data["armyState"].toInt();
    const Value properties = Value::object({{"tileType", tileType}, {"tileLevel", tileLevel}, {"oprateData", data}});
    // Who helps another player skips the choice of a hero. Null data holds no such state, so a
    // plain march starts with the hero, as does a new rally.
    if (state == ArmyState::RALLY_HELP || state == ArmyState::NORMAL_HELP)
        showDispatch(screen<DispatchSoldierScreen>(), properties, back);
    else
        showDispatch(screen<DispatchHeroScreen>(), properties, back);
    showMapUI();
}

// `go` runs at once, inside this call, when no defence queue exists. Otherwise it is handed to the
// question and may run later or not at all, so what it captures has to live that long.
void MapUIManager::askIfProtected(std::function<void()> go)
{
    if (SceneManager::getInstance().queueManager->getQueues(QueueType::DEFENCE).empty())
        return go();
    Alerts::ask($("您已经开启防护罩，如果您进行攻击/侦查，防护罩将会自动关闭，您确定要继续吗？"), std::move(go), {},
                Alerts::NOTICE);
}

/// One that is there already keeps its way back.
void MapUIManager::showDispatch(const ScreenClass& cls, const Value& properties, const std::string& back)
{
    NavManager& nav = *SceneManager::getInstance().navManager;
    // For a screen the navigator knows, its present events are passed on again and `back` is
    // ignored. That matters when one dispatch screen leads to the next, as the way back set at the
    // start would be lost otherwise.
    const ScreenItem* known = Game::instance->navigator->getScreen(cls.NAME);
    nav.showKeptScreen(cls, known ? known->events : ScreenEvents{{"complete", NavManager::backTo(back)}}, properties);
}

void MapUIManager::showScoutUI(const WorldTileVO& vo) { PopUpManager::addPopUp(make<ScoutUI>(vo)); }
void MapUIManager::showSeeTroopsUI() { PopUpManager::addPopUp(make<SeeTroopsUI>()); }
void MapUIManager::showEditBookMarkByBookMarkVo(const EditBookMarkVo& vo) { PopUpManager::addPopUp(make<EditBookMarkUI>(vo)); }

void MapUIManager::showProfileByUserPostIDAndMailToName(const std::string& sendStr, const std::string& mailToName,
                                                        const std::string& backName)
{
    ProfileScreen::open(sendStr, mailToName, backName);
}

} // namespace game
