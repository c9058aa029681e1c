#include "client/game/city/buildingContent/Academy.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/TechManager.h"
#include "client/baseUI/Card.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/tech/TechCDSBar.h"
#include "client/game/tech/TechType.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Scroller.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kWidth = 640, kRowHeight = 90;

SceneManager& managers() { return SceneManager::getInstance(); }

/// Nothing is left to learn from the guide, or it can't be followed.
bool knowsResearch()
{
    const TechManager& techs = *managers().techManager;
    const Ref<TechVO> scouting = techs.getTechById(TechType::ID_1);
    if (!scouting || scouting->lv > 0 || !techs.hasResources(*scouting))
        return true;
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
    list_->resize(kWidth, BuildingInfoScreen::contentHeight - FOOT - list_->y());
    const auto about = BuildingManager::addBuildingDes($("科技实验室可以研究各种新技术，为你的基地提供强大的增益"), list_);
    about->moveTo((kWidth - about->width()) / 2, 10);

    items = {createItem("equipmentStoreIcon", $("战斗科技"), TechType::TYPE_1),
             createItem("materialStoreIcon", $("Produce Tech"), TechType::TYPE_2),
             createItem("trapStoreIcon", $("防御科技"), TechType::TYPE_3)};
    double y = about->y() + about->height() + 10;
    for (const Ref<Container>& item : items) {
        item->setY(y);
        y += kRowHeight;
    }
    addButton("Information", DisplayUtil::BUTTON_BLUE, 0, 1, {this, &Academy::showInfo});
    managers().queueManager->on(QueueManager::ALL_QUEUE_CHANGE, this, &Academy::onQueueChange);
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
    if (FirstGuideManager::isRunning(GuideStep::TECH))
        list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
}

Ref<Container> Academy::createItem(const char* icon, const std::string& text, int category)
{
    const auto item = list_->addNew<Container>();
    item->addNew<Card>(kWidth, kRowHeight);
    const auto picture = MapUIUtils::createImage(icon, item);
    picture->scaleToHeight(kRowHeight - 16);
    picture->setScale(picture->scaleY());
    picture->moveTo(20, 8);
    const auto label = item->add(DisplayUtil::createLabel(text, {.x = 120, .size = 24, .color = 0xFFFFFF, .bold = true}));
    label->setY((kRowHeight - label->height()) / 2);
    const auto arrow = MapUIUtils::createImage("more", item);
    arrow->moveTo(kWidth - arrow->width() - 20, (kRowHeight - arrow->height()) / 2);
    DisplayUtil::onTouched(item, [category] { managers().techManager->openTechTreePanel(category, UIType::BUILDING_INFO); });
    return item;
}

void Academy::onQueueChange()
{
    if (!bar_ || bar_->isRunning())
        return;
    std::exchange(bar_, nullptr)->removeFromParent(true);
    list_->resize(kWidth, BuildingInfoScreen::contentHeight - FOOT);
    Tween::to(list_, 0.4).value(list_->y(), 0, [list = list_.get()](double y) { list->setY(y); });
}

} // namespace game
