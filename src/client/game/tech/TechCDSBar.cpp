#include "client/game/tech/TechCDSBar.h"

#include "client/Manager/QueueManager.h"
#include "client/baseUI/LabelBar.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr double kBarX = 80, kBarWidth = 400, kButtonWidth = 130, kButtonHeight = 54;

SceneManager& managers() { return SceneManager::getInstance(); }

Ref<QueueData> running(const Value& id)
{
    for (const Ref<QueueData>& queue : managers().queueManager->getQueues(QueueType::TECH))
        if (queue->tech()->id.equals(id))
            return queue;
    return {};
}

} // namespace

void TechCDSBar::made()
{
    Container::made();
    const auto cross = MapUIUtils::createButtonBySkinLink("closeBtn", "closeclickBtn", {this, &TechCDSBar::cancel}, this);
    cross->setName("cancel");
    cross->moveTo(12, (HEIGHT - cross->height()) / 2);
    add(DisplayUtil::createLabel(RTechUpdate::get(queu->tech()->id.toInt()).name(),
                                 {.x = kBarX, .y = 12, .size = 22, .color = 0xFFFFFF}));
    bar_ = addNew<LabelBar>(kBarWidth);
    bar_->moveTo(kBarX, 48);
    action_ = DisplayUtil::createBtn1("", this, {this, &TechCDSBar::act}, DisplayUtil::BUTTON_GREEN, {}, {}, 20);
    action_->resize(kButtonWidth, kButtonHeight);
    action_->moveTo(640 - kButtonWidth - 12, (HEIGHT - kButtonHeight) / 2);
    managers().queueManager->on(QueueManager::TECH_QUEUE_UPDATE, this, &TechCDSBar::refresh);
    refresh();
}

bool TechCDSBar::isRunning() const { return running(queu->tech()->id); }

bool TechCDSBar::canAskForHelp() const { return !RoleData::allianceId.empty() && queu->tech()->isHelp == 0; }

void TechCDSBar::refresh()
{
    if (const Ref<QueueData> now = running(queu->tech()->id))
        queu = now;
    bar_->setProgress(queu->progress() / 100);
    bar_->setText(Utils::Int2Time(queu->remainTime() / 1000));
    const int color = canAskForHelp() ? DisplayUtil::BUTTON_YELLOW : DisplayUtil::BUTTON_GREEN;
    if (color == color_)
        return;
    color_ = color;
    DisplayUtil::colorBtn(*action_, color, 20);
    action_->setLabel(canAskForHelp() ? $("Help") : $("Speed Up"));
}

void TechCDSBar::act()
{
    if (canAskForHelp())
        SendMessage::sendAddQueueHelp(queu->tech()->id, queu->type());
    else
        managers().queueManager->openSpeedUpScreen(Value::object({{"queueData", Value(queu)}}), UIType::BUILDING_INFO);
}

void TechCDSBar::cancel()
{
    Alerts::ask($("确定要取消正在研究的科技吗？"), [id = queu->tech()->id] {
        if (const Ref<QueueData> queue = running(id)) { // it may have ended under the question
            Notifier::cancelLocalNotification(id.toText(), "tech");
            queue->tech()->cancel();
        }
    });
}

} // namespace game
