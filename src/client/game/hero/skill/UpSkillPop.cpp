/*
 * Shows one skill in detail and lets the player put a point into it. initUI() builds the fixed
 * parts and the conditions once; refresh() fills in what changes with the level and the points.
 * The raise button just sends a request. The new numbers appear when HeroManager reports
 * HERO_SKILL_UPDATE and refresh() reads the shared skill object again.
 */
#include "client/game/hero/skill/UpSkillPop.h"

#include <cmath>

#include "client/Manager/HeroManager.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/hero/skill/HeroSkillView.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Scroller.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

// The icon number is passed to the same picture function as the skills' own icons, so it must have
// a picture among them.
constexpr int kContentHeight = 620, kSurvivorLevelIcon = 99;
constexpr double kWidth = 550, kEdge = 24;

HeroManager& heroes() { return *SceneManager::getInstance().heroManager; }

// Turns a fraction into a percentage with at most one decimal: 0.125 becomes 125, then 12.5 and
// "12.5%"; 0.0333 becomes 33.3, is rounded to 33 and gives "3.3%".
std::string bonusAt(int id, int level)
{
    return num::shortest(std::round(HeroManager::getskillEffectNumByIdLv(id, level) * 1000) / 10) + "%";
}

// Builds one row of the list: a picture at 0.6 of its size, the name with the level needed, and a
// yes or no mark. The mark is display alone; the raise button goes by isOpen instead.
Ref<RowView> condition(int icon, const std::string& name, int level, bool met)
{
    const auto row = make<RowView>(kWidth - 2 * kEdge);
    const auto picture = HeroSkillView::createPicture(icon);
    picture->setScale(0.6);
    row->setIcon(picture);
    row->setBody(DisplayUtil::createLabel(name + " " + $("LV{0}", level), {.wordWrap = true}));
    row->setSide(MapUIUtils::createImage(met ? "yes" : "no"));
    return row;
}

} // namespace

UpSkillPop::UpSkillPop(Ref<HeroSkillData> skill) : BasePop(kContentHeight), skill_(std::move(skill)) {}

void UpSkillPop::initUI()
{
    setTitle($(skill_->name));
    const double top = topHeight;
    const auto picture = add(HeroSkillView::createPicture(skill_->icon));
    picture->moveTo(kEdge, top + 10);
    level_ =
        add(DisplayUtil::createLabel("", {.x = kEdge, .y = top + 114, .color = 0xFFFFFF, .align = Align::Center, .width = 100}));
    // Both rank labels share these options, so their y is set afterwards.
    const LabelOptions rank{.x = 150, .size = 22, .color = 0xFFFFFF};
    now_ = add(DisplayUtil::createLabel("", rank));
    now_->setY(top + 14);
    next_ = add(DisplayUtil::createLabel("", rank));
    next_->setY(top + 46);
    add(DisplayUtil::createLabel($(skill_->descs), {.x = 150, .y = top + 82, .wordWrap = true, .width = kWidth - 150 - kEdge}));

    addConditions(top + 160, 330);
    points_ = add(
        DisplayUtil::createLabel("", {.y = top + 500, .size = 22, .color = 0xFFFFFF, .align = Align::Center, .width = kWidth}));
    raise_ = DisplayUtil::createBtn1($("Add point"), this, {this, [this](Event&) { SendMessage::sendUpHeroSkill(skill_->id); }},
                                     {.type = DisplayUtil::BUTTON_GREEN, .x = (kWidth - 195) / 2, .y = top + 540});
    // Subscribed after the labels and the button exist, because refresh() writes to them
    // unchecked.
    heroes().on(HeroManager::HERO_SKILL_UPDATE, this, &UpSkillPop::refresh);
    refresh();
}

void UpSkillPop::addConditions(double top, double height)
{
    const auto list = addNew<ScrollContainer>();
    list->moveTo(kEdge, top);
    list->resize(kWidth - 2 * kEdge, height);
    list->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    list->setLayout(Layout::vertical());
    // The first number is the level that the main hero needs. Without conditions it is 0, which is
    // met even when there is no hero, as he then counts as level 0.
    const int level = skill_->condition.empty() ? 0 : skill_->condition.front();
    const Ref<HeroVO> hero = heroes().getMainHero();
    list->add(condition(kSurvivorLevelIcon, $("幸存者等级"), level, (hero ? hero->lv : 0) >= level));
    for (const auto& [id, needed] : HeroManager::getConditions(skill_->id)) {
        const auto other = heroes().heroSkillListDic.find(id);
        // A needed skill that the manager doesn't hold gets no row, as there would be no name,
        // icon or level to show.
        if (other != heroes().heroSkillListDic.end())
            list->add(condition(other->second->icon, $(other->second->name), needed, other->second->lv >= needed));
    }
}

void UpSkillPop::refresh()
{
    // Capped at the limit: at 4 of 10 the next rank is 5, while at 10 of 10 it stays 10 and both
    // lines show the same bonus.
    const int next = std::min(skill_->lv + 1, skill_->lv_limit);
    now_->setText($("{0}: {1}", $("This Rank"), bonusAt(skill_->id, skill_->lv)));
    next_->setText($("{0}: {1}", $("Next Rank"), bonusAt(skill_->id, next)));
    level_->setText(std::to_string(skill_->lv) + "/" + std::to_string(skill_->lv_limit));
    points_->setText($("Skill Point:") + std::to_string(heroes().heroSkillPoint));
    // Raising takes a level left to gain, a free point and an open skill; if one of them is
    // lacking, the button is off.
    raise_->setEnabled(skill_->lv < skill_->lv_limit && heroes().heroSkillPoint > 0 && skill_->isOpen);
}

} // namespace game
