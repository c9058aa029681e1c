/*
 * Draws the strip above the troop rows: the hero's picture and name on the left, the troop count
 * and the load on the right. made builds the parts once, empty, and update only swaps their
 * contents, so it can't be called before made.
 */
#include "client/game/map/UI/HeroItem.h"

#include "client/game/hero/HeroIcon.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/HeroVO.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

constexpr double kPictureScale = 0.443;
constexpr double kTextX = 330, kTextWidth = 290;

} // namespace

void HeroItem::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(0, 0, 640, HEIGHT, 0.6));
    picture_ = addNew<ImageLoader>();
    picture_->setScale(kPictureScale);
    picture_->moveTo(20, 28);
    name_ = add(DisplayUtil::createLabel("", {.x = 72, .y = 34, .size = 22, .color = 0xFFFFFF, .width = 210}));

    // Builds one line, an icon with its text, and returns the label so that update can fill it.
    // The icon sits 40 left of the text, which is 3 lower to look centred.
    const auto line = [this](const std::string& icon, double y) {
        const auto image = MapUIUtils::createImage(icon, this);
        image->scaleToWidth(30);
        image->scaleToHeight(30);
        image->moveTo(kTextX - 40, y);
        return add(DisplayUtil::createLabel("", {.x = kTextX, .y = y + 3, .color = 0xFFFFFF, .width = kTextWidth}));
    };
    units_ = line("teamIcon", 12);
    load_ = line("gunAndArmyBase", 52);
}

// hero may be null; picture and name are then emptied, so nothing stays from an earlier hero.
void HeroItem::update(const HeroVO* hero, double units, double limit, double load)
{
    picture_->setSource(hero ? HeroIcon::getHeroPicPath(hero->pic, HeroPictureType::TYPE_4) : "");
    name_->setText(hero ? hero->name : "");
    units_->setText(Utils::numFormat(units) + "/" + Utils::numFormat(limit));
    load_->setText($("部队负重：") + Utils::numFormat(load));
}

} // namespace game
