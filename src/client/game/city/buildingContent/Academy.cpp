/*
 * Builds the laboratory's page in the building window: the running research on top, a scrolling
 * list with a description and the category rows, and an information button at the foot. made()
 * lays this out once, then listens to the queues, so that onQueueChange() can take the bar away
 * when its research is over, and hands over to startGuide() for the newcomer's lesson. The bar and
 * the list share the height of the page, so a step that adds or removes the bar must also move and
 * resize the list.
 */
#include "client/game/city/buildingContent/Academy.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/TechManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/city/buildingContent/TechBtnSprite.h"
#include "client/game/city/buildingContent/TechClassifyItem.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/tech/TechCDSBar.h"
#include "client/game/tech/TechType.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/utils/Localization.h"
#include "runtime/controls/Scroller.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kWidth = 640;

SceneManager& managers() { return SceneManager::getInstance(); }

/// Nothing is left to learn from the guide, or it can't be followed.
bool knowsResearch()
{
    const TechManager& techs = *managers().techManager;
    const Ref<TechVO> scouting = techs.getTechById(TechType::ID_1);
    // A tech that is missing, already learnt or too expensive counts as known, so the guide's step
    // is completed rather than shown.
    if (!scouting || scouting->lv > 0 || !techs.hasResources(*scouting))
        return true;
    // Research under way may still have level 0, so the queue is searched as well as the level.
    for (const Ref<QueueData>& queue : managers().queueManager->getQueues(QueueType::TECH))
        if (queue->tech()->id.toInt() == TechType::ID_1)
            return true;
    return false;
}

} // namespace

void Academy::made()
{
    BuildingContent::made();
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<ScrollContainer>();
    list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    if (const Ref<QueueData> job = managers().queueManager->getFirst(QueueType::TECH)) {
        bar_ = addNew<TechCDSBar>(job);
        list_->setY(TechCDSBar::HEIGHT);
    }
    // Comes after the bar, because the height that is left depends on list_->y(), which the branch
    // above moves down by the bar's height.
    list_->resize(kWidth, BuildingInfoScreen::contentHeight - FOOT - list_->y());
    const auto about = BuildingManager::addBuildingDes($("科技实验室可以研究各种新技术，为你的基地提供强大的增益"), list_);
    about->moveTo((kWidth - about->width()) / 2, 10);

    // Fills `items`, so it must run before the loop below gives each row its place, the first one
    // 10 under the description.
    setListData();
    double y = about->y() + about->height() + 10;
    for (const Ref<TechClassifyItem>& item : items) {
        item->setY(y);
        y += TechClassifyItem::HEIGHT;
    }
    const auto information = addNew<TechBtnSprite>();
    information->setY(BuildingInfoScreen::contentHeight - TechBtnSprite::HEIGHT);
    information->on("triggered", this, &Academy::showInfo);
    managers().queueManager->on(QueueManager::ALL_QUEUE_CHANGE, this, &Academy::onQueueChange);
    // Last, since the guide points at the first row and may lock the scrolling of list_; both must
    // exist by then.
    startGuide();
}

void Academy::startGuide()
{
    if (!FirstGuideManager::isFirst(GuideStep::TECH))
        return;
    if (knowsResearch())
        return FirstGuideManager::getInstance().setComplete(GuideStep::TECH);
    FirstGuideManager::tag = GuideStep::TECH;
    FirstGuideManager::getInstance().show(GuideStep::S21, 1);
    // Asked again after show(): only while this step runs is the list held still, so that the row
    // the guide points at can't scroll away.
    if (FirstGuideManager::isRunning(GuideStep::TECH))
        list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
}

void Academy::setListData()
{
    const TechClassifyItem::Data categories[] = {{"equipmentStoreIcon", $("战斗科技"), TechType::TYPE_1},
                                                 {"materialStoreIcon", $("Produce Tech"), TechType::TYPE_2},
                                                 {"trapStoreIcon", $("防御科技"), TechType::TYPE_3}};
    // The loop runs over `items`, so `categories` needs an entry for each of its places, in the
    // order in which the rows appear.
    for (std::size_t i = 0; i < items.size(); ++i) {
        items[i] = list_->addNew<TechClassifyItem>(categories[i]);
        // The type is captured by value, because `categories` is gone by the time a row is tapped.
        items[i]->on("triggered", this, [type = categories[i].type](Event&) {
            managers().techManager->openTechTreePanel(type, screen<BuildingInfoScreen>());
        });
    }
}

void Academy::onQueueChange()
{
    if (!bar_ || bar_->isRunning())
        return;
    // bar_ is emptied as the bar goes, so the next queue change stops at the check above.
    std::exchange(bar_, nullptr)->removeFromParent(true);
    // The list gets its full height at once and then slides from the bar's lower edge up to 0.
    list_->resize(kWidth, BuildingInfoScreen::contentHeight - FOOT);
    Tween::to(list_, 0.4).value(list_->y(), 0, [list = list_.get()](double y) { list->setY(y); });
}

} // namespace game
