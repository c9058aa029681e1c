/*
 * Fills the popup for a new war room level with what the level brings. `initUI` sets the greeting
 * and an ornament above a scrolling column, then `addRewards` and `addUnlocks` append to that
 * column, so it must exist before them. Both turn fields of the reward row into cells and leave it
 * to `addGrid` to break these into lines. Rewards come from item lists in text form, unlocks from
 * plain ids.
 */
#include "client/game/warRoom/WarRoomLevelUpPop.h"

#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

constexpr int kContentHeight = 560;
constexpr double kWidth = 550, kEdge = 20, kHead = 94;

// The ids in the reward row are texts, while the records and icon paths take integers.
int number(std::string_view text) { return num::toInt(num::parse(text)); }

/// A picture above its name.
Ref<Container> cell(const Ref<DisplayObject>& picture, const std::string& name, double width)
{
    const auto made = make<Container>();
    // Centres a picture 100 wide: in a cell of 170 it starts at 35. The name follows at 104, just
    // below it.
    made->add(picture)->setX((width - 100) / 2);
    made->add(DisplayUtil::createLabel(name, {.y = 104, .size = 18, .align = Align::Center, .wordWrap = true, .width = width}));
    return made;
}

Ref<Icon> icon(const std::string& path, const char* frame = "100-100-0")
{
    const auto made = make<Icon>(frame);
    made->setSource(path);
    return made;
}

} // namespace

WarRoomLevelUpPop::WarRoomLevelUpPop(int level, Value reward) : BasePop(kContentHeight), level_(level), reward_(std::move(reward))
{
}

// Positions count from `topHeight`, below the popup's own title. The column gets what the head and
// a margin leave of the content: 560 - 94 - 10 = 456.
void WarRoomLevelUpPop::initUI()
{
    setTitle($("升级成功"));
    add(DisplayUtil::createLabel($("恭喜你,会议室升级到了{0}级", level_), {.x = kEdge,
                                                                           .y = topHeight + 10.0,
                                                                           .size = 22,
                                                                           .color = 0xFFFFFF,
                                                                           .align = Align::Center,
                                                                           .wordWrap = true,
                                                                           .width = kWidth - 2 * kEdge}));
    const auto ornament = MapUIUtils::createImage("alliancePop/a1", this);
    ornament->moveTo((kWidth - ornament->width()) / 2, topHeight + 48.0);
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->moveTo(kEdge, topHeight + kHead);
    column_->resize(kWidth - 2 * kEdge, kContentHeight - kHead - 10);
    column_->setLayout(Layout::vertical(6));
    addRewards();
    addUnlocks();
}

void WarRoomLevelUpPop::addTitle(const std::string& text)
{
    const auto bar = column_->addNew<Container>();
    const auto back = MapUIUtils::createImage("redTitleBg", bar);
    back->scaleToWidth(kWidth - 2 * kEdge);
    bar->add(DisplayUtil::createLabel(
        text, {.y = 10, .size = 22, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = kWidth - 2 * kEdge}));
}

// Each line is a container of its own, so the column's vertical layout stacks lines, not cells.
// Five cells in three columns give one line at x 0, 170 and 340 and a second with two cells.
// `columns` must be above zero; without cells no line is added.
void WarRoomLevelUpPop::addGrid(const std::vector<Ref<Container>>& cells, int columns)
{
    const double width = (kWidth - 2 * kEdge) / columns;
    Ref<Container> line;
    for (std::size_t i = 0; i < cells.size(); ++i) {
        // Column 0 comes first, so `line` is set before it is used.
        const int column = static_cast<int>(i) % columns;
        if (column == 0)
            line = column_->addNew<Container>();
        line->add(cells[i])->setX(column * width);
    }
}

void WarRoomLevelUpPop::addRewards()
{
    addTitle($("奖励"));
    // The order carries meaning: a resource's id is its place here counted from 1, so id 3 is
    // wood.
    static constexpr const char* kResources[] = {"food", "water", "wood", "iron", "money"};
    std::vector<Ref<Container>> cells;
    for (const Value& entry : ItemManager::contentsOf(reward_["resReward"].toText()).items()) {
        const int code = entry["id"].toInt();
        // Ids outside the table are skipped, which also keeps the index below in range.
        if (code < 1 || code > static_cast<int>(std::size(kResources)))
            continue;
        const auto made = make<Container>();
        const auto picture = MapUIUtils::createImage(kResources[code - 1], made);
        picture->setScale(0.6);
        picture->setX(40);
        made->add(DisplayUtil::createLabel("+" + Utils::numFormat(entry["num"].toNumber()),
                                           {.x = 100, .y = 10, .size = 22, .color = 0xFFFFFF}));
        cells.push_back(made);
    }
    addGrid(cells, 2);

    // The lines already hold the resource cells, so the vector can be used again for the items,
    // which stand three to a line.
    cells.clear();
    for (const Value& entry : ItemManager::contentsOf(reward_["itemReward"].toText()).items()) {
        const auto item = RItem::get(entry["id"].toInt());
        cells.push_back(cell(icon(ItemManager::getItemIconPath(item.icon())), item.name(), (kWidth - 2 * kEdge) / 3));
    }
    addGrid(cells, 3);
}

// Collects the cells first and adds the title only when there are some, so a level that opens
// nothing shows no empty heading.
void WarRoomLevelUpPop::addUnlocks()
{
    const double width = (kWidth - 2 * kEdge) / 3;
    std::vector<Ref<Container>> cells;
    const std::string buildings = reward_["buildingsOpen"].toText(), buff = reward_["buffOpen"].toText();
    // `buildingsOpen` lists ids separated by commas. An empty text is caught before splitting, so
    // it cannot turn into a building id.
    const auto ids = buildings.empty() ? std::vector<std::string>() : text::split(buildings, ",");
    // The picture is that of the building at level 1.
    for (const std::string& id : ids)
        cells.push_back(cell(icon(BuildingManager::getBuildingIconPath(number(id), 1), "bdiconbg"),
                             RBuildings::get(number(id)).name(), width));
    // Unlike the buildings this is a single id, and its name comes from `RBaseLevel`.
    if (!buff.empty())
        cells.push_back(cell(icon(BuffManager::getMainBuffIcon(number(buff))), RBaseLevel::get(number(buff)).name(), width));
    if (cells.empty())
        return;
    addTitle($("解锁"));
    addGrid(cells, 3);
}

} // namespace game
