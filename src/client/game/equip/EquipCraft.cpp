/*
 * Lets the player choose the material for each place of a blueprint, shows the chance of each
 * quality and orders the piece, either for money through the craft queue or at once for a price in
 * oil. setEquip() builds all the parts, and rebuild() does it again when materials or money change
 * what they show, then puts the choices in chosen_ back. Requests lock both buttons until a queue
 * change, a refusal or a rebuild frees them. While a craft runs, onQueueChange() covers the screen
 * with a mask and a progress bar.
 */
#include "client/game/equip/EquipCraft.h"

#include <algorithm>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/PlayerFigures.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/NeedRow.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/city/CostData.h"
#include "client/game/equip/CraftButton.h"
#include "client/game/equip/CraftChances.h"
#include "client/game/equip/EquipCDSBar.h"
#include "client/game/equip/EquipQualityGroup.h"
#include "client/game/equip/EquipmentCraftProp.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/equip/EquipmentTypes.h"
#include "client/game/equip/InstandBtn.h"
#include "client/game/equip/MaterialBar.h"
#include "client/game/equip/SelecteMaterialSprite.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemType.h"
#include "client/game/item/ItemUtils.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/game/moreInfo/EquipMoreInfoPanel.h"
#include "client/game/moreInfo/HeroMoreInfoType.h"
#include "client/game/moreInfo/SurvivorMoreInfoPanel.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "rules/Costs.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Numbers.h"

namespace game {

SCREEN(EquipCraft, "equipmentCraftPanel")

namespace {

constexpr double kWidth = 640, kHead = 214, kButtons = 90;
constexpr double kMenuRise = 30; // how far the menu covers the row that it belongs to
constexpr const char* kStoreFull = "equip_bage_full";

/// With a help button.
Ref<Container> createRedBar(const std::string& title, std::function<void()> help)
{
    const auto bar = make<TitleBar>(title);
    const auto button =
        MapUIUtils::createButtonBySkinLink("help", "helpClick", {bar.get(), [help](Event&) { help(); }}, bar, {}, "common");
    button->setScale(0.8);
    button->moveTo(kWidth - button->width() - 10, (bar->height() - button->height()) / 2);
    return bar;
}

} // namespace

EquipCraft::EquipCraft() : BaseScreen(AssetsTagInXml::EQUIP) { setTitle($("Craft")); }

void EquipCraft::applyProperties(const Value& properties) { equipvo = properties["equipvo"].native<EquipVO>(); }

void EquipCraft::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // Without a piece nothing is built and no listener is set, so the handlers can count on the
    // members that setEquip() fills.
    if (!equipvo)
        return;
    setEquip();
    Conn::onReply(Protocol::S_EQUIPMENT_LIST, this, &EquipCraft::onEquipments);
    Conn::onReply(Protocol::S_UPDATE_STUFF, this, &EquipCraft::onMaterials);
    Conn::onReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, &EquipCraft::onRefusal);
    _sceneManager.queueManager->on(QueueManager::ALL_QUEUE_CHANGE, this, &EquipCraft::onQueueChange);
    _sceneManager.roleManager->on(RoleManager::RESOURCE_CHANGE, this, &EquipCraft::onMoney);
}

// The order matters: the rows and buttons read canCraft and isPaid_, createStats() asks the
// qualities_ that createHead() makes, the chances need the rows in materials_, and the mask from
// onQueueChange() has to lie on top.
void EquipCraft::setEquip()
{
    equipvo->canCraft = _sceneManager.equipManager->canCraft(*equipvo); // materials may have come since it was listed
    isPaid_ = canPay();
    createHead();
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->setY(kHead);
    column_->resize(kWidth, h() - kHead);
    column_->setLayout(Layout::vertical());
    createNeeds();
    createStats();
    createButtons();
    menu_ = make<SelecteMaterialSprite>();
    menu_->on(SelecteMaterialSprite::CHANGE_MATERIAL_EVENT, this, &EquipCraft::changeMaterial);
    refreshQualityChance();
    onQueueChange();
}

void EquipCraft::onMaterials(const Value& data)
{
    if (data["stuff"].isList())
        rebuild();
}

/// The money of a cancelled craft comes back after its materials.
void EquipCraft::onMoney()
{
    money_->setText(Utils::numFormat(_sceneManager.roleManager->money()));
    // A rebuild is needed only where the answer of canPay() or the instant price has changed. At a
    // cost of 500 and the same instant price, going from 900 to 700 changes just the label, while
    // going on to 400 rebuilds.
    if (isPaid_ != canPay() || price_ != instantPrice())
        rebuild();
}

bool EquipCraft::canPay() const { return REquipment::get(equipvo->eid).costMoney() <= _sceneManager.roleManager->money(); }

/// What was chosen stays so, as far as there is enough of it.
void EquipCraft::rebuild()
{
    const int shown = qualities_->selectQlv();
    // removeChildren() takes both off the screen. If bar_ stayed set, onQueueChange() would take
    // it for still being there and leave a running craft uncovered.
    bar_ = nullptr;
    mask_ = nullptr;
    // createNeeds() appends, so the old rows would stay in front of the new ones.
    materials_.clear();
    removeChildren(true);
    setEquip();
    qualities_->setSelectQlv(shown);
    stats_->setQlv(shown);
    stats_->refresh();
    // The new rows start with what fillRecipe() picked. Each choice is put back only if a unit of
    // that quality is left over by the other rows; otherwise the row keeps its pick.
    for (const auto& [place, quality] : chosen_) {
        MaterialBar& row = *materials_[place];
        for (const Ref<MaterialVO>& entry : getMaterialDatas(*row.mvo))
            if (entry->quality == quality && entry->count > 0) {
                row.mvo->quality = quality;
                row.refresh();
            }
    }
    // setEquip() worked the chances out from the default picks, before the choices were back.
    refreshQualityChance();
}

void EquipCraft::createHead()
{
    const auto icon = addNew<EquipmentIcon>(equipvo);
    icon->moveTo(20, 14);
    add(DisplayUtil::createLabel(
        equipvo->name,
        {.x = 120, .y = 20, .size = type::LARGE, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = 500}));
    const auto money = MapUIUtils::createImage("money-min", this);
    money->moveTo(120, 62);
    money_ = add(DisplayUtil::createLabel(Utils::numFormat(_sceneManager.roleManager->money()),
                                          {.x = 158, .y = 64, .color = ink::BRIGHT}));
    add(DisplayUtil::createLabel(
        $("Craft Quality Select"),
        {.y = 108, .size = type::MEDIUM, .color = ink::HEADING, .bold = true, .align = Align::Center, .width = kWidth}));
    qualities_ = addNew<EquipQualityGroup>();
    qualities_->moveTo((kWidth - qualities_->width()) / 2, 146);
    qualities_->on(EquipQualityBtn::QUALITY_BTN_TOUCH, this, &EquipCraft::showQuality);
}

void EquipCraft::createNeeds()
{
    column_->add(createRedBar($("制造条件"), [] { SurvivorMoreInfoPanel::open(HeroMoreInfoType::MATERIALS); }));
    for (const Ref<MaterialVO>& place : _sceneManager.equipManager->fillRecipe(equipvo->eid)) {
        const auto row = column_->addNew<MaterialBar>(place);
        // A Ref held in the row's own listener would keep the row alive for good, so the listener
        // has the bare pointer.
        row->on(MaterialBar::CHANGE_MATERIAL_EVENT, this, [this, row = row.get()](Event&) { openMaterialMenu(*row); });
        materials_.push_back(row);
    }
    const auto blueprint = REquipment::get(equipvo->eid);
    const auto picture = [](const char* name, double scale = 1) {
        const auto image = MapUIUtils::createImage(name);
        image->setScale(scale);
        return image;
    };
    column_->add(NeedRow::condition(picture("money", 0.5), Utils::numFormat(blueprint.costMoney()), isPaid_));
    column_->add(NeedRow::reward(picture("clinic_xp_icon"), $("LV{0}", blueprint.level())));
    column_->add(NeedRow::reward(picture("reward/add_queue"), $("Craft Time {0}", Utils::Int2Time(craftTime()))));
}

void EquipCraft::createStats()
{
    statsTitle_ = column_->add(createRedBar($("Equipment Stats"), [] { EquipMoreInfoPanel::open(EquipMoreInfoType::CRAFT); }));
    stats_ = column_->addNew<EquipmentCraftProp>();
    stats_->evo = equipvo;
    stats_->setQlv(qualities_->selectQlv());
    stats_->refresh();
}

void EquipCraft::createButtons()
{
    const auto bar = column_->addNew<Container>();
    // The invisible area gives the bar its full height of 90 in the vertical layout.
    bar->addNew<Quad>(kWidth, kButtons)->setAlpha(0);
    DisplayUtil::createBtn1($("Get Material"), bar, {this, &EquipCraft::getMaterial}, {.x = 16, .y = 15});

    // The same figure is shown, checked against the oil, sent with the order and compared in
    // onMoney().
    price_ = instantPrice();
    const int money = REquipment::get(equipvo->eid).costMoney();
    instant_ = bar->addNew<InstandBtn>($("Instand"), 222, 15);
    instant_->setName("instant");
    instant_->setNum(price_);
    // The instant price already counts in the blueprint's money, so isPaid_ plays no part here,
    // unlike for the craft button.
    instant_->setEnabled(equipvo->canCraft && price_ > 0);
    instant_->onTriggered(this, &EquipCraft::instandCraftEquipment);
    craft_ = bar->addNew<CraftButton>($("Craft"));
    craft_->setName("craft");
    craft_->moveTo(428, 15);
    craft_->setNum(money);
    craft_->setEnabled(equipvo->canCraft && isPaid_);
    craft_->onTriggered(this, &EquipCraft::craftEquipment);
}

int EquipCraft::craftTime() const
{
    // Both the shown time and the instant price come from here, so a craft speed bonus acts on
    // both.
    return num::saturate(rules::shorten(REquipment::get(equipvo->eid).returnTime(), bonusOf(rules::Bonus::CraftSpeed)));
}

int EquipCraft::instantPrice() const
{
    CostData cost;
    cost.time = craftTime();
    cost.money = REquipment::get(equipvo->eid).costMoney();
    return ItemUtils::getInstantCost(cost);
}

// The choice of materials.

void EquipCraft::openMaterialMenu(MaterialBar& row)
{
    menu_->removeFromParent(); // it watches for touches elsewhere, as this one was
    menu_->setDatas(getMaterialDatas(*row.mvo));
    // The row's bottom is measured inside the scrolled content. With the column at 214, a bottom
    // of 300 and 100 scrolled, it stands at 414 on the screen, and the menu goes to 384. clamp
    // then keeps the menu within the screen's height.
    const double below = column_->y() + row.bounds(&column_->content()).bottom() - column_->scrollPosition().y;
    add(menu_);
    menu_->moveTo((kWidth - menu_->width()) / 2, std::clamp(below - kMenuRise, 0.0, h() - menu_->height()));
}

/// Each quality that the row accepts, with the units that the other rows leave.
std::vector<Ref<MaterialVO>> EquipCraft::getMaterialDatas(const MaterialVO& row) const
{
    std::vector<Ref<MaterialVO>> entries;
    // A requirement of 3 starts at 3, and one of 0 starts at 1.
    for (int quality = std::max(1, row.qualityRequire); quality <= EquipmentQuality::Q_6; ++quality) {
        // Each filled row takes one unit. The row itself is left out by its uid, so the unit that
        // it holds stays on offer to it.
        const auto used = std::count_if(materials_.begin(), materials_.end(), [&](const Ref<MaterialBar>& other) {
            return other->mvo->uid != row.uid && other->mvo->id == row.id && other->mvo->count > 0 &&
                   other->mvo->quality == quality;
        });
        const auto entry = make<MaterialVO>();
        entry->uid = row.uid;
        entry->id = row.id;
        entry->quality = quality;
        entry->qualityRequire = row.qualityRequire;
        // With 3 in store and 2 held by other rows, 1 is left; max stops the count at 0.
        entry->count = std::max(0, _sceneManager.equipManager->getStuffNum(row.id, quality) - static_cast<int>(used));
        entry->flag = row.count > 0 && quality == row.quality;
        entry->initData();
        entries.push_back(entry);
    }
    return entries;
}

void EquipCraft::changeMaterial(const Value& entry)
{
    const Ref<MaterialVO> chosen = entry.native<MaterialVO>();
    menu_->removeFromParent();
    for (std::size_t i = 0; i < materials_.size(); ++i)
        if (materials_[i]->mvo->uid == chosen->uid) {
            // Stored by place, because rebuild() replaces the row and its material object.
            chosen_[i] = chosen->quality;
            materials_[i]->mvo->quality = chosen->quality;
            materials_[i]->refresh();
        }
    refreshQualityChance();
}

void EquipCraft::refreshQualityChance()
{
    std::vector<int> used;
    for (const Ref<MaterialBar>& row : materials_)
        if (row->mvo->count > 0)
            used.push_back(row->mvo->quality);
    if (used.size() < materials_.size())
        used.clear(); // nothing comes of a recipe that isn't whole
    qualities_->setpercent(craftChances(used));
}

void EquipCraft::showQuality(const Value& choice)
{
    constexpr double kScrollSeconds = 0.3;
    // Brings the title of the stats to the top of the column; the quality buttons sit in the head,
    // which doesn't scroll along.
    column_->scrollTo({0, statsTitle_->y()}, kScrollSeconds);
    stats_->setQlv(choice["qlv"].toInt());
    stats_->refresh();
}

// Requests and what comes of them.

Value EquipCraft::getMaterial4Craft() const
{
    // One entry for each filled row, so a material used twice in the same quality is listed twice.
    Value stuff = Value::list();
    for (const Ref<MaterialBar>& row : materials_)
        if (row->mvo->count > 0)
            stuff.push(Value::object({{"id", row->mvo->id}, {"quality", row->mvo->quality}}));
    return stuff;
}

/// Until the server answers, a second tap would order a second piece.
void EquipCraft::setWaiting(bool waiting)
{
    // Touch is blocked rather than the enabled state, which goes on telling whether the piece can
    // be crafted.
    instant_->setTouchable(!waiting);
    craft_->setTouchable(!waiting);
}

void EquipCraft::craftEquipment()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_12_startCraft);
    // A craft job that then enters the queue makes onQueueChange() free the buttons and cover the
    // screen.
    Conn::send(Protocol::C_MAKE_EQUIPMENT, {{"id", equipvo->eid}, {"stuff", getMaterial4Craft()}});
    setWaiting(true);
}

void EquipCraft::instandCraftEquipment()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_12_startCraft);
    // Stops before anything is sent or locked, so the player can tap again after buying.
    if (_sceneManager.roleManager->oil() < price_)
        return _sceneManager.itemManager->alertBuyDiamond();
    SendMessage::sendInstandDecomposeItems(equipvo->eid, price_, getMaterial4Craft());
    isInstantCraft_ = true;
    setWaiting(true);
}

void EquipCraft::getMaterial()
{
    _sceneManager.itemManager->openUseItemScreen(ItemType::Chest, ItemEffectType::EQUIPMENT_MATERIAL, screen<EquipCraft>(),
                                                 false);
}

void EquipCraft::onEquipments(const Value& data)
{
    // Added pieces close the screens only after an instant order and while this screen is shown; a
    // reply without an "add" list brings no piece.
    if (!isInstantCraft_ || !stage() || !data["add"].isList())
        return;
    isInstantCraft_ = false;
    Game::instance->navigator->removeAllScreensAfterTransition();
}

void EquipCraft::onRefusal(const Value& data)
{
    // Comes before the stage check, so the buttons are free again even when the refusal arrives
    // while the screen is hidden.
    setWaiting(false);
    if (stage() && data["key"].text() == kStoreFull)
        Alert::show(
            $("Need more Inventory Slots!You can unlock more slots in the lventory pannel,or Recycle old equipments to "
              "relese some slots."),
            $(Alerts::NOTICE),
            {{$("Go to Inventory"), [] { SceneManager::getInstance().equipManager->openEquipmentStore(screen<EquipCraft>()); }},
             {$("Cancel"), {}}});
}

void EquipCraft::onQueueChange()
{
    setWaiting(false);
    if (!_sceneManager.queueManager->getFirst(QueueType::CRAFT)) {
        // exchange empties the member before the removal, so anything that looks at it meanwhile
        // finds it gone.
        if (bar_)
            std::exchange(bar_, nullptr)->removeFromParent(true);
        if (mask_)
            std::exchange(mask_, nullptr)->removeFromParent(true);
        return;
    }
    // Further queue changes during the same craft must not stack a second mask and bar.
    if (bar_)
        return;
    // The bar is added after the mask so that it lies above the shade and can be used.
    mask_ = addNew<Container>();
    const auto shade = mask_->addNew<Quad>(kWidth, h(), 0x000000);
    shade->setAlpha(0.7);
    const auto text = mask_->add(DisplayUtil::createLabel(
        $("Equipment Currently Crafting…"),
        {.size = type::LARGE, .color = ink::BRIGHT, .align = Align::Center, .wordWrap = true, .width = kWidth}));
    text->setY((h() - text->height()) / 2);
    bar_ = addNew<EquipCDSBar>(screen<EquipCraft>());
}

} // namespace game
