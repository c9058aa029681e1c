/*
 * Keeps a slider and a number field on the same amount. The slider holds the value, and the field
 * is only a text of it. Whichever the player changes updates the other quietly, so the two
 * handlers don't set each other off, and then one "change" with the amount goes out.
 */
#include "client/baseUI/SliderField.h"

#include <algorithm>
#include <string>

#include "client/themes/Component.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kFieldWidth = 110, kGap = 20;

} // namespace

void SliderField::made()
{
    Container::made();
    slider_ = addNew<Slider>();
    slider_->setRange(0, most_);
    slider_->setStep(1);
    slider_->setPage(1);
    // With a maximum of 0 there is nothing to pick, so the slider is disabled.
    slider_->setEnabled(most_ > 0);
    slider_->setLayoutWidth(width_ - kFieldWidth - kGap);
    slider_->setY(8);
    slider_->on("change", this, &SliderField::onSlider);
    createField();
}

void SliderField::createField()
{
    field_ = addNew<TextInput>();
    field_->addStyleName(Component::CUSTOM_MAIL_INPUT);
    field_->resize(kFieldWidth, HEIGHT);
    field_->setX(width_ - kFieldWidth);
    field_->setRestrict("0-9");
    field_->setMaxChars(maxChars_);
    field_->setNumeric(true);
    field_->setReturnKey(ReturnKey::Done);
    field_->setTextQuietly("0");
    field_->on("change", this, &SliderField::onText);
    field_->on("enter", this, [this](Event&) { field_->clearFocus(); });
}

int SliderField::num() const { return static_cast<int>(slider_->value()); }

void SliderField::setNum(int num)
{
    slider_->setValueQuietly(std::clamp(num, 0, most_));
    // Reads the amount back from the slider, so that the field shows what was really kept: with a
    // maximum of 200, 500 becomes 200 in both. The clamp needs a maximum that isn't negative.
    field_->setTextQuietly(std::to_string(this->num()));
}

void SliderField::onSlider()
{
    field_->setTextQuietly(std::to_string(num()));
    dispatchWith("change", num());
}

void SliderField::onText()
{
    // Rewrites the field while the player types, so an amount above the maximum is cut at once.
    setNum(num::parseDigits(field_->text()));
    dispatchWith("change", num());
}

} // namespace game
