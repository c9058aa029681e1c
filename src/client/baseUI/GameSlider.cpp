/*
 * Keeps the slider, the buttons and the text field on one value, which the slider holds. The
 * buttons and the typed text set the slider, whose change comes back through onSlider to refresh
 * the field and send "change" to the outside. The controls are created in made, so the other
 * methods need that to have run.
 */
#include "client/baseUI/GameSlider.h"

#include <algorithm>

#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Numbers.h"

namespace game {

GameSlider::GameSlider(int sliderW, int gap) : gap_(gap), sliderW_(sliderW) {}
void GameSlider::made()
{
    Container::made();
    row_ = add(DisplayUtil::createHorizontalLayoutGroup(gap_));
    reduceBtn_ = MapUIUtils::createButtonBySkinLink("reduceUpBtn", "reduceDownBtn", {this, &GameSlider::reduce}, row_);

    slider_ = row_->addNew<Slider>();
    slider_->setLayoutWidth(sliderW_);
    // The range until setMinnum or setMaxnum changes it.
    slider_->setRange(0, 300);
    slider_->setStep(1);
    slider_->setPage(1);
    slider_->on("change", this, &GameSlider::onSlider);

    plusBtn_ = MapUIUtils::createButtonBySkinLink("plusUpBtn", "plusDownBtn", {this, &GameSlider::plus}, row_);

    maxTxt_ = row_->addNew<TextInput>();
    maxTxt_->resize(100, 60);
    maxTxt_->setRestrict("0-9");
    maxTxt_->setMaxChars(6);
    maxTxt_->setNumeric(true);
    maxTxt_->setReturnKey(ReturnKey::Done);
    maxTxt_->setTextQuietly("0");
    maxTxt_->on("change", this, &GameSlider::onText);
    // Enter merely ends the typing; onText has taken the number at each change already.
    maxTxt_->on("enter", this, [this](Event&) { maxTxt_->clearFocus(); });
}

// Neither end is checked here, as the slider keeps its value within the range.
void GameSlider::reduce() { setValue(value() - 1); }
void GameSlider::plus() { setValue(value() + 1); }

void GameSlider::onSlider()
{
    // The field is written quietly, so that the number doesn't come back through onText as if it
    // had been typed.
    if (!maxTxt_->hasFocus()) // what is being typed stays
        maxTxt_->setTextQuietly(std::to_string(value()));
    dispatchWith("change", value());
}

void GameSlider::onText()
{
    // The inner max keeps the upper bound from falling below the lower one, for which std::clamp
    // is undefined; the minimum wins then. In a range of 0 to 20, a typed 45 becomes 20.
    const int typed = std::clamp(num::parseDigits(maxTxt_->text()), minnum(), std::max(minnum(), maxnum()));
    maxTxt_->setTextQuietly(std::to_string(typed));
    // If the slider stands at the number already, as when 45 is cut to 20 and it was at 20, the
    // event is sent from here instead.
    if (typed != value())
        slider_->setValue(typed); // which announces it
    else
        dispatchWith("change", value());
}

// The cast drops any fraction of the slider's value.
int GameSlider::value() const { return static_cast<int>(slider_->value()); }
void GameSlider::setValue(int value) { slider_->setValue(value); }
int GameSlider::minnum() const { return static_cast<int>(slider_->minimum()); }
// The slider takes both ends at once, so the other one is read back and passed on unchanged.
void GameSlider::setMinnum(int value) { slider_->setRange(value, slider_->maximum()); }
int GameSlider::maxnum() const { return static_cast<int>(slider_->maximum()); }
void GameSlider::setMaxnum(int value) { slider_->setRange(slider_->minimum(), value); }
void GameSlider::setStep(double step) { slider_->setStep(step); }

// Not quiet, unlike the writes above, so the text passes through onText, is clamped and announced.
void GameSlider::setText(const std::string& text) { maxTxt_->setText(text); }
void GameSlider::setRestrict(const std::string& characters) { maxTxt_->setRestrict(characters); }
void GameSlider::setMaxChars(int units) { maxTxt_->setMaxChars(units); }
void GameSlider::setTextInputStype(const std::string& styleName) { maxTxt_->addStyleName(styleName); }

void GameSlider::setSliderWidth(double width) { slider_->setLayoutWidth(width); }
void GameSlider::setSliderHeight(double height) { slider_->setLayoutHeight(height); }
void GameSlider::setTextWidth(double width) { maxTxt_->setLayoutWidth(width); }
void GameSlider::setTextHeight(double height) { maxTxt_->setLayoutHeight(height); }

void GameSlider::setSliderY(double y) { row_->setY(y); }

void GameSlider::setParent(Container* container, double x, double y)
{
    // Without a container the slider is only moved.
    moveTo(x, y);
    if (container)
        container->add(this);
}

} // namespace game
