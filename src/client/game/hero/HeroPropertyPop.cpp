/*
 * Lists a hero's figures in a scrolling column under two headings, battle and survival.
 * initCustomUI() creates the column first, because addHeading() and addLine() append to it and so
 * fix the order on screen by the order of the calls. Plain figures come straight from the hero,
 * while most bonuses are the sum of his equipment's share and the player's shares from the rules.
 * The values are read once while the panel is built and don't change while it is open.
 */
#include "client/game/hero/HeroPropertyPop.h"

#include <cmath>
#include <cstdio>

#include "client/Manager/PlayerFigures.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr int kHeight = 743;
constexpr double kEdge = 30, kTop = 140, kWidth = 550, kLineHeight = 34;
constexpr std::uint32_t kTextColor = 0xE6D3B3;

// Takes a share, not a percentage: 0.125 becomes "12.50%".
std::string percent(double share)
{
    char text[64];
    std::snprintf(text, sizeof(text), "%.2f%%", share * 100);
    return text;
}

// Rounds up before formatting, so 10.2 is shown as 11.
std::string whole(double value) { return Utils::numFormat(std::ceil(value)); }

using rules::Bonus;

// The title is a key for $(), translated when the line is added. The bonus serves twice:
// propertyOf() turns it into the equipment property, and sharesOf() finds the player's shares with
// it.
struct Line {
    const char* title;
    Bonus bonus;
};

constexpr Line kBattle[] = {{"Light Unit Attack:", Bonus::LightAttack},   {"Heavy Unit Attack:", Bonus::HeavyAttack},
                            {"Motor Unit Attack:", Bonus::MotorAttack},   {"Siege Unit Attack:", Bonus::SiegeAttack},
                            {"Light Unit Defense:", Bonus::LightDefence}, {"Heavy Unit Defense:", Bonus::HeavyDefence},
                            {"Motor Unit Defense:", Bonus::MotorDefence}, {"Siege Unit Defense:", Bonus::SiegeDefence},
                            {"Troop Health Bonus:", Bonus::TroopHealth},  {"Trap Attack Bonus:", Bonus::TrapAttack},
                            {"Trap Defense Bonus:", Bonus::TrapDefence},  {"Trap Health Bonus:", Bonus::TrapHealth}};

constexpr Line kSurvival[] = {{"Research Speed Bonus:", Bonus::ResearchSpeed},
                              {"Construction Speed Bonus:", Bonus::ConstructionSpeed},
                              {"Marching Speed:", Bonus::MarchSpeed},
                              {"Gathering Speed:", Bonus::GatheringSpeed},
                              {"Fuel-Gathering Speed:", Bonus::FuelGatheringSpeed},
                              {"Craft Speed Bonus:", Bonus::CraftSpeed},
                              {"Troop Size:", Bonus::TroopSize},
                              {"Food Income:", Bonus::FoodIncome},
                              {"Wood Income:", Bonus::WoodIncome},
                              {"Iron Income:", Bonus::IronIncome},
                              {"Water Income:", Bonus::WaterIncome},
                              {"Money Income:", Bonus::MoneyIncome},
                              {"Troop Cure Speed Bonus:", Bonus::RepairSpeed}};

} // namespace

// Ignores the height passed in, because the column in initCustomUI() is measured from kHeight: 743
// - 140 - 30 leaves it 573.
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
    // The invisible quad gives each row a fixed size of 490 by 34, so the vertical layout spaces
    // the rows evenly although the labels inside are smaller.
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
    // Unlike its neighbours this is a share, so it goes through percent(). The hero's own part and
    // the player's bonus are added before formatting.
    addLine($("部队负重："), percent(hvo->getTroopLoad() + bonusOf(Bonus::TroopLoad)));
    addLine($("speed:"), whole(hvo->getSpeed()));
    addLine($("射程："), whole(hvo->getShotRange()));
    addLine($("生命："), whole(hvo->getHp()));
    addLine($("部队最小伤害："), whole(hvo->getEquipRandom(35)));
    addLine($("部队最大伤害："), whole(hvo->getEquipRandom(36)));
    addLine($("陷阱最小伤害："), whole(hvo->getEquipRandom(37)));
    addLine($("陷阱最大伤害："), whole(hvo->getEquipRandom(38)));
    // Only the skill share is added to the equipment here: 0.10 from equipment and 0.05 from
    // skills show as "15.00%". Buffs and the body lab are left out, whereas addSurvival() counts
    // them.
    for (const auto& [title, bonus] : kBattle)
        addLine($(title), percent(hvo->getEquipRandom(rules::propertyOf(bonus)) + rules::sharesOf(PlayerFigures(), bonus).skill));
}

void HeroPropertyPop::addSurvival()
{
    addHeading($("Survival States"));
    for (const auto& [title, bonus] : kSurvival) {
        const rules::Shares shares = rules::sharesOf(PlayerFigures(), bonus);
        // With 0.10 from equipment, 0.05 from skills and 0.20 from buffs, a line normally shows
        // "35.00%"; for the troop size it stays at "15.00%".
        const double running = bonus == Bonus::TroopSize ? 0 : shares.buff + shares.bodyLab; // that is the army's, not his
        addLine($(title), percent(hvo->getEquipRandom(rules::propertyOf(bonus)) + shares.skill + running));
    }
}

} // namespace game
