/*
 * Draws a type as layers, from the bottom up: the frame chosen by tier, the picture, the lock if
 * there is one, and the count. The order matters, as a later child covers an earlier one, and so
 * the count stays readable over the lock.
 */
#include "client/game/city/buildingContent/cartrap/Icon.h"

#include "client/Manager/BulletManager.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"

namespace game::cartrap {

void Icon::made()
{
    Container::made();
    constexpr double edge = 7;
    Utils::createScale9Image("80-80-" + std::to_string(item_->tier), this, "common", Component::rectBg_80)->resize(SIZE, SIZE);
    const auto picture = addNew<ImageLoader>();
    picture->resize(SIZE - 2 * edge, SIZE - 2 * edge);
    picture->moveTo(edge, edge);
    picture->setSource(BulletManager::getBulletTrapIcon(item_->mainType, item_->icon));
    if (item_->isLock) {
        const auto lock = MapUIUtils::createImage("ammoLock", this);
        lock->scaleToWidth(SIZE);
        lock->scaleToHeight(SIZE);
    }
    // The width is 192 - 14 - 6 = 172 from x 7, so the right-aligned count ends at 179, 13 short
    // of the edge.
    count_ = add(DisplayUtil::createLabel(
        "",
        {.x = edge, .y = SIZE - 36, .color = ink::BRIGHT, .bold = true, .align = Align::Right, .width = SIZE - 2 * edge - 6}));
    count_->field().setOutlined(true);
}

// Needs made() to have run, which creates the label.
void Icon::setCount(double count) { count_->setText(Utils::numFormat2String(count)); }

} // namespace game::cartrap
