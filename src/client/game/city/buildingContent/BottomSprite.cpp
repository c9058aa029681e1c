/*
 * Draws the foot of the aid screen, with the tax on the left, the weight against its limit in the
 * middle and the help button on the right. made() creates the labels empty and the setters fill
 * them, so the setters may be called only after it. The button sends nothing to the server itself:
 * its tap becomes SEND_TO_SERVER_EVENT, and the listener does the sending.
 */
#include "client/game/city/buildingContent/BottomSprite.h"

#include <cmath>

#include "client/game/city/buildingContent/ResourceHelpBtn.h"
#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kWidth = 640, kSide = 20, kTaxWidth = 150, kWeightX = 185, kWeightWidth = 225;
constexpr double kBoxY = 56, kBoxHeight = 44, kButtonWidth = 190, kButtonHeight = 76;
constexpr double kNearlyFull = 2; ///< what rounding may have taken from a full load
constexpr std::uint32_t kTaxColor = ink::BAD;

std::string rounded(double amount) { return Utils::numFormat(num::round(amount)); }

} // namespace

void BottomSprite::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(0, 0, kWidth, HEIGHT, 0.8));
    taxRate_ = addHeading(kSide, kTaxWidth);
    tax_ = addBox(kSide, kTaxWidth, kTaxColor);
    addHeading(kWeightX, kWeightWidth)->setText($("资源负重"));
    weight_ = addBox(kWeightX, kWeightWidth, ink::BRIGHT);

    help_ = addNew<ResourceHelpBtn>($("Help"));
    help_->resize(kButtonWidth, kButtonHeight);
    help_->moveTo(kWidth - kSide - kButtonWidth, (HEIGHT - kButtonHeight) / 2);
    help_->onTriggered(this, [this](Event&) { dispatchWith(SEND_TO_SERVER_EVENT); });
}

Ref<Label> BottomSprite::addHeading(double x, double width)
{
    return add(
        DisplayUtil::createLabel("", {.x = x, .y = 22, .bold = true, .align = Align::Center, .shrinks = true, .width = width}));
}

// The frame goes in before the label, so the text lies on top of it. The text keeps 8 free on each
// side: a box of 150 leaves it 134.
Ref<Label> BottomSprite::addBox(double x, double width, std::uint32_t color)
{
    add(DisplayUtil::createRoundRect(x, kBoxY, width, kBoxHeight, 1));
    return add(DisplayUtil::createLabel("", {.x = x + 8,
                                             .y = kBoxY + 10,
                                             .color = color,
                                             .bold = true,
                                             .align = Align::Center,
                                             .shrinks = true,
                                             .width = width - 16}));
}

void BottomSprite::setWeight(double cur, double limit)
{
    // A load this close to the limit is shown as full: with a limit of 1000, 998.4 counts as 1000,
    // while 997 stays 997.
    if (std::abs(cur - limit) <= kNearlyFull)
        cur = limit;
    weight_->setText(rounded(cur) + "/" + rounded(limit));
    // Tests the rounded amount, as the label shows it, so with an ordinary limit 0.4 counts as
    // nothing and the button stays off.
    help_->setEnabled(num::round(cur) > 0);
}

void BottomSprite::setTax(double res, double rate)
{
    // The rate is a fraction, so 0.15 reads as 15%. The label takes markup to colour the number,
    // which is why the translated word is escaped: a "<" in it would otherwise be read as a tag.
    taxRate_->setMarkup(TextField::escape($("Tax:")) + "<font color=\"#ff0000\">" + rounded(rate * 100) + "%</font>");
    tax_->setText(rounded(res));
}

void BottomSprite::setHelpBtnLabel(double time) { help_->setTime(time); }

} // namespace game
