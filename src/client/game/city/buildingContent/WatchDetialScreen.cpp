/*
 * Asks the server about one march and lays the reply out as titles and rows in a scrolling column.
 * applyProperties may come before the assets: it then only keeps the march, and assetsLoaded sends
 * the first request once the column exists. From then on a new march goes through updateTxt, which
 * empties the column and asks again; showDetails fills it when the reply comes.
 */
#include "client/game/city/buildingContent/WatchDetialScreen.h"

#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/BulletType.h"
#include "client/game/map/ArmyState.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Map.h"
#include "runtime/controls/Scroller.h"

namespace game {

SCREEN(WatchDetialScreen, "WatchDetialScreen")

namespace {

constexpr std::uint32_t kTextColor = 0xC9AB8F;
constexpr double kWidth = 640, kRowHeight = 35, kValueX = 330, kTitleX = 30, kNameX = 50;

// An empty heading, as for rallies and reinforcements, makes showDetails leave the title out.
std::string headingOf(int raidType)
{
    switch (raidType) {
    case ArmyState::ATTACK_PLAYER: return $("incoming March towards your base");
    case ArmyState::ATTACK_BLANK:
    case ArmyState::ATTACK_RESOURCE: return $("incoming March towards");
    case ArmyState::TRANSPORT_RESOURCE: return $("Incoming Caravan towards your base");
    default: return {};
    }
}

// Covers more kinds than headingOf: rallies count as attacks here.
std::string purposeOf(int raidType)
{
    switch (raidType) {
    case ArmyState::ATTACK_PLAYER:
    case ArmyState::ATTACK_BLANK:
    case ArmyState::ATTACK_RESOURCE:
    case ArmyState::WAR_RALLY:
    case ArmyState::WAR_RALLY_MARCH: return $("Attacking");
    case ArmyState::TRANSPORT_RESOURCE: return $("Trade");
    case ArmyState::RALLY_HELP:
    case ArmyState::NORMAL_HELP: return $("增援");
    default: return {};
    }
}

/// In the middle of a row's height.
void put(Container& row, const std::string& text, double x, double size, double height)
{
    if (text.empty())
        return;
    const auto label = row.add(DisplayUtil::createLabel(text, {.x = x, .size = size, .color = kTextColor}));
    label->setY((height - label->height()) / 2);
}

} // namespace

WatchDetialScreen::WatchDetialScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void WatchDetialScreen::applyProperties(const Value& properties)
{
    march_ = properties["queue"].native<QueueData>();
    // `rows_` tells whether the assets are loaded; before that, updateTxt would have no column to
    // empty.
    if (rows_)
        updateTxt(properties);
}

void WatchDetialScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle(RBuildings::get(_sceneManager.buildingManager->clickBuildingId).name());
    rows_ = addNew<ScrollContainer>();
    rows_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    rows_->resize(kWidth, h());
    rows_->setLayout(Layout::vertical());
    // The handler is registered before the request goes out, so that the reply finds it.
    Conn::onReply(Protocol::S_WATCH_DETIAL, this, &WatchDetialScreen::showDetails);
    updateTxt(Value::object({{"queue", Value(march_)}}));
}

void WatchDetialScreen::updateTxt(const Value& properties)
{
    march_ = properties["queue"].native<QueueData>();
    // The old details go now and not when the reply comes, so the last march's figures don't stay
    // up during the wait. With a null march the column stays empty and nothing is asked.
    rows_->removeChildren(true);
    if (march_)
        Conn::send(Protocol::C_WATCH_DETIAL, {{"mid", march_->watch()->id}});
}

void WatchDetialScreen::showDetails(const Value& data)
{
    if (!march_)
        return;
    // A second reply replaces the rows of the first instead of adding to them.
    rows_->removeChildren(true);
    // The heading comes from the march the client already holds, the rows below from the reply,
    // where has() or a test for 0 decides whether a row appears.
    const std::string heading = headingOf(static_cast<int>(march_->watch()->raidType));
    if (!heading.empty())
        addTitle(heading);
    if (data.has("role"))
        addRow($("Player Name: {0}", data["role"]));
    if (data.has("slegionTap") && data.has("legion"))
        addRow($("Alliance: [{0}] {1}", data["slegionTap"], data["legion"]));
    if (data["x"].toInt() != 0 && data["y"].toInt() != 0)
        addRow($("Coordinate: [X: {0}, Y: {1}]", data["x"], data["y"]));
    const int raidType = data["raidType"].toInt();
    if (raidType != 0)
        addRow($("Marching type: {0}", purposeOf(raidType)));
    if (data["eTime"].toNumber() != 0)
        addRow($("Arrival time: {0}", Utils::Int2Time(data["eTime"].toNumber())));
    if (raidType != ArmyState::TRANSPORT_RESOURCE)
        addTroops(data);
}

void WatchDetialScreen::addTroops(const Value& data)
{
    if (data.has("heroId"))
        addTitle(data["heroname"].toText() + " " + $("LV{0}", data["heroLv"]), $("Survivor Attacking"));
    if (data["totalNum"].toNumber() != 0)
        addTitle($("Attacker’s Troops"), Utils::numFormat(data["totalNum"].toNumber()));

    const Value& troops = data["bullet"];
    // The first group decides for all of them: with tiers, each unit gets a row named from its own
    // record; without, the group gets one row named by its type.
    const bool byTier = !troops[0]["tier"].items().empty();
    for (const Value& group : troops.items()) {
        if (!byTier) {
            const std::size_t type = group["type"].toUint();
            const auto& types = BulletType::types();
            // `type` is an index from the server; one past the end of the table, say 4 with 4
            // names, gives a row with a number and no name.
            addRow(type < types.size() ? types[type] : "", Utils::numFormat(group["num"].toNumber()));
        }
        for (const Value& unit : group["tier"].items())
            addRow(RBulletData::get(unit["id"].toInt()).name(), Utils::numFormat(unit["num"].toNumber()));
    }
    if (!data.has("tech"))
        return;
    addTitle($("Attacker’s Research"));
    for (const Value& tech : data["tech"].items())
        addRow(RTechUpdate::get(tech["id"].toInt()).name(), $("LV{0}", tech["lv"]));
}

void WatchDetialScreen::addTitle(const std::string& name, const std::string& value)
{
    const auto row = rows_->addNew<Container>();
    // The background image sets the title's height, and both texts are centred in it: a label 24
    // high in an image 40 high sits at y 8.
    const double height = MapUIUtils::createImage("redTitleBg", row)->height();
    put(*row, name, kTitleX, 22, height);
    put(*row, value, kValueX, 22, height);
}

void WatchDetialScreen::addRow(const std::string& name, const std::string& value)
{
    const auto row = rows_->addNew<Container>();
    row->addNew<Quad>(kWidth, kRowHeight)->setAlpha(0);
    put(*row, name, kNameX, 20, kRowHeight);
    put(*row, value, kValueX, 20, kRowHeight);
}

} // namespace game
