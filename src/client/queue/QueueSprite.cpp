/*
 * Lists the jobs of the `QueueManager` that are marked to be shown, one `QueueBar` for each. A
 * change of the jobs runs `rebuild`, which matches bars to jobs and leaves it to `showBars` to put
 * them on display; an update only has the bars redraw their figures. Apart from that, `updateTime`
 * switches all bars between name and time together, through the shared `showTimeOrInfo_`.
 */
#include "client/queue/QueueSprite.h"

#include "client/Manager/QueueManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/game/newbie/GuideManager.h"
#include "client/queue/QueueBar.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "runtime/controls/Button.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr int kTurnMs = 3000;
constexpr std::size_t kFolded = 2;

} // namespace

QueueSprite::QueueSprite() = default;
void QueueSprite::made()
{
    ScrollContainer::made();
    setLayout(Layout::vertical(2));
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    moreBtn_ = make<Button>();
    moreBtn_->setSkin(make<Image>(LoadTexture::getTexture("more-button")));
    moreBtn_->setFormat({.size = 17, .bold = true});
    moreBtn_->setMinTouchSize(140, 60);
    moreBtn_->setPadding({4, 0, 4, 0});
    moreBtn_->onTriggered(this, &QueueSprite::toggle);

    QueueManager& queues = *SceneManager::getInstance().queueManager;
    queues.on(QueueManager::ALL_QUEUE_CHANGE, this, &QueueSprite::rebuild);
    queues.on(QueueManager::ALL_QUEUE_UPDATE, this, &QueueSprite::update);
    TimeCounter::getInstance().attach(this);
    // Lists the jobs that are there already, without waiting for the next change.
    rebuild();
}

/// Bars are used again in their order; a rally at its end changes the jobs every second.
void QueueSprite::rebuild()
{
    std::size_t listed = 0;
    for (const Ref<QueueData>& queue : SceneManager::getInstance().queueManager->queues()) {
        if (!queue->show())
            continue;
        // A bar is made only when the old ones run out. It is also told whose turn it is, so that
        // it keeps step with the others.
        if (listed == queueBarList.size())
            queueBarList.push_back(make<QueueBar>());
        QueueBar& bar = *queueBarList[listed++];
        bar.setQueueData(queue);
        bar.takeTurns(showTimeOrInfo_);
    }
    // Bars left over from a longer list: with three bars and two jobs, the last one goes.
    while (queueBarList.size() > listed) {
        queueBarList.back()->removeFromParent(true);
        queueBarList.pop_back();
    }
    showBars();

    GuideManager& guide = GuideManager::getInstance();
    if (guide.isAt(GuideStep::BUILD, GuideStep::UPGRADE))
        guide.goNext();
}

void QueueSprite::showBars()
{
    // Five bars folded show two, and the button says "3 More". Hidden bars leave the display but
    // stay in `queueBarList`, where they are still updated. Going upwards, the bars before `i` are
    // already in place, so `i` is the right position, ahead of the button.
    const std::size_t shown = showAll_ ? queueBarList.size() : std::min(queueBarList.size(), kFolded);
    for (std::size_t i = 0; i < queueBarList.size(); ++i)
        if (i >= shown)
            queueBarList[i]->removeFromParent();
        else if (!queueBarList[i]->parent())
            insert(queueBarList[i], i);
    if (queueBarList.size() <= kFolded)
        return moreBtn_->removeFromParent();
    moreBtn_->setLabel(showAll_ ? $("Close") : $("{0} More", queueBarList.size() - kFolded));
    add(moreBtn_);
}

void QueueSprite::update()
{
    for (const Ref<QueueBar>& bar : queueBarList)
        bar->update();
}

void QueueSprite::toggle()
{
    showAll_ = !showAll_;
    showBars();
}

void QueueSprite::updateTime()
{
    const std::int64_t now = Loop::get().now();
    // Turns at the first tick more than 3000 ms after the last turn; a tick at exactly 3000 still
    // waits.
    if (now - refreshTime_ <= kTurnMs)
        return;
    refreshTime_ = now;
    showTimeOrInfo_ = !showTimeOrInfo_;
    for (const Ref<QueueBar>& bar : queueBarList)
        bar->takeTurns(showTimeOrInfo_);
}

} // namespace game
