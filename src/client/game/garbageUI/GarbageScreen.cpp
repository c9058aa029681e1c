/*
 * Shows one obstacle with its clearing time, requirement and rewards, and sends the player's
 * choice to the server. The opener's buildingData must arrive through applyProperties before
 * assetsLoaded builds the head and the details from its record. After that showButtons alone
 * decides which buttons are seen, and it runs again on both queue events. A button's name carries
 * its meaning: dress sets it, and onButton looks it up to find the action. The queue's first
 * garbage job may belong to another obstacle, so its id is compared with this one's position.
 */
#include "client/game/garbageUI/GarbageScreen.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/VipManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/equip/InstandBtn.h"
#include "client/game/garbageUI/ConditionItem.h"
#include "client/game/garbageUI/GarbageCDSBar.h"
#include "client/game/garbageUI/RewardItem.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/recharge/RechargePanel.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"

namespace game {

SCREEN(GarbageScreen, "garbageScreen")

namespace {

constexpr double kHeadHeight = 205;
// The instant button and btnL_ share the left place, so showButtons must never show both at once.
constexpr double kLeft = 165, kRight = 400, kButtonY = 14; // the two places of the buttons

/// The looks of the buttons, by the names that choose their actions.
struct Look {
    const char* name;
    const char* label;
    int color;
};
constexpr Look kDismantle{"btnDismantle", "Dismaintle", DisplayUtil::BUTTON_BLUE};
constexpr Look kCancel{"btnCancel", "Cancel", DisplayUtil::BUTTON_RED};
constexpr Look kSpeedUp{"btnSpeedUp", "Speed Up", DisplayUtil::BUTTON_GREEN};
constexpr Look kFree{"btnFree", "free speedup", DisplayUtil::BUTTON_PURPLE};
constexpr const char* kInstant = "btnInstant";

// Turns one button into another by changing name, label and color together. The button is enabled
// even when its look stays the same, so a caller that wants it disabled must do that afterwards.
void dress(Button& button, const Look& look)
{
    button.setEnabled(true);
    // Queue events can come often; a button that already has this look keeps its label and color
    // untouched.
    if (button.name() == look.name)
        return;
    button.setName(look.name);
    button.setLabel($(look.label));
    DisplayUtil::colorBtn(button, look.color);
}

} // namespace

GarbageScreen::GarbageScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void GarbageScreen::applyProperties(const Value& properties)
{
    // A missing or null choice leaves the present buildingData in place, so the pointer can be
    // used without a check elsewhere.
    if (const Ref<BuildingData> chosen = properties["buildingData"].native<BuildingData>())
        buildingData = chosen;
}

void GarbageScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle(RGarbage::get(buildingData->id).name());
    createHead();
    createDetails();
    // The buttons must exist by now, because showButtons uses them unchecked; the queue events are
    // joined after this first run for the same reason.
    showButtons();
    _sceneManager.queueManager->on(QueueManager::ALL_QUEUE_CHANGE, this, &GarbageScreen::showButtons);
    _sceneManager.queueManager->on(QueueManager::GARBAGE_QUEUE_UPDATE, this, &GarbageScreen::showButtons);
}

void GarbageScreen::createHead()
{
    const auto row = RGarbage::get(buildingData->id);
    const auto strip = MapUIUtils::createImage("yellowTiao", this);
    strip->scaleToWidth(640);
    strip->scaleToHeight(kHeadHeight);
    const auto icon = addNew<Icon>("bdiconbg");
    icon->setSource(BuildingManager::getGarbageIconPath(row.icon()));
    icon->moveTo(30, 6);

    // Made without label or name; dress supplies both when showButtons first runs.
    const auto button = [this](double x) {
        const auto made = DisplayUtil::createBtn1("", this, {this, &GarbageScreen::onButton}, {.x = x, .y = kButtonY});
        return made;
    };
    btnL_ = button(kLeft);
    btnR_ = button(kRight);
    btnInstant_ = addNew<InstandBtn>($("Instant Dismantle"), kLeft, kButtonY);
    btnInstant_->setName(kInstant);
    // The price comes from the full clearing time. The same number is later compared with the
    // player's balance and sent with the request.
    btnInstant_->setNum(ItemUtils::calculateTime(row.timecost()));
    btnInstant_->onTriggered(this, &GarbageScreen::onButton);

    addNew<GarbageCDSBar>(row.timecost(), buildingData->pos)->moveTo((640 - GarbageCDSBar::WIDTH) / 2.0, 118);
    add(DisplayUtil::createLabel(row.descs(), {.x = 45, .y = 146, .wordWrap = true, .width = 550}));
}

void GarbageScreen::createDetails()
{
    const auto row = RGarbage::get(buildingData->id);
    const auto column = addNew<ScrollContainer>();
    column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column->setY(kHeadHeight);
    // The column gets the height below the head and scrolls by itself, while the screen's own
    // scrolling is off.
    column->resize(640, h() - kHeadHeight);
    column->setLayout(Layout::vertical(4));

    column->addNew<TitleBar>($("Requirement"));
    // The condition is a pair: building type, then the level needed. conditionOK reads it in the
    // same order.
    const Value condition = row.condition();
    column->addNew<ConditionItem>(RBuildings::get(condition[0].toInt()).name() + " " + $("LV{0}", condition[1].toInt()),
                                  conditionOK());

    column->addNew<TitleBar>($("Reward"));
    const Value rewards = row.reward_resouce();
    // Rewards lie flat as type, amount, type, amount. With four entries i takes 0 and 2; a last
    // entry without a partner is left out. Adding to i rather than subtracting from the unsigned
    // size keeps an empty list from wrapping around. A type for which CostData has no key gets no
    // row.
    for (std::size_t i = 0; i + 1 < rewards.size(); i += 2)
        if (const char* key = CostData::getStr(rewards[i].toInt()))
            column->addNew<RewardItem>($(key), rewards[i + 1].toInt(), RewardRow::pictureOf(key));
    const auto item = RItem::get(row.item_id());
    column->addNew<RewardItem>(item.name(), row.item_count(), RewardRow::pictureOfItem(row.item_id()));
}

bool GarbageScreen::conditionOK() const
{
    const Value condition = RGarbage::get(buildingData->id).condition();
    return _sceneManager.buildingManager->isBuildingLvOK(condition[0].toInt(), condition[1].toInt());
}

Ref<QueueData> GarbageScreen::job() const { return _sceneManager.queueManager->getFirst(QueueType::GARBAGE); }

void GarbageScreen::showButtons()
{
    const Ref<QueueData> running = job();
    // A job's id is the position of its obstacle, so a job elsewhere counts as none here and the
    // dismantle buttons stay.
    const bool here = running && running->data->id.equals(buildingData->pos);
    btnL_->setVisible(here);
    btnInstant_->setVisible(!here);
    if (here) {
        dress(*btnL_, kCancel);
        // Remaining time is in milliseconds and the free time in seconds. With 300 free seconds,
        // 300001 ms left still offers the speed-up, while 300000 ms or less offers the free
        // finish.
        dress(*btnR_, running->remainTime() > _sceneManager.vipManager->getBuildingFreeTime() * 1000.0 ? kSpeedUp : kFree);
        return;
    }
    dress(*btnR_, kDismantle);
    // Must follow dress, which enables the button again.
    btnR_->setEnabled(conditionOK());
    btnInstant_->setEnabled(conditionOK());
}

// Actions.

void GarbageScreen::onButton(Event& event)
{
    // Ties each button name to its action. A new look needs an entry here, since a name that isn't
    // found does nothing.
    static constexpr std::pair<const char*, void (GarbageScreen::*)()> actions[] = {
        {kDismantle.name, &GarbageScreen::dismantle}, {kInstant, &GarbageScreen::instantDismantle},
        {kCancel.name, &GarbageScreen::cancel},       {kSpeedUp.name, &GarbageScreen::speedUp},
        {kFree.name, &GarbageScreen::finishFree},
    };
    // The cast is unchecked, so this handler may be attached to buttons only.
    const std::string& name = static_cast<Button*>(event.currentTarget)->name();
    for (const auto& [action, run] : actions)
        if (name == action)
            return (this->*run)();
}

void GarbageScreen::dismantle()
{
    // Any garbage job blocks a new one, also one for another obstacle; the screen then stays open
    // behind the message.
    if (job())
        return Alerts::tell($("已有拆除队列，无法进行拆除。"));
    Conn::send(Protocol::C_DISMANTLE_GARBAGE, {{"pos", buildingData->pos}});
    close();
}

void GarbageScreen::instantDismantle()
{
    // A price equal to the balance is still accepted; a higher one leads to the offer to buy more,
    // and nothing is sent.
    if (btnInstant_->num() > _sceneManager.roleManager->oil())
        return Alerts::ask(
            $("You don't have enough gold to instant upgrade. Would you like to go to the Gold Store to purchase more?"),
            &RechargePanel::open);
    Conn::send(Protocol::C_INSTANT_DISMANTLE_GARBAGE,
               Value::object({{"pos", buildingData->pos}, {"diamond", btnInstant_->num()}}));
    close();
}

void GarbageScreen::cancel()
{
    // Looks the job up again when the player confirms, because it may have ended while the
    // question was open; then nothing is cancelled.
    const auto cancelJob = [] {
        if (const Ref<QueueData> job = SceneManager::getInstance().queueManager->getFirst(QueueType::GARBAGE))
            job->data->cancel();
    };
    Alerts::ask($("确定要取消正在拆除的杂物吗？"), cancelJob);
}

void GarbageScreen::speedUp()
{
    // The job may have ended between the last redraw and the tap, in which case no screen is
    // opened.
    if (const Ref<QueueData> running = job())
        _sceneManager.queueManager->openSpeedUpScreen(
            Value::object({{"queueData", running}, {"closeAllScreenWhenComplete", true}}), screen<GarbageScreen>());
}

void GarbageScreen::finishFree()
{
    // The screen closes even if the job has already gone, as there is nothing left to finish.
    if (const Ref<QueueData> running = job())
        running->data->complete();
    close();
}

void GarbageScreen::close()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    _sceneManager.navManager->destoryNav();
}

} // namespace game
