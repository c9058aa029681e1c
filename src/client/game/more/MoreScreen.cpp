/*
 * Builds the More menu from one static table, in which each tile has its label, its picture and
 * the function that opens its target. assetsLoaded turns the table into records for a list, and
 * marks as disabled the tiles whose building the player lacks. A tapped row sends its record back,
 * and onTile finds the table entry by name and runs its function. To add a tile, add an entry; no
 * other code here needs to know of it.
 */
#include "client/game/more/MoreScreen.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/FriendManager.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/ad/AdContainer.h"
#include "client/game/city/BuildingID.h"
#include "client/game/datas/UIType.h"
#include "client/game/equip/MaterialFormulaListScreen.h"
#include "client/game/hero/HeroProperty.h"
#include "client/game/login/AnnouncementPop.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/more/FeedbackPanel.h"
#include "client/game/more/MoreListItem.h"
#include "client/game/more/NotificationSettingScreen.h"
#include "client/game/more/OptionScreen.h"
#include "client/game/window/screens/ProfileScreen.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

// A declaration is enough, as these classes are only named as arguments of screen<>().
class BindingScreen;
class RankScreen;

SCREEN(MoreScreen, "moreScreen")

namespace {

constexpr int kColumns = 3;

SceneManager& managers() { return SceneManager::getInstance(); }

/// With a way back to the menu.
template <class Screen> void open() { managers().navManager->showScreen(screen<Screen>()); }

/// Shows the highest building of a type.
template <int type> void openBuilding()
{
    // The type is a template argument, so each instance is a plain function without parameters and
    // fits the pointer in Tile.
    BuildingManager& buildings = *managers().buildingManager;
    const auto all = buildings.getBuildingById(type);
    // A tile without a needed building stays active, so this can be reached with none built; the
    // tap then does nothing. It also keeps the end iterator from being dereferenced below.
    if (all.empty())
        return;
    // With equal levels the first one wins: levels 3, 5, 5 choose the second building.
    const auto highest = std::max_element(all.begin(), all.end(), [](const auto& a, const auto& b) { return a->lv < b->lv; });
    // openBuildingWindow takes no arguments; the choice is handed over in these three fields, so
    // they must be set before the call.
    buildings.clickCityId = UIType::INNER_CITY;
    buildings.clickBuildingId = type;
    buildings.clickPos = (*highest)->pos;
    buildings.openBuildingWindow();
}

void openFeedback()
{
    PopUpManager::addPopUp(make<FeedbackPanel>());
    managers().navManager->destoryNav();
}

void moveBuildings()
{
    // The navigation goes first, then the main UI starts the move.
    managers().navManager->destoryNav();
    Game::instance->mainUI->startMoveBuilding();
}

} // namespace

// The name is the key by which onTile finds the entry again, so it must be unique; with a
// duplicate only the first would open. The label is a key for translation, looked up when the list
// is built.
struct MoreScreen::Tile {
    const char* name;
    const char* label;
    const char* icon;
    void (*open)();
    int needs = 0; ///< type of a building without which the tile is grey
};

// The order here is the order on the screen, row by row in three columns. An entry that leaves out
// the last field needs no building and is never grey.
const MoreScreen::Tile MoreScreen::kTiles[] = {
    {"options", "Options", "options", [] { open<OptionScreen>(); }},
    {"binding", "Binding", "accountBinding", [] { open<BindingScreen>(); }},
    {"profile", "Profile", "profile", [] { ProfileScreen::open(RoleData::userName); }},
    {"survivor", "Survivor", "survivor", [] { HeroProperty::open(); }},
    {"research", "Research", "research", openBuilding<BuildingID::keYanShiYanShi>, BuildingID::keYanShiYanShi},
    {"produce", "train", "produce", openBuilding<BuildingID::gongchengtai>, BuildingID::gongchengtai},
    {"buildTraps", "BuildTraps", "buildTraps", openBuilding<BuildingID::weiQiang>},
    {"crafting", "Crafting", "crafting", openBuilding<BuildingID::gongZuoTai>, BuildingID::gongZuoTai},
    {"materialFormula", "Combine", "materialFormula", [] { MaterialFormulaListScreen::open(screen<MoreScreen>()); }},
    {"feedback", "Bug Feedback", "feedback", openFeedback},
    {"rank", "排行", "rank",
     [] {
         // Unlike open(), this passes a "complete" handler that closes the navigation.
         managers().navManager->showScreen(screen<RankScreen>(), {{"complete", NavManager::closeNav}});
     }},
    {"moveBuilding", "移动建筑", "moveBuilding", moveBuildings},
    {"announcement", "游戏公告", "Ann", [] { PopUpManager::addPopUp(make<AnnouncementPop>()); }},
    {"friend", "Friend", "friend", [] { managers().friendManager->openFriendWindow(); }},
    {"notification", "推送管理", "notification", [] { open<NotificationSettingScreen>(); }},
};

MoreScreen::MoreScreen() : BaseScreen(AssetsTagInXml::MORE) { setTitle($("More")); }

// Whether a building is missing is worked out here once, so a tile does not change while the
// screen stays as it is.
void MoreScreen::assetsLoaded()
{
    AdContainer::addTo(*this);
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto list = addNew<List>();
    list->resize(640, h());
    // Rows act as buttons and report their own taps, so the list needs no selection.
    list->setSelectable(false);
    list->setRowStyleName(Component::SELECTABLE_LIST_ITEMRENDERER);
    Layout layout = Layout::tiled(kColumns, 0, 0);
    layout.align = Align::Center;
    list->setLayout(layout);
    list->setRowContent([this](const Value& row) {
        const auto view = make<MoreListItem>(row);
        view->on(MoreListItem::ITEM_TOUCHED_EVENT, this, [](Event& event) { onTile(event.data); });
        return view;
    });

    Value tiles = Value::list();
    for (const Tile& tile : kTiles) {
        // Zero means that no building is needed; the manager is then not asked at all.
        const bool isMissing = tile.needs != 0 && _sceneManager.buildingManager->getBuildingById(tile.needs).empty();
        // The record carries no function, only the name that leads back to it.
        tiles.push(Value::object({{"name", tile.name}, {"label", $(tile.label)}, {"icon", tile.icon}, {"disabled", isMissing}}));
    }
    list->setDataProvider(tiles);
}

void MoreScreen::onTile(const Value& tile)
{
    // A linear search is enough for so short a table. A name that is not in it opens nothing.
    for (const Tile& each : kTiles)
        if (tile["name"].text() == each.name)
            return each.open();
}

} // namespace game
