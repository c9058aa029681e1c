/*
 * Offers to finish the first job of one queue for free once its remaining time fits within the
 * allowance that the VIP manager gives. rowChanged() runs the countdown and sets free_, and the
 * button calls finish(), which looks the job up again.
 */
#include "client/game/window/screens/FreeRow.h"

#include "client/Manager/NetManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/VipManager.h"
#include "client/baseUI/Icon.h"
#include "client/core/SceneManager.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"

namespace game {

FreeRow::FreeRow(int queueType) : RowView(640, {15, 10, 15, 10}, 12), queueType_(queueType) {}
void FreeRow::made()
{
    RowView::made();
    const auto icon = make<Icon>();
    icon->setSource(LoadTexture::getTexture("free"));
    setIcon(icon);
    text_ = DisplayUtil::createLabel("", {.wordWrap = true, .width = 310});
    setBody(text_);
    button_ = DisplayUtil::createBtn1($("free item"), nullptr, {this, &FreeRow::finish},
                                      {.type = DisplayUtil::BUTTON_PURPLE, .width = 150, .size = 16});
    setSide(button_);
    // Comes last because rowChanged() writes to the label and the button made above.
    rowChanged();
}

void FreeRow::rowChanged()
{
    const SceneManager& managers = SceneManager::getInstance();
    const Ref<QueueData> job = managers.queueManager->getFirst(queueType_);
    if (free_ || !job)
        return;
    // The job's time is in milliseconds and the allowance in seconds, hence the factor 1000. With
    // 400000 ms left and 300 s allowed, the gap is 100000 and the text counts down from 100 s.
    // Truncation turns a gap of 0.5 ms into 0, which already counts as free.
    const double gap = std::trunc(job->remainTime() - managers.vipManager->getBuildingFreeTime() * 1000.0);
    free_ = gap <= 0;
    button_->setEnabled(free_);
    const std::string title = heading($("免费加速"));
    text_->setMarkup(title + (free_ ? TextField::escape($("使用免费加速"))
                                    : TextField::escape($("免费加速剩余时间") + Utils::Int2Time(gap / 1000)) + "<br/>" +
                                          TextField::escape($("使用vip增益提升免费加速时间！"))));
}

void FreeRow::finish()
{
    const SceneManager& managers = SceneManager::getInstance();
    const Ref<QueueData> job = managers.queueManager->getFirst(queueType_);
    // The job may have left the queue since the last update.
    if (!job)
        return;
    if (const QueueBuildSubData* building = job->building())
        SendMessage::sendFreeBuilding(building->pos);
    else
        job->data->complete();
}

} // namespace game
