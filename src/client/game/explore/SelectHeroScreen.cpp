/*
 * Shows a list of heroes above a footer with one button. The list keeps the selection, and choose
 * puts it into the shared ExploreManager before it leaves the screen.
 */
#include "client/game/explore/SelectHeroScreen.h"

#include "client/Manager/ExploreManager.h"
#include "client/core/SceneManager.h"
#include "client/game/hero/HeroChoiceList.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(SelectHeroScreen, "selectHeroScreen")

namespace {

constexpr double kFoot = 85;

} // namespace

SelectHeroScreen::SelectHeroScreen() : BaseScreen(AssetsTagInXml::DISPATCH) {}
void SelectHeroScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("选择幸存者"));
    list_ = addNew<HeroChoiceList>(screen<SelectHeroScreen>(), true);
    // The list ends where the footer begins: with h() at 960 it is 875 high and the footer starts
    // at 875.
    list_->resize(640, h() - kFoot);
    list_->showHeros();
    add(DisplayUtil::createRoundRect(0, h() - kFoot, 640, kFoot, 0.8));
    const auto ok =
        DisplayUtil::createBtn1($("选择幸存者"), this, {this, &SelectHeroScreen::choose},
                                {.type = DisplayUtil::BUTTON_GREEN, .x = (640 - 250) / 2, .y = h() - kFoot + 12, .width = 250});
    ok->setName("choose");
}

void SelectHeroScreen::choose()
{
    HeroVO* hero = list_->selected();
    // Without a selection the screen stays open and g_seleHeroVO keeps its earlier value.
    if (!hero)
        return Alerts::tell($("你需要先选择一个幸存者，才可以开始训练！"), Alerts::NOTICE);
    // Stored before going back, because the choice leaves this screen only through the manager.
    _sceneManager.exploreManager->g_seleHeroVO = Ref<HeroVO>(hero);
    onBackButton();
}

} // namespace game
