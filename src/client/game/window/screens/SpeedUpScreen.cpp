/*
 * Lists what can shorten one running job and closes once that job is gone. The properties must be
 * applied before the assets are in, since they fix the job's type and id; then the bar and the
 * list are built, filled by updateView() and hooked to the queue events and the server's item
 * replies. From then on the job is looked up through current() by type and id. Counts from the
 * server patch single rows, without rebuilding the list.
 */
#include "client/game/window/screens/SpeedUpScreen.h"

#include <utility>

#include "client/App.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/game/item/ListContent.h"
#include "client/game/window/screens/FreeRow.h"
#include "client/net/Conn.h"
#include "client/queue/SpeedUpBar.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(SpeedUpScreen, "speedupitemscreen")

namespace {

constexpr double kBarTop = 14, kListTop = 50;

} // namespace

SpeedUpScreen::SpeedUpScreen() : BaseScreen(AssetsTagInXml::NUL) {}
void SpeedUpScreen::applyProperties(const Value& properties)
{
    queueData = properties["queueData"].native<QueueData>();
    closeAllScreenWhenComplete = properties["closeAllScreenWhenComplete"].toFlag();
    if (!queueData)
        return;
    type_ = queueData->type();
    // Kept apart from the job object, so that current() can still ask for the job by id after
    // queueData has become null.
    id_ = queueData->data ? queueData->data->id : Value();
}

void SpeedUpScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    if (queueData) {
        bar_ = addNew<SpeedUpBar>(queueData);
        bar_->moveTo((640 - SpeedUpBar::WIDTH) / 2.0, kBarTop);
    }
    list_ = addNew<List>();
    list_->setY(kListTop);
    // The list fills what is left below its top edge: on a screen 800 high it gets 750.
    list_->resize(640, h() - kListTop);
    list_->setSelectable(false);
    list_->setRowContent([this](const Value& row) { return createRow(row); });
    updateView();

    QueueManager& queues = *_sceneManager.queueManager;
    queues.on(QueueManager::ALL_QUEUE_CHANGE, this, &SpeedUpScreen::closeIfDone);
    // Whatever passes canEndFree() and isn't BUILD must be GARBAGE, so two events are enough here.
    if (canEndFree())
        queues.on(type_ == QueueType::BUILD ? QueueManager::BUILD_QUEUE_UPDATE : QueueManager::GARBAGE_QUEUE_UPDATE, this,
                  &SpeedUpScreen::refreshFreeRow);
    Conn::onReply(Protocol::S_PLAYER_ITEMS, this, &SpeedUpScreen::takeCounts);
}

Ref<QueueData> SpeedUpScreen::current() const { return _sceneManager.queueManager->getRunning(type_, id_); }

void SpeedUpScreen::updateView()
{
    if (!queueData)
        return;
    setTitle($("Item"));
    Value rows = Value::list();
    // Swaps the job that was passed in for the one held now. If it has ended, queueData becomes
    // null and the list is given no rows.
    queueData = current();
    if (queueData) {
        // The free row has to come first, because refreshFreeRow() updates index 0 without looking
        // at what is there.
        if (canEndFree())
            rows.push(Value::object({{"type", "free"}}));
        const Value items = _sceneManager.itemManager->getItemListByQueueType(type_);
        for (const Value& item : items.items()) {
            const auto record = RItem::get(item["id"].toInt());
            rows.push(Value::object({{"type", "item"},
                                     {"id", record.id()},
                                     {"name", record.name()},
                                     {"des", record.des()},
                                     {"icon", record.icon()},
                                     {"containId", record.containId()},
                                     {"costNum", record.costNum()},
                                     {"num", item["num"]}}));
        }
    }
    list_->setDataProvider(std::move(rows));
}

Ref<DisplayObject> SpeedUpScreen::createRow(const Value& row)
{
    if (row["type"].text() == "free")
        return make<FreeRow>(type_);
    // current() is asked at the tap and not when the row is made, so the item goes to the job as
    // it stands then.
    return make<ListContent>(row, [this, row](ListContent::Action) { _sceneManager.itemManager->UseItem(row, current()); });
}

void SpeedUpScreen::refreshFreeRow()
{
    if (ListCollection* rows = list_->dataProvider())
        rows->updateItemAt(0);
}

void SpeedUpScreen::takeCounts(const Value& data)
{
    // A pair is an item id and its new count: [7, 3] sets "num" to 3 in the row with id 7. Ids
    // that aren't listed change nothing.
    for (const Value& pair : data["updateItem"].items()) {
        ListCollection& rows = *list_->dataProvider();
        for (int i = rows.length() - 1; i >= 0; --i) {
            Value row = rows.itemAt(i);
            if (row["type"].text() != "item" || row["id"].toInt() != pair[0].toInt())
                continue;
            const int count = pair[1].toInt();
            // An item that has run out keeps its row if inShop() is 1, since it can still be
            // bought; otherwise the row is removed.
            if (count <= 0 && RItem::get(row["id"].toInt()).inShop() != 1) {
                rows.removeItemAt(i);
                break;
            }
            row.set("num", count);
            rows.updateItem(row);
            break;
        }
    }
}

/// Runs inside the events of the queues, and may end this screen.
void SpeedUpScreen::closeIfDone()
{
    // bar_ is null when there was no job to begin with or when its end has been handled, so the
    // closing below runs once at most.
    if (!bar_ || current())
        return;
    // Closing may drop the last other reference to this screen; this one keeps it alive until the
    // function returns.
    const Ref<SpeedUpScreen> hold(this);
    // bar_ is emptied before the bar is removed, so that a queue event raised during the closing
    // stops at the check above.
    std::exchange(bar_, nullptr)->removeFromParent(true);
    if (closeAllScreenWhenComplete)
        _sceneManager.navManager->destoryNav();
    else
        dispatchWith("complete", {}, true);
}

} // namespace game
