/*
 * Chooses the icon by comparing the base's owner with the player's name, and centres the pivot so
 * that moveTo() places its middle.
 */
#include "client/game/map/UI/ThumbMapStar.h"

#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"

namespace game {

ThumbMapStar::ThumbMapStar(const std::string& username) : isMine_(username == RoleData::userName)
{
    setTexture(LoadTexture::getTexture(isMine_ ? "meIcon" : "allyIcon", AtlasNames::THUMB_MAP));
    setPivot(width() / 2, height() / 2);
    // Lets taps reach the map beneath.
    setTouchable(false);
}

} // namespace game
