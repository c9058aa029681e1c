/*
 * Shows the store or the player's bag, narrowed to one kind of item by a second tab bar. The two
 * tab choices are kept here and copied to ItemManager. A change of tab rebuilds the list through
 * updateView(), while an S_PLAYER_ITEMS reply patches the existing rows in takeItems(). In the
 * newbie guide the screen also supplies the tab or button to point at.
 */
#include "client/game/item/ItemScreen.h"

#include <map>

#include "client/Manager/ItemManager.h"
#include "client/baseUI/PriceButton.h"
#include "client/core/SceneManager.h"
#include "client/game/ad/AdContainer.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/SingleItem.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/newbie/GuideTarget.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TabBar.h"

namespace game {

SCREEN(ItemScreen, "item")

namespace {

// Two tab bars of 60 lie above the list, which therefore starts at 120.
constexpr double kTabHeight = 60, kListTop = 2 * kTabHeight;

} // namespace

ItemScreen::ItemScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void ItemScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    AdContainer::addTo(*this);
    createTabs();
    noItems_ = add(DisplayUtil::createEmptyNote($("No Items"), kListTop + 60));
    list_ = addNew<List>();
    list_->setY(kListTop);
    list_->resize(640, h() - kListTop);
    list_->setSelectable(false);
    // Reads uiType_ when a row's content is made, so rows made after a change of tab suit the new
    // one.
    list_->setRowContent([this](const Value& row) { return make<SingleItem>(uiType_, row); });
    updateView();
    // Comes after updateView(), which gives the list the data provider that takeItems() works on.
    Conn::onReply(Protocol::S_PLAYER_ITEMS, this, &ItemScreen::takeItems);
}

void ItemScreen::createTabs()
{
    const auto bar = [this](const char* style, double y, std::vector<Tab> tabs) {
        const auto made = addNew<TabBar>();
        made->setTabStyleName(style);
        made->setTabs(std::move(tabs));
        made->setY(y);
        made->resize(640, kTabHeight);
        // Both bars report to the same handler, which reads both selections.
        made->on("change", this, &ItemScreen::onTab);
        return made;
    };
    tabs_ = bar(Component::BIG_TAB_ABR, 0, {{$("Store"), {}}, {$("My Items"), {}}});
    kinds_ = bar(Component::CUSTOM_TAB_BAR, kTabHeight,
                 {{$("Special"), {}}, {$("Resources"), {}}, {$("SpeedUp"), {}}, {$("War"), {}}, {$("Treasures"), {}}});
    _sceneManager.itemManager->mainUIType = uiType_;
    _sceneManager.itemManager->subItemType = itemType_;
}

void ItemScreen::onTab()
{
    // Tabs count from 0 and the types from 1, so the order of the tabs must follow the constants:
    // Treasures has index 4 and becomes 5, ItemType::Chest.
    _sceneManager.itemManager->mainUIType = uiType_ = tabs_->selectedIndex() + 1;
    _sceneManager.itemManager->subItemType = itemType_ = kinds_->selectedIndex() + 1;
    updateView();
}

void ItemScreen::updateView()
{
    setTitle($("Item"));
    // Until assetsLoaded() has made the list, a call sets the title and nothing else.
    if (!list_)
        return;
    Value rows = Value::list();
    const Value items = _sceneManager.itemManager->getItemListByType(uiType_, itemType_);
    for (const Value& item : items.items())
        rows.push(rowOf(item));
    noItems_->setVisible(rows.empty());
    list_->setDataProvider(std::move(rows));
    leadGuideOn();
}

/// A row of its own for an item that has `num`: the tables' rows are shared.
Value ItemScreen::rowOf(const Value& item) const
{
    Value row = Value::object({{"name", $(item["name"].toText())}, {"des", $(item["des"].toText())}});
    // SingleItem gets just these columns besides the translated name and des; another column that
    // a row needs must be added here.
    for (const char* column : {"num", "id", "containId", "icon", "useInBag", "costNum", "effectType", "uselevel", "massuse"})
        row.set(column, item[column]);
    return row;
}

// Applies new counts without rebuilding the list. The reply holds pairs of item id and new count,
// not differences; if an id comes twice, the later pair wins. Rows already shown are changed
// first, then the bag gains rows for items it didn't show.
void ItemScreen::takeItems(const Value& data)
{
    std::map<int, int> counts;
    for (const Value& pair : data["updateItem"].items())
        counts[pair[0].toInt()] = pair[1].toInt();

    ListCollection& rows = *list_->dataProvider();
    // Runs backwards so that a removal doesn't shift rows still to be visited: with row 3 of 0 to
    // 4 gone, row 4 moves to 3, but it has been handled already.
    for (int i = rows.length() - 1; i >= 0; --i) {
        Value row = rows.itemAt(i);
        const auto change = counts.find(row["id"].toInt());
        if (change == counts.end())
            continue;
        row.set("num", change->second);
        // The bag drops an item that is used up; the store keeps its row, as the item is still for
        // sale.
        if (uiType_ == UIType::BAG && change->second <= 0)
            rows.removeItemAt(i);
        else
            rows.updateItem(row);
        // What remains in the map after the loop are ids without a row.
        counts.erase(change);
    }
    if (uiType_ != UIType::BAG)
        return;
    for (const auto& [id, count] : counts) {
        const auto item = RItem::get(id);
        // A newcomer must be in the item table, belong to the kind on show and have a count above
        // 0. For example, the pair 1040 and 3 adds a row at the end if that item's type is the
        // chosen one.
        if (!item || item.itemType() != itemType_ || count <= 0)
            continue;
        Value row = rowOf(item.getData());
        row.set("num", count);
        rows.push(std::move(row));
    }
    noItems_->setVisible(rows.length() == 0);
}

/// The guide points at the bag, at the chests, then at the first chest's button, as soon as it is there.
void ItemScreen::leadGuideOn()
{
    const GuideManager& guide = GuideManager::getInstance();
    if (!guide.isAt(GuideStep::ITEMS, GuideStep::MY_ITEMS, GuideStep::TREASURES))
        return;
    // Scrolling is turned off so that the first chest's button stays where the guide points.
    if (guide.isAt(GuideStep::TREASURES))
        list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // The target is given as a function because the row's button may not exist yet; guideTarget()
    // returns null until it does.
    GuideTarget::await(*this, [this] { return guideTarget(); });
}

DisplayObject* ItemScreen::guideTarget() const
{
    const GuideManager& guide = GuideManager::getInstance();
    if (guide.isAt(GuideStep::ITEMS))
        return tabs_->tab(UIType::BAG - 1);
    if (guide.isAt(GuideStep::MY_ITEMS))
        return kinds_->tab(UIType::ITEM_TREASURES - 1);
    // What is left is the treasures step. An empty list or a first row without content yet gives
    // null.
    const ListCollection& rows = *list_->dataProvider();
    const auto* first = rows.length() ? dynamic_cast<SingleItem*>(list_->contentOf(rows.itemAt(0))) : nullptr;
    return first ? first->itemBtn.get() : nullptr;
}

} // namespace game
