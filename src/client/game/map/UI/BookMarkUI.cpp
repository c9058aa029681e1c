/*
 * Lists the player's bookmarks under tabs that filter them by icon. Opening the screen and
 * changing the tab both send the same request without a filter; the choice by tab happens here,
 * when the reply arrives in showBookmarks().
 */
#include "client/game/map/UI/BookMarkUI.h"

#include "client/game/map/UI/BookMarkCellUI.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Map.h"
#include "runtime/controls/List.h"
#include "runtime/controls/TabBar.h"

namespace game {

SCREEN(BookMarkUI, "BookMarkUI")

namespace {

constexpr double kListTop = 71;
// A cell is 140 high, which leaves 3 pixels between rows.
constexpr double kRowHeight = 143;

struct TabLabel {
    const char* key;
    int icon; ///< of the places that it lists; -1 for all
};
// The order here is the order of the tabs, because showBookmarks() uses the selected index to look
// up the icon.
constexpr TabLabel kTabs[] = {{"All", -1},
                              {"Favorite", EditBookMarkVo::ICON_FAVORITE},
                              {"Friend", EditBookMarkVo::ICON_FRIEND},
                              {"Enemy", EditBookMarkVo::ICON_ENEMY}};

} // namespace

BookMarkUI::BookMarkUI() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("BookMarkUI")); }

void BookMarkUI::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    std::vector<Tab> tabs;
    for (const TabLabel& tab : kTabs)
        tabs.push_back({$(tab.key), {}});
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::BIG_TAB_ABR);
    tabs_->setTabs(std::move(tabs));
    tabs_->moveTo(10, 8);
    tabs_->resize(620, 55);
    tabs_->on("change", this, &BookMarkUI::request);

    list_ = addNew<List>();
    list_->setY(kListTop);
    list_->resize(640, h() - kListTop);
    list_->setSelectable(false);
    list_->setRowHeight(kRowHeight);
    list_->setRowContent([](const Value& row) { return make<BookMarkCellUI>(row); });

    none_ =
        add(DisplayUtil::createEmptyNote($("You have no bookmarks here yet. Tap a place on the map to save it."), kListTop + 50));

    // The handler is registered before the first request, so that no reply can come without a
    // listener.
    Conn::onReply(Protocol::S_SEND_BOOK_MARK, this, &BookMarkUI::showBookmarks);
    request();
}

void BookMarkUI::request() { Conn::send(Protocol::GET_BOOK_MARK, Value::object()); }

void BookMarkUI::showBookmarks(const Value& data)
{
    // The tab is read now, not when the request went out, so a late reply still fits the tab in
    // view. An index of -1, with nothing selected, counts as 0 and lists all.
    const int icon = kTabs[std::max(tabs_->selectedIndex(), 0)].icon;
    Value rows = Value::list();
    for (const Value& bookmark : data["bookmarks"].items())
        if (icon < 0 || bookmark["icon"].toInt() == icon)
            rows.push(bookmark);
    none_->setVisible(rows.items().empty());
    list_->setDataProvider(rows);
}

} // namespace game
