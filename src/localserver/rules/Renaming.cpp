/*
 * Judges a wished name, stores it and carries it to where the player's name is shown. A request is
 * cleaned first, and the cleaned form is judged, stored and sent back. Only a good verdict changes
 * the profile, yet the verdict is sent in either case. The profile holds two names, `role` for the
 * player and `landmapname` for the base, and the base follows the player until the two differ.
 */
#include "localserver/rules/Renaming.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/rules/Heroes.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/social/Friends.h"
#include "localserver/world/Captives.h"
#include "localserver/world/World.h"
#include "protocol/City.h"
#include "protocol/Login.h"
#include "runtime/data/Text.h"

namespace server {

namespace {

/// It may have got more digits, where somebody else bore it.
bool isFirstName(const Player& player, std::string_view name)
{
    // For "Player0042", both "Player0042" and "Player00427" pass, but "Player0042b" doesn't.
    const std::string first = renaming::firstName(player);
    return name.starts_with(first) && name.find_first_not_of("0123456789", first.size()) == name.npos;
}

/// As letters are addressed.
std::string asStored(const std::string& wanted) { return rt::text::trim(names::oneLine(wanted)); }

void take(Player& player, const std::string& name)
{
    // This comparison must come before `role` is set: afterwards a base that shared the old name
    // would no longer be recognised.
    Value profile = player.profile();
    if (profile["landmapname"].equals(profile["role"]))
        profile.set("landmapname", name);
    profile.set("role", name);
    profile.set("hasGrole", true);
    renaming::align(player);
}

/// Wherever the player's name is shown.
void spread(Player& player)
{
    if (const Value hero = heroes::find(player); !hero.isNull())
        heroes::report(player, hero);
    player.server.world().marches.renamed(player.uid);
    captives::renamed(player);
    friends::renamed(player);
}

} // namespace

std::string renaming::firstName(const Player& player)
{
    // A uid ending in 70042 gives "Player0042"; one shorter than four characters is used whole.
    constexpr std::size_t kDigits = 4;
    return "Player" + player.uid.substr(player.uid.size() - std::min(player.uid.size(), kDigits));
}

void renaming::align(Player& player)
{
    Value profile = player.profile();
    if (isFirstName(player, profile["landmapname"].text()))
        profile.set("landmapname", profile["role"]);
    if (Value hero = heroes::find(player); !hero.isNull())
        hero.set("name", profile["role"]);
}

renaming::Verdict renaming::judge(Player& player, const std::string& name, bool base)
{
    constexpr std::size_t kShortest = 3, kLongest = 12;
    // The lower limit counts what `names::seen` leaves of the name, the upper one the name itself.
    if (rt::text::length(names::seen(name)) < kShortest || rt::text::length(name) > kLongest)
        return BadLength;
    // Names of bases need not be unique.
    return !base && player.server.isNameTaken(name, player.uid) ? Taken : Good;
}

bool renaming::isCurrent(const Player& player, const std::string& wanted, bool base)
{
    const Value profile = player.profile();
    if (!base && !profile["hasGrole"].toFlag()) // who is asked for his first name may keep the one that he was given
        return false;
    return profile[base ? "landmapname" : "role"].toText() == asStored(wanted);
}

bool renaming::rename(Player& player, const std::string& wanted, bool base)
{
    const std::string name = asStored(wanted);
    const Verdict verdict = judge(player, name, base);
    if (verdict == Good) {
        if (base)
            player.profile().set("landmapname", name);
        else
            take(player, name);
        player.sendProfile({"role", "hasGrole", "landmapname"});
        player.server.world().changed(Resident::of(player).base);
        if (!base)
            spread(player);
    }
    // Sent after the profile, also when nothing was changed.
    player.send(base ? Protocol::S_CHANGE_JuDian_NAME_SUCCESS : Protocol::S_CHANGE_PLAYER_NAME_SUCCESS,
                Value::object({{"flag", static_cast<int>(verdict)}, {"name", name}}));
    return verdict == Good;
}

} // namespace server
