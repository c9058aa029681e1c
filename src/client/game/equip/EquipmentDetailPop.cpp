/*
 * Fills a pop-up with one piece's icon, name, figures and properties, and offers to recycle it.
 * `initUI` creates the scrolling column first, because the add methods append to it in the order
 * of their calls. Lines gather in `section_` until `endSection` draws a rule and lets go of the
 * group, so that the next line starts a new one. Recycling asks first, then sends the piece's
 * `uid` and closes the pop-up.
 */
#include "client/game/equip/EquipmentDetailPop.h"

#include "client/game/equip/EquipmentIcon.h"
#include "client/game/equip/EquipmentTypes.h"
#include "client/game/equip/StatLine.h"
#include "client/net/Conn.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/EquipStats.h"
#include "client/vo/record/Records.h"
#include "protocol/Items.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kEdge = 30, kWidth = 490, kGap = 10, kButtonHeight = 60;

std::string up(double value) { return Utils::numFormat(EquipStats::up(value)); }
std::string cut(double value) { return Utils::numFormat(num::whole(value)); }

/// With its fraction, but without what binary rounding adds to it: 12 * 1.2 is 14.4.
std::string plain(double value) { return Utils::numFormat(num::round(value * 1e6) / 1e6); }

} // namespace

void EquipmentDetailPop::initUI()
{
    setTitle($("Equipment Stats"));
    column_ = addNew<ScrollContainer>();
    column_->moveTo(kEdge, topHeight);
    column_->resize(kWidth, contentH - kButtonHeight + kGap);
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->setLayout(Layout::vertical(kGap, Align::Center));
    addTop();
    addWeapon();
    addFigures();
    addProperties();
    const auto button = DisplayUtil::createBtn1($("Recycle"), this, {this, &EquipmentDetailPop::recycle},
                                                {.type = DisplayUtil::BUTTON_GREEN, .height = kButtonHeight});
    // The button is centred under the column. Its top lies 60 - 20 = 40 above `contentBottom()`,
    // so with a height of 60 it reaches 20 below that edge.
    button->moveTo(kEdge + (kWidth - button->width()) / 2, contentBottom() - kButtonHeight + 2 * kGap);
}

void EquipmentDetailPop::addTop()
{
    column_->addNew<EquipmentIcon>(piece_)->setTouchable(false);
    const auto line = [this](const std::string& text, double size, std::uint32_t color) {
        column_->add(DisplayUtil::createLabel(
            text, {.size = size, .color = color, .bold = true, .align = Align::Center, .wordWrap = true, .width = kWidth}));
    };
    line($("LV{0}", piece_->lv), type::SMALL, ink::TEXT);
    line(piece_->name, type::MEDIUM, ink::BRIGHT);
    endSection();
}

void EquipmentDetailPop::addWeapon()
{
    // Other pieces skip the whole section, its closing rule included.
    if (piece_->posType != EquipmentPosType::WEAPON)
        return;
    const EquipStats stats(piece_->eid, piece_->qlv);
    addLine($("Damage"), up(stats.minDamage) + "~" + up(stats.maxDamage));
    addLine($("Range"), std::to_string(stats.range));
    addLine($("类型"), stats.handText());
    endSection();
}

void EquipmentDetailPop::addFigures()
{
    const EquipStats stats(piece_->eid, piece_->qlv);
    addLine($("ATK"), cut(stats.attack));
    addLine($("DEF"), cut(stats.defence));
    addLine($("生命"), cut(stats.hp));
    addLine($("英雄负重"), cut(stats.load));
    addLine($("部队负重"), stats.troopLoadText());
    endSection();
}

void EquipmentDetailPop::addProperties()
{
    // Returning here avoids a second rule straight after the one that closed the figures.
    if (piece_->pop.empty())
        return;
    for (const Value& property : piece_->pop.items()) {
        // An entry holds the property's id at 0 and its value at 1. A value above 1 is an amount
        // and keeps its fraction, as in +14.4; a smaller one such as 0.05 is shown as a
        // percentage.
        const double value = property[1].toNumber();
        addLine(REquipment_pro::get(property[0].toInt()).name(), "+" + (value > 1 ? plain(value) : EquipStats::percent(value)));
    }
    endSection();
}

void EquipmentDetailPop::addLine(const std::string& name, const std::string& value)
{
    // The group is created with its first line and has no gap inside, so lines of a section stay
    // close together while the column keeps its parts 10 apart.
    if (!section_)
        section_ = column_->add(DisplayUtil::createVerticalLayoutGroup(0));
    section_->addNew<StatLine>(kWidth, name, value);
}

void EquipmentDetailPop::endSection()
{
    // Only the reference is dropped; the group itself stays in the column. After `addTop` there is
    // no group yet and just the rule is added.
    section_ = nullptr;
    MapUIUtils::createImage("line", column_, LoadTexture::THEMES)->scaleToWidth(kWidth);
}

void EquipmentDetailPop::recycle()
{
    // The answer may come when the pop-up is already gone. The `uid` is therefore copied, so the
    // request can still be sent, and the weak reference is checked before closing. Closing doesn't
    // wait for a reply from the server.
    Alerts::ask($("Are you sure you want to recycle this item? Upon recycling this item you'll receive a material."),
                [self = Weak<EquipmentDetailPop>(this), uid = piece_->uid] {
                    Conn::send(Protocol::C_DECOMPOSE_EQUIP, {{"uid", uid}});
                    if (self)
                        self->closePop();
                });
}

} // namespace game
