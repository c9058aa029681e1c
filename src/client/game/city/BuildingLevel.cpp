/*
 * Puts a badge together from a plate and a row of digit images. The constructor chooses the
 * badge's place by building id, made() fills it, and updateLevel() redraws the digits only when
 * the level differs from the one last drawn.
 */
#include "client/game/city/BuildingLevel.h"

#include <cstdlib>
#include <string>

#include "client/game/city/BuildingData.h"
#include "client/game/city/BuildingID.h"
#include "client/textures/LoadTexture.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

Point placeOn(int buildingId)
{
    switch (buildingId) {
    case BuildingID::weiQiang: return {284, 365};
    case BuildingID::liaoWangTa: return {148, 97};
    default: return {133, 79};
    }
}

} // namespace

BuildingLevel::BuildingLevel(const BuildingData& data) : numSprite_(make<Container>()), level_(data.lv)
{
    const Point place = placeOn(data.id);
    moveTo(place.x, place.y);
}

void BuildingLevel::made()
{
    addNew<Image>(LoadTexture::getTexture("levelbg"));
    add(numSprite_);
    showLevel();
}

void BuildingLevel::updateLevel(const BuildingData& data)
{
    if (data.lv == level_)
        return;
    level_ = data.lv;
    showLevel();
}

void BuildingLevel::showLevel()
{
    // The plate is seen at an angle, so the digits climb.
    constexpr double kAcross = 7, kUp = 3;
    numSprite_->removeChildren(true);
    // Widened before abs, so that the lowest int has a magnitude too; a minus sign is never drawn.
    const std::string digits = std::to_string(std::abs(static_cast<long long>(level_)));
    // Level 12 puts the 1 at (10, 8) and the 2 at (17, 5); a lone digit sits at (13, 7).
    Point at = digits.size() == 1 ? Point{13, 7} : Point{10, 8};
    for (const char digit : digits) {
        numSprite_->addNew<Image>(LoadTexture::getTexture("num/" + std::string(1, digit)))->moveTo(at.x, at.y);
        at = {at.x + kAcross, at.y - kUp};
    }
}

} // namespace game
