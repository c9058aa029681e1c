/*
 * Shows six quality buttons in a row, each with a percentage, and a mark on the chosen one. A
 * tapped button sends its `qlv`; the group moves the mark first and then sends the same event on,
 * so a listener on the group already reads the new choice from `selectQlv`. The buttons are
 * created in `made`, so chances and a choice can be set only after that.
 */
#include "client/game/equip/EquipQualityGroup.h"

#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kGap = 6;

} // namespace

void EquipQualityBtn::made()
{
    Container::made();
    MapUIUtils::createImage("forge/qualityBg_" + std::to_string(qlv), this, "equip");
    text_ = MapUIUtils::createTextField("", this, WIDTH, HEIGHT, {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true});
    mark_ = MapUIUtils::createImage("forge/greenRect", this, "equip");
    setName("quality" + std::to_string(qlv));
    DisplayUtil::onTouched(this, [this] { dispatchWith(QUALITY_BTN_TOUCH, Value::object({{"qlv", qlv}})); });
    setSelection(false);
    refresh();
}

void EquipQualityBtn::refresh() { text_->setText(num::percent(percent)); }

void EquipQualityBtn::setSelection(bool on) { mark_->setVisible(on); }

void EquipQualityGroup::made()
{
    Container::made();
    for (std::size_t i = 0; i < buttons_.size(); ++i) {
        // Qualities count from 1 while the array counts from 0: the last button has index 5, `qlv`
        // 6 and x = 5 * (100 + 6) = 530.
        buttons_[i] = addNew<EquipQualityBtn>(static_cast<int>(i) + 1);
        buttons_[i]->setX(static_cast<double>(i) * (EquipQualityBtn::WIDTH + kGap));
        buttons_[i]->on(EquipQualityBtn::QUALITY_BTN_TOUCH, this, [this](Event& event) {
            setSelectQlv(event.data["qlv"].toInt());
            dispatchWith(EquipQualityBtn::QUALITY_BTN_TOUCH, event.data);
        });
    }
    setSelectQlv(selectQlv_);
}

void EquipQualityGroup::setpercent(const std::array<double, 6>& chances)
{
    for (std::size_t i = 0; i < buttons_.size(); ++i) {
        buttons_[i]->percent = chances[i];
        buttons_[i]->refresh();
    }
}

void EquipQualityGroup::setSelectQlv(int qlv)
{
    selectQlv_ = qlv;
    for (const Ref<EquipQualityBtn>& button : buttons_)
        button->setSelection(button->qlv == qlv);
}

} // namespace game
