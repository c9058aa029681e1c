/*
 * Builds the block of figures on the hero screen and fills it for one hero at a time. made() lays
 * out two layers, a notice for a locked hero and the figures with their bar and buttons; setHvo()
 * then shows one of them and fills it. The buttons read hvo_ when they are tapped, so they act on
 * whichever hero was set last. The skill button's caption doesn't depend on that hero: it follows
 * the hero manager's point count through an event.
 */
#include "client/game/hero/HeroPropertyDetail.h"

#include <algorithm>

#include "client/Manager/HeroManager.h"
#include "client/Manager/ItemManager.h"
#include "client/baseUI/LabelBar.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/datas/UIType.h"
#include "client/game/hero/HeroProperty.h"
#include "client/game/hero/HeroPropertyPop.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/map/UI/LabelItem.h"
#include "client/game/moreInfo/HeroMoreInfoType.h"
#include "client/game/moreInfo/SurvivorMoreInfoPanel.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kLineHeight = 30, kBarX = 160, kBarWidth = 350, kBarY = 162, kButtonY = 204;
constexpr double kExpWidth = 120;

HeroManager& heroes() { return *SceneManager::getInstance().heroManager; }

} // namespace

void HeroPropertyDetail::made()
{
    Container::made();
    locked_ = add(DisplayUtil::createLabel(
        "", {.x = 40, .y = 60, .size = 24, .color = 0xFF3300, .align = Align::Center, .wordWrap = true, .width = 560}));
    stats_ = addNew<Container>();
    // showFigures() pairs these titles by index with the texts of getFightTexts(), so the order
    // here has to match the order there, and the count has to match lines_.
    static constexpr const char* kTitles[] = {"英雄平均伤害:", "英雄伤害：", "英雄攻击力:", "英雄防御力:", "英雄生命:"};
    for (std::size_t i = 0; i < lines_.size(); ++i) {
        lines_[i] = stats_->addNew<LabelItem>($(kTitles[i]), 310, 150);
        lines_[i]->setY(static_cast<double>(i) * kLineHeight);
    }
    const auto help = MapUIUtils::createButtonBySkinLink(
        "help", "helpClick", {this, [](Event&) { SurvivorMoreInfoPanel::open(HeroMoreInfoType::HERO_PROPERTY); }}, stats_, {},
        "common");
    help->setName("help");
    help->moveTo(560, 80);
    stats_->add(DisplayUtil::createLabel(
        $("Exp:"), {.x = 10, .y = kBarY - 2, .align = Align::Right, .shrinks = true, .width = kExpWidth - 10}));
    const auto icon = MapUIUtils::createImage("expIcon", stats_);
    icon->setScale(0.7);
    icon->moveTo(kExpWidth + 5, kBarY - 5);
    experience_ = stats_->addNew<LabelBar>(kBarWidth);
    experience_->moveTo(kBarX, kBarY);
    createButtons();
}

void HeroPropertyDetail::createButtons()
{
    // For another player more_ and skills_ stay null and no listener is added, which is why
    // setHvo() and showExperience() test the pointers first.
    if (!isMe_)
        return;
    more_ = DisplayUtil::createBtn1(
        "+", stats_,
        {this,
         [this](Event&) {
             SceneManager::getInstance().itemManager->openUseItemScreen(UIType::ITEM_SPCIAL, ItemEffectType::ADD_HERO_EXP,
                                                                        screen<HeroProperty>(), false, false, hvo_->uid);
         }},
        {.type = DisplayUtil::BUTTON_GREEN, .x = kBarX + kBarWidth + 14, .y = kBarY - 8, .width = 60, .height = 40});
    more_->setName("addExp");
    DisplayUtil::createBtn1($("More States"), stats_,
                            {this, [this](Event&) { PopUpManager::addPopUp(make<HeroPropertyPop>(hvo_)); }},
                            {.x = 80, .y = kButtonY, .width = 220, .height = 54});
    skills_ = DisplayUtil::createBtn1("", stats_, {this, [](Event&) { heroes().openHeroSkillScreen(screen<HeroProperty>()); }},
                                      {.type = DisplayUtil::BUTTON_GREEN, .x = 340, .y = kButtonY, .width = 220, .height = 54});
    skills_->setName("skills");
    // showPoints() uses skills_ unchecked, so the listener may only be added once that button
    // exists.
    heroes().on(HeroManager::HERO_SKILL_UPDATE, this, &HeroPropertyDetail::showPoints);
    showPoints();
}

void HeroPropertyDetail::showPoints() { skills_->setLabel($("Skill Point:") + std::to_string(heroes().heroSkillPoint)); }

// Needs a hero that isn't null, and made() to have run, since both layers are used at once.
void HeroPropertyDetail::setHvo(Ref<HeroVO> hvo)
{
    hvo_ = std::move(hvo);
    locked_->setVisible(!hvo_->isUnlocked);
    stats_->setVisible(hvo_->isUnlocked);
    if (!hvo_->isUnlocked) {
        locked_->setText($("新的英雄将在会议室等级达到{0}级时解锁！", hvo_->unlockLevel));
        return;
    }
    showFigures();
    showExperience();
    if (skills_)
        skills_->setVisible(hvo_->type == HeroVO::HERO_TYPE_0);
}

void HeroPropertyDetail::showFigures()
{
    const auto values = hvo_->getFightTexts();
    for (std::size_t i = 0; i < lines_.size(); ++i)
        lines_[i]->setValue(values[i]);
}

void HeroPropertyDetail::showExperience()
{
    // Levels are compared with the number of level records: with 30 records a hero at 29 still
    // grows and one at 30 doesn't. At the top there is no next level to measure against, so the
    // bar is emptied and showProgress() is not called.
    const bool grows = hvo_->lv < RHerolevel::recordsLength();
    if (more_)
        more_->setEnabled(grows);
    if (!grows) {
        experience_->setProgress(0);
        experience_->setText("");
        return;
    }
    showProgress(*experience_, *hvo_);
}

void HeroPropertyDetail::showProgress(LabelBar& bar, const HeroVO& hero)
{
    // A hero's exp is a running total, so what the current level took is subtracted. With exp 500,
    // total_exp 350 and 300 needed for the next level, the bar reads 150/300 and stands at 0.5. A
    // total below the level's own counts as 0, and a need of 0 leaves the bar empty instead of
    // dividing by it.
    const double need = RHerolevel::get(num::sum(hero.lv, 1)).exp();
    const double got = std::max(0.0, static_cast<double>(hero.exp) - RHerolevel::get(hero.lv).total_exp());
    bar.setProgress(need > 0 ? got / need : 0);
    bar.setText(Utils::numFormat(got) + "/" + Utils::numFormat(need));
}

} // namespace game
