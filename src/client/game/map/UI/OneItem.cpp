/*
 * Shows a framed picture whose name pops up on a tap; the two factories fill picture and name from
 * the item or alliance gift records.
 */
#include "client/game/map/UI/OneItem.h"

#include "client/App.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/ItemManager.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Callout.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

// 66 plus an edge of 7 on both sides makes 80, so the picture sits centred in a frame of that
// size.
constexpr double kPicture = 66, kEdge = 7;
constexpr std::uint32_t kGreen = 0x62D33A;

} // namespace

OneItem::OneItem(std::string picture, std::string name) : picture_(std::move(picture)), title_(std::move(name)) {}

Ref<OneItem> OneItem::ofItem(int itemId)
{
    const auto item = RItem::get(itemId);
    return make<OneItem>(ItemManager::getItemIconPath(item.icon()), item.name());
}

Ref<OneItem> OneItem::ofAllianceGift(int giftId)
{
    const auto gift = RAllianceGift::get(giftId);
    return make<OneItem>(AllianceManager::getGiftIcon(gift.icon()), gift.name());
}

void OneItem::made()
{
    Container::made();
    MapUIUtils::createImage("80-80-0", this);
    const auto picture = addNew<ImageLoader>();
    picture->resize(kPicture, kPicture);
    picture->moveTo(kEdge, kEdge);
    picture->setSource(picture_);
    // The handler casts its event to TouchEvent, so it must stay bound to touch events.
    on("touch", this, &OneItem::onTouch);
}

void OneItem::onTouch(Event& event)
{
    // Waiting for the ended phase makes the name appear when the finger lifts, not when it lands.
    if (static_cast<TouchEvent&>(event).first(this, TouchPhase::Ended))
        Callout::show(DisplayUtil::createLabel(title_, {.size = 18 * App::getScaleX(), .color = kGreen}), this,
                      Callout::Side::Above);
}

} // namespace game
