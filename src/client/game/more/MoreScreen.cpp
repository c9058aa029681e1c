#include "client/game/more/MoreScreen.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/login/AnnouncementPop.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/more/MoreListItem.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

class BindingScreen;

SCREEN(MoreScreen)

namespace {

constexpr int kColumns = 3;

Value tile(const char* name, const char* label, const char* icon)
{
    return Value::object({{"name", name}, {"label", $(label)}, {"icon", icon}, {"disabled", false}});
}

} // namespace

MoreScreen::MoreScreen() : BaseScreen(AssetsTagInXml::MORE) { setTitle($("More")); }

void MoreScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto list = addNew<List>();
    list->resize(640, h());
    list->setSelectable(false);
    list->setRowStyleName(Component::SELECTABLE_LIST_ITEMRENDERER);
    Layout layout = Layout::tiled(kColumns, 0, 0);
    layout.align = Align::Center;
    list->setLayout(layout);
    list->setRowContent([this](const Value& row) {
        const auto view = make<MoreListItem>(row);
        view->on(MoreListItem::ITEM_TOUCHED_EVENT, this, [this](Event& event) { onTile(event.data); });
        return view;
    });
    list->setDataProvider(Value::list({
        tile("binding", "Binding", "accountBinding"),
        tile("moveBuilding", "移动建筑", "moveBuilding"),
        tile("announcement", "游戏公告", "Ann"),
    }));
}

void MoreScreen::onTile(const Value& tile)
{
    const std::string_view name = tile["name"].text();
    if (name == "binding") {
        _sceneManager.navManager->showScreen(screen<BindingScreen>(), "bindingScreen");
    } else if (name == "moveBuilding") {
        _sceneManager.navManager->destoryNav();
        Game::instance->mainUI->startMoveBuilding();
    } else if (name == "announcement") {
        PopUpManager::addPopUp(make<AnnouncementPop>());
    }
}

} // namespace game
