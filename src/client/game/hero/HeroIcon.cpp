/*
 * Draws a hero's portrait with an optional level and builds the paths of hero and player pictures.
 * refresh rebuilds all children from hero_, and both made and setHeroVO end in it. A change inside
 * the same hero needs a call to refresh.
 */
#include "client/game/hero/HeroIcon.h"

#include "client/baseUI/Icon.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"
#include "client/vo/HeroVO.h"

namespace game {
namespace {

constexpr double kSize = 100, kLevelHeight = 24;
const std::string kFolder = "assets/images/heroIcon/";

} // namespace

HeroIcon::HeroIcon(Ref<HeroVO> hero, bool showsLevel) : hero_(std::move(hero)), showsLevel_(showsLevel) {}

Ref<HeroIcon> HeroIcon::ofCaptive(const Value& captive)
{
    const auto hero = make<HeroVO>();
    hero->pic = captive["icon"].toInt();
    // Only the picture number is filled in, so the level is left off.
    return make<HeroIcon>(hero, false);
}

void HeroIcon::made()
{
    Container::made();
    refresh();
}

void HeroIcon::setHeroVO(Ref<HeroVO> hero)
{
    hero_ = std::move(hero);
    refresh();
}

void HeroIcon::refresh()
{
    // Old children go first, or repeated calls would stack portraits and labels.
    removeChildren(true);
    const auto frame = addNew<Icon>();
    if (!hero_)
        return;
    frame->setSource(getHeroPicPath(hero_->pic, HeroPictureType::TYPE_4));
    // The label starts at y 72 (100 - 24 - 4) and ends 8 short of the right edge.
    if (showsLevel_)
        add(DisplayUtil::createLabel(
            std::to_string(hero_->lv),
            {.y = kSize - kLevelHeight - 4, .color = 0xFFFFFF, .bold = true, .align = Align::Right, .width = kSize - 8}));
}

std::string HeroIcon::getRoleIconPath(int index) { return kFolder + Utils::addZero(index, 4) + ".png"; }

std::string HeroIcon::getHeroPicPath(int pic, int type)
{
    return kFolder + "hero_" + std::to_string(type) + "_" + Utils::addZero(pic, 2) + ".png";
}

} // namespace game
