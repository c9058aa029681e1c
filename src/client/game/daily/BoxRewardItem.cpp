/*
 * Shows a closed box that can be tapped, and later its open picture with the prize and its name. A
 * tap only marks the data and sends an event; the owner then calls open(), once with blank data
 * and again after filling it in.
 */
#include "client/game/daily/BoxRewardItem.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kBox = 160, kFrame = 100;

} // namespace

void BoxRewardItem::made()
{
    LayoutGroup::made();
    box_ = MapUIUtils::createImage("box1", this, AtlasNames::DAILY_TROPHY);
    box_->setX((WIDTH - kBox) / 2);
    prize_ = addNew<Icon>();
    prize_->moveTo((WIDTH - kFrame) / 2, (kBox - kFrame) / 2);
    prize_->setVisible(false);
    name_ = add(DisplayUtil::createLabel(
        "",
        {.x = 11, .y = kBox + 10, .size = 18, .color = 0xFFFFFF, .align = Align::Center, .wordWrap = true, .width = WIDTH - 22}));
    DisplayUtil::onTouched(this, [this] {
        // Must be set before the event goes out, since the listener calls open(), which greys the
        // prize of a box that is not marked.
        data.opened = true;
        dispatchWith(BOX_REWARD_ITEM_CLICKED_EVENT);
    });
}

void BoxRewardItem::open()
{
    box_->setTexture(LoadTexture::getTexture("box2", AtlasNames::DAILY_TROPHY));
    if (!data.opened)
        ColorUtil::addGrayFilter(prize_);
    // While the content is unknown the icon is 0 and no picture is asked for.
    if (data.icon > 0)
        prize_->setSource(ItemManager::getItemIconPath(data.icon));
    prize_->setVisible(true);
    // The number is added from two upwards: a single item shows its bare name.
    name_->setText(data.num > 1 ? data.name + " x " + Utils::numFormat(data.num) : data.name);
    setTouchable(false);
}

} // namespace game
