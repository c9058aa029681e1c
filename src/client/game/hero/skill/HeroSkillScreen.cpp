/*
 * Builds the tree of the main hero's skills below a band with the free points and the reset
 * button. The skills come from the shared HeroManager, one HeroSkillView for each entry of its
 * dictionary. Views, label and button are built once. After that the manager's HERO_SKILL_UPDATE
 * runs refresh(), which rewrites their state in place.
 */
#include "client/game/hero/skill/HeroSkillScreen.h"

#include "client/Manager/HeroManager.h"
#include "client/baseUI/TreeArrows.h"
#include "client/core/SceneManager.h"
#include "client/game/hero/skill/HeroSkillView.h"
#include "client/game/hero/skill/ResetSkillPop.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/display/Image.h"

namespace game {

SCREEN(HeroSkillScreen, "heroSkillScreen")

namespace {

constexpr double kTopHeight = 140, kLeft = 17, kTop = 150, kColumn = 218, kRow = 285;

} // namespace

HeroSkillScreen::HeroSkillScreen() : BaseScreen(AssetsTagInXml::HERO_SKILL) {}
void HeroSkillScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    const auto tree = addNew<Container>();
    tree->addNew<Quad>(640, kTopHeight, 0x000000)->setAlpha(0.4);
    tree->add(
        DisplayUtil::createLabel($("These skills provide many boosts for your base as long as your survival is not captured"),
                                 {.x = 20, .y = 10, .wordWrap = true, .width = 600}));
    points_ = tree->add(DisplayUtil::createLabel("", {.x = 20, .y = 92, .size = 22, .color = 0xFFFFFF}));
    reset_ =
        DisplayUtil::createBtn1($("Reset skill"), tree, {this, [](Event&) { PopUpManager::addPopUp(make<ResetSkillPop>()); }},
                                {.x = 425, .y = 78, .height = 54});

    tree->addNew<TreeArrows>()->show("heroSkillTree", 1, "heroSkill");
    for (const auto& [id, skill] : _sceneManager.heroManager->heroSkillListDic) {
        const auto view = tree->addNew<HeroSkillView>(skill);
        view->setName("skill" + std::to_string(id));
        // Column and row count from 0 and are scaled to pixels: column 1, row 2 lands at x = 17 +
        // 218 = 235 and y = 150 + 2 * 285 = 720.
        view->moveTo(kLeft + kColumn * skill->position[0], kTop + kRow * skill->position[1]);
        views_.push_back(view);
    }
    // Subscribed once points_, reset_ and views_ are filled, since refresh() uses them without a
    // check. The call below gives the empty label its first text.
    _sceneManager.heroManager->on(HeroManager::HERO_SKILL_UPDATE, this, &HeroSkillScreen::refresh);
    refresh();
}

void HeroSkillScreen::refresh()
{
    points_->setText($("Skill Point:") + std::to_string(_sceneManager.heroManager->heroSkillPoint));
    // The reset button follows hasSkills(), not the number of free points.
    reset_->setEnabled(_sceneManager.heroManager->hasSkills());
    for (const Ref<HeroSkillView>& view : views_)
        view->updateView();
}

} // namespace game
