/*
 * Turns the records of `WarRoomModel` into two scrolling columns with rows 640 wide. Both classes
 * set up their column in `made`, and both `setValue` methods first remove what was there, so they
 * can be called again with new records. In `WarRoomXq` the type of a detail decides how its row
 * ends: the base gets a button that renames it, the others an arrow and a tap that opens
 * `WarRoomAddedScreen`. `WarRoomGk` repeats a title, a head line and the lines of the buildings
 * for each part.
 */
#include "client/game/warRoom/WarRoomXq.h"

#include <algorithm>

#include "client/Manager/ItemManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/city/BaseCity.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/moreInfo/BuildingMoreInfoPanel.h"
#include "client/game/warRoom/WarRoomAddedScreen.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

class BuildingInfoScreen;
namespace {

constexpr double kWidth = 640, kIcon = 90;

// `y` is the lower edge of the line, so a row that passes its own height keeps it inside.
void addSeparator(Container& row, double y)
{
    const auto line = MapUIUtils::createImage("line", &row, LoadTexture::THEMES);
    line->scaleToWidth(kWidth);
    line->setY(y - line->height());
}

void becomeColumn(ScrollContainer& view)
{
    view.setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    view.setLayout(Layout::vertical(0, Align::Center));
}

} // namespace

void WarRoomXq::made()
{
    ScrollContainer::made();
    becomeColumn(*this);
}

void WarRoomXq::setValue(const std::vector<WarRoomModel::Detail>& details)
{
    removeChildren(true);
    for (const WarRoomModel::Detail& detail : details)
        add(createDetail(detail));
    DisplayUtil::createBtn1($("More Information"), this,
                            {this, [](Event&) { PopUpManager::addPopUp(make<BuildingMoreInfoPanel>()); }}, {.width = 230});
}

Ref<DisplayObject> WarRoomXq::createDetail(const WarRoomModel::Detail& detail)
{
    const bool isBase = detail.type == WarRoomModel::XQ_ITEM_CITY;
    const auto row = make<Container>();
    // Where the button or arrow starts. The text begins at 120 and ends 10 before this, so it is
    // 340 wide for the base and 460 for the others.
    const double sideX = isBase ? 470 : 590;
    const auto text = DisplayUtil::createLabel("", {.x = kIcon + 30, .y = 12, .wordWrap = true, .width = sideX - kIcon - 40});
    text->setText(detail.content);
    // At least 110, which leaves room for the icon; a text 100 high makes a row of 124, with 12
    // above and below.
    const double height = std::max(kIcon + 20, text->height() + 24);
    row->addNew<Quad>(kWidth, height)->setAlpha(0);
    const auto icon = MapUIUtils::createImage(detail.icon, row);
    // Icons are only ever shrunk: one of 180 by 120 gets half its size, one of 60 by 60 keeps it.
    // The centring below needs the size after scaling.
    icon->setScale(std::min(1.0, kIcon / std::max(icon->width(), icon->height())));
    icon->moveTo(15 + (kIcon - icon->width()) / 2, (height - icon->height()) / 2);
    row->add(text);
    addSeparator(*row, height);
    if (isBase) {
        const auto rename =
            DisplayUtil::createBtn1($("更改名称"), row,
                                    {this,
                                     [](Event&) {
                                         SceneManager::getInstance().itemManager->openUseItemScreen(
                                             UIType::ITEM_SPCIAL, ItemEffectType::RENAME_CITY, screen<BuildingInfoScreen>());
                                     }},
                                    {.x = sideX, .y = (height - 54) / 2, .width = 160, .height = 54, .size = 20});
        rename->setName("renameBase");
        return row;
    }
    const auto arrow = MapUIUtils::createImage("more", row);
    arrow->moveTo(sideX, (height - arrow->height()) / 2);
    // A tap comes after this call has ended, so the lambda holds its own copy of the detail, not
    // the reference.
    BaseCity::onTap(row, [detail] { WarRoomAddedScreen::open(detail); });
    return row;
}

void WarRoomGk::made()
{
    ScrollContainer::made();
    becomeColumn(*this);
}

void WarRoomGk::setValue(const std::vector<WarRoomModel::Overview>& parts)
{
    removeChildren(true);
    // Returns the line so that the head can get a separator at its lower edge.
    const auto addLine = [this](const std::string& name, const std::string& level, std::uint32_t color) {
        const auto line = addNew<Container>();
        line->addNew<Quad>(kWidth, 38)->setAlpha(0);
        line->add(DisplayUtil::createLabel(name, {.x = 40, .y = 6, .color = color}));
        line->add(DisplayUtil::createLabel(level, {.x = 420, .y = 6, .color = color}));
        return line;
    };
    for (const WarRoomModel::Overview& part : parts) {
        addNew<TitleBar>(part.title);
        addSeparator(*addLine($("Building"), $("Level"), 0xFFFFFF), 38);
        for (const WarRoomModel::Level& building : part.list)
            addLine(building.building, std::to_string(building.level), 0xC8AD90);
    }
}

} // namespace game
