/*
 * Lays out the page shared by the buildings that make troops or traps: a bar for the running job
 * above a column with hint, total, grid and information. kind_ picks the queue, the hint and the
 * items, while subclasses supply bar and cells through createBar() and createCell(). made() builds
 * the column before the bar, and from then on onQueueChange() compares the queue with bar_ and
 * adds or removes the bar. A tap on a cell ends in openSelected(), which opens the pop-up for that
 * type.
 */
#include "client/game/city/buildingContent/BaseAmmoAndWall.h"

#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/city/buildingContent/BaseAmmoAndWallCell.h"
#include "client/game/city/buildingContent/cartrap/CarTrapPop.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/queue/JobBar.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

// kBarOverlap is how far the column reaches up under the bar: it starts 10 above the bar's lower
// edge.
constexpr double kWidth = 640, kBarOverlap = 10;

QueueManager& queues() { return *SceneManager::getInstance().queueManager; }

} // namespace

void BaseAmmoAndWall::made()
{
    BuildingContent::made();
    column_ = addColumn();
    fillColumn();
    placeColumn(0);
    if (const Ref<QueueData> job = queues().getFirst(ArmyItem::queueType(kind_))) {
        // Added after the column, so the bar is drawn over it where the two overlap.
        bar_ = add(createBar(job));
        placeColumn(JobBar::HEIGHT - kBarOverlap);
    }
    queues().on(QueueManager::ALL_QUEUE_CHANGE, this, &BaseAmmoAndWall::onQueueChange);
}

void BaseAmmoAndWall::fillColumn()
{
    BuildingManager::addBuildingDes(
        kind_ == ArmyItem::UNIT ? $("点击任意一种战车，就可以进行制造！") : $("点击任意陷阱就可以进行制造！"), column_);
    totals = column_->addNew<TitleBar>();
    list = column_->addNew<List>();
    // The grid doesn't scroll by itself; it moves with column_, together with the hint and the
    // total.
    list->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list->setLayoutWidth(kWidth);
    list->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    Layout tiles = Layout::tiled(0, 10, 40);
    tiles.align = Align::Center;
    list->setLayout(tiles);
    list->setRowContent([this](const Value& item) { return createCell(item.native<ArmyItem>()); });
    list->setDataProvider(ArmyItem::listOf(kind_));
    list->on("change", this, &BaseAmmoAndWall::openSelected);
    addInformation(column_);
}

void BaseAmmoAndWall::refreshCounts()
{
    for (const Value& row : list->dataProvider()->rows().items()) {
        const Ref<ArmyItem> item = row.native<ArmyItem>();
        // The cells show item->count, so it is brought up to date before updateAll() reaches the
        // rows.
        item->count = item->owned();
    }
    list->dataProvider()->updateAll();
}

void BaseAmmoAndWall::openSelected()
{
    const Value item = list->selectedItem();
    if (item.isNull())
        return;
    // Clearing the selection lets the same type be tapped twice in a row and still count as a
    // change. It is done quietly, so that it doesn't call this handler again, and after `item` has
    // been read.
    list->setSelectedIndexQuietly(-1);
    PopUpManager::addPopUp(make<CarTrapPop>(item.native<ArmyItem>()));
}

void BaseAmmoAndWall::placeColumn(double y)
{
    Tween::stopAll(column_); // it may still slide back from the last job
    column_->setY(y);
    // The height shrinks by y, so the lower edge stays at contentHeight wherever the column
    // starts.
    column_->resize(kWidth, BuildingInfoScreen::contentHeight - y);
}

void BaseAmmoAndWall::onQueueChange()
{
    const Ref<QueueData> job = queues().getFirst(ArmyItem::queueType(kind_));
    if (job && !bar_) {
        bar_ = add(createBar(job));
        if (kind_ == ArmyItem::UNIT) // on the wall it lies over the hint
            placeColumn(JobBar::HEIGHT - kBarOverlap);
    } else if (!job && bar_) {
        // bar_ is emptied here, so that a later job finds no bar and gets a new one.
        std::exchange(bar_, nullptr)->removeFromParent(true);
        // Full height comes first, then the slide to 0, so no gap opens at the foot while the
        // column moves up.
        column_->resize(kWidth, BuildingInfoScreen::contentHeight);
        Tween::to(column_, 0.4).value(column_->y(), 0, [column = column_.get()](double y) { column->setY(y); });
    }
}

} // namespace game
