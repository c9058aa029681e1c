/*
 * Updates a row through three hooks in a fixed order, heading, pictures, text, so that a later
 * part can be placed by an earlier one.
 */
#include "client/game/moreInfo/BaseMoreInfoCell.h"

#include "client/utils/HTextFormat.h"

namespace game {

void BaseMoreInfoCell::update(const Value& obj)
{
    updateSub(obj);
    updateImage(obj);
    updateDes(obj);
}

Ref<TextField> BaseMoreInfoCell::createText(const std::string& text, double x, double y, double width, std::uint32_t color)
{
    auto field = make<TextField>(width, 0, text, HTextFormat(20, color));
    field->moveTo(x, y);
    return field;
}

} // namespace game
