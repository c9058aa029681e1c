/*
 * Lets the player pick with a slider how many units of one wounded kind to queue, and shows the
 * time and resources for that number. If some were queued already, the constructor tells the model
 * through updateTempRes() before initUI() asks it for the highest number that can be healed.
 * Leaving by closePop() makes the opposite call, while addToQueue() stores a new number instead.
 */
#include "client/game/clinic/TreatPop.h"

#include <algorithm>

#include "client/Manager/PlayerFigures.h"
#include "client/Manager/TreatManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/city/buildingContent/cartrap/ArmyCosts.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "rules/Stores.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kEdge = 25;

SceneManager& managers() { return SceneManager::getInstance(); }
TreatManager& model() { return *managers().treatManager; }

Ref<ArmyItem> describe(const BulletVO& unit)
{
    const auto item = ArmyItem::wounded(unit);
    item->armyCost = rules::upkeepOf(PlayerFigures(), item->armyCost);
    return item;
}

} // namespace

// The base class reads the unit before it is moved into unit_, and isUpdate_ is worked out from
// unit_, so unit_ must stay declared ahead of isUpdate_.
TreatPop::TreatPop(Ref<BulletVO> unit)
    : ArmyPop(describe(*unit)), unit_(std::move(unit)), isUpdate_(TreatManager::queueCountOf(*unit_) > 0)
{
    if (isUpdate_) // they can be chosen anew
        model().updateTempRes(unit_->id, TreatManager::queueCountOf(*unit_));
}

void TreatPop::initUI()
{
    double y = contentY();
    addNew<TitleBar>($("维修"))->setY(y);
    // A limit below zero counts as 0. The slider starts at the limit, so a tap on the button
    // queues as many as possible.
    const int most = std::max(0, model().getCanTreatMaxCount(unit_->id));
    number_ = addNew<GameSlider>(370);
    number_->setTextInputStype(Component::CUSTOM_MAIL_INPUT);
    number_->setMaxnum(most);
    number_->setValue(most);
    number_->moveTo(kEdge, y += 60);
    number_->on("change", this, &TreatPop::refresh);
    time_ = add(DisplayUtil::createLabel(
        "", {.y = y += 76, .size = type::MEDIUM, .color = ink::BRIGHT, .align = Align::Center, .width = WIDTH}));
    costs_ = addNew<ArmyCosts>();
    costs_->setY(y += 38);
    add_ = DisplayUtil::createBtn1(
        $("添加到队列"), this, {this, &TreatPop::addToQueue},
        {.type = DisplayUtil::BUTTON_GREEN, .x = (WIDTH - 240) / 2, .y = y + ArmyCosts::HEIGHT + 10, .width = 240});
    add_->setName("add");
    refresh();
}

void TreatPop::refresh()
{
    const int number = number_->value();
    const auto one = TreatManager::getSoliderCondition(unit_->id);
    // The last figure used, one[5], is the time for a single unit; it is multiplied by the number
    // before getTreatTime() turns it into the time shown.
    time_->setText($("Spend Time") + " " + Utils::Int2Time(model().getTreatTime(num::saturate(num::whole(number * one[5])))));
    const auto whole = [&](int i) { return num::toInt(one[i]); };
    costs_->show({.food = whole(0), .water = whole(1), .wood = whole(2), .iron = whole(3), .money = whole(4)}, number);
    // A kind that was queued before may be set to 0, to replace its earlier number; otherwise at
    // least one unit must be picked.
    add_->setEnabled(isUpdate_ || number > 0);
}

void TreatPop::addToQueue()
{
    // The wounded may have been told anew since this was opened.
    const int most = std::max(0, model().getCanTreatMaxCount(unit_->id));
    model().setQueueCount(unit_->id, std::min(number_->value(), most));
    // Calls the base class directly: the override below would call updateTempRes() again, for the
    // number that has just been set.
    ArmyPop::closePop();
}

void TreatPop::closePop()
{
    // The queue is unchanged on this path, so the number passed is the one that the constructor
    // passed, now with false.
    if (isUpdate_)
        model().updateTempRes(unit_->id, TreatManager::queueCountOf(*unit_), false);
    ArmyPop::closePop();
}

} // namespace game
