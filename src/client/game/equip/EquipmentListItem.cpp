/*
 * Fills one list row with a blueprint: icon, name and level, and beside them whether the materials
 * suffice, above a button. The button crafts nothing itself; it dispatches EQUIPMENT_SELECTED with
 * the blueprint and leaves the rest to the listener.
 */
#include "client/game/equip/EquipmentListItem.h"

#include "client/game/equip/EquipmentIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {
namespace {

constexpr double kSideWidth = 200, kButtonWidth = 160;

} // namespace

EquipmentListItem::EquipmentListItem(Ref<EquipVO> data) : RowView(640, {15, 8, 15, 8}, 12), data_(std::move(data)) {}

void EquipmentListItem::made()
{
    RowView::made();
    const auto icon = make<EquipmentIcon>(data_);
    icon->setTouchable(false);
    setIcon(icon);
    const auto text = DisplayUtil::createLabel("", {.wordWrap = true});
    // The label parses markup, so the level text is escaped to appear as written.
    text->setMarkup(heading(data_->name) + TextField::escape($("LV{0}", data_->lv)));
    setBody(text);

    const auto side = make<Container>();
    side->add(DisplayUtil::createLabel($(data_->canCraft ? "材料满足！" : "材料不足！"),
                                       {.size = type::SMALL,
                                        .color = data_->canCraft ? ink::GOOD : ink::BAD,
                                        .align = Align::Center,
                                        .shrinks = true,
                                        .width = kSideWidth}));
    // Centred below the label: (200 - 160) / 2 = 20. The button stays active when materials are
    // short, so a listener also receives blueprints whose `canCraft` is false.
    DisplayUtil::createBtn1(
        $("Craft"), side, {this, [this](Event&) { dispatchWith(EQUIPMENT_SELECTED, Value(data_)); }},
        {.type = DisplayUtil::BUTTON_GREEN, .x = (kSideWidth - kButtonWidth) / 2, .y = 30, .width = kButtonWidth, .height = 54});
    setSide(side);
}

} // namespace game
