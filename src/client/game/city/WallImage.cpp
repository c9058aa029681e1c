/*
 * Lays out numbered images at a list of places, one image for each place, and holds the places for
 * the city wall.
 */
#include "client/game/city/WallImage.h"

#include "client/textures/LoadTexture.h"
#include "client/utils/Utils.h"
#include "runtime/display/Image.h"

namespace game {

const std::vector<Point> RenderTextureData::wallPos_1 = {
    {0, 307},    {155, 229},  {312, 184},  {454, 151},  {593, 180}, {716, 274}, {850, 377}, {1043, 356},
    {1184, 300}, {1327, 245}, {1468, 192}, {1612, 138}, {1754, 85}, {1897, 32}, {2039, 0},
};

// The places are kept by reference, so the list must outlive the image.
WallImage::WallImage(const std::vector<Point>& pos, std::string prefix, std::string atlasName)
    : pos_(pos), prefix_(std::move(prefix)), atlasName_(std::move(atlasName))
{
}

void WallImage::made()
{
    int piece = 0;
    // The increment comes first, so pieces count from 1, and the fifteenth place of the wall gets
    // piece 15.
    for (const Point& place : pos_)
        addNew<Image>(LoadTexture::getTexture(prefix_ + Utils::addZero(++piece, 2), atlasName_))->moveTo(place.x, place.y);
}

} // namespace game
