/*
 * Shows one prize in a frame, with a highlight above it that can stay lit or fade out. setData()
 * stores the prize's numbers and picks the picture, while showRect() and flash() drive the
 * highlight. Both share one tween target, so a new call replaces a fade that is still running.
 */
#include "client/game/daily/RouletteItem.h"

#include "client/Manager/ItemManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr int kBoxPicture = 7001;
constexpr double kFrame = 100, kPicture = 84, kFade = 0.4;

} // namespace

void RouletteItem::made()
{
    LayoutGroup::made();
    resize(SIZE, SIZE);
    const double edge = (SIZE - kFrame) / 2;
    MapUIUtils::createImage("100-100-0", this)->moveTo(edge, edge);
    picture_ = addNew<ImageLoader>();
    picture_->resize(kPicture, kPicture);
    picture_->moveTo((SIZE - kPicture) / 2, (SIZE - kPicture) / 2);
    rect_ = MapUIUtils::createImage("di4", this, AtlasNames::DAILY_TROPHY);
    rect_->setVisible(false);
}

void RouletteItem::setData(const Value& row)
{
    id = row["id"].toInt();
    itemId = row["itemId"].toInt();
    itemType = row["type"].toInt();
    // A cell without an item drops its old picture, which matters when the cells are filled anew
    // for another level.
    if (itemId > 0)
        picture_->setSource(getPicture(itemId, itemType));
    else
        picture_->clearSource();
}

void RouletteItem::showRect(bool on)
{
    // A running fade would go on writing the alpha, and a finished one has left it at 0, so the
    // tween is stopped and the alpha put back to 1.
    Tween::stopAll(rect_);
    rect_->setAlpha(1);
    rect_->setVisible(on);
}

void RouletteItem::flash()
{
    showRect(true);
    Tween::to(rect_, kFade).value(1, 0, [rect = rect_.get()](double alpha) { rect->setAlpha(alpha); });
}

std::string RouletteItem::title() const
{
    // A box takes its fixed name without a look at the item table. Other prizes are looked up, and
    // an unknown one has an empty name.
    if (itemType == TYPE_BOX)
        return $("神秘宝箱");
    const auto item = RItem::get(itemId);
    return item ? item.name() : "";
}

std::string RouletteItem::getPicture(int itemId, int itemType)
{
    return ItemManager::getItemIconPath(itemType == TYPE_BOX ? kBoxPicture : itemId);
}

} // namespace game
