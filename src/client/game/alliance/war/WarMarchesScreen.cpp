/*
 * Keeps the screen of one war up to date: its card on top and numbered rows below. `assetsLoaded`
 * builds the frame and asks for the war; replies then arrive in `takeMarches` and `takeWar`, which
 * drop those for another point. They change `topData` and `_detail`, and `showRows` turns these
 * into the rows of the list. Subclasses decide what stands above the rows, which rows are taken
 * and how each one looks.
 */
#include "client/game/alliance/war/WarMarchesScreen.h"

#include "client/Manager/WarManager.h"
#include "client/game/alliance/war/WarAccessory.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/War.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kBand = 44;

} // namespace

WarMarchesScreen::WarMarchesScreen(const char* updateKey) : BaseScreen(AssetsTagInXml::WAR), updateKey_(updateKey)
{
    setTitle($("联盟战争"));
}

void WarMarchesScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // The subclass builds its orders here, before any reply can reach `showTop` and so
    // `updateOrders`, which relies on them.
    const double bandY = WarAccessory::HEIGHT + createOrders(WarAccessory::HEIGHT);
    createBand(bandY);
    // The placeholders are made once and used again each time, so an unchanged empty row stays the
    // same object.
    for (int i = 1; i <= MAX_POSITION; ++i)
        empty_.push(Value::object({{"index", i}}));
    rows_ = make<ListCollection>();
    const auto list = addNew<List>();
    list->setSelectable(false);
    list->setY(bandY + kBand);
    list->resize(640, h() - bandY - kBand);
    list->setRowContent([this](const Value& row) { return createRow(row); });
    list->setDataProvider(rows_);

    // Both handlers are in place before the request is sent.
    Conn::onReply(Protocol::S_WAR_HELP_LIST, this, &WarMarchesScreen::takeMarches);
    Conn::onReply(Protocol::S_WAR_LIST, this, &WarMarchesScreen::takeWar);
    SendMessage::sendWarDetailList(pointId);
}

void WarMarchesScreen::createBand(double y)
{
    const auto band = MapUIUtils::createImage("redTitleBg", this);
    band->moveTo(0, y);
    band->scaleToWidth(640);
    band->scaleToHeight(kBand);
    const auto column = [&](const char* key, double x, double width, Align align) {
        add(DisplayUtil::createLabel(
            $(key), {.x = x, .y = y + 10, .color = ink::BRIGHT, .bold = true, .align = align, .shrinks = true, .width = width}));
    };
    column("栏位", 20, 110, Align::Left);
    column("集结成员", 140, 270, Align::Left);
    column("Status", 420, 150, Align::Center);
}

// One message may hold any mix of parts, taken in this order: the war, the whole list, one march
// added, one changed, the column of places. The list comes before the single marches, as it would
// otherwise wipe them out.
void WarMarchesScreen::takeMarches(const Value& data)
{
    if (!data["pointId"].equals(pointId))
        return;
    if (data["top"].isObject())
        showTop(WarManager::withArrival(data["top"]));
    if (data["list"].isList()) {
        _detail = Value::list();
        for (const Value& march : data["list"].items())
            _detail.push(WarManager::withArrival(march));
    }
    if (data["add"].isObject())
        _detail.push(WarManager::withArrival(data["add"]));
    const Value& changed = data["update"];
    // Marches are matched by `helpId` and the first match is replaced. If none matches, the change
    // is dropped.
    for (std::size_t i = 0; changed.isObject() && i < _detail.size(); ++i)
        if (_detail[i]["helpId"].equals(changed["helpId"])) {
            _detail.setAt(i, WarManager::withArrival(changed));
            break;
        }
    if (data["column"].isList())
        takeColumn(data["column"]);
    showRows();
}

void WarMarchesScreen::takeWar(const Value& data)
{
    // Each subclass names the key it listens to, so a message without that key is not for this
    // screen.
    const Value& war = data[updateKey_];
    if (!war.isObject() || !war["pointId"].equals(pointId))
        return;
    showTop(war);
    showRows();
}

void WarMarchesScreen::showTop(const Value& war)
{
    // `topData` must be set before `updateOrders`, which reads it. The card cannot change its war,
    // so a new one takes its place.
    topData = war;
    if (top)
        top->removeFromParent(true);
    top = addNew<WarAccessory>(war, false);
    updateOrders();
}

void WarMarchesScreen::showRows()
{
    // A list of its own, so that the placeholders are not pushed into the one `takenRows` returns,
    // which by default is `_detail`.
    Value rows = Value::list();
    for (const Value& row : takenRows().items())
        rows.push(row);
    // With 3 rows taken, the placeholders from position 3 on follow, numbered 4 to 50. With 50 or
    // more taken, none are added.
    for (std::size_t i = rows.size(); i < empty_.size(); ++i)
        rows.push(empty_[i]);
    std::vector<Value> moved;
    for (std::size_t i = 0; i < rows.size(); ++i) {
        Value row = rows[i];
        const int number = static_cast<int>(i) + 1;
        // Rows that already have the right number and state are left alone, so only the others are
        // drawn again.
        if (row["index"].toInt() == number && row["state"].equals(topData["state"]))
            continue;
        row.set("index", number);
        row.set("state", topData["state"]);
        if (!row["helpId"].toFlag()) // members stay as they are, folded out or not
            moved.push_back(row);
    }
    // The new rows must be in the collection before single ones are reported as changed.
    rows_->setRows(std::move(rows));
    for (const Value& row : moved)
        rows_->updateItem(row);
}

// Returns 0 after telling the player, so callers need only stop.
int WarMarchesScreen::roomOrAlert() const
{
    const int room = WarManager::roomIn(topData);
    if (room == 0)
        Alerts::tell($("对方能容纳援军已达上限"));
    return room;
}

} // namespace game
