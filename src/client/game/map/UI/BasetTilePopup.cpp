/*
 * Sets up the popup's bookmark from the tile, with tilevo.n as its name where tilevo.r is empty,
 * and adds a strip with the coordinates once the base background stands.
 */
#include "client/game/map/UI/BasetTilePopup.h"

#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"

namespace game {

void BasetTilePopup::initialize()
{
    TilePanel::initialize();
    bookMarkVo.c = tilevo.c;
    bookMarkVo.x = tilevo.x;
    bookMarkVo.y = tilevo.y;
    bookMarkVo.name = tilevo.r.empty() ? tilevo.n : tilevo.r;
    SoundManager::getInstance().playEffect(SoundEffectID::id_04_openSecondUI);
}

void BasetTilePopup::initBg(int h)
{
    TilePanel::initBg(h);
    _coordinateTxt = addStrip(*this, TOP, coordinates(tilevo.x, tilevo.y));
}

} // namespace game
