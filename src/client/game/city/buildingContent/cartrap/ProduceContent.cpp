/*
 * Offers either the missing research of a locked type or the controls to produce it. In the second
 * case the slider drives everything: each change runs refresh(), which works out costs, time and
 * the price of finishing at once. Both produce buttons pass through isRefused() before the item
 * sends a request, and then close the pop-up. After close() this object may be gone, so nothing
 * that follows may use its members.
 */
#include "client/game/city/buildingContent/cartrap/ProduceContent.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/baseUI/GameSlider.h"
#include "client/baseUI/PriceButton.h"
#include "client/core/SceneManager.h"
#include "client/game/city/buildingContent/cartrap/ArmyCosts.h"
#include "client/game/city/buildingContent/cartrap/CarTrapPop.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/recharge/RechargePanel.h"
#include "client/game/tech/TechIcon.h"
#include "client/game/tech/TechType.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"

namespace game {

class BuildingInfoScreen;
namespace {

constexpr double kWidth = 640, kEdge = 25, kButtonWidth = 240, kButtonHeight = 68, kButtonY = 195;

SceneManager& managers() { return SceneManager::getInstance(); }

} // namespace

// The speed share is read through item_, as the parameter is empty once moved from; this relies on
// item_ being declared before speedShare_. It is taken once, so bonuses that change while the
// pop-up is open don't count here.
ProduceContent::ProduceContent(Ref<ArmyItem> item, CarTrapPop* popUp)
    : item_(std::move(item)), popUp_(popUp), speedShare_(item_->getSpeedShare())
{
}

void ProduceContent::made()
{
    Container::made();
    // A locked type gets no slider, labels or produce buttons, so those members stay null and
    // refresh() must not be called.
    if (item_->isLock)
        return addResearch();
    addControls();
    refresh();
}

void ProduceContent::addResearch()
{
    Ref<TechVO> research = managers().techManager->getTechById(item_->needOpenTechID);
    // Without a record from the manager, a fresh one with just the id is filled by initData(), so
    // that icon and name can still be shown.
    if (!research) { // never begun
        research = make<TechVO>();
        research->id = item_->needOpenTechID;
        research->initData();
    }
    const auto icon = addNew<TechIcon>(research, TechIcon::Parts{false, false, false});
    icon->setScale(0.56);
    icon->moveTo(kEdge, 20);
    add(DisplayUtil::createLabel($("你需要研究{0},才可以建造{1}", research->name, item_->name),
                                 {.x = 140, .y = 40, .size = type::MEDIUM, .wordWrap = true, .width = kWidth - 140 - kEdge}));
    DisplayUtil::createBtn1($("Go To Academy"), this,
                            {this,
                             [this](Event&) {
                                 // Worked out before closePop(), which may free this content
                                 // together with the item it holds.
                                 const int tree = item_->mainType == ArmyItem::UNIT ? TechType::TYPE_1 : TechType::TYPE_3;
                                 popUp_->closePop();
                                 managers().techManager->openTechTreePanel(tree, screen<BuildingInfoScreen>());
                             }},
                            {.x = (kWidth - kButtonWidth) / 2, .y = kButtonY, .width = kButtonWidth});
}

void ProduceContent::addControls()
{
    costs_ = addNew<ArmyCosts>();
    // The slider starts at the most the stocks pay for, which may be 0; isRefused() catches that
    // case.
    const int most = item_->getMaxCount();
    number_ = addNew<GameSlider>(370);
    number_->setTextInputStype(Component::CUSTOM_MAIL_INPUT);
    number_->setMaxnum(most);
    number_->setValue(most);
    number_->moveTo(kEdge, 82);
    number_->on("change", this, &ProduceContent::refresh);
    time_ = add(DisplayUtil::createLabel(
        "", {.y = 154, .size = type::MEDIUM, .color = ink::BRIGHT, .align = Align::Center, .width = kWidth}));

    const bool units = item_->mainType == ArmyItem::UNIT;
    instant_ = addNew<PriceButton>(units ? $("Instand Train") : $("Instand Produce"));
    instant_->resize(kButtonWidth, kButtonHeight);
    // The two buttons mirror each other: this one spans 160 - 120 + 10 = 50 to 290, the other 480
    // - 120 - 10 = 350 to 590, which leaves 50 at either edge.
    instant_->moveTo(kWidth / 4 - kButtonWidth / 2 + 10, kButtonY);
    instant_->onTriggered(this, &ProduceContent::produceAtOnce);
    _produceBtn = DisplayUtil::createBtn1(
        units ? $("train") : $("produce"), this, {this, &ProduceContent::produce},
        {.x = kWidth * 3 / 4 - kButtonWidth / 2 - 10, .y = kButtonY, .width = kButtonWidth, .height = kButtonHeight});
    _produceBtn->setName("produce");
}

// Keeps price_ as well as showing it, so that produceAtOnce() checks and sends the same price the
// player sees.
void ProduceContent::refresh()
{
    const int number = number_->value();
    costs_->show(item_->cost, number);
    const int seconds = item_->getTime(number, speedShare_);
    time_->setText(Utils::Int2Time(seconds));
    price_ = ItemUtils::calculateTime(seconds);
    instant_->setCost(price_);
}

/// Tells the player why nothing can be made now.
bool ProduceContent::isRefused(bool whileBusy) const
{
    const bool units = item_->mainType == ArmyItem::UNIT;
    if (number_->value() == 0) {
        Alerts::tell(units ? $("创建子弹数量为0") : $("创建城防数量为0"));
        return true;
    }
    // With whileBusy set, a queue that already runs for this kind is no obstacle; a number of 0 is
    // refused either way.
    if (whileBusy || !managers().queueManager->getFirst(ArmyItem::queueType(item_->mainType)))
        return false;
    Alerts::tell(units ? $("已经存在子弹队列") : $("已经存在城防队列"));
    return true;
}

void ProduceContent::produce()
{
    if (isRefused(false))
        return;
    SoundManager::getInstance().playEffect(item_->mainType == ArmyItem::UNIT ? SoundEffectID::id_13_startTraining
                                                                             : SoundEffectID::id_12_startCraft);
    // The number is read from the slider before close() takes the pop-up away; the guide code
    // below touches no member.
    item_->produce(number_->value());
    close();
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    if (FirstGuideManager::isFirst(GuideStep::BULLET) && guide.isAt(GuideStep::PRODUCE))
        guide.goNext();
}

void ProduceContent::produceAtOnce()
{
    const bool units = item_->mainType == ArmyItem::UNIT;
    // Units may be finished at once while their queue is busy, traps may not: the flag is true for
    // units alone.
    if (isRefused(units))
        return;
    // A price equal to the stock still passes. When it falls short, units get an alert over the
    // open pop-up, while for traps the pop-up closes and the recharge panel opens.
    if (price_ > managers().roleManager->oil()) {
        if (units)
            return managers().itemManager->alertBuyDiamond();
        close();
        return RechargePanel::open();
    }
    item_->produceAtOnce(number_->value(), price_);
    if (units)
        SoundManager::getInstance().playEffect(SoundEffectID::id_13_startTraining);
    close();
}

void ProduceContent::close()
{
    // closePop() may drop the last other reference to this content, so this one keeps it alive
    // until the function returns.
    const Ref<ProduceContent> self(this);
    popUp_->closePop();
    managers().navManager->destoryNav();
}

} // namespace game
