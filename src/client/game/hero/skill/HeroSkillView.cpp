/*
 * Draws one skill as a button: frame, picture, lock, level and name. The skill object is shared
 * with the pop that a tap opens, and updateView() reads level and lock from it again whenever the
 * tree refreshes.
 */
#include "client/game/hero/skill/HeroSkillView.h"

#include "client/Manager/HeroManager.h"
#include "client/baseUI/Icon.h"
#include "client/game/hero/skill/UpSkillPop.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

// The picture is centred across the frame: (166 - 100) / 2 = 33 on either side.
constexpr double kWidth = 166, kIcon = 100, kIconX = (kWidth - kIcon) / 2, kIconY = 18;

} // namespace

Ref<DisplayObject> HeroSkillView::createPicture(int icon)
{
    const auto picture = make<Icon>();
    picture->setSource(HeroManager::getSkillIconPath(icon));
    return picture;
}

void HeroSkillView::made()
{
    Button::made();
    const auto face = MapUIUtils::createImage("iconBg", nullptr, "heroSkill");
    setSkin(face);
    setScaleWhenDown(DisplayUtil::BUTTON_SCALE_WHEN_DOWN);
    // The parts take no touches of their own, so a tap on the picture or a label still counts as a
    // tap on the button.
    const auto add = [this](const auto& part) {
        part->setTouchable(false);
        return this->add(part);
    };
    add(createPicture(skill_->icon))->moveTo(kIconX, kIconY);
    lock_ = add(MapUIUtils::createImage("bigLock"));
    lock_->moveTo((kWidth - lock_->width()) / 2, kIconY + (kIcon - lock_->height()) / 2);
    level_ = add(DisplayUtil::createLabel("", {.y = 124, .color = 0xFFFFFF, .align = Align::Center, .width = kWidth}));
    add(DisplayUtil::createLabel(
        $(skill_->name),
        {.x = 6, .y = 152, .size = 18, .align = Align::Center, .wordWrap = true, .shrinks = true, .width = kWidth - 12}));
    onTriggered(this, [this](Event&) { PopUpManager::addPopUp(make<UpSkillPop>(skill_)); });
    // The level label starts empty and the lock starts visible, so the current state has to be
    // applied here.
    updateView();
}

void HeroSkillView::updateView()
{
    level_->setText(std::to_string(skill_->lv) + "/" + std::to_string(skill_->lv_limit));
    lock_->setVisible(!skill_->isOpen);
}

} // namespace game
