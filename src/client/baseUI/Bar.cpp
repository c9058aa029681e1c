#include "client/baseUI/Bar.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/StringUtil.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/core/Tween.h"

namespace game {

Bar::Bar(int width, int remainTime, int totalTime, std::string styleName, std::string showInfo,
         std::function<void()> completeHandler)
    : _barWidth(width), _remainTime(remainTime), _totalTime(totalTime), _themesName(std::move(styleName)),
      _showInfo(std::move(showInfo)), completeHandler_(std::move(completeHandler))
{
}

Bar::~Bar() = default;

void Bar::initialize()
{
    LayoutGroup::initialize();
    _progress = make<ProgressBar>();
    _progress->addStyleName(_themesName);
    _progress->setLayoutWidth(_barWidth);
    _progress->setRange(0, _totalTime);
    _progress->setValue(_totalTime - _remainTime);
    add(_progress);

    _info = add(DisplayUtil::createLabel("0", 0, 0, 18, 0xC8AD90, false, Align::Center, false, _barWidth));
    _info->setY((_progress->height() - _info->height()) / 2);

    tween_ = Tween::to(this, _remainTime)
                 .value(_totalTime - _remainTime, _totalTime, [this](double value) { onUpdate(value); })
                 .onComplete([this] { onComplete(); });
}

void Bar::onUpdate(double value)
{
    _progress->setValue(value);
    const int curValue = static_cast<int>(value);
    if (curValue - lastValue < 1)
        return;
    lastValue = curValue;
    _info->setText(_showInfo + " " + StringUtil::secondFormat(static_cast<int>(_totalTime - value)));
}

void Bar::onComplete()
{
    const Ref<Bar> hold(this);
    const auto done = std::exchange(completeHandler_, nullptr);
    dispose();
    if (done)
        done();
}

void Bar::onDispose()
{
    if (tween_)
        tween_->stop();
    completeHandler_ = nullptr;
    LayoutGroup::onDispose();
}

} // namespace game
