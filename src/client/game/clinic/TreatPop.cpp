#include "client/game/clinic/TreatPop.h"

#include <algorithm>
#include <cmath>

#include "client/Manager/BuffManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TreatManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/game/buff/BuffID.h"
#include "client/game/city/CostData.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kEdge = 25;
constexpr std::array kResources{CostData::COSTFOOD, CostData::COSTWATER, CostData::COSTWOOD, CostData::COSTIRON,
                                CostData::COSTMONEY};

SceneManager& managers() { return SceneManager::getInstance(); }
TreatManager& model() { return *managers().treatManager; }

Ref<ArmyItem> describe(const BulletVO& unit)
{
    const auto item = make<ArmyItem>(ArmyItem::UNIT, unit.id);
    item->isLock = false;
    item->count = static_cast<std::uint32_t>(std::max(unit.num, 0));
    item->armyCost *= 1 - managers().buffManager->getBuffEffectNumById(BuffID::id_6);
    return item;
}

} // namespace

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
    const int most = std::max(0, model().getCanTreatMaxCount(unit_->id));
    number_ = addNew<GameSlider>(300);
    number_->setTextInputStype(Component::CUSTOM_MAIL_INPUT);
    number_->setMaxnum(most);
    number_->setValue(most);
    number_->moveTo(kEdge, y += 60);
    number_->on("change", this, &TreatPop::refresh);
    time_ = add(DisplayUtil::createLabel(
        "", {.y = y += 76, .size = type::MEDIUM, .color = ink::BRIGHT, .align = Align::Center, .width = WIDTH}));
    createCosts(y += 42);
    add_ = DisplayUtil::createBtn1($("添加到队列"), this, {this, &TreatPop::addToQueue}, DisplayUtil::BUTTON_GREEN);
    add_->setName("add");
    add_->resize(240, 60);
    add_->moveTo((WIDTH - 240) / 2, y + 78);
    refresh();
}

void TreatPop::createCosts(double y)
{
    constexpr double column = (WIDTH - 2 * kEdge) / kResources.size();
    for (std::size_t i = 0; i < kResources.size(); ++i) {
        const double x = kEdge + static_cast<double>(i) * column;
        const auto picture = MapUIUtils::createImage(kResources[i], this);
        picture->setScale(0.5);
        picture->moveTo(x + (column - picture->width()) / 2, y);
        costs_[i] = add(DisplayUtil::createLabel(
            "", {.x = x, .y = y + 40, .size = type::SMALL, .align = Align::Center, .shrinks = true, .width = column - 6}));
    }
}

void TreatPop::refresh()
{
    const int number = number_->value();
    const auto one = TreatManager::getSoliderCondition(unit_->id);
    time_->setText($("Spend Time") + " " + Utils::Int2Time(model().getTreatTime(num::saturate(num::whole(number * one[5])))));
    for (std::size_t i = 0; i < kResources.size(); ++i) {
        const double price = std::trunc(one[i]), owned = managers().roleManager->getResource(kResources[i]);
        costs_[i]->setText(Utils::numFormat2String(price * number) + "/" + Utils::numFormat2String(owned));
        costs_[i]->setFormat({.size = type::SMALL, .color = price > owned ? 0xFF0000u : 0xFFFFFFu, .align = Align::Center});
    }
    add_->setEnabled(isUpdate_ || number > 0);
}

void TreatPop::addToQueue()
{
    // The wounded may have been told anew since this was opened.
    const int most = std::max(0, model().getCanTreatMaxCount(unit_->id));
    model().setQueueCount(unit_->id, std::min(number_->value(), most));
    ArmyPop::closePop();
}

void TreatPop::closePop()
{
    if (isUpdate_)
        model().updateTempRes(unit_->id, TreatManager::queueCountOf(*unit_), false);
    ArmyPop::closePop();
}

} // namespace game
