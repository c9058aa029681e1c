/*
 * Lists the pieces that fit one slot of a hero and has the server put the chosen one on or take it
 * off. updateView() fills the list from candidates(), and showSelected() brings the detail and the
 * button in line with the chosen row. wear() sends the request and locks the button; the hero's
 * new data closes the screen through onHeroChanged(), while an error message makes showSelected()
 * work the button out afresh. herovo, pos and posType must be set before the list is filled.
 */
#include "client/game/equip/Equip.h"

#include <algorithm>
#include <tuple>

#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/EquipManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/BuildingID.h"
#include "client/game/equip/EquipmentDetailed.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/equip/EquipmentList.h"
#include "client/game/moreInfo/EquipMoreInfoPanel.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/newbie/GuideManager.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Heroes.h"
#include "protocol/Items.h"
#include "protocol/Login.h"
#include "runtime/controls/List.h"
#include "runtime/display/Image.h"
#include "runtime/display/Stage.h"

namespace game {

SCREEN(Equip, "equipPanel")

namespace {

constexpr double kWidth = 640, kDetailHeight = 310, kButtonsHeight = 80, kTile = EquipmentIcon::SIZE + 16;

} // namespace

Equip::Equip() : BaseScreen(AssetsTagInXml::EQUIP) { setTitle($("Equipment")); }

/// Coming back from the blueprints brings the same properties again: the choice stays.
void Equip::applyProperties(const Value& properties)
{
    herovo = properties["herovo"].native<HeroVO>();
    pos = properties["pos"].toInt();
    posType = properties["posType"].toInt();
    reset();
}

void Equip::reset()
{
    listIndex_ = 0;
    // Before loading there is no list to clear; assetsLoaded() fills it later through
    // updateView().
    if (!isLoaded())
        return;
    list_->setDataProvider(Value::list());
    detail_->setEvo({});
}

void Equip::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<List>();
    list_->resize(kWidth, h() - kDetailHeight - kButtonsHeight);
    list_->setLayout(Layout::tiled(0, 8, 8));
    list_->setPadding({12, 8, 12, 8});
    list_->setRowStyleName(Component::SELECTABLE_LIST_ITEMRENDERER);
    list_->setRowContent([](const Value& piece) {
        const auto tile = make<Container>();
        // The invisible square gives the tile its full size, SIZE + 16, so the icon sits 8 from
        // each edge.
        tile->addNew<Quad>(kTile, kTile)->setAlpha(0);
        const auto icon = tile->addNew<EquipmentIcon>(Ref<EquipVO>(piece.native<EquipVO>()), true, true);
        icon->moveTo((kTile - EquipmentIcon::SIZE) / 2, (kTile - EquipmentIcon::SIZE) / 2);
        tile->setTouchable(false);
        return tile;
    });
    list_->on("change", this, &Equip::showSelected);
    detail_ = addNew<EquipmentDetailed>();
    detail_->setY(h() - kDetailHeight - kButtonsHeight);
    detail_->resize(kWidth, kDetailHeight);
    createButtons();
    // Comes after the list, the detail and the buttons so that it lies above them.
    createOverlay();
    Conn::onReply(Protocol::S_ONE_HERO_DATA, this, &Equip::onHeroChanged);
    // After an error the same piece is still chosen, and showing it again lifts the lock that
    // wear() set.
    Conn::onReply(Protocol::SYS_SEND_ERROR_MSG_TIP, this, &Equip::showSelected);
    updateView();
}

void Equip::enteredStage()
{
    BaseScreen::enteredStage();
    // The screen may enter the stage before its assets are there, when list_ is still null;
    // assetsLoaded() then does the update.
    if (isLoaded())
        updateView();
}

void Equip::createButtons()
{
    const auto button = [this](const std::string& label, double x, auto action, int color) {
        const auto made = DisplayUtil::createBtn1(label, this, {this, action},
                                                  {.type = color, .x = x, .y = h() - kButtonsHeight + 10, .width = 250});
        return made;
    };
    button(
        $("Information"), 50, [](Event&) { EquipMoreInfoPanel::open(EquipMoreInfoType::EQUIPMENT); }, DisplayUtil::BUTTON_BLUE);
    equipBtn_ = button(
        $("Equip"), 340, [this](Event&) { wear(); }, DisplayUtil::BUTTON_GREEN);
    equipBtn_->setEnabled(false);
}

void Equip::createOverlay()
{
    nothing_ = addNew<Container>();
    nothing_->addNew<Quad>(kWidth, h(), 0x000000)->setAlpha(0.4);
    const double middle = h() / 2;
    nothing_->add(DisplayUtil::createLabel(
        $("No available equipments"),
        {.x = 40, .y = middle - 60, .size = 24, .color = ink::BRIGHT, .align = Align::Center, .wordWrap = true, .width = 560}));
    if (_sceneManager.buildingManager->getBuildingsById(BuildingID::gongZuoTai).empty())
        return;
    // posType is read at the tap, so a slot that is set later opens its own list.
    DisplayUtil::createBtn1($("制造装备"), nothing_, {this, [this](Event&) { EquipmentList::open(posType, screen<Equip>()); }},
                            {.type = DisplayUtil::BUTTON_GREEN, .x = (kWidth - 250) / 2, .y = middle, .width = 250});
}

/// What can be worn first, of that the worn piece, then the lower levels and the better qualities.
std::vector<Ref<EquipVO>> Equip::candidates() const
{
    std::vector<Ref<EquipVO>> pieces;
    for (const Ref<EquipVO>& owned : _sceneManager.equipManager->findEquipByHidAndPos(herovo ? herovo->uid : "", pos, posType)) {
        // The copy takes the canEquip mark, which holds for this hero only, and the manager's
        // piece stays unmarked.
        const Ref<EquipVO> piece = owned->clone();
        piece->canEquip = herovo && piece->lv <= herovo->lv;
        pieces.push_back(piece);
    }
    const auto order = [](const Ref<EquipVO>& piece) {
        const bool worn = piece->pos > 0;
        // False sorts before true. For a hero of level 10, an unworn piece of level 3 and quality
        // 5 gives (0, 1, 3, -5) and comes before one of quality 2 with (0, 1, 3, -2); a piece of
        // level 12 starts with 1 and follows them. A worn piece has zeros for level and quality.
        return std::tuple(!piece->canEquip, !worn, worn ? 0 : piece->lv, worn ? 0 : -piece->qlv);
    };
    // Pieces with equal keys keep the manager's order.
    std::stable_sort(pieces.begin(), pieces.end(), [&](const auto& a, const auto& b) { return order(a) < order(b); });
    return pieces;
}

void Equip::updateView()
{
    Value rows = Value::list();
    for (const Ref<EquipVO>& piece : candidates())
        rows.push(Value(piece));
    const int count = static_cast<int>(rows.size());
    nothing_->setVisible(count == 0);
    list_->setDataProvider(std::move(rows));
    // An index of 5 in a list of 3 becomes 2. An empty list gives 0, since the upper bound of
    // clamp must not fall below the lower one.
    list_->setSelectedIndexQuietly(std::clamp(listIndex_, 0, std::max(count - 1, 0)));
    showSelected();
    leadGuideOn();
}

EquipVO* Equip::selected() const { return list_->selectedItem().native<EquipVO>(); }

void Equip::showSelected()
{
    EquipVO* piece = selected();
    const bool worn = piece && piece->pos > 0;
    detail_->setEvo(piece);
    equipBtn_->setLabel($(worn ? "Take off" : "Equip"));
    // A worn piece can come off even where the hero's level is too low to put it on.
    equipBtn_->setEnabled(piece && (worn || piece->canEquip));
    if (piece)
        listIndex_ = list_->selectedIndex();
}

void Equip::leadGuideOn()
{
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    if (FirstGuideManager::isFirst(GuideStep::MARCH) && guide.isAt(GuideStep::WEAPON_SLOT, GuideStep::ARMOUR_SLOT))
        guide.goNext(equipBtn_);
}

void Equip::wear()
{
    const EquipVO* piece = selected();
    if (!piece || !herovo)
        return;
    // Taking off needs only the hero and the slot; putting on also names the piece.
    if (piece->pos > 0)
        Conn::send(Protocol::C_TAKE_OFF_EQUIPMENT, {{"hid", herovo->uid}, {"pos", pos}});
    else
        Conn::send(Protocol::C_PUT_ON_EQUIPMENT, {{"hid", herovo->uid}, {"uid", piece->uid}, {"pos", pos}});
    equipBtn_->setEnabled(false); // until the server has answered
}

void Equip::onHeroChanged()
{
    // Hero data may also come while another screen is shown, and that one must not be closed.
    if (!stage())
        return;
    dispatchWith(EQUIP_SUCCEED);
    onBackButton();
}

} // namespace game
