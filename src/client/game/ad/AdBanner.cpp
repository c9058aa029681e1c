/*
 * Builds a sale strip for one product: picture, amounts, buy button and a countdown. Any change of
 * product goes through draw(), which throws the content away and builds it anew. The banner is
 * attached to TimeCounter only while it is on the stage, and updateTime() rewrites just the
 * countdown.
 */
#include "client/game/ad/AdBanner.h"

#include "client/core/TimeCounter.h"
#include "client/game/recharge/GoodsParts.h"
#include "client/game/recharge/PayItemInfo.h"
#include "client/game/recharge/RechargeGetBtn.h"
#include "client/game/recharge/RechargeUtils.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {
constexpr std::uint32_t kGreen = 0x00FF00;
}

void AdBanner::made()
{
    Container::made();
    draw();
}

void AdBanner::setData(Ref<ProductData> product)
{
    data_ = std::move(product);
    draw();
}

void AdBanner::draw()
{
    removeChildren(true);
    // The old label went with the other children. Without this reset a banner left without an
    // offer would go on writing to a label that nobody sees.
    time_ = nullptr;
    // Without a product, or without an offer for it, the banner stays empty.
    const Ref<PayItemInfo> offer = data_ ? RechargeUtils::getRPS(data_->identifier) : nullptr;
    if (!offer)
        return;
    const auto picture = addNew<ImageLoader>();
    picture->resize(WIDTH, HEIGHT);
    picture->setSource("assets/images/adBanner/banner_" + std::to_string(offer->backgroung) + ".png");
    const auto line = [this](const std::string& text, double x, double y, std::uint32_t color, double width) {
        return add(DisplayUtil::createLabel(
            text, {.x = x, .y = y, .size = type::SMALL, .color = color, .shrinks = true, .width = width}));
    };
    line($("SALE!"), 20, 16, ink::BRIGHT, 190);
    time_ = line("", 20, 50, ink::BRIGHT, 190);
    line($("{0} oil", Utils::numFormat(offer->oil)), 220, 10, kGreen, 190);
    line(goods::percent(*offer), 220, 35, kGreen, 190);
    line($("+{0} Oil worth of items", Utils::numFormat(offer->product_Value)), 220, 60, kGreen, 190);
    add(goods::getButton(*data_))->moveTo(WIDTH - 215, 17);
    // Fills the label at once instead of leaving it blank until the next tick.
    updateTime();
}

void AdBanner::updateTime()
{
    // 90000 from getCountdown() reaches Int2Time() as 90.
    if (time_)
        time_->setText($("Remain Time: {0}", Utils::Int2Time(RechargeUtils::getCountdown() / 1000)));
}

void AdBanner::enteredStage()
{
    Container::enteredStage();
    TimeCounter::getInstance().attach(this);
}

void AdBanner::leftStage()
{
    TimeCounter::getInstance().detach(this);
    Container::leftStage();
}

} // namespace game
