/*
 * Draws one research and reports taps and finished pictures as events. made() creates the parts
 * once, and refresh() fills them from the current research, so it can be called again whenever
 * that changes. TechTreeIcon gives its base no research at first, which leaves the icon blank
 * until load() passes it on.
 */
#include "client/game/tech/TechIcon.h"

#include "client/game/city/BaseCity.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

// The frame is centred: (166 - 100) / 2 = 33 on each side.
constexpr double kLeft = (TechIcon::WIDTH - TechIcon::ICON) / 2, kTop = 18, kLevelY = 124, kNameY = 152;
constexpr double kTreeHeight = 234;

} // namespace

TechIcon::TechIcon(Ref<TechVO> techVO, Parts parts) : techVO_(std::move(techVO)), parts_(parts) {}

void TechIcon::made()
{
    Container::made();
    // Drawn first to lie beneath everything else. It is virtual, so it is called here rather than
    // in the constructor, where a subclass's version wouldn't be reached.
    drawBackground();
    MapUIUtils::createImage("100-100-0", this)->moveTo(kLeft, kTop);
    icon_ = addNew<ImageLoader>();
    // The picture is 92 wide and sits 4 inside the frame on each side.
    icon_->resize(ICON - 8, ICON - 8);
    icon_->moveTo(kLeft + 4, kTop + 4);
    icon_->on("complete", this, [this](Event&) { dispatchWith(TECH_ICON_LOADER_COMPLETED); });
    lock_ = MapUIUtils::createImage("bigLock", this);
    lock_->moveTo(kLeft + (ICON - lock_->width()) / 2, kTop + (ICON - lock_->height()) / 2);
    lock_->setVisible(false);
    level_ = add(DisplayUtil::createLabel("", {.y = kLevelY, .color = 0xFFFFFF, .align = Align::Center, .width = WIDTH}));
    name_ = add(DisplayUtil::createLabel(
        "", {.x = 6, .y = kNameY, .size = 18, .align = Align::Center, .wordWrap = true, .shrinks = true, .width = WIDTH - 12}));
    BaseCity::onTap(this, [this] { dispatchWith(TECH_TOUCHED, techVO_); });
    refresh();
}

void TechIcon::setTechVO(Ref<TechVO> techVO)
{
    techVO_ = std::move(techVO);
    refresh();
}

void TechIcon::refresh()
{
    // Nothing to show yet, so the labels stay empty and no picture is requested.
    if (!techVO_)
        return;
    if (parts_.name)
        name_->setText(techVO_->name);
    if (parts_.level)
        level_->setText(std::to_string(techVO_->lv) + "/" + std::to_string(RTechUpdate::get(techVO_->id).lv_limit()));
    // Hidden when the icon was made without a lock, even if the research isn't unlocked.
    lock_->setVisible(parts_.lock && !techVO_->isUnlock);
    icon_->setSource(getTechIconPath(techVO_->icon));
}

std::string TechIcon::getTechIconPath(int index) { return "assets/images/techIcon/" + Utils::addZero(index) + ".png"; }

void TechTreeIcon::made()
{
    TechIcon::made();
    on(TECH_ICON_LOADER_COMPLETED, this, [this](Event&) { techIconCompleted = true; });
}

void TechTreeIcon::drawBackground()
{
    const auto back = MapUIUtils::createImage("iconBg", this, "tech");
    back->scaleToWidth(WIDTH);
    // The background is taller than the frame to take in the level and name below it.
    back->scaleToHeight(kTreeHeight);
}

} // namespace game
