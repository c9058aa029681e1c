#include "client/baseUI/GameSlider.h"

#include <algorithm>

#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/data/Numbers.h"

namespace game {

GameSlider::GameSlider(int sliderW, int gap) : _gap(gap), _sliderW(sliderW) {}
GameSlider::~GameSlider() = default;

void GameSlider::made()
{
    Container::made();
    row_ = add(DisplayUtil::createHorizontalLayoutGroup(_gap));
    _reduceBtn = MapUIUtils::createButtonBySkinLink("reduceUpBtn", "reduceDownBtn", {this, &GameSlider::reduce}, row_);

    _slider = row_->addNew<Slider>();
    _slider->setLayoutWidth(_sliderW);
    _slider->setRange(0, 300);
    _slider->setStep(1);
    _slider->setPage(1);
    _slider->on("change", this, &GameSlider::onSlider);

    _plusBtn = MapUIUtils::createButtonBySkinLink("plusUpBtn", "plusDownBtn", {this, &GameSlider::plus}, row_);

    _maxTxt = row_->addNew<TextInput>();
    _maxTxt->resize(100, 60);
    _maxTxt->setRestrict("0-9");
    _maxTxt->setMaxChars(6);
    _maxTxt->setNumeric(true);
    _maxTxt->setReturnKey(ReturnKey::Done);
    _maxTxt->setTextQuietly("0");
    _maxTxt->on("change", this, &GameSlider::onText);
    _maxTxt->on("enter", this, [this](Event&) { _maxTxt->clearFocus(); });
}

void GameSlider::reduce() { setValue(value() - 1); }
void GameSlider::plus() { setValue(value() + 1); }

void GameSlider::onSlider()
{
    if (!_maxTxt->hasFocus()) // what is being typed stays
        _maxTxt->setTextQuietly(std::to_string(value()));
    dispatchWith("change", value());
}

void GameSlider::onText()
{
    const int typed = std::clamp(num::parseDigits(_maxTxt->text()), minnum(), std::max(minnum(), maxnum()));
    _maxTxt->setTextQuietly(std::to_string(typed));
    if (typed != value())
        _slider->setValue(typed); // which announces it
    else
        dispatchWith("change", value());
}

int GameSlider::value() const { return static_cast<int>(_slider->value()); }
void GameSlider::setValue(int value) { _slider->setValue(value); }
int GameSlider::minnum() const { return static_cast<int>(_slider->minimum()); }
void GameSlider::setMinnum(int value) { _slider->setRange(value, _slider->maximum()); }
int GameSlider::maxnum() const { return static_cast<int>(_slider->maximum()); }
void GameSlider::setMaxnum(int value) { _slider->setRange(_slider->minimum(), value); }
void GameSlider::setStep(double step) { _slider->setStep(step); }

void GameSlider::setText(const std::string& text) { _maxTxt->setText(text); }
void GameSlider::setRestrict(const std::string& characters) { _maxTxt->setRestrict(characters); }
void GameSlider::setMaxChars(int units) { _maxTxt->setMaxChars(units); }
void GameSlider::setTextInputStype(const std::string& styleName) { _maxTxt->addStyleName(styleName); }

void GameSlider::setSliderWidth(double width) { _slider->setLayoutWidth(width); }
void GameSlider::setSliderHeight(double height) { _slider->setLayoutHeight(height); }
void GameSlider::setTextWidth(double width) { _maxTxt->setLayoutWidth(width); }
void GameSlider::setTextHeight(double height) { _maxTxt->setLayoutHeight(height); }

void GameSlider::setSliderY(double y) { row_->setY(y); }

void GameSlider::setParent(Container* container, double x, double y)
{
    moveTo(x, y);
    if (container)
        container->add(this);
}

} // namespace game
