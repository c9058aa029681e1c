/*
 * Drives the strip that starts, speeds up, cancels or instantly finishes a research. made()
 * creates the controls for all states at once, and refresh() hides them and shows the set for the
 * current state: a running job, a next level to start, or none at the level limit. Setting a
 * research and the queue events both end in refresh(). The button handlers send the request to the
 * server or open another screen or question; they do not change the research's level here.
 */
#include "client/game/tech/TechResearchTitle.h"

#include "client/App.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/baseUI/LabelBar.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/recharge/RechargePanel.h"
#include "client/game/tech/ResearchButton.h"
#include "client/game/tech/TechIcon.h"
#include "client/net/Conn.h"
#include "client/pushNotifier/Notifier.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/Stage.h"

namespace game {

class TechResearch;
namespace {

constexpr double kWidth = 640, kLeft = 190, kRight = 420, kButtonY = 106, kButtonWidth = 195, kButtonHeight = 64;

} // namespace

void TechResearchTitle::made()
{
    BaseSprite::made();
    const auto back = MapUIUtils::createImage("yellowTiao", this);
    back->scaleToWidth(kWidth);
    back->scaleToHeight(HEIGHT);
    icon_ = addNew<TechIcon>(nullptr, TechIcon::Parts{true, false, true});

    // The bar spans both button columns: 420 + 195 - 190 = 425 wide, from x = 190 to 615.
    bar_ = addNew<LabelBar>(kRight + kButtonWidth - kLeft, 20);
    bar_->moveTo(kLeft, 50);
    times_ = addNew<Container>();
    original_ = addTime("Original Time", kLeft);
    real_ = addTime("Real Time", kRight);
    tip_ = add(DisplayUtil::createLabel(
        $("You do not meet the requirements. Tap Research Now to get all the missing requirements and "
          "instantly complete this research."),
        {.x = kLeft, .y = 12, .size = 18, .wordWrap = true, .width = kWidth - RectButton::SIZE - kLeft - 28}));

    const auto place = [](Button& button, double x) {
        button.resize(kButtonWidth, kButtonHeight);
        button.moveTo(x, kButtonY);
    };
    instant_ = addNew<ResearchButton>($("Instant Research"));
    instant_->onTriggered(this, &TechResearchTitle::finishNow);
    place(*instant_, kLeft);
    cancel_ = DisplayUtil::createBtn1($("Cancel"), this, {this, &TechResearchTitle::cancel}, {.type = DisplayUtil::BUTTON_RED});
    // Cancel shares its place with the instant button. That works because showRunning() shows one
    // and showNext() the other, after refresh() has hidden both.
    place(*cancel_, kLeft);
    right_ = DisplayUtil::createBtn1("", this, {this, &TechResearchTitle::right});
    place(*right_, kRight);
    now_ = addNew<RectButton>($("Research now"));
    now_->onTriggered(this, &TechResearchTitle::finishNow);
    now_->moveTo(kWidth - RectButton::SIZE - 14, (HEIGHT - RectButton::SIZE) / 2);

    QueueManager& queues = *_sceneManager.queueManager;
    // These events can arrive before setTechvo(), which is why refresh() returns early without a
    // research.
    for (const char* event : {QueueManager::TECH_QUEUE_UPDATE, QueueManager::TECH_QUEUE_COMPLETE, QueueManager::ALL_QUEUE_CHANGE})
        queues.on(event, this, &TechResearchTitle::refresh);
}

void TechResearchTitle::enteredStage()
{
    BaseSprite::enteredStage();
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    if (FirstGuideManager::isFirst(GuideStep::TECH) && guide.isAt(GuideStep::OPEN_RESEARCH))
        guide.goNext(right_);
}

// Adds the caption and the time below it to times_, so both pairs show and hide as one. The time's
// label is returned for showNext() to fill.
Ref<Label> TechResearchTitle::addTime(const char* caption, double x)
{
    times_->add(DisplayUtil::createLabel($(caption), {.x = x, .y = 20, .align = Align::Center, .width = kButtonWidth}));
    return times_->add(DisplayUtil::createLabel(
        "00:00:00", {.x = x, .y = 54, .size = 22, .color = 0xFFFFFF, .align = Align::Center, .width = kButtonWidth}));
}

void TechResearchTitle::setTechvo(Ref<TechVO> techvo)
{
    techvo_ = std::move(techvo);
    icon_->setTechVO(techvo_);
    refresh();
}

// Compares ids rather than objects, since a queue carries its own tech object. Without a research
// the result is null.
Ref<QueueData> TechResearchTitle::job() const
{
    for (const Ref<QueueData>& queue : _sceneManager.queueManager->getQueues(QueueType::TECH))
        if (techvo_ && queue->tech()->id.toInt() == techvo_->id)
            return queue;
    return {};
}

void TechResearchTitle::refresh()
{
    if (!techvo_)
        return;
    // Hiding everything first means that showRunning() and showNext() name just what they need,
    // and nothing of the former state is left over.
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{bar_, times_, tip_, instant_, cancel_, right_, now_})
        part->setVisible(false);
    if (const Ref<QueueData> running = job())
        showRunning(*running);
    else if (techvo_->lv < RTechUpdate::get(techvo_->id).lv_limit())
        showNext();
}

void TechResearchTitle::showRunning(const QueueData& job)
{
    bar_->setProgress(job.progress() / 100);
    bar_->setText(Utils::Int2Time(job.remainTime() / 1000));
    right_->setLabel($("Speed Up"));
    // showNext() may have left this shared button disabled.
    right_->setEnabled(true);
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{bar_, cancel_, right_})
        part->setVisible(true);
}

// Expects a research below its limit with no job of its own. If resources are short, the single
// button that buys the research outright appears with the tip; otherwise both times and the two
// ordinary buttons do. In either case the buttons stay disabled until the conditions of the next
// level are met.
void TechResearchTitle::showNext()
{
    const TechManager& techs = *_sceneManager.techManager;
    const bool met = techs.meetsConditions(techvo_->id, techvo_->lv);
    if (!techs.hasResources(*techvo_)) {
        now_->setNum(techs.instantPrice(*techvo_));
        now_->setEnabled(met);
        now_->setVisible(true);
        tip_->setVisible(true);
        return;
    }
    const int time = techs.researchTime(*techvo_);
    // The original time comes straight from the cost data of the next level, the real one from
    // researchTime(), which also sets the instant price.
    original_->setText(Utils::Int2Time(TechManager::getNeedResByLevel(techvo_->id, num::sum(techvo_->lv, 1)).time));
    real_->setText(Utils::Int2Time(time));
    instant_->setNum(ItemUtils::calculateTime(time));
    instant_->setEnabled(met);
    right_->setLabel($("研究"));
    // An ordinary start also needs an empty tech queue; the instant button does not, so it stays
    // usable while another research runs.
    right_->setEnabled(met && !_sceneManager.queueManager->getFirst(QueueType::TECH));
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{times_, instant_, right_})
        part->setVisible(true);
}

// Actions.

void TechResearchTitle::right()
{
    // One button serves two actions. The job is looked up at the tap, so the choice follows the
    // queue and not the label.
    if (const Ref<QueueData> running = job())
        _sceneManager.queueManager->openSpeedUpScreen(Value::object({{"queueData", Value(running)}}), screen<TechResearch>());
    else
        research();
}

void TechResearchTitle::research()
{
    Conn::send(Protocol::C_UPGRADE_TECH, {{"id", techvo_->id}});
    _sceneManager.navManager->destoryNav();
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    // The guide moves on without a new button to point at, as the navigation has just been closed.
    if (FirstGuideManager::isFirst(GuideStep::TECH) && guide.isAt(GuideStep::RESEARCH))
        guide.goNext();
}

void TechResearchTitle::finishNow()
{
    // Serves both instant buttons. showNext() shows one or the other, so the visible one tells
    // which price the player saw, and that same number is checked here and sent below.
    const int price = now_->visible() ? now_->num() : instant_->num();
    // The balance compared is oil(), which the message calls gold. If it is too low, nothing is
    // sent and the question can lead to the recharge panel.
    if (_sceneManager.roleManager->oil() < price)
        return Alerts::ask(
            $("You don't have enough gold to instant upgrade. Would you like to go to the Gold Store to purchase more?"),
            &RechargePanel::open);
    Conn::send(Protocol::C_INSTANT_RESEARCH, {{"id", techvo_->id}, {"diamond", price}});
    _sceneManager.navManager->destoryNav();
}

void TechResearchTitle::cancel()
{
    // The research may end while the question is shown.
    Alerts::ask($("确定要取消正在研究的科技吗？"), [id = techvo_->id] {
        // The queue is searched again once the player confirms, and if the job is gone nothing
        // happens. The lambda holds the id by value and not this strip, which may have been closed
        // by then.
        for (const Ref<QueueData>& queue : SceneManager::getInstance().queueManager->getQueues(QueueType::TECH))
            if (queue->tech()->id.toInt() == id) {
                // The notification is found by research id and "tech"; it is removed with the job
                // so that it does not outlast it.
                Notifier::cancelLocalNotification(std::to_string(id), "tech");
                queue->tech()->cancel();
            }
    });
}

} // namespace game
