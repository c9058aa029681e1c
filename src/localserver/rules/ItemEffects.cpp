/*
 * Decides what using an item does. useful() tells how many of the wanted count would still have an
 * effect, whyUseless() names the reason when that is none, and apply() carries out the effect for
 * the count it is given, without limiting it again. All three go by the row's "effectType", and
 * the parameter means something else for each effect: a march, a job, a hero, a rally, a tile, a
 * name or a picture. Whatever apply() has no case for is taken as a speed-up.
 */
#include "localserver/rules/ItemEffects.h"

#include <algorithm>
#include <cmath>

#include "localserver/LocalServer.h"
#include "localserver/rules/Buffs.h"
#include "localserver/rules/Equipment.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Materials.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/QuestOffers.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Renaming.h"
#include "localserver/rules/Rewards.h"
#include "localserver/rules/Tables.h"
#include "localserver/rules/TimedQuests.h"
#include "localserver/rules/Training.h"
#include "localserver/rules/Vip.h"
#include "localserver/world/Captives.h"
#include "localserver/world/Dispatch.h"
#include "localserver/world/Rallies.h"
#include "localserver/world/Wars.h"
#include "localserver/world/World.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace server {
namespace {

constexpr int kChest = 5;         // item type
constexpr int kMostAtOnce = 1000; // the others stay with their owner

/// Speed-ups say their seconds as the size of the effect, lasting ones as its time.
std::int64_t secondsOf(const Value& row)
{
    return row["effectTime"].toInt() > 0 ? row["effectTime"].toInt() : row["effectNum"].toInt();
}

/// Which job an item of that effect may shorten.
bool fits(int effect, Job job)
{
    // Scouting is kept apart: the general speed-up serves every other job, and only the one for
    // marches serves scouts. Both useful() and shorten() ask here, so that they agree.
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

/// Somebody's own, or that of an ally who comes to help in a war.
bool mayHurry(const Player& player, const March& march)
{
    const bool helps = march.errand == Errand::JoinRally || march.errand == Errand::Reinforce;
    return march.owner == player.uid || (helps && player.server.world().areAllies(player.uid, march.owner));
}

void shorten(Player& player, const Value& row, int count, const std::string& parameter)
{
    Marches& marches = player.server.world().marches;
    // A march counts only for a march speed-up. With any other effect, or when no march has that
    // id, the parameter is looked up among the player's jobs, which is how scouting is reached.
    if (March* march = marches.find(parameter); march && row["effectType"].toInt() == MarchSpeedUp) {
        // The right to hurry is checked on the march that was named; only then does the pointer
        // move on to the one that wayOf() gives, whose time is shortened.
        require(mayHurry(player, *march), "not_allowed");
        march = marches.find(rallies::wayOf(player.server.world(), *march).id);
        require(march->isMoving(), "job_over");
        return marches.shorten(*march, secondsOf(row) * count);
    }
    const auto job = player.jobs.find(parameter);
    require(job.has_value(), "job_over");
    require(fits(row["effectType"].toInt(), *job), "not_possible");
    player.jobs.shorten(*job, secondsOf(row) * count);
    player.jobs.report(*job);
}

/// The parameter names the rally and, after a line, the player if the places shall be his alone.
void openRallySlots(Player& player, int count, const std::string& parameter)
{
    World& world = player.server.world();
    const bool isOwn = parameter.ends_with("_" + player.uid);
    // How much to cut off the end to get the rally's id. For player "u5", "r12_u5" loses three
    // characters; an open request such as "r12_" loses only the line.
    const std::size_t rest = isOwn ? player.uid.size() + 1 : 1;
    // The length is compared first, so that the subtraction can't wrap around and the id is never
    // empty.
    March* rally = parameter.size() > rest ? world.marches.find(parameter.substr(0, parameter.size() - rest)) : nullptr;
    require(rally && rally->errand == Errand::GatherRally, "not_found");
    require(world.areAllies(player.uid, rally->owner), "not_in_alliance");
    require(rally->slots.size() + static_cast<std::size_t>(count) <= rallies::kMostSlots, "rally_most_slots");
    // The rally's owner can open places for others, but none for himself alone.
    require(!isOwn || rally->owner != player.uid, "not_possible");
    // A place with an empty first field is for anybody; otherwise it holds the uid of the player
    // it is kept for.
    rally->slots.insert(rally->slots.end(), static_cast<std::size_t>(count), {isOwn ? player.uid : "", ""});
    wars::slotsChanged(world, *rally);
}

void openMaterialBox(Player& player, const Value& row, int count)
{
    const auto& kinds = player.tables.rows("component");
    // Checked before the loop, which divides by the number of kinds.
    require(!kinds.empty(), "not_possible");
    Value found = Value::list();
    // Three materials come out of each box, so two boxes give six. Each is drawn alone and listed
    // alone, so the same kind may appear more than once.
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
    // Read back rather than sent as asked for, because setPlaces() caps the number.
    player.send(Protocol::S_EQUIPMENT_LIST, Value::object({{"maxSize", equipment::places(player)}}));
}

void raiseShield(Player& player, std::int64_t seconds)
{
    require(!dispatch::isAttacking(player), "shield_attack");
    // The profile holds seconds while now() gives milliseconds. A shield that still runs is
    // extended from its end, so one hour left and eight more make nine; one that is over starts
    // from now.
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
    // The first of the three parts, the world, isn't looked at.
    const Place place{rt::num::parseDigits(parts[1]), rt::num::parseDigits(parts[2])};
    require(world.isFree(place), "plot_taken");
    // A base moves only while none of the player's marches are out.
    require(std::as_const(world.marches).of(player.uid).empty(), "marches_out");
    world.moveBase(player, place);
}

/// How many pieces of this size fill what is missing.
int piecesFor(double missing, double size) { return size > 0 ? rt::num::saturate(std::ceil(std::max(0.0, missing) / size)) : 1; }

/// The sum that the last level of a table asks for.
double lastNeed(const Player& player, const char* table, const char* column)
{
    // The largest value is taken, so the order of the rows doesn't matter. An empty table gives 0,
    // and then nothing is missing.
    double most = 0;
    for (const Value& row : player.tables.rows(table))
        most = std::max(most, row[column].toNumber());
    return most;
}

} // namespace

int itemEffects::useful(Player& player, const Value& row, int count, const std::string& parameter)
{
    const int effect = row["effectType"].toInt();
    // The smallest of what is wanted, what is needed and the limit for one use.
    const auto upTo = [count](int most) { return std::min({count, most, kMostAtOnce}); };
    // Resources have no upper need here, and the limit for one use doesn't hold for them either:
    // apply() adds them as a single sum.
    if (effect >= FirstResource && effect <= LastResource)
        return count;
    switch (effect) {
    // With 75 of 80 places and 10 to a piece, one piece is enough, even if five were wanted.
    case StoreRoom: return upTo(piecesFor(equipment::kMostPlaces - equipment::places(player), row["effectNum"].toNumber()));
    case Stamina:
        // The last piece may overshoot: 27 points missing at 10 to a piece take three.
        return upTo(piecesFor(player.profile()["max_health"].toInt() - heroes::stamina(player), row["effectNum"].toNumber()));
    case HeroExperience: {
        const double learnt = heroes::find(player, parameter)["exp"].toNumber();
        // Only what is missing up to the highest level counts, so a hero who has reached it makes
        // the item useless.
        return upTo(piecesFor(lastNeed(player, "herolevel", "total_exp") - learnt, row["effectNum"].toNumber()));
    }
    case VipPoints: {
        const double owned = player.profile()["vippoint"].toNumber();
        return upTo(piecesFor(lastNeed(player, "vip", "need_point") - owned, row["effectNum"].toNumber()));
    }
    case ResetSkills: return player.skills.all().empty() ? 0 : 1;
    case Ammunition: return upTo(training::price(player)); // which has fallen if the day has ended meanwhile
    // Once is enough for these, as a second piece would bring nothing more; apply() doesn't pass
    // them the count.
    case DailyQuests:
    case AllianceQuests:
    case VipQuests:
    case Revival:
    case Teleport: return 1;
    case Rename:
    case RenameBase: return renaming::isCurrent(player, parameter, effect == RenameBase) ? 0 : 1;
    case Portrait: return player.profile()["icon"].toInt() == rt::num::parseDigits(parameter) ? 0 : 1;
    default: break;
    }
    // Time left is in milliseconds and an item's time in seconds: 250 seconds to go with items of
    // 60 take five. A job with no time left takes none.
    const auto forTime = [&](std::int64_t milliseconds) {
        return upTo(piecesFor(static_cast<double>(milliseconds) / 1000, static_cast<double>(secondsOf(row))));
    };
    if (const auto job = player.jobs.find(parameter); job && fits(effect, *job))
        return forTime(player.jobs.remaining(*job));
    const World& world = player.server.world();
    // The end is read from the same way that shorten() will change, so the count fits the march
    // that is really hurried.
    if (const March* march = world.marches.find(parameter); march && effect == MarchSpeedUp)
        return forTime(rallies::wayOf(world, *march).end - now());
    // Effects without a measure of need end here, such as a shield or a boost. So does a speed-up
    // whose parameter names nothing, which shorten() then refuses.
    return upTo(kMostAtOnce);
}

const char* itemEffects::whyUseless(const Value& row)
{
    // The cases match those where useful() can answer 0. The speed-ups share the default, as they
    // become useless when no time is left.
    switch (row["effectType"].toInt()) {
    case StoreRoom: return "storage_largest";
    case Stamina: return "stamina_full";
    case HeroExperience:
    case VipPoints: return "max_level";
    case ResetSkills: return "no_skills";
    case Rename:
    case RenameBase: return "name_same";
    case Portrait: return "portrait_same";
    default: return "job_over";
    }
}

void itemEffects::apply(Player& player, const Value& row, int count, const std::string& parameter)
{
    const int effect = row["effectType"].toInt();
    const double amount = row["effectNum"].toNumber() * count;
    // A chest with contents is settled before its effect is looked at, so that effect plays no
    // part.
    if (row["itemType"].toInt() == kChest && row["containId"].toFlag())
        return reward::items(player, row["containId"], count);
    if (effect >= FirstResource && effect <= LastResource) {
        Cost gain;
        // The distance from the first resource effect is the index of the amount, so these effects
        // must keep the order of the resources.
        gain.amounts[static_cast<std::size_t>(effect - FirstResource)] = static_cast<std::int64_t>(amount);
        player.stock.add(gain);
        return player.stock.report();
    }
    switch (effect) {
    case VipTime: return vip::addTime(player, secondsOf(row) * count);
    case HeroExperience:
        // addExperience() does nothing for an unknown hero, so without this check the use would
        // pass as a success.
        require(!heroes::find(player, parameter).isNull(), "not_possible");
        return heroes::addExperience(player, rt::num::toInt(amount), parameter);
    case Revival: return captives::revive(player, parameter);
    case Ammunition: return training::speedUp(player, parameter, count);
    case VipPoints: return vip::addPoints(player, rt::num::toInt(amount));
    case Portrait: player.profile().set("icon", rt::num::parseDigits(parameter)); return player.sendProfile({"icon"});
    case DrawPoints: player.stock.addDrawPoints(rt::num::toInt(amount)); return player.stock.report();
    case ResetSkills: {
        int points = heroes::skillPoints(player);
        // Every learnt level gives one point back: skills at 3 and 2 with 1 point free make 6. The
        // levels must be added up before clear(), as this refers to the player's own skills.
        const Value& skills = player.skills.all();
        for (std::size_t i = 0; i < skills.size(); ++i)
            points += skills.valueAt(i).toInt();
        player.skills.clear();
        heroes::setSkillPoints(player, points);
        return player.send(Protocol::S_HERO_SKILL_DATA, Value::object({{"point", points}, {"reSet", 1}}));
    }
    case DailyQuests: return timedQuests::renew(player, offers::Daily);
    case RallySlot: return openRallySlots(player, count, parameter);
    case AllianceQuests: return timedQuests::renew(player, offers::ForAlliance);
    case VipQuests: return timedQuests::renew(player, offers::ForVip);
    case Teleport: return teleport(player, parameter);
    case StoreRoom: return enlargeStoreRoom(player, rt::num::toInt(amount));
    case MaterialBox: return openMaterialBox(player, row, count);
    case Fuel: return player.stock.addGold(static_cast<std::int64_t>(amount));
    case Shield: return raiseShield(player, secondsOf(row) * count);
    // Here the effect's size says which boost it is, not how strong, so the count only makes it
    // last longer.
    case Boost: return buffs::run(player, row["effectNum"].toInt(), row["effectTime"].toInt() * count);
    case Stamina: return heroes::changeStamina(player, rt::num::toInt(amount));
    // An effect that nothing knows ends here too, and is refused because it fits no job.
    default: return shorten(player, row, count, parameter);
    }
}

} // namespace server
