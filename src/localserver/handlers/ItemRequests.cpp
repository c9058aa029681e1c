#include "localserver/rules/Items.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "localserver/LocalServer.h"
#include "localserver/alliances/Gifts.h"
#include "localserver/handlers/Captives.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/handlers/Quests.h"
#include "localserver/handlers/Training.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Buffs.h"
#include "localserver/rules/Equipment.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/rules/Vip.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/social/Friends.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/Wars.h"
#include "localserver/world/World.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace server {

namespace {

enum Effect {
    VipTime = 1,
    HeroExperience = 2,
    VipPoints = 3,
    DailyQuests = 6,
    AllianceQuests = 7,
    Teleport = 9,
    Rename = 10,
    RenameBase = 12,
    Portrait = 13,
    Revival = 19,
    StoreRoom = 18,
    FirstResource = 22,
    LastResource = 26,
    DrawPoints = 27,
    SpeedUp = 28,
    MarchSpeedUp = 29,
    VipQuests = 49,
    RallySlot = 51,
    ResetSkills = 53,
    MaterialBox = 54,
    Stamina = 55,
    Ammunition = 56,
    TroopSpeedUp = 58,
    ResearchSpeedUp = 59,
    HealSpeedUp = 60,
    BuildSpeedUp = 61,
    CraftSpeedUp = 62,
    Fuel = 100, // these are known to servers only
    Shield = 101,
    Boost = 102, // the size of the effect is the buff
};
constexpr int kChest = 5;         // item type
constexpr int kMostAtOnce = 1000; // the others stay with their owner

/// Speed-ups, resources, a chest and a card to choose a name with.
constexpr std::pair<int, int> kFirstItems[] = {{1101, 10}, {1102, 5}, {1103, 2}, {1111, 3}, {1121, 2}, {1131, 2}, {1201, 5},
                                               {1202, 5},  {1203, 5}, {1204, 5}, {1205, 5}, {1501, 1}, {1017, 1}};

void prepare(Player& player)
{
    if (player.state["items"].isObject())
        return;
    Value items = player.part("items");
    for (const auto& [id, count] : kFirstItems)
        if (!player.tables.row("item", id).isNull())
            items.set(std::to_string(id), count);
}

void login(Player& player) { player.send(Protocol::S_PLAYER_ITEMS, Value::object({{"items", player.part("items")}})); }

/// Speed-ups say their seconds as the size of the effect, lasting ones as its time.
std::int64_t secondsOf(const Value& row)
{
    return row["effectTime"].toInt() > 0 ? row["effectTime"].toInt() : row["effectNum"].toInt();
}

/// Which job an item of that effect may shorten.
bool fits(int effect, Job job)
{
    switch (effect) {
    case SpeedUp: return job != Job::Scout;
    case MarchSpeedUp: return job == Job::Scout;
    case TroopSpeedUp: return job == Job::Troops;
    case ResearchSpeedUp: return job == Job::Research;
    case HealSpeedUp: return job == Job::Heal;
    case BuildSpeedUp: return job == Job::Build;
    case CraftSpeedUp: return job == Job::Craft;
    default: return false;
    }
}

/// As the rename screen shows it.
enum Verdict { BadLength = -1, Taken = 0, Good = 1 };

Verdict nameVerdict(Player& player, const std::string& name, bool base)
{
    constexpr std::size_t kShortest = 3, kLongest = 12;
    if (rt::text::length(names::seen(name)) < kShortest || rt::text::length(name) > kLongest)
        return BadLength;
    return !base && player.server.isNameTaken(name, player.uid) ? Taken : Good;
}

/// True when the name was taken on, and the item is used up.
bool rename(Player& player, const std::string& wanted, bool base)
{
    const std::string name = rt::text::trim(names::oneLine(wanted)); // as letters are addressed
    const Verdict verdict = nameVerdict(player, name, base);
    if (verdict == Good) {
        player.profile().set(base ? "landmapname" : "role", name);
        if (!base)
            player.profile().set("hasGrole", true);
        player.sendProfile({"role", "hasGrole", "landmapname"});
        player.server.world().changed(Resident::of(player).base);
        if (!base)
            friends::renamed(player);
    }
    player.send(base ? Protocol::S_CHANGE_JuDian_NAME_SUCCESS : Protocol::S_CHANGE_PLAYER_NAME_SUCCESS,
                Value::object({{"flag", static_cast<int>(verdict)}, {"name", name}}));
    return verdict == Good;
}

/// Somebody's own, or that of an ally who comes to help in a war.
bool mayHurry(const Player& player, const March& march)
{
    const bool helps = march.errand == Errand::JoinRally || march.errand == Errand::Reinforce;
    return march.owner == player.uid || (helps && player.server.world().areAllies(player.uid, march.owner));
}

void shorten(Player& player, const Value& row, int count, const std::string& parameter)
{
    Marches& marches = player.server.world().marches;
    if (March* march = marches.find(parameter); march && row["effectType"].toInt() == MarchSpeedUp) {
        require(mayHurry(player, *march) && march->isMoving(), "not_possible");
        return marches.shorten(*march, secondsOf(row) * count);
    }
    const auto job = player.jobs.find(parameter);
    require(job && fits(row["effectType"].toInt(), *job), "not_possible");
    player.jobs.shorten(*job, secondsOf(row) * count);
    player.jobs.report(*job);
}

/// The parameter names the rally and, after a line, the player if the places shall be his alone.
void openRallySlots(Player& player, int count, const std::string& parameter)
{
    World& world = player.server.world();
    const bool isOwn = parameter.ends_with("_" + player.uid);
    const std::size_t rest = isOwn ? player.uid.size() + 1 : 1;
    March* rally = parameter.size() > rest ? world.marches.find(parameter.substr(0, parameter.size() - rest)) : nullptr;
    require(rally && rally->errand == Errand::GatherRally, "not_found");
    require(world.areAllies(player.uid, rally->owner), "not_in_alliance");
    require(rally->slots.size() + static_cast<std::size_t>(count) <= rallies::kMostSlots, "not_possible");
    require(!isOwn || rally->owner != player.uid, "not_possible");
    rally->slots.insert(rally->slots.end(), static_cast<std::size_t>(count), {isOwn ? player.uid : "", ""});
    wars::slotsChanged(world, *rally);
}

void openMaterialBox(Player& player, const Value& row, int count)
{
    const auto& kinds = player.tables.rows("component");
    require(!kinds.empty(), "not_possible");
    Value found = Value::list();
    for (int i = 0; i < 3 * count; ++i) {
        const Material material{kinds[player.server.random()() % kinds.size()]["id"].toInt(),
                                std::clamp(row["effectNum"].toInt(), 1, 6)};
        materials::add(player, material, 1);
        found.push(Value::object({{"id", material.id}, {"quality", material.quality}, {"count", 1}}));
    }
    player.send(Protocol::S_UPDATE_STUFF,
                Value::object({{"stuff", materials::all(player)}, {"add", found}, {"boxId", row["id"]}}));
}

void enlargeStoreRoom(Player& player, int places)
{
    equipment::setPlaces(player, rt::num::sum(equipment::places(player), places));
    player.send(Protocol::S_EQUIPMENT_LIST, Value::object({{"maxSize", equipment::places(player)}}));
}

void raiseShield(Player& player, std::int64_t seconds)
{
    const auto from = std::max(static_cast<std::int64_t>(player.profile()["defendtime"].toNumber()), now() / 1000);
    player.profile().set("defendtime", from + seconds);
    player.sendProfile({"defendtime"});
    player.server.world().changed(Resident::of(player).base);
}

/// To the tile that the parameter names as "world_column_row".
void teleport(Player& player, const std::string& parameter)
{
    World& world = player.server.world();
    const auto parts = rt::text::split(parameter, "_");
    require(parts.size() == 3, "not_possible");
    const Place place{rt::num::parseDigits(parts[1]), rt::num::parseDigits(parts[2])};
    require(world.isFree(place), "plot_taken");
    require(world.marches.of(player.uid).empty(), "too_many_marches");
    world.moveBase(player, place);
}

/// How many pieces of this size fill what is missing.
int piecesFor(double missing, double size) { return size > 0 ? rt::num::saturate(std::ceil(std::max(0.0, missing) / size)) : 1; }

/// The sum that the last level of a table asks for.
double lastNeed(const Player& player, const char* table, const char* column)
{
    double most = 0;
    for (const Value& row : player.tables.rows(table))
        most = std::max(most, row[column].toNumber());
    return most;
}

/// So many of them have an effect; with the others nothing happens.
int effective(Player& player, const Value& row, int count, const std::string& parameter)
{
    const int effect = row["effectType"].toInt();
    const auto upTo = [count](int most) { return std::min({count, most, kMostAtOnce}); };
    if (effect >= FirstResource && effect <= LastResource)
        return count;
    switch (effect) {
    case StoreRoom: return upTo(piecesFor(equipment::kMostPlaces - equipment::places(player), row["effectNum"].toNumber()));
    case Stamina:
        return upTo(piecesFor(player.profile()["max_health"].toInt() - heroes::stamina(player), row["effectNum"].toNumber()));
    case HeroExperience: {
        const double learnt = heroes::find(player, parameter)["exp"].toNumber();
        return upTo(piecesFor(lastNeed(player, "herolevel", "total_exp") - learnt, row["effectNum"].toNumber()));
    }
    case VipPoints: {
        const double owned = player.profile()["vippoint"].toNumber();
        return upTo(piecesFor(lastNeed(player, "vip", "need_point") - owned, row["effectNum"].toNumber()));
    }
    case ResetSkills: return player.skills.all().empty() ? 0 : 1;
    case Ammunition: return upTo(training::price(player)); // which has fallen if the day has ended meanwhile
    case DailyQuests:
    case AllianceQuests:
    case VipQuests:
    case Revival:
    case Teleport:
    case Rename:
    case RenameBase:
    case Portrait: return 1;
    default: break;
    }
    const auto forTime = [&](std::int64_t milliseconds) {
        return upTo(piecesFor(static_cast<double>(milliseconds) / 1000, static_cast<double>(secondsOf(row))));
    };
    if (const auto job = player.jobs.find(parameter); job && fits(effect, *job))
        return forTime(player.jobs.remaining(*job));
    if (const March* march = std::as_const(player.server.world().marches).find(parameter); march && effect == MarchSpeedUp)
        return forTime(march->end - now());
    return upTo(kMostAtOnce);
}

/// Does what the item is for. Refuses before anything is changed.
void apply(Player& player, const Value& row, int count, const std::string& parameter)
{
    const int effect = row["effectType"].toInt();
    const double amount = row["effectNum"].toNumber() * count;
    if (row["itemType"].toInt() == kChest && row["containId"].toFlag()) {
        for (int i = 0; i < count; ++i)
            reward::items(player, row["containId"]);
        return;
    }
    if (effect >= FirstResource && effect <= LastResource) {
        Cost gain;
        gain.amounts[static_cast<std::size_t>(effect - FirstResource)] = static_cast<std::int64_t>(amount);
        player.stock.add(gain);
        return player.stock.report();
    }
    switch (effect) {
    case VipTime: return vip::addTime(player, secondsOf(row) * count);
    case HeroExperience:
        require(!heroes::find(player, parameter).isNull(), "not_possible");
        return heroes::addExperience(player, rt::num::toInt(amount), parameter);
    case Revival: return captives::revive(player, parameter);
    case Ammunition: return training::speedUp(player, parameter, count);
    case VipPoints: return vip::addPoints(player, rt::num::toInt(amount));
    case Portrait: player.profile().set("icon", rt::num::parseDigits(parameter)); return player.sendProfile({"icon"});
    case DrawPoints: player.stock.addDrawPoints(rt::num::toInt(amount)); return player.stock.report();
    case ResetSkills: {
        int points = heroes::skillPoints(player);
        const Value& skills = player.skills.all();
        for (std::size_t i = 0; i < skills.size(); ++i)
            points += skills.valueAt(i).toInt();
        player.skills.clear();
        heroes::setSkillPoints(player, points);
        return player.send(Protocol::S_HERO_SKILL_DATA, Value::object({{"point", points}, {"reSet", 1}}));
    }
    case DailyQuests: return quests::renew(player, 1);
    case RallySlot: return openRallySlots(player, count, parameter);
    case AllianceQuests: return quests::renew(player, 2);
    case VipQuests: return quests::renew(player, 3);
    case Teleport: return teleport(player, parameter);
    case StoreRoom: return enlargeStoreRoom(player, rt::num::toInt(amount));
    case MaterialBox: return openMaterialBox(player, row, count);
    case Fuel: return player.stock.addGold(static_cast<std::int64_t>(amount));
    case Shield: return raiseShield(player, secondsOf(row) * count);
    case Boost: return buffs::run(player, row["effectNum"].toInt(), row["effectTime"].toInt() * count);
    case Stamina: return heroes::changeStamina(player, rt::num::toInt(amount));
    default: return shorten(player, row, count, parameter);
    }
}

const Value& rowOf(Player& player, const Value& request)
{
    const Value& row = player.tables.row("item", request["id"].toInt());
    require(!row.isNull(), "not_possible");
    require(request["num"].toInt() >= 1, "not_possible");
    return row;
}

/// Cards for names and portraits are chosen with first, so the client can't buy and use them in one request.
bool isPaidWhenUsed(const Value& row)
{
    const int effect = row["effectType"].toInt();
    return (effect == Rename || effect == RenameBase || effect == Portrait) && row["inShop"].toInt() == 1 &&
           row["costNum"].toInt() > 0;
}

void use(Player& player, const Value& request)
{
    const Value& row = rowOf(player, request);
    const std::string parameter = request["param"].toText();
    const bool owned = player.items.count(row["id"].toInt()) >= request["num"].toInt();
    require(owned || isPaidWhenUsed(row), "not_enough_item");
    const int count = effective(player, row, request["num"].toInt(), parameter);
    require(count > 0, "not_possible");
    const std::int64_t price = owned ? 0 : std::int64_t{row["costNum"].toInt()} * count;
    require(price <= player.stock.gold(), "not_enough_diamond");

    const int effect = row["effectType"].toInt();
    if (effect != Rename && effect != RenameBase)
        apply(player, row, count, parameter);
    else if (!rename(player, parameter, effect == RenameBase))
        return;
    if (owned)
        player.items.add(row["id"].toInt(), -count);
    else {
        player.stock.payGold(price);
        gifts::bought(player, price);
    }
}

void buy(Player& player, const Value& request)
{
    const Value& row = rowOf(player, request);
    const bool usesNow = request["useNow"].toFlag();
    const std::string parameter = request["param"].toText();
    const int asked = request["num"].toInt(), count = usesNow ? effective(player, row, asked, parameter) : asked;
    const std::int64_t price = std::int64_t{row["costNum"].toInt()} * count;
    require(row["inShop"].toInt() == 1 && price > 0, "not_possible");
    require(price <= player.stock.gold(), "not_enough_diamond");
    if (usesNow)
        apply(player, row, count, parameter);
    else
        player.items.add(row["id"].toInt(), count);
    player.stock.payGold(price);
    gifts::bought(player, price);
}

void checkName(Player& player, const Value& request)
{
    const std::string name = request["role"].toText();
    player.send(Protocol::S_CHANGE_PLAYER_NAME,
                Value::object({{"flag", static_cast<int>(nameVerdict(player, name, false))}, {"name", name}}));
}

void checkBaseName(Player& player, const Value& request)
{
    const std::string name = request["name"].toText();
    player.send(Protocol::S_CHECK_JUDIAN_NAME_VIL,
                Value::object({{"flag", static_cast<int>(nameVerdict(player, name, true))}, {"name", name}}));
}

} // namespace

void itemHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    table.on(Protocol::C_USE_ITEM, &use);
    table.on(Protocol::C_BUY_ITEM, &buy);
    table.on(Protocol::C_CHANGE_PLAYER_NAME, &checkName);
    table.on(Protocol::C_CHECK_JUDIAN_NAME_VIL, &checkBaseName);
}

} // namespace server
