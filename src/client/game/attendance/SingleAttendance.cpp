/*
 * Draws one reward as a square tile: picture, a dark strip with the points needed, and a check
 * mark. made builds the parts once; updateView then only switches the mark and the gray filter,
 * and the row must have been refreshed before it is called.
 */
#include "client/game/attendance/SingleAttendance.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {

void SingleAttendance::made()
{
    Container::made();
    const auto icon = make<Icon>();
    icon->setSource(ItemManager::getItemIconPath(row_->itemIcon));
    icon->setParent(this);
    icon->setScale(SIZE / 100);
    const auto strip = MapUIUtils::createImage("black-bar", this);
    strip->scaleToWidth(SIZE - 12);
    strip->scaleToHeight(26);
    // With SIZE 94 the strip is 82 wide and spans y 62 to 88, which leaves a margin of 6 at the
    // sides and below.
    strip->moveTo(6, SIZE - 32);
    const auto points = MapUIUtils::createImage("alliancePop/attend", this);
    points->scaleToWidth(21);
    points->scaleToHeight(21);
    points->moveTo(10, SIZE - 30);
    add(DisplayUtil::createLabel(Utils::numFormat(row_->needPoint),
                                 {.x = 36, .y = SIZE - 31, .size = type::SMALL, .color = ink::BRIGHT}));
    check_ = MapUIUtils::createImage("alliancePop/ok", this);
    check_->moveTo(SIZE - 46, 2);
    // Has to follow the creation of check_, which it uses.
    updateView();
}

void SingleAttendance::updateView()
{
    check_->setVisible(row_->isReceive);
    // Gray means not yet earned; a collected item keeps its colors.
    if (row_->canReceive || row_->isReceive)
        ColorUtil::removeGrayFilter(this);
    else
        ColorUtil::addGrayFilter(this);
}

} // namespace game
