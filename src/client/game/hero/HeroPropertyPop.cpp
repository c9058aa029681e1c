#include "client/game/hero/HeroPropertyPop.h"

#include <cmath>
#include <cstdio>

#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/TechManager.h"
#include "client/core/SceneManager.h"
#include "client/game/tech/TechType.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr int kHeight = 743;
constexpr double kEdge = 30, kTop = 140, kWidth = 550, kLineHeight = 34;
constexpr std::uint32_t kTextColor = 0xE6D3B3;

std::string percent(double share)
{
    char text[64];
    std::snprintf(text, sizeof(text), "%.2f%%", share * 100);
    return text;
}

std::string whole(double value) { return std::to_string(static_cast<long long>(std::ceil(value))); }

double skill(int id) { return SceneManager::getInstance().heroManager->getskillEffectNumById(id); }
double buff(int id) { return SceneManager::getInstance().buffManager->getBuffEffectNumById(id); }

/// A bonus in per cent: a property of the equipment, a skill and a buff; 0 where there is none.
struct Bonus {
    const char* title;
    int equipment, skill, buff;
};

constexpr Bonus kBattle[] = {
    {"Light Unit Attack:", 14, 8, 0},   {"Heavy Unit Attack:", 15, 14, 0},  {"Motor Unit Attack:", 16, 17, 0},
    {"Siege Unit Attack:", 17, 11, 0},  {"Light Unit Defense:", 18, 20, 0}, {"Heavy Unit Defense:", 19, 20, 0},
    {"Motor Unit Defense:", 20, 20, 0}, {"Siege Unit Defense:", 21, 20, 0}, {"Troop Health Bonus:", 22, 21, 0},
    {"Trap Attack Bonus:", 26, 18, 0},  {"Trap Defense Bonus:", 27, 0, 0},  {"Trap Health Bonus:", 28, 0, 0}};

constexpr int kMarchingSpeed = 5;
constexpr Bonus kSurvival[] = {{"Research Speed Bonus:", 23, 4, 13},
                               {"Construction Speed Bonus:", 24, 3, 12},
                               {"Marching Speed:", kMarchingSpeed, 19, 19},
                               {"Gathering Speed:", 6, 22, 21},
                               {"Fuel-Gathering Speed:", 7, 0, 0},
                               {"Craft Speed Bonus:", 29, 0, 0},
                               {"Troop Size:", 25, 0, 0},
                               {"Food Income:", 9, 2, 1},
                               {"Wood Income:", 10, 9, 3},
                               {"Iron Income:", 11, 10, 4},
                               {"Water Income:", 12, 16, 2},
                               {"Money Income:", 13, 15, 5},
                               {"Troop Cure Speed Bonus:", 30, 0, 0}};

double sumOf(const HeroVO& hero, const Bonus& bonus)
{
    return hero.getEquipRandom(bonus.equipment) + (bonus.skill ? skill(bonus.skill) : 0) + (bonus.buff ? buff(bonus.buff) : 0);
}

} // namespace

void HeroPropertyPop::initBg(int) { BasePanel::initBg(kHeight); }
void HeroPropertyPop::initTitle(const std::string&) { BasePanel::initTitle($("More States")); }

void HeroPropertyPop::initCustomUI()
{
    add(DisplayUtil::createLabel(hvo->name, {.x = kEdge, .y = 104, .size = 22, .color = 0xFFFFFF}));
    add(DisplayUtil::createLabel(
        $("LV{0}", hvo->lv),
        {.x = kEdge, .y = 104, .size = 22, .color = 0xFFFFFF, .align = Align::Right, .width = kWidth - 2 * kEdge}));
    column_ = addNew<ScrollContainer>();
    column_->moveTo(kEdge, kTop);
    column_->resize(kWidth - 2 * kEdge, kHeight - kTop - 30);
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->setLayout(Layout::vertical());
    addBattle();
    addSurvival();
}

void HeroPropertyPop::addHeading(const std::string& text)
{
    column_->add(DisplayUtil::createLabel(
        text, {.size = 24, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = kWidth - 2 * kEdge}));
}

void HeroPropertyPop::addLine(const std::string& title, const std::string& value)
{
    const auto line = column_->addNew<Container>();
    line->addNew<Quad>(kWidth - 2 * kEdge, kLineHeight)->setAlpha(0);
    line->add(DisplayUtil::createLabel(title, {.y = 4, .color = kTextColor}));
    line->add(
        DisplayUtil::createLabel(value, {.y = 4, .color = 0xFFFFFF, .align = Align::Right, .width = kWidth - 2 * kEdge - 10}));
}

void HeroPropertyPop::addBattle()
{
    addHeading($("Battle States"));
    addLine($("最小伤害："), whole(hvo->getMinDmg()));
    addLine($("最大伤害："), whole(hvo->getMaxDmg()));
    addLine($("ATK:"), whole(hvo->getAttack()));
    addLine($("DEF:"), whole(hvo->getDefence()));
    addLine($("英雄负重："), whole(hvo->getHeroLoad()));
    const double load = SceneManager::getInstance().techManager->getAddition(TechType::ID_24);
    addLine($("部队负重："), percent(hvo->getTroopLoad() + load + skill(7)));
    addLine($("speed:"), whole(hvo->getSpeed()));
    addLine($("射程："), whole(hvo->getShotRange()));
    addLine($("生命："), whole(hvo->getHp()));
    addLine($("部队最小伤害："), whole(hvo->getEquipRandom(35)));
    addLine($("部队最大伤害："), whole(hvo->getEquipRandom(36)));
    addLine($("陷阱最小伤害："), whole(hvo->getEquipRandom(37)));
    addLine($("陷阱最大伤害："), whole(hvo->getEquipRandom(38)));
    for (const Bonus& bonus : kBattle)
        addLine($(bonus.title), percent(sumOf(*hvo, bonus)));
}

void HeroPropertyPop::addSurvival()
{
    addHeading($("Survival States"));
    const double lab = SceneManager::getInstance().bodyLabManager->getBodyLabBuff();
    for (const Bonus& bonus : kSurvival)
        addLine($(bonus.title), percent(sumOf(*hvo, bonus) + (bonus.equipment == kMarchingSpeed ? lab : 0)));
}

} // namespace game
