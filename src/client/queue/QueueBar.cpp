/*
 * Shows one timed job as a row with an icon, a progress bar, a name and a time that share one
 * place, and a button. `setQueueData` keeps the job and calls `refresh`, which sets what depends
 * on the job itself and goes on to `update` for what changes with time. `update` stores the
 * outcome of `possible` in `action_`, and `onButton` acts on that stored value, so a tap does what
 * the label last offered. A job must be set before `refresh` or `update` is called, as both read
 * `queueData_` unchecked.
 */
#include "client/queue/QueueBar.h"

#include <cmath>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/VipManager.h"
#include "client/Manager/WarManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingQueueState.h"
#include "client/game/city/ICity.h"
#include "client/game/float_notice/FloatNotice.h"
#include "client/game/newbie/GuideManager.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

// Milliseconds, so five minutes. Healing isn't held to it, see `canAskForHelp`.
constexpr double kHelpTime = 300'000; // with less left, help isn't worth asking for
constexpr int kFreeNotice = 14;
// Shared by the progress bar and both labels. It runs from x 48 to 232, between the icon, which
// ends at 42, and the button, which starts at 238.
constexpr Rect kBar{48, 8, 184, 30};
constexpr double kTextSize = 18;
constexpr double kTouchHeight = 54; ///< a thumb hits it; it reaches a little into the bars above and below

} // namespace

QueueBar::QueueBar() = default;
void QueueBar::made()
{
    BaseSprite::made();
    MapUIUtils::createImage("newMainUI/new_QueueBarBg", this);
    icon_ = addNew<ImageLoader>();
    icon_->resize(38, 38);
    icon_->moveTo(4, 4);

    progress_ = addNew<ProgressBar>();
    progress_->setRange(0, 100);
    progress_->resize(kBar.width, kBar.height);
    progress_->moveTo(kBar.x, kBar.y);
    // Both texts are made alike and lie on the same spot over the progress bar, so they must be
    // added after it and only one may be visible at a time.
    const auto label = [this] {
        const auto text = add(DisplayUtil::createLabel("", {.x = kBar.x,
                                                            .y = kBar.y,
                                                            .size = kTextSize,
                                                            .color = 0xFFFFFF,
                                                            .bold = true,
                                                            .align = Align::Center,
                                                            .shrinks = true, // the longest names
                                                            .width = kBar.width}));
        text->setLayoutHeight(kBar.height);
        text->setVAlign(VAlign::Middle);
        return text;
    };
    infoLabel_ = label();
    timeLabel_ = label();
    // Hides the time at once; otherwise the two texts would overlap until the owner first calls
    // `takeTurns`.
    takeTurns(false);

    _btn = addNew<Button>();
    _btn->setFormat({.size = 17, .bold = true});
    _btn->setPadding({4, 0, 4, 0});
    _btn->resize(86, 32);
    _btn->setMinTouchSize(120, kTouchHeight);
    _btn->moveTo(238, 7);
    _btn->onTriggered(this, &QueueBar::onButton);
}

void QueueBar::setQueueData(const Ref<QueueData>& data)
{
    queueData_ = data;
    refresh();
}

// The name is worked out here and not in `update`, so a changed level or amount shows only after
// the next `refresh`. `update` comes last because another job may also bring another action,
// colour and share of time.
void QueueBar::refresh()
{
    icon_->setSource(LoadTexture::getTexture("queue/" + std::to_string(RQueue::get(queueData_->type()).icon())));
    info_ = infoOf(*queueData_);
    infoLabel_->setText(info_);
    update();
}

void QueueBar::update()
{
    // Indexed by the value of `Action`, so the order must stay that of the enum: Free, Help,
    // SpeedUp, View. A new action needs its label at the same place.
    static constexpr const char* labels[] = {"free speedup", "Help", "Speed Up", "查看"};
    action_ = possible();
    setSkin(action_ == Action::Free ? "purple" : action_ == Action::Help ? "yellow" : "green");
    _btn->setLabel($(labels[static_cast<int>(action_)]));
    progress_->setValue(queueData_->progress());
    // The job counts in milliseconds, the text is made from seconds: 65,000 left is passed on as
    // 65.
    timeLabel_->setText(Utils::Int2Time(queueData_->remainTime() / 1000));
}

void QueueBar::takeTurns(bool showTime)
{
    timeLabel_->setVisible(showTime);
    infoLabel_->setVisible(!showTime);
}

// `update` calls this again and again, so textures are fetched and skins made only when the colour
// differs from the last one. `curSkin_` starts empty, which lets the first call through.
void QueueBar::setSkin(const std::string& color)
{
    if (color == curSkin_)
        return;
    curSkin_ = color;
    const auto texture = [](const std::string& name) { return LoadTexture::getTexture(name, LoadTexture::THEMES); };
    progress_->setFill(make<NineSlice>(texture(color + "_bar"), Component::CD_PROGRESS_BAR_SCALE9_GRID));
    _btn->setSkin(make<Image>(texture(color + "-button-normal")));
    _btn->skins.set(ButtonState::Down, make<Image>(texture(color + "-button-down")));
}

// The casts such as `building()` are used unchecked here: `QueueData::setType` makes the sub-data
// that fits the type, so the two must not be changed apart. Kinds without a case, such as PLUNDER
// or DEFENCE, get an empty name.
std::string QueueBar::infoOf(const QueueData& data) const
{
    switch (data.type()) {
    case QueueType::BUILD: {
        // The plot may hold another building by now: one that was moved keeps its job.
        const QueueBuildSubData& job = *data.building();
        const std::string name = RBuildings::get(job.id.toInt()).name();
        const Ref<BuildingData> here = _sceneManager.buildingManager->getBuildingData(job.pos);
        // The name shows the level being built, one above the present one: a building at level 4
        // reads LV5. If the plot is empty or holds another type, the level counts as 0 and the
        // text reads LV1.
        const int level = here && here->isBuilding && here->id == job.id.toInt() ? here->lv : 0;
        return job.state == BuildingQueueState::DECONSTRUCT ? $("Remove {0}", name) : $("LV{0} {1}", num::sum(level, 1), name);
    }
    case QueueType::TECH: {
        // A tech the manager doesn't know counts as level 0, so its first level is shown as LV1.
        const Ref<TechVO> tech = _sceneManager.techManager->getTechById(data.data->id.toInt());
        return $("LV{0} {1}", num::sum(tech ? tech->lv : 0, 1), RTechUpdate::get(data.data->id.toInt()).name());
    }
    case QueueType::BULLET: return $("Bullet:") + Utils::numFormat(data.bullet()->num) + " x " + data.bullet()->name;
    case QueueType::ARMY: return $("Army");
    case QueueType::SCOUT: return $("Scout");
    case QueueType::TRAP: return $("Trap:") + Utils::numFormat(data.trap()->num) + " x " + data.trap()->name;
    case QueueType::QUEST_ALLIANCE: return $("Alliance Quest");
    case QueueType::QUEST_DAILY: return $("Daily Quest");
    case QueueType::TREAT: return $("Healing");
    case QueueType::CRAFT: return $("Decompose");
    case QueueType::QUEST_VIP: return $("VIP Quest");
    case QueueType::WAR_RALLY: return $("集结");
    case QueueType::GARBAGE: return $("拆除杂物");
    default: return {};
    }
}

// What can be done.

QueueBar::Action QueueBar::possible() const
{
    // The order is the priority: finishing for free beats asking for help, and help beats speeding
    // up. A rally has none of the sub-data that `canAskForHelp` looks for, so it gets through to
    // View.
    const int type = queueData_->type();
    // Seconds become milliseconds to match `remainTime`. With 300 free seconds, a job with 300,000
    // left is free and one with 300,001 is not. The limit applies to buildings and obstacles
    // alone.
    const double freeTime = _sceneManager.vipManager->getBuildingFreeTime() * 1000.0;
    if ((type == QueueType::BUILD || type == QueueType::GARBAGE) && queueData_->remainTime() <= freeTime)
        return Action::Free;
    if (canAskForHelp())
        return Action::Help;
    return type == QueueType::WAR_RALLY ? Action::View : Action::SpeedUp;
}

// The kind is told by which sub-data cast succeeds. Buildings and techs need more than `kHelpTime`
// left and no earlier request; healing needs only the latter. For other kinds all three casts give
// null and the answer is no, as it is without an alliance.
bool QueueBar::canAskForHelp() const
{
    if (RoleData::allianceId.empty())
        return false;
    const bool longEnough = queueData_->remainTime() > kHelpTime;
    if (const auto* building = queueData_->building())
        return building->isHelp == 0 && longEnough;
    if (const auto* tech = queueData_->tech())
        return tech->isHelp == 0 && longEnough;
    const auto* treat = queueData_->treat();
    return treat && treat->isHelp == 0;
}

// Goes by the stored `action_` and doesn't ask `possible` again, since time may have passed a
// limit after the label was drawn.
void QueueBar::onButton()
{
    switch (action_) {
    case Action::Free: return finishFree();
    case Action::Help: return askForHelp();
    case Action::SpeedUp: return _sceneManager.queueManager->openSpeedUpScreen(Value::object({{"queueData", queueData_}}));
    case Action::View: return _sceneManager.warManager->openDetailScreen(queueData_->data->id.toText());
    }
}

void QueueBar::finishFree()
{
    const QueueBuildSubData* building = queueData_->building();
    // `possible` also offers Free for obstacles, which have no building sub-data; they end through
    // their own `complete`.
    if (!building)
        return queueData_->data->complete();
    SendMessage::sendFreeBuilding(building->pos);
    FloatNotice::show(FloatNoticeData::ofRow(kFreeNotice, "assets/images/questIcon/1000.png"));

    GuideManager& guide = GuideManager::getInstance();
    if (guide.isAt(GuideStep::FREE_BUILD) && _sceneManager.buildingManager->city)
        _sceneManager.buildingManager->city->showTown(0.5, [] {
            // `QueueBuildSubData::complete` also leads the guide on from this step. Without the
            // second look, a job that ended before this callback ran would make `goNext` skip a
            // step.
            if (GuideManager& now = GuideManager::getInstance(); now.isAt(GuideStep::FREE_BUILD)) // the job may have run out
                now.goNext();
        });
    else if (guide.isAt(GuideStep::FREE_UPGRADE))
        guide.goNext();
}

// A building's id is only its type, which several plots may share, so the plot names the job
// instead. `isHelp` isn't touched here: the button leaves Help when a later `update` finds it set
// or too little time left.
void QueueBar::askForHelp()
{
    const QueueBuildSubData* building = queueData_->building();
    const Value id = building ? Value(building->pos) : queueData_->data->id;
    SendMessage::sendAddQueueHelp(id, queueData_->type());
}

} // namespace game
