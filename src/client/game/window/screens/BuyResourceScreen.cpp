/*
 * Shows the store items that yield a resource, under tabs labelled with the player's current
 * amounts. The key of the active tab decides which items updateView() requests, and changing tabs
 * swaps that key and refills the same list. Two server replies keep the page current: one renews
 * the tab labels, the other the item counts in the rows on show.
 */
#include "client/game/window/screens/BuyResourceScreen.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/item/ListContent.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TabBar.h"

namespace game {

SCREEN(BuyResourceScreen, "buyResource")

namespace {

// The position in this array is also the tab index in createTabs(), onTab() and takeStocks(), so
// reordering the entries moves the tabs along with their keys.
constexpr const char* kResources[] = {CostData::COSTFOOD, CostData::COSTWATER, CostData::COSTWOOD, CostData::COSTIRON,
                                      CostData::COSTMONEY};
constexpr double kTabHeight = 60;

std::string amountOf(const char* key) { return Utils::numFormat2String(RoleManager::instance->getResource(key)); }

} // namespace

BuyResourceScreen::BuyResourceScreen() : BaseScreen(AssetsTagInXml::NUL) {}
void BuyResourceScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // Without a resource key the page stays empty: no tabs, no list and no reply handlers.
    // updateView() allows for this by checking list_.
    if (needType.empty())
        return;
    activeType_ = needType;
    createTabs();
    list_ = addNew<List>();
    list_->setY(kTabHeight);
    list_->resize(640, h() - kTabHeight);
    // Rows act through the callback given in createRow(), so the list needs no selection of its
    // own.
    list_->setSelectable(false);
    list_->setRowContent([this](const Value& row) { return createRow(row); });
    updateView();
    // The handlers are registered last because both use tabs_ or list_ without a check.
    Conn::onReply(Protocol::S_BUILD_DATA, this, &BuyResourceScreen::takeStocks);
    Conn::onReply(Protocol::S_PLAYER_ITEMS, this, &BuyResourceScreen::takeItems);
}

void BuyResourceScreen::createTabs()
{
    std::vector<Tab> tabs;
    for (const char* key : kResources) {
        const auto icon = MapUIUtils::createImage(key);
        icon->setScale(0.5);
        tabs.push_back({amountOf(key), icon});
    }
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::CUSTOM_TAB_BAR);
    tabs_->setTabs(std::move(tabs));
    tabs_->resize(640, kTabHeight);
    // activeType_ is a std::string, so the search compares the text of the keys and not their
    // pointers. COSTWOOD, for example, is found as the third entry and selects index 2.
    const auto* active = std::find(std::begin(kResources), std::end(kResources), activeType_);
    if (active != std::end(kResources))
        tabs_->setSelectedIndexQuietly(static_cast<int>(active - std::begin(kResources)));
    tabs_->on("change", this, &BuyResourceScreen::onTab);
}

void BuyResourceScreen::onTab()
{
    activeType_ = kResources[tabs_->selectedIndex()];
    updateView();
}

void BuyResourceScreen::updateView()
{
    setTitle($("Item"));
    if (list_)
        list_->setDataProvider(_sceneManager.itemManager->getStoreResItemListByType(activeType_));
}

Ref<DisplayObject> BuyResourceScreen::createRow(const Value& row)
{
    return make<ListContent>(row, [this, row](ListContent::Action) { _sceneManager.itemManager->UseItem(row); });
}

void BuyResourceScreen::takeStocks(const Value& data)
{
    // The reply only tells which resources to renew. The figure shown comes from the role manager
    // through amountOf().
    for (int i = 0; i < tabs_->numTabs(); ++i)
        if (data.has(kResources[i]))
            tabs_->setTabLabel(i, amountOf(kResources[i]));
}

void BuyResourceScreen::takeItems(const Value& data)
{
    // Each pair holds an item id and its new count. The count replaces the old one and is not
    // added to it: a row with 5 and a pair with 3 ends at 3. Ids that the current tab does not
    // list match no row and are passed over.
    for (const Value& pair : data["updateItem"].items())
        for (Value row : list_->dataProvider()->rows().items()) {
            if (!row["id"].equals(pair[0]))
                continue;
            row.set("num", pair[1]);
            list_->dataProvider()->updateItem(row);
        }
}

} // namespace game
