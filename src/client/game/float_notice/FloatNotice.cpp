#include "client/game/float_notice/FloatNotice.h"

#include <algorithm>

#include "client/App.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kWidth = 597, kHeight = 124, kIconSize = 80;
constexpr double kSlideSeconds = 0.5;
constexpr int longShowTime = 2; ///< seconds, when nobody waits

} // namespace

FloatNotice::~FloatNotice() = default;

void FloatNotice::show(const FloatNoticeData& notice)
{
    static Weak<FloatNotice>& instance = *new Weak<FloatNotice>;
    if (!Game::hud())
        return;
    const Ref<FloatNotice> shown = instance.get();
    if (shown && shown->stage()) {
        const auto later = [](const FloatNoticeData& a, const FloatNoticeData& b) { return a.priority < b.priority; };
        shown->datas.insert(std::upper_bound(shown->datas.begin(), shown->datas.end(), notice, later), notice);
        return;
    }
    const auto view = make<FloatNotice>();
    instance = view;
    view->start(notice);
}

void FloatNotice::made()
{
    setScale(App::getScaleX());
    setTouchable(false);
    setX((App::STAGE_WIDTH - kWidth * App::getScaleX()) / 2);
    const auto background = addNew<NineSlice>(LoadTexture::getTexture("notifierBg"), Rect{284, 4, 10, 6});
    background->resize(kWidth, kHeight);
    icon = addNew<ImageLoader>();
    icon->resize(kIconSize, kIconSize);
    icon->moveTo(130 - kIconSize / 2, (kHeight - kIconSize) / 2);
    title = MapUIUtils::createTextField("", this, kWidth, 40, 22);
    title->moveTo(30, 10);
    content = addNew<TextField>(350, 80, "", TextFormat{.size = 20});
    content->moveTo(210, 45);
}

void FloatNotice::start(const FloatNoticeData& notice)
{
    showTime = 0;
    title->setText(notice.title);
    content->setText(notice.content);
    if (const Ref<Texture> texture = notice.icon.native<Texture>())
        icon->setSource(texture);
    else
        icon->setSource(notice.icon.toText());

    setY(App::STAGE_HEIGHT);
    PopUpManager::addPopUp(this, false, false);
    Tween::to(this, kSlideSeconds)
        .value(y(), MainUI::getChatBarTop() - kHeight * App::getScaleX(), [this](double at) { setY(at); })
        .ease(Ease::QuadOut)
        .onComplete([this] { wait(); });
}

void FloatNotice::wait()
{
    Loop::get().after(1000, this, [this] { hide(); });
}

/// A second has passed.
void FloatNotice::hide()
{
    ++showTime;
    if (!datas.empty()) {
        const FloatNoticeData next = datas.front();
        datas.erase(datas.begin());
        start(next);
    } else if (showTime < longShowTime) {
        wait();
    } else {
        PopUpManager::removePopUp(this, true);
    }
}

} // namespace game
