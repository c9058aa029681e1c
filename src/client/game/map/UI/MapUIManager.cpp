#include "client/game/map/UI/MapUIManager.h"

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/UI/EditBookMarkUI.h"
#include "client/game/map/UI/SeeTroopsUI.h"
#include "client/game/map/UI/TopBarUI.h"
#include "client/game/window/screens/ProfileScreen.h"
#include "client/globals/GameType.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

MapUIManager::MapUIManager() = default;
MapUIManager::~MapUIManager() = default;

MapUIManager& MapUIManager::getInstance()
{
    static auto& instance = *new MapUIManager;
    return instance;
}

std::string MapUIManager::getBossImg(int) { return {}; }

TopBarUI* MapUIManager::topBar() const { return topBar_; }

void MapUIManager::addTopBarToStage()
{
    if (!topBar_ || topBar_->disposed())
        topBar_ = make<TopBarUI>();
    Game::instance->UILayer->add(topBar_);
}

void MapUIManager::removeTopBarFromState()
{
    if (topBar_)
        topBar_->removeFromParent();
}

void MapUIManager::showMapUI()
{
    if (App::sceneID != GameType::WORLD_MAP)
        return;
    Game::instance->mainUI->setUI(MainUI::UI_3);
    if (topBar_)
        topBar_->setToNotZoom();
}

void MapUIManager::popTouchCellPanel(const WorldTileVO&) {}
void MapUIManager::showArmyUI(int, const Value&, int, const std::string&) {}
void MapUIManager::showScoutUI(const WorldTileVO&) {}
void MapUIManager::showSeeTroopsUI() { PopUpManager::addPopUp(make<SeeTroopsUI>()); }
void MapUIManager::showEditBookMarkByBookMarkVo(const EditBookMarkVo& vo) { PopUpManager::addPopUp(make<EditBookMarkUI>(vo)); }

void MapUIManager::showProfileByUserPostIDAndMailToName(const std::string& sendStr, const std::string& mailToName,
                                                        const std::string& backName)
{
    ProfileScreen::open(sendStr, mailToName, backName);
}

} // namespace game
