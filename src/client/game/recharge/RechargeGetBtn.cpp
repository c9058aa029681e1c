/*
 * Draws a green button without a text of its own and lays a dark bar and two lines of text over
 * it. The upper line is fixed, while the lower one can be replaced once made() has created it.
 */
#include "client/game/recharge/RechargeGetBtn.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/display/Image.h"

namespace game {
namespace {
constexpr double kWidth = 195, kHeight = 60;
}

RechargeGetBtn::RechargeGetBtn(std::string label, std::string price) : label_(std::move(label)), text_(std::move(price)) {}

void RechargeGetBtn::made()
{
    Container::made();
    DisplayUtil::createBtn1("", this, {}, {.type = DisplayUtil::BUTTON_GREEN, .width = kWidth, .height = kHeight});
    const auto bar = Utils::createScale9Image("black-bar", this, "common", {8, 8, 84, 12});
    bar->resize(kWidth - 20, 22);
    bar->moveTo(10, 32);
    const auto line = [this](const std::string& text, double y, double height, double size) {
        const auto label = MapUIUtils::createTextField(text, this, kWidth - 12, height, {.size = size, .bold = true});
        label->setWordWrap(false);
        label->setShrinks(true);
        // Lets taps through to the button underneath, as for the bar below.
        label->setTouchable(false);
        label->moveTo(6, y);
        return label;
    };
    line(label_, 2, 30, 22)->setOutlined(true);
    // setPriceLocale() writes to this label, so it can't be called before made() has run.
    price_ = line(text_, 32, 22, 18);
    bar->setTouchable(false);
}

void RechargeGetBtn::setPriceLocale(const std::string& price) { price_->setText(price); }

} // namespace game
