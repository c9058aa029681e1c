#include "client/game/warRoom/WarRoom.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BaseCity.h"
#include "client/game/datas/UIType.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/warRoom/WarRoomAddedScreen.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/TabBar.h"

namespace game {
namespace {

constexpr double kWidth = 640, kTabHeight = 60, kIcon = 90;

void addSeparator(Container& row, double y)
{
    const auto line = MapUIUtils::createImage("line", &row, LoadTexture::THEMES);
    line->scaleToWidth(kWidth);
    line->setY(y - line->height());
}

} // namespace

void WarRoom::made()
{
    BuildingContent::made();
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::BIG_TAB_ABR);
    tabs_->setTabs({{$("详情"), {}}, {$("概况"), {}}});
    tabs_->resize(kWidth, kTabHeight);
    tabs_->on("change", this, &WarRoom::showTab);
    details_ = createColumn();
    showDetails();
}

Ref<ScrollContainer> WarRoom::createColumn()
{
    const auto column = addNew<ScrollContainer>();
    column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column->setY(kTabHeight);
    column->resize(kWidth, BuildingInfoScreen::contentHeight - kTabHeight);
    column->setLayout(Layout::vertical(0, Align::Center));
    return column;
}

void WarRoom::showTab()
{
    const bool overview = tabs_->selectedIndex() == 1;
    if (overview && !overview_)
        overview_ = createColumn();
    details_->setVisible(!overview);
    if (overview_)
        overview_->setVisible(overview);
    overview ? showOverview() : showDetails();
}

void WarRoom::showDetails()
{
    details_->removeChildren(true);
    for (const WarRoomModel::Detail& detail : WarRoomModel::getXQInfo())
        details_->add(createDetail(detail));
    const auto more =
        DisplayUtil::createBtn1($("More Information"), details_, {this, &WarRoom::showInfo}, DisplayUtil::BUTTON_BLUE);
    more->resize(230, 60);
}

Ref<DisplayObject> WarRoom::createDetail(const WarRoomModel::Detail& detail)
{
    const bool isBase = detail.type == WarRoomModel::XQ_ITEM_CITY;
    const auto row = make<Container>();
    const double sideX = isBase ? 470 : 590;
    const auto text = DisplayUtil::createLabel("", {.x = kIcon + 30, .y = 12, .wordWrap = true, .width = sideX - kIcon - 40});
    text->setText(detail.content);
    const double height = std::max(kIcon + 20, text->height() + 24);
    row->addNew<Quad>(kWidth, height)->setAlpha(0);
    const auto icon = MapUIUtils::createImage(detail.icon, row);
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
                                             UIType::ITEM_SPCIAL, ItemEffectType::RENAME_CITY, UIType::BUILDING_INFO);
                                     }},
                                    DisplayUtil::BUTTON_BLUE, {}, {}, 20);
        rename->setName("renameBase");
        rename->resize(160, 54);
        rename->moveTo(sideX, (height - 54) / 2);
        return row;
    }
    const auto arrow = MapUIUtils::createImage("more", row);
    arrow->moveTo(sideX, (height - arrow->height()) / 2);
    BaseCity::onTap(row, [detail] { WarRoomAddedScreen::open(detail); });
    return row;
}

void WarRoom::showOverview()
{
    overview_->removeChildren(true);
    const auto addLine = [this](const std::string& name, const std::string& level, std::uint32_t color) {
        const auto line = overview_->addNew<Container>();
        line->addNew<Quad>(kWidth, 38)->setAlpha(0);
        line->add(DisplayUtil::createLabel(name, {.x = 40, .y = 6, .color = color}));
        line->add(DisplayUtil::createLabel(level, {.x = 420, .y = 6, .color = color}));
        return line;
    };
    for (const WarRoomModel::Overview& part : WarRoomModel::getGKInfo()) {
        overview_->addNew<TitleBar>(part.title);
        addSeparator(*addLine($("Building"), $("Level"), 0xFFFFFF), 38);
        for (const WarRoomModel::Level& building : part.list)
            addLine(building.building, std::to_string(building.level), 0xC8AD90);
    }
}

} // namespace game
