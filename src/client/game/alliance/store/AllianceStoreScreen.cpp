/*
 * Builds the store's entrance page: a bar with the player's loyalty on top and a menu of three
 * screens below. A table gives each entry its name, icon and target, and the index from the menu
 * picks the target from the same table. The balance is read once, on loading.
 */
#include "client/game/alliance/store/AllianceStoreScreen.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/MenuList.h"
#include "client/game/alliance/store/AllianceStoreHelpPop.h"
#include "client/game/alliance/store/AllianceStoreInfoScreen.h"
#include "client/game/alliance/store/AllianceStoreListScreen.h"
#include "client/game/alliance/store/AllianceStoreRecordScreen.h"
#include "client/game/alliance/store/StoreBar.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"

namespace game {

SCREEN(AllianceStoreScreen, "AllianceStoreScreen")

AllianceStoreScreen::AllianceStoreScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("联盟商店")); }

void AllianceStoreScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    addNew<StoreBar>("alliance/allianceLoyaltyIcon", AllianceStoreHelpPop::ALLIANCE_STORE_HELP_TYPE_LOYALTY)
        ->setText($("忠诚度：{0}", Utils::numFormat(RoleData::selfLoyalty)));

    // Static, because the menu's callback still reads the table after assetsLoaded has returned.
    // The names are kept as keys and translated when the entries are built, so each opening
    // translates them anew.
    static const struct {
        const char* name;
        const char* icon;
        const ScreenClass* cls;
    } rows[] = {
        {"联盟商店", "alliance/allianceStoreItemIcon", &screen<AllianceStoreInfoScreen>()},
        {"商店列表", "alliance/allianceStoreGoodsListIcon", &screen<AllianceStoreListScreen>()},
        {"商店记录", "alliance/allianceStoreRecordIcon", &screen<AllianceStoreRecordScreen>()},
    };
    std::vector<MenuList::Entry> entries;
    for (const auto& row : rows)
        entries.push_back({row.icon, $(row.name)});
    // Entries are pushed in table order, so the menu's index is also the row in the table. This
    // screen's class goes along as "complete".
    const auto menu = addNew<MenuList>(entries, [this](int index) {
        _sceneManager.navManager->showScreen(*rows[index].cls, {{"complete", screen<AllianceStoreScreen>()}});
    });
    menu->setY(StoreBar::HEIGHT);
    // The menu gets the height that the bar leaves.
    menu->resize(640, h() - StoreBar::HEIGHT);
}

} // namespace game
