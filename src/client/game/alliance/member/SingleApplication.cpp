/*
 * Lays out an applicant's name on the left and his power in a rounded box on the right, once, from
 * the data given to the constructor.
 */
#include "client/game/alliance/member/SingleApplication.h"

#include "client/baseUI/TickRow.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

// The box stands at 420 in a row 640 wide; subtracting CONTENT_X turns that into the content's own
// coordinates.
constexpr double kHeight = 90, kBoxX = 420 - TickRow::CONTENT_X, kBoxWidth = 200, kBoxHeight = 50;

} // namespace

SingleApplication::SingleApplication(const Value& data)
{
    // Invisible, but it gives the container its full size whatever the labels measure.
    addNew<Quad>(640 - TickRow::CONTENT_X, kHeight)->setAlpha(0);
    const auto name =
        add(DisplayUtil::createLabel(data["role"].toText(), {.size = type::MEDIUM, .shrinks = true, .width = kBoxX - 10}));
    name->setY((kHeight - name->height()) / 2);

    const double y = (kHeight - kBoxHeight) / 2;
    add(DisplayUtil::createRoundRect(kBoxX, y, kBoxWidth, kBoxHeight, 0.4));
    const auto icon = MapUIUtils::createImage("alliance/power", this);
    icon->setScale(0.7);
    icon->moveTo(kBoxX + 5, y + 4);
    // From 52 with a width of 140, the text ends at 192, inside the 200 of the box.
    add(DisplayUtil::createLabel(
        data["power"].toText(),
        {.x = kBoxX + 52, .y = y + 12, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kBoxWidth - 60}));
}

} // namespace game
