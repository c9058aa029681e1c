/*
 * Turns materials into equipment, either as a timed job or at once for gold, and gives a new
 * player his first stock. A timed job draws the quality at its start and keeps it with the
 * materials under "crafting" in the state. Finishing reads the quality from there, cancelling
 * reads the materials, and both then remove the entry, so the job and the entry have to begin and
 * end together. Crafting at once uses neither.
 */
#include <algorithm>
#include <string>

#include "localserver/handlers/Handlers.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Crafting.h"
#include "localserver/rules/Equipment.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Prices.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Tables.h"
#include "localserver/service/HandlerTable.h"
#include "protocol/Items.h"

namespace server {

namespace {

constexpr int kFirstPlaces = 20;

/// A weapon and clothes: nobody marches without them.
void giveFirstPieces(Player& player)
{
    // The first row of level 1 in table order wins for each type. The break leaves only the inner
    // loop, so type 2 still gets its turn.
    for (const int type : {1, 2})
        for (const Value& row : player.tables.rows("equipment"))
            if (row["posType"].toInt() == type && row["level"].toInt() == 1) {
                equipment::add(player, crafting::piece(player, row["id"].toInt(), 1));
                break;
            }
}

void prepare(Player& player)
{
    // The number of places doubles as the mark of a player who has been prepared, so a later run
    // gives nothing twice.
    if (equipment::places(player) > 0)
        return;
    equipment::setPlaces(player, kFirstPlaces);
    giveFirstPieces(player);
    const auto& materials = player.tables.rows("component");
    // Five of each of the first six materials, in quality 1; a shorter table gives fewer kinds.
    for (std::size_t i = 0; i < std::min<std::size_t>(materials.size(), 6); ++i)
        materials::add(player, {materials[i]["id"].toInt(), 1}, 5);
}

void addToCity(Player& player, Value& body)
{
    body.set("stuff", materials::all(player));
    body.set("stuffcd", player.jobs.list(Job::Craft));
}

void login(Player& player)
{
    player.send(Protocol::S_EQUIPMENT_LIST,
                Value::object({{"maxSize", equipment::places(player)}, {"list", equipment::all(player)}}));
}

std::vector<Material> unitsOf(const Value& list)
{
    std::vector<Material> units;
    for (const Value& unit : list.items())
        units.push_back({unit["id"].toInt(), unit["quality"].toInt()});
    return units;
}

/// The blueprint of a request, whose materials fit the recipe and are held.
const Value& blueprint(Player& player, const Value& request)
{
    const Value& row = player.tables.row("equipment", request["id"].toInt());
    require(!row.isNull() && player.city.highestLevel(Workbench) > 0, "condition_not_met");
    require(!equipment::isFull(player), "equip_bage_full");
    const auto units = unitsOf(request["stuff"]);
    const auto recipe = numbers(row["stuff"]);
    // A recipe names an id and a least quality for each unit, so six numbers ask for exactly three
    // units. They have to come in the order of the recipe.
    require(units.size() == recipe.size() / 2, "not_enough_item");
    for (std::size_t i = 0; i < units.size(); ++i) {
        require(units[i].id == recipe[2 * i] && units[i].quality >= recipe[2 * i + 1], "not_enough_item");
        // One material may fill several places of a recipe. Two equal units need two in stock,
        // which a test of each unit by itself would miss.
        const auto same = std::count(units.begin(), units.end(), units[i]);
        require(materials::count(player, units[i]) >= same, "not_enough_item");
    }
    return row;
}

/// Uses up the materials of a request and draws the quality of the piece that they become.
int useMaterials(Player& player, const Value& request)
{
    // Relies on blueprint having accepted the same request, since the units are taken here without
    // another look at the stock.
    const auto units = unitsOf(request["stuff"]);
    for (const Material& unit : units)
        materials::add(player, unit, -1);
    materials::report(player);
    return crafting::drawQuality(player, units);
}

void addPiece(Player& player, int blueprint, int quality)
{
    const Value piece = crafting::piece(player, blueprint, quality);
    equipment::add(player, piece);
    // Counted by the kind of slot, so different blueprints of one kind add to the same number.
    player.count("crafted", player.tables.row("equipment", blueprint)["posType"].toInt());
    player.send(Protocol::S_EQUIPMENT_LIST, Value::object({{"add", Value::list({piece})}, {"type", 1}}));
}

void craft(Player& player, const Value& request)
{
    require(!player.jobs.running(Job::Craft), "queue_full");
    const Value& row = blueprint(player, request);
    const Cost cost = crafting::cost(player, row);
    require(player.stock.covers(cost), "not_enough_resource");
    // The refusals of this handler lie above; from here on things are spent, first the resources
    // and then the materials.
    player.stock.take(cost);
    player.stock.report();
    const int quality = useMaterials(player, request);
    // The quality is settled now and only shown at the end, so waiting cannot change it. The
    // materials are cloned, as cancel needs these very units to give them back.
    player.state.set("crafting", Value::object({{"stuff", request["stuff"].clone()}, {"qlv", quality}}));
    player.jobs.start(Job::Craft, Value::object({{"id", row["id"]}}), cost.seconds, cost);
    player.jobs.report(Job::Craft);
}

// Does not ask whether a job is running: a piece made at once leaves the queue and its "crafting"
// entry alone.
void craftAtOnce(Player& player, const Value& request)
{
    const Value& row = blueprint(player, request);
    const Cost cost = crafting::cost(player, row);
    // The price covers the time and whatever resources are missing, so covers is not asked here.
    // Gold is paid before resources and materials are touched.
    player.stock.payGold(price::ofTime(player.tables, cost.seconds) + price::ofMissing(player, cost));
    player.stock.take(cost);
    player.stock.report();
    addPiece(player, row["id"].toInt(), useMaterials(player, request));
}

void done(Player& player, const Value& request)
{
    // A request that names another job is ignored without an answer, whereas cancel refuses it.
    if (!player.jobs.isNamedBy(Job::Craft, request))
        return;
    // If the client asks too early the job stays as it is, and the report below tells it how the
    // job stands.
    if (player.jobs.done(Job::Craft)) {
        player.jobs.end(Job::Craft);
        addPiece(player, request["id"].toInt(), player.state["crafting"]["qlv"].toInt());
        player.state.remove("crafting");
    }
    player.jobs.report(Job::Craft);
}

void cancel(Player& player, const Value& request)
{
    require(player.jobs.isNamedBy(Job::Craft, request), "job_over");
    // Read before the job is ended, since the payment is kept with the job.
    Cost back = player.jobs.paid(Job::Craft);
    back.amounts[Money] /= 2; // the rest is lost, as the client warns
    player.stock.add(back);
    player.stock.report();
    player.jobs.end(Job::Craft);
    // Materials come back in full and in their own quality, unlike the money. They are read from
    // the entry that the next step removes.
    for (const Material& unit : unitsOf(player.state["crafting"]["stuff"]))
        materials::add(player, unit, 1);
    player.state.remove("crafting");
    materials::report(player);
    player.jobs.reportCancelled(Job::Craft);
}

} // namespace

void workbenchHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.inCityData(&addToCity);
    table.atLogin(&login);
    table.on(Protocol::C_MAKE_EQUIPMENT, &craft);
    table.on(Protocol::C_INSTAND_DECOMPOSE_EQUIP, &craftAtOnce);
    table.on(Protocol::C_DECOMPOSE_COMPLETE, &done);
    table.on(Protocol::C_CANCEL_EQUIPMENT, &cancel);
}

} // namespace server
