/*
 * Fills a building's window with the alliance's war list, set between a description and a button
 * for more information. `GroupContent` adds one `WarBuildingContent` and passes it the listener
 * for that button. The tabs, requests and rows come from `BaseWarContent`; only the arrangement
 * below the tabs differs.
 */
#include "client/game/alliance/war/GroupContent.h"

#include "client/Manager/BuildingManager.h"
#include "client/baseUI/ScreenTabs.h"
#include "client/core/ScreenClass.h"
#include "client/game/alliance/war/BaseWarContent.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {
namespace {

/// The wars between a word about the building and the way to its figures. All of that scrolls together.
class WarBuildingContent : public BaseWarContent {
public:
    explicit WarBuildingContent(ButtonListener showsInfo)
        : BaseWarContent(BuildingInfoScreen::contentHeight, screen<BuildingInfoScreen>()), showsInfo_(std::move(showsInfo))
    {
    }

protected:
    // Replaces the base arrangement without calling it, so it has to add `_list` and set `_tips`
    // itself. It runs from `made`, not from a constructor, so `showsInfo_` is already set.
    void initList() override
    {
        const auto column = addNew<ScrollContainer>();
        column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
        Layout layout = Layout::vertical(10, Align::Center);
        layout.padding.top = layout.padding.bottom = 10;
        layout.keepHidden = false;
        column->setLayout(layout);
        column->setY(ScreenTabs::HEIGHT);
        column->resize(640, height_ - ScreenTabs::HEIGHT);
        BuildingManager::addBuildingDes($("你可以通过战争机器来参与公会战争！"), column);
        column->add(_list);
        _list->setLayoutWidth(640);
        // The column does the scrolling, so the list's own is off; otherwise the rows would move
        // separately from the text and the button.
        _list->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
        _tips = column->add(DisplayUtil::createEmptyNote($("暂无相关信息"), 0));
        DisplayUtil::createBtn1($("More Information"), column, showsInfo_, {.width = 260});
    }

private:
    const ButtonListener showsInfo_;
};

} // namespace

void GroupContent::made()
{
    BuildingContent::made();
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    addNew<WarBuildingContent>(ButtonListener{this, &GroupContent::showInfo});
}

} // namespace game
