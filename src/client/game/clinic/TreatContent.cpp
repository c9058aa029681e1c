/*
 * Shows the wounded units of the clinic and lets the player choose and heal them. The choice lives
 * in TreatManager: its events lead to refresh() or onQueueCount(), which bring rows, totals, costs
 * and buttons up to date. Whether a repair runs is asked of QueueManager, and bar_ mirrors the
 * answer. One mask at a time covers the content, either while a repair runs or when nobody is
 * wounded. Listeners are attached on entering the stage and removed on leaving it.
 */
#include "client/game/clinic/TreatContent.h"

#include <utility>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/TreatManager.h"
#include "client/baseUI/TipBox.h"
#include "client/core/SceneManager.h"
#include "client/game/clinic/HealAllBtn.h"
#include "client/game/clinic/TreatCDBar.h"
#include "client/game/clinic/TreatListItemForSolider.h"
#include "client/game/clinic/TreatPop.h"
#include "client/game/clinic/TreatResourceBar.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/media/SoundManager.h"
#include "client/game/tech/ResearchButton.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Login.h"
#include "protocol/Troops.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Tween.h"

namespace game {
namespace {

constexpr double kWidth = 640, kHeaderHeight = 50;
constexpr int kHealingSound = 43;

TreatManager& model() { return *SceneManager::getInstance().treatManager; }
QueueManager& queues() { return *SceneManager::getInstance().queueManager; }
bool isHealing() { return queues().getFirst(QueueType::TREAT) != nullptr; }

} // namespace

void TreatContent::made()
{
    BuildingContent::made();
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    cost_ = addNew<TreatResourceBar>();
    createColumn();
    createButtons();
    // The bar comes before placeColumn(), because columnY() leaves room for it only when bar_ is
    // set. Column and buttons must exist by now too, since showMask() changes their visibility.
    if (isHealing())
        bar_ = addNew<TreatCDBar>();
    placeColumn(columnY());
    if (bar_) {
        bar_->setY(TreatResourceBar::HEIGHT);
        showMask(Cover::Operation);
    }
    // Runs after the mask for a running repair is up; it then leaves that mask alone and just
    // fills the rows and totals.
    setListData();
}

void TreatContent::createColumn()
{
    // This container does the scrolling. The list inside has its own scrolling off and grows with
    // its rows, so header, rows and information button move as one.
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    Layout layout = Layout::vertical(10, Align::Center);
    layout.padding.top = layout.padding.bottom = 6;
    column_->setLayout(layout);

    const auto header = column_->addNew<Container>();
    header->add(DisplayUtil::createRoundRect(0, 0, kWidth - 20, kHeaderHeight, 0.5));
    const auto addTotal = [&](const char* icon, double x) {
        const auto picture = MapUIUtils::createImage(icon, header, AssetsTagInXml::CLINIC);
        picture->moveTo(x, (kHeaderHeight - picture->height()) / 2);
        return header->add(DisplayUtil::createLabel(
            "", {.x = x + picture->width() + 10, .y = 12, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true}));
    };
    wounded_ = addTotal("vehicle", 20);
    chosen_ = addTotal("wrench", 380);

    list_ = column_->addNew<List>(); // as high as its rows
    list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_->setLayoutWidth(kWidth);
    list_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    Layout tiles = Layout::tiled(0, 10, 10);
    tiles.align = Align::Center;
    list_->setLayout(tiles);
    list_->setRowContent([](const Value& unit) { return make<TreatListItemForSolider>(unit.native<BulletVO>()); });
    list_->on("change", this, &TreatContent::openSelected);
    information_ = addInformation(column_);
}

void TreatContent::createButtons()
{
    queueAll_ = addButton("Queue All", DisplayUtil::BUTTON_BLUE, 0, 3, {this, [](Event&) { model().allGotoQueue(); }});
    instant_ = addNew<ResearchButton>($("Instant heal"));
    instant_->onTriggered(this, &TreatContent::healAtOnce);
    placeButton(*instant_, 1, 3);
    heal_ = addNew<HealAllBtn>($("Heal all"));
    heal_->onTriggered(this, &TreatContent::healAll);
    placeButton(*heal_, 2, 3);
    // Nothing can be healed until refresh() or onQueueCount() has looked at the choice. Both
    // buttons must exist before this call.
    setChoosable(false);
}

void TreatContent::enteredStage()
{
    BuildingContent::enteredStage();
    model().resetTempRes();
    model().on(TreatManager::UPDATE_WOUNDED_SOLIDERS, this, &TreatContent::refresh);
    model().on(TreatManager::UPDATE_QUEUE_NUM_BY_ALL, this, &TreatContent::refresh);
    model().on(TreatManager::UPDATE_QUEUE_NUM_BY_ONE, this, &TreatContent::onQueueCount);
    queues().on(QueueManager::ALL_QUEUE_CHANGE, this, &TreatContent::onQueueChange);
    // A refused request leaves the choice as it was.
    Conn::onReply(Protocol::SYS_ERROR, this, &TreatContent::refresh);
    Conn::onReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, &TreatContent::refresh);
}

void TreatContent::leftStage()
{
    model().off(this);
    queues().off(this);
    Conn::offReply(Protocol::SYS_ERROR, this, &TreatContent::refresh);
    Conn::offReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, &TreatContent::refresh);
    // Comes after the listeners are gone, so that no event from clearing the choice can reach a
    // content that is leaving.
    model().clearSelectedCount();
    BuildingContent::leftStage();
}

// What the model says.

void TreatContent::refresh()
{
    setListData();
    setCost();
    setBtnState();
}

// Just one unit changed, so its row alone is updated and the list isn't built anew; totals, cost
// and buttons depend on the whole choice and are all redone.
void TreatContent::onQueueCount(Event& event)
{
    list_->dataProvider()->updateItem(event.data);
    showTotals();
    setCost();
    setBtnState();
}

void TreatContent::setListData()
{
    Value units = Value::list();
    for (const Ref<BulletVO>& unit : model().getWoundedSoliders())
        units.push(unit);
    list_->setDataProvider(std::move(units));
    // The entries are references to units, whose counts can change while the reference stays the
    // same, so the rows are told to update.
    list_->dataProvider()->updateAll();
    // The cover of a running repair has precedence and is taken away by onQueueChange(), not here.
    // Otherwise the number of wounded decides: 0 gives the empty note, anything else a clear view.
    if (covered_ != Cover::Operation)
        showMask(model().woundedSoliderCount() == 0 ? Cover::Empty : Cover::None);
    showTotals();
}

void TreatContent::showTotals()
{
    wounded_->setText(Utils::numFormat(model().getWoundedSoliderCount()) + "/" + Utils::numFormat(model().getBuildingTreatMax()));
    chosen_->setText(Utils::numFormat(model().getQueueCount()));
}

// The healing time feeds both buttons: one shows it as it is, the other the price worked out from
// it. Call this before setBtnState(), which reads that price.
void TreatContent::setCost()
{
    const CostData& cost = model().getCostData();
    cost_->setResource(cost);
    heal_->setNum(cost.time);
    instant_->setNum(ItemUtils::calculateTime(cost.time));
}

void TreatContent::setBtnState() { setChoosable(!isHealing() && model().hasSelectSolider()); }

void TreatContent::setChoosable(bool choosable)
{
    heal_->setEnabled(choosable);
    // A price of 0 keeps the instant button off even when units are chosen, while the ordinary one
    // is then on.
    instant_->setEnabled(choosable && instant_->num() > 0);
}

// The repair that runs.

void TreatContent::onQueueChange()
{
    // Bar and queue already agree, so this event neither started nor ended a repair. Going on
    // would rebuild the mask and restart the slide for nothing.
    if (isHealing() == (bar_ != nullptr))
        return;
    if (bar_) {
        // bar_ is null before the removal begins, so columnY() below already gives the place
        // without a bar.
        std::exchange(bar_, nullptr)->removeFromParent(true);
        showMask(Cover::None);
    } else {
        bar_ = addNew<TreatCDBar>();
        bar_->setY(TreatResourceBar::HEIGHT);
        showMask(Cover::Operation);
    }
    // A slide still under way would fight the new one over the column's position. The new one
    // starts from wherever the column stands, so there is no jump when a repair starts and ends
    // quickly.
    Tween::stopAll(column_);
    Tween::to(column_, 0.4).value(column_->y(), columnY(), [this](double y) { placeColumn(y); });
}

double TreatContent::columnY() const { return TreatResourceBar::HEIGHT + (bar_ ? JobBar::HEIGHT : 0); }

// The height shrinks by as much as y grows, so the lower edge stays at contentHeight - FOOT during
// the slide and the buttons below aren't overlapped.
void TreatContent::placeColumn(double y)
{
    column_->setY(y);
    column_->resize(kWidth, BuildingInfoScreen::contentHeight - FOOT - y);
}

void TreatContent::showMask(Cover cover)
{
    // Remembered for setListData(), which must not replace the cover of a running repair.
    covered_ = cover;
    if (mask_)
        std::exchange(mask_, nullptr)->removeFromParent(true);
    // With nobody wounded, costs, column and buttons all vanish and the note stands alone. Under a
    // repair they stay visible, dimmed by the mask.
    column_->setVisible(cover != Cover::Empty);
    cost_->setVisible(cover != Cover::Empty);
    for (Button* button : {static_cast<Button*>(queueAll_), static_cast<Button*>(instant_), static_cast<Button*>(heal_)})
        button->setVisible(cover != Cover::Empty);
    information_->setVisible(cover == Cover::None && model().woundedSoliderCount() > 0);
    if (cover == Cover::None)
        return;
    mask_ = addNew<Container>();
    // For a repair the mask begins below the job bar, which leaves cancelling and speeding up in
    // reach; bar_ must therefore be set before this call. The empty note starts at the top, as the
    // costs are hidden.
    mask_->setY(cover == Cover::Operation ? columnY() : 0);
    if (cover == Cover::Operation)
        coverRepair();
    else
        fillEmpty();
}

Ref<TipBox> TreatContent::addTip()
{
    const auto tip = mask_->addNew<TipBox>($("提示:升级维修站,可容纳更多的破损战车"));
    tip->moveTo((kWidth - tip->width()) / 2, 6);
    return tip;
}

// The dark sheet goes in first so that tip and text lie over it. It reaches from the mask's top to
// the end of the content, and so over the buttons as well.
void TreatContent::coverRepair()
{
    const double height = BuildingInfoScreen::contentHeight - mask_->y();
    mask_->addNew<Quad>(kWidth, height, 0x000000)->setAlpha(0.75);
    addTip();
    const auto text = mask_->add(DisplayUtil::createLabel($("In operation"), {.x = 20,
                                                                              .size = 40,
                                                                              .color = ink::BRIGHT,
                                                                              .bold = true,
                                                                              .align = Align::Center,
                                                                              .shrinks = true,
                                                                              .width = kWidth - 40}));
    text->setY((height - text->height()) / 2);
}

// Stacks its parts by their measured heights: the note starts 60 below the tip, the button 40
// below the note.
void TreatContent::fillEmpty()
{
    const auto tip = addTip();
    const auto note = mask_->add(DisplayUtil::createEmptyNote($("No Wounded Survivor"), tip->y() + tip->height() + 60));
    note->setVisible(true);
    const auto button = addInformation(mask_);
    button->moveTo((kWidth - button->width()) / 2, note->y() + note->height() + 40);
}

// What the player does.

void TreatContent::openSelected()
{
    const Value unit = list_->selectedItem();
    if (unit.isNull())
        return;
    // Clearing the selection lets the same row be picked again after the pop-up closes. Done
    // quietly, it sends no change event that would call this method again.
    list_->setSelectedIndexQuietly(-1);
    PopUpManager::addPopUp(make<TreatPop>(unit.native<BulletVO>()));
}

void TreatContent::healAll()
{
    SoundManager::getInstance().playEffect(kHealingSound);
    Conn::send(Protocol::C_HEAL,
               {{"pos", SceneManager::getInstance().buildingManager->clickPos}, {"bullet", model().getSendToServerData()}});
    // Stays off until an answer brings new state, so a second tap can't send the same choice
    // twice. If the request is refused, the error replies run refresh(), which turns the buttons
    // on again.
    setChoosable(false);
}

void TreatContent::healAtOnce()
{
    SoundManager::getInstance().playEffect(kHealingSound);
    // Sends the price shown on the button along with the chosen units.
    Conn::send(Protocol::C_INSTANT_TREAT, {{"bullet", model().getSendToServerData()}, {"diamond", instant_->num()}});
    setChoosable(false);
}

} // namespace game
