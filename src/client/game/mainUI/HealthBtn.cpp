/*
 * Shows the stamina as a bar with "current/maximum" written over it. made() builds the controls,
 * fills them once and then listens, so each later change runs through updateProgressBar().
 */
#include "client/game/mainUI/HealthBtn.h"

#include "client/Manager/RoleManager.h"
#include "client/gameData/RoleData.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ProgressBar.h"

namespace game {

HealthBtn::HealthBtn() = default;
void HealthBtn::made()
{
    Button::made();
    const auto back = MapUIUtils::createImage("newMainUI/healthBg");
    setSkin(back);
    bar_ = addNew<ProgressBar>();
    bar_->setBackground(MapUIUtils::createImage("newMainUI/progressback"));
    bar_->setFill(MapUIUtils::createImage("newMainUI/progresstop"));
    // Centres the bar in height: a back 34 high and a bar 20 high give y = 7.
    bar_->moveTo(23, (back->height() - bar_->layoutHeight()) / 2);
    label_ = MapUIUtils::createTextField("", bar_, 85, bar_->layoutHeight(), {.size = 16});
    label_->setWordWrap(false);
    label_->setShrinks(true);
    ColorUtil::addColorRing(label_, 0);
    updateProgressBar();
    RoleManager::instance->on(RoleManager::HEALTH_CHANGE, this, &HealthBtn::updateProgressBar);
}

void HealthBtn::updateProgressBar()
{
    // The maximum is read anew each time too, so the bar and text agree when it changes.
    bar_->setRange(0, RoleData::maxHealth);
    bar_->setValue(RoleData::health);
    label_->setText(Utils::numFormat(RoleData::health) + "/" + Utils::numFormat(RoleData::maxHealth));
}

} // namespace game
