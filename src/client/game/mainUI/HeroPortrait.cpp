/*
 * Shows the main hero's picture with a cage image above it. Hero updates and player data replies
 * both lead to refresh(), which reads the hero manager afresh.
 */
#include "client/game/mainUI/HeroPortrait.h"

#include "client/Manager/HeroManager.h"
#include "client/core/SceneManager.h"
#include "client/game/hero/HeroIcon.h"
#include "client/net/Conn.h"
#include "protocol/Login.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

HeroManager& heroes() { return *SceneManager::getInstance().heroManager; }

} // namespace

HeroPortrait::HeroPortrait() = default;
void HeroPortrait::made()
{
    Button::made();
    resize(128, 107);
    picture_ = addNew<ImageLoader>();
    picture_->resize(114, 93);
    // The margin is equal on all sides: 128 - 114 and 107 - 93 both leave 14, so 7 each.
    picture_->moveTo(7, 7);
    cage_ = addNew<ImageLoader>();
    cage_->setSource("assets/images/otherIcon/cage_1.png");
    heroes().on(HeroManager::HERO_DATA_UPDATE, this, &HeroPortrait::refresh);
    Conn::onReply(Protocol::S_PLAYER_DATA, this, &HeroPortrait::refresh);
    refresh();
}

void HeroPortrait::setIcon(int pic) { picture_->setSource(HeroIcon::getHeroPicPath(pic, HeroPictureType::TYPE_3)); }

void HeroPortrait::refresh()
{
    // Without a main hero the last picture stays, but the cage is still brought up to date.
    if (const Ref<HeroVO> hero = heroes().getMainHero())
        setIcon(hero->pic);
    showOrHideCageImg();
}

void HeroPortrait::showOrHideCageImg() { cage_->setVisible(!heroes().getHeroStates().empty()); }

} // namespace game
