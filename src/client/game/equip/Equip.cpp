#include "client/game/equip/Equip.h"

#include <algorithm>
#include <tuple>

#include "client/Manager/EquipManager.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(Equip)

Equip::Equip() : BaseScreen(AssetsTagInXml::NUL) {}

void Equip::applyProperties(const Value& properties)
{
    herovo = properties["herovo"].native<HeroVO>();
    pos = properties["pos"].toInt();
    posType = properties["posType"].toInt();
}

void Equip::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("Equipment"));
    nothing_ = add(DisplayUtil::createLabel(
        $("No available equipments"), {.x = 60, .y = 120, .size = 24, .align = Align::Center, .wordWrap = true, .width = 520}));
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setSelectable(false);
    list_->setRowContent([this](const Value& piece) { return createRow(piece.native<EquipVO>()); });
    updateView();
    Conn::onReply(Protocol::S_ONE_HERO_DATA, this, &Equip::onHeroChanged);
}

/// What can be worn first: the piece that is worn, then the lower levels.
void Equip::updateView()
{
    auto pieces = _sceneManager.equipManager->findEquipByHidAndPos(herovo ? herovo->uid : "", pos, posType);
    const auto order = [this](const Ref<EquipVO>& piece) {
        return std::tuple(herovo && piece->lv > herovo->lv, piece->pos == 0, piece->lv, -piece->qlv);
    };
    std::stable_sort(pieces.begin(), pieces.end(), [&](const auto& a, const auto& b) { return order(a) < order(b); });
    Value rows = Value::list();
    for (const Ref<EquipVO>& piece : pieces)
        rows.push(Value(piece));
    nothing_->setVisible(rows.empty());
    list_->setDataProvider(std::move(rows));
}

Ref<DisplayObject> Equip::createRow(const Ref<EquipVO>& piece)
{
    const auto row = make<RowView>(640, Padding{15, 10, 15, 10}, 12);
    row->setIcon(make<EquipmentIcon>(piece));
    const auto text = DisplayUtil::createLabel("", {.wordWrap = true});
    text->setMarkup(RowView::heading(piece->name) + TextField::escape($("LV{0}", piece->lv) + "  " + piece->desc));
    row->setBody(text);
    const bool worn = piece->pos > 0;
    const auto button =
        DisplayUtil::createBtn1($(worn ? "Take off" : "Equip"), nullptr, {this, [this, piece](Event&) { wear(*piece); }},
                                worn ? DisplayUtil::BUTTON_BLUE : DisplayUtil::BUTTON_GREEN);
    button->resize(150, 60);
    button->setEnabled(worn || (herovo && piece->lv <= herovo->lv));
    row->setSide(button);
    return row;
}

void Equip::wear(const EquipVO& piece)
{
    if (piece.pos > 0)
        Conn::send(Protocol::C_TAKE_OFF_EQUIPMENT, {{"hid", herovo->uid}, {"pos", pos}});
    else
        Conn::send(Protocol::C_PUT_ON_EQUIPMENT, {{"hid", herovo->uid}, {"uid", piece.uid}, {"pos", pos}});
}

void Equip::onHeroChanged()
{
    dispatchWith(EQUIP_SUCCEED);
    onBackButton();
}

} // namespace game
