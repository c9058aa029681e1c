/*
 * Fills the strip that advertises products. AdContainer puts up an AdBar if anything is promoted
 * and a fixed picture if not. AdBar makes do with two banners: at each turn of the timer one
 * slides in from the right while the other leaves to the left.
 */
#include "client/game/ad/AdContainer.h"

#include "client/Manager/IIAPManager.h"
#include "client/core/SceneManager.h"
#include "client/game/ad/AdBanner.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kPause = 3000, kSlideSeconds = 0.5;

Products promoted() { return SceneManager::getInstance().iapManager->getAdProducts(); }

} // namespace

AdBar::AdBar() : products_(promoted()) {}

void AdBar::made()
{
    Container::made();
    if (products_.empty())
        return;
    current_ = addNew<AdBanner>(products_.front());
    if (products_.size() > 1)
        timer_ = Loop::get().every(kPause, this, [this] { showNext(); });
}

void AdBar::leftStage()
{
    // The callback holds a bare `this`, so the timer must not outlive the bar's time on the stage.
    Loop::get().cancel(timer_);
    Container::leftStage();
}

void AdBar::showNext()
{
    // With three products the index runs 1, 2, 0. The timer starts only with two or more, so the
    // divisor is never zero.
    index_ = (index_ + 1) % products_.size();
    if (other_)
        other_->setData(products_[index_]);
    else
        other_ = addNew<AdBanner>(products_[index_]);
    // Its last slide ended by hiding it.
    other_->setVisible(true);
    other_->setX(AdBanner::WIDTH);
    // From here on current_ is the banner that comes in and other_ the one that leaves, to be
    // filled again next time.
    std::swap(current_, other_);
    // The tweens take the view itself, since the two members trade places at the next turn.
    Tween::to(current_, kSlideSeconds).value(AdBanner::WIDTH, 0, [view = current_.get()](double x) { view->setX(x); });
    Tween::to(other_, kSlideSeconds)
        .value(0, -AdBanner::WIDTH, [view = other_.get()](double x) { view->setX(x); })
        .onComplete([view = other_.get()] { view->setVisible(false); });
}

void AdContainer::addTo(Container& screen)
{
    const auto strip = make<AdContainer>();
    strip->resize(0, 0);
    strip->setIncludeInLayout(false);
    screen.insert(strip.get(), 0);
}

void AdContainer::made()
{
    LayoutGroup::made();
    if (!promoted().empty()) {
        addNew<AdBar>();
        return;
    }
    const auto picture = addNew<ImageLoader>();
    picture->resize(AdBanner::WIDTH, AdBanner::HEIGHT);
    picture->setSource("assets/images/adBanner/banner_1.png");
}

void AdContainer::layout()
{
    LayoutGroup::layout();
    // Banners wait at x = 640 and end at -640, so they would show outside the strip without the
    // clip.
    setClipRect(Rect{0, 0, layoutWidth(), layoutHeight()});
}

} // namespace game
