/*
 * Decides who holds a tile by comparing it with this player's name first, then the alliance; with
 * neither set, nobody does.
 */
#include "client/game/map/PlayerType.h"

#include "client/game/map/vo/WorldTileVO.h"
#include "client/gameData/RoleData.h"

namespace game {

int PlayerType::of(const WorldTileVO& tile)
{
    if (!tile.r.empty() && tile.r == RoleData::roleName)
        return SELF;
    if (!tile.ln.empty())
        return tile.ln == RoleData::allianceName_ab ? ALLIANCE : EMEMY;
    return tile.r.empty() ? NULL_ : EMEMY;
}

} // namespace game
