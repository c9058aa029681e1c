/*
 * Draws one timed job as a bar with its progress, the time left, a cancel cross and a button that
 * asks for help or speeds up. The bar holds its own reference to the job and renews it from the
 * queue at every queue update. Whatever acts on the job looks it up in the queue first or sends
 * its id, since the object held may be an older copy.
 */
#include "client/queue/JobBar.h"

#include "client/Manager/QueueManager.h"
#include "client/baseUI/LabelBar.h"
#include "client/core/SceneManager.h"
#include "client/net/SendMessage.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kBarX = 80, kBarWidth = 400, kButtonWidth = 130, kButtonHeight = 54;

QueueManager& queues() { return *SceneManager::getInstance().queueManager; }

/// The same job as the server last told of it.
Ref<QueueData> running(const QueueData& job)
{
    // Only the first job of the type is compared, and by id, as an update may bring a new object
    // for the same job. A null means that it no longer leads its queue.
    const Ref<QueueData> first = queues().getFirst(job.type());
    return first && first->data->id.equals(job.data->id) ? first : nullptr;
}

} // namespace

void JobBar::made()
{
    Container::made();
    MapUIUtils::createImage("mid-huitiao", this)->scaleToHeight(HEIGHT);
    MapUIUtils::createImage("tiao2", this)->setY(HEIGHT - 8);
    const auto cross = MapUIUtils::createButtonBySkinLink("closeBtn", "closeclickBtn", {this, &JobBar::cancel}, this);
    cross->setName("cancel");
    cross->moveTo(12, (HEIGHT - cross->height()) / 2);
    const std::string name = title();
    if (!name.empty())
        add(DisplayUtil::createLabel(name,
                                     {.x = kBarX, .y = 12, .size = 22, .color = 0xFFFFFF, .shrinks = true, .width = kBarWidth}));
    bar_ = addNew<LabelBar>(kBarWidth, 20);
    // Without a title the bar moves up from 48 to 34, into the free space.
    bar_->moveTo(kBarX, name.empty() ? 34 : 48);
    // Colour and label are left to refresh, which knows whether help can be asked for.
    action_ = DisplayUtil::createBtn1("", this, {this, &JobBar::act},
                                      {.type = DisplayUtil::BUTTON_GREEN,
                                       .x = 640 - kButtonWidth - 12,
                                       .y = (HEIGHT - kButtonHeight) / 2,
                                       .width = kButtonWidth,
                                       .height = kButtonHeight,
                                       .size = 20});
    // Comes after the bar and the button are made, because refresh uses both.
    queues().on(QueueManager::ALL_QUEUE_UPDATE, this, &JobBar::refresh);
    refresh();
}

bool JobBar::isRunning() const { return running(*queu) != nullptr; }

void JobBar::refresh()
{
    // When the job has left the queue the last known one stays, so there is still something to
    // draw.
    if (const Ref<QueueData> now = running(*queu))
        queu = now;
    // Progress is a percentage and the bar wants a fraction: 40 becomes 0.4. A total of 0 would
    // give no meaningful share, so the bar is shown full.
    bar_->setProgress(queu->totalTime > 0 ? queu->progress() / 100 : 1);
    // From milliseconds to seconds: 90000 becomes 90.
    bar_->setText(Utils::Int2Time(queu->remainTime() / 1000));
    const int color = canAskForHelp() ? DisplayUtil::BUTTON_YELLOW : DisplayUtil::BUTTON_GREEN;
    // The colour stands for what the button does, so an equal colour means that its label is right
    // too and the button need not be redrawn.
    if (color == color_)
        return;
    color_ = color;
    DisplayUtil::colorBtn(*action_, color, 20);
    action_->setLabel(canAskForHelp() ? $("Help") : $("Speed Up"));
}

void JobBar::act()
{
    // The same test as in refresh, made anew at the press.
    if (canAskForHelp())
        SendMessage::sendAddQueueHelp(queu->data->id, queu->type());
    else
        speedUp();
}

void JobBar::giveUp(const char* notice)
{
    // A job that has already ended is left alone; otherwise its notification is withdrawn before
    // the job is cancelled.
    const Ref<QueueData> job = running(*queu);
    if (!job)
        return;
    Notifier::cancelLocalNotification(job->data->id.toText(), notice);
    job->data->cancel();
}

void JobBar::openSpeedUpScreen(const std::string& returnScreenId)
{
    // The screen gets the queue's current job, not the bar's copy, and does not open when there is
    // none.
    if (const Ref<QueueData> job = running(*queu))
        queues().openSpeedUpScreen(Value::object({{"queueData", Value(job)}}), returnScreenId);
}

} // namespace game
