#include "localserver/alliances/Merits.h"

#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Player.h"
#include "runtime/data/Numbers.h"

namespace server::merits {

void earn(Player& player, int loyalty, int contribution)
{
    Alliances& alliances = player.server.alliances();
    Alliance* alliance = alliances.of(player.uid);
    if (!alliance || (loyalty <= 0 && contribution <= 0))
        return;
    Value record = player.profile();
    record.set("selfLoyalty", rt::num::sum(record["selfLoyalty"].toInt(), loyalty));
    record.set("selfContribution", rt::num::sum(record["selfContribution"].toInt(), contribution));
    player.sendProfile({"selfLoyalty", "selfContribution"});

    alliance->contribution = rt::num::sum(alliance->contribution, contribution);
    for (const Ref<Player>& member : alliances.online(*alliance)) {
        member->profile().set("legionContribution", alliance->contribution);
        member->sendProfile({"legionContribution"});
    }
}

} // namespace server::merits
