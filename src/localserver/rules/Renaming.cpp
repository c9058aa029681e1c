#include "localserver/rules/Renaming.h"

#include "localserver/LocalServer.h"
#include "localserver/rules/Names.h"
#include "localserver/rules/Player.h"
#include "localserver/social/Friends.h"
#include "localserver/world/World.h"
#include "runtime/data/Text.h"

namespace server {

renaming::Verdict renaming::judge(Player& player, const std::string& name, bool base)
{
    constexpr std::size_t kShortest = 3, kLongest = 12;
    if (rt::text::length(names::seen(name)) < kShortest || rt::text::length(name) > kLongest)
        return BadLength;
    return !base && player.server.isNameTaken(name, player.uid) ? Taken : Good;
}

bool renaming::rename(Player& player, const std::string& wanted, bool base)
{
    const std::string name = rt::text::trim(names::oneLine(wanted)); // as letters are addressed
    const Verdict verdict = judge(player, name, base);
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

} // namespace server
