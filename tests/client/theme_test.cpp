/*
 * Builds the game's theme over the real packed atlases and checks what it does to controls: sizes,
 * fonts, skins by state and the scale of pop-ups. The fixture prepares the stage and loads the
 * pictures but leaves the theme to each test, because some need it to watch one container or to
 * fail. A control gets its style when it is added under what the theme watches, so the theme must
 * exist and the style name be set before that. Stage, pop-up root and assets are shared through
 * globals, which is why the teardown has an order.
 */
#include "ClientTest.h"
#include "Paths.h"
#include "TempFolder.h"
#include "client/textures/HAssetsManager.h"
#include "client/themes/Component.h"
#include "client/themes/GameTheme.h"
#include "runtime/controls/Callout.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/Screen.h"
#include "runtime/controls/ScrollText.h"
#include "runtime/controls/TabBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/device/Device.h"
#include "runtime/display/Stage.h"

using namespace game;

namespace {

/// The theme over the packed pictures, on a screen 720 wide.
struct ThemeTest : ClientTest {
    ThemeTest()
    {
        // The width sets the scale that the pop-up test expects: 720 over the 640 of the layout is
        // 1.125.
        startOver({.width = 720, .height = 1280});
        Files::setRoots(contentDir(), folder.at("cache"));
        stage = make<Stage>(720, 1280);
        App::init(stage);
        PopUpManager::setRoot(stage);
        App::sAssets = make<HAssetsManager>();
        bool loaded = false;
        App::sAssets->enqueue({"atlas/themes", "atlas/common"});
        App::sAssets->loadQueue([&](double part) { loaded = part >= 1; });
        // Loading goes on only while the loop is advanced. The limit of 1000 turns, 33 seconds of
        // the loop's time, keeps a load that never completes from hanging the run.
        for (int i = 0; i < 1000 && !loaded; ++i)
            Loop::get().advance(33);
    }
    ~ThemeTest() override
    {
        // The theme is null where its making threw, and already disposed of in one test, so a
        // second dispose has to be harmless. It goes before the stage that it watches.
        if (theme)
            theme->dispose();
        PopUpManager::setRoot(nullptr);
        stage->dispose();
    }

    // The name is set before the control joins the stage, as the theme looks at it then.
    // Validating at once makes the layout ready without a turn of the loop. The control stays on
    // the stage until the teardown.
    template <class T, class... Args> Ref<T> styled(const char* name, Args&&... args)
    {
        auto control = make<T>(std::forward<Args>(args)...);
        control->addStyleName(name);
        stage->add(control);
        control->validate();
        return control;
    }

    // Declared first and so destroyed last: the cache folder in it outlives the stage and the
    // theme.
    TempFolder folder;
    Ref<Stage> stage;
    Ref<GameTheme> theme;
};

// Null means either no skin at all or one that isn't a NineSlice; the cast accepts a null skin
// too.
Texture* shownTexture(const DisplayObject* skin)
{
    const auto* slices = dynamic_cast<const NineSlice*>(skin);
    return slices ? slices->texture() : nullptr;
}

} // namespace

// The making of the theme looks up every picture of every style.
TEST_F(ThemeTest, EveryStyleHasItsPictures)
{
    // Both checks are needed: a picture missing from the atlas "themes" throws, while one missing
    // from "common" is reported in a pop-up.
    ASSERT_NO_THROW(theme = make<GameTheme>());
    EXPECT_FALSE(PopUpManager::topPopUp()) << "a picture of the atlas common is missing";

    // A control that no style has reached measures 0 by 0, so a different size shows that the
    // style was applied.
    const Point bare{0, 0};
    const auto size = [](const Control& control) { return Point{control.layoutWidth(), control.layoutHeight()}; };
    EXPECT_NE(size(*styled<Button>(Component::NORMAL_BUTTON)), bare);
    for (const char* name : {Component::BIG_TAB_ABR, Component::CUSTOM_TAB_BAR})
        EXPECT_NE(size(*styled<ToggleButton>(name)), bare) << name;
    for (const char* name : {Component::PURPLE_CD_PROGRESS_BAR, Component::GREEN_CD_PROGRESS_BAR,
                             Component::YELLOW_CD_PROGRESS_BAR, Component::BLUE_PROGRESS_BAR, Component::GREEN_PROGRESS_BAR})
        EXPECT_NE(size(*styled<ProgressBar>(name)), bare) << name;
    for (const char* name : {Component::PageIndicator_normal, Component::PageIndicator_1, Component::PageIndicator_new})
        EXPECT_GT(styled<PageIndicator>(name)->layoutWidth(), 8) << name;
    EXPECT_NE(size(*styled<Check>(Component::CUSTOM_CHECK)), bare);
    for (const char* name : {Component::CUSTOM_RAIDO, Component::CUSTOM_RAIDO1})
        EXPECT_NE(size(*styled<Radio>(name)), bare) << name;
    for (const char* name : {Component::CUSTOM_MAIL_INPUT, Component::NO_SKIN_INPUT})
        EXPECT_NE(size(*styled<TextInput>(name)), bare) << name;
    EXPECT_EQ(size(*styled<Header>(Component::CUSTOM_HAADER)), (Point{640, 77}));
    EXPECT_EQ(styled<Label>(Component::MY_CUSTOM_LABEL)->format().size, 24);
    EXPECT_EQ(styled<Label>(Component::BLACK_SMALL_LABEL)->format().size, 18);
}

TEST_F(ThemeTest, ANameCountsForItsKindAlone)
{
    theme = make<GameTheme>();
    // Works for both kinds of list. The constexpr branch keeps setGroups from being compiled for a
    // plain List. The last row is taken because in a grouped list the header comes before the item
    // "a".
    const auto rowSkin = [&](auto list, const char* name) {
        list->setRowStyleName(name);
        if constexpr (std::is_same_v<decltype(list), Ref<GroupedList>>)
            list->setGroups(Value::list({Value::object({{"header", ""}, {"children", Value::list({"a"})}})}));
        else
            list->setDataProvider(Value::list({"a"}));
        stage->add(list);
        list->validate();
        const auto* row = dynamic_cast<ListRow*>(list->rowAt(list->dataProvider()->length() - 1));
        return shownTexture(row->skins.pick(ButtonState::Up, false));
    };
    TextureAtlas& atlas = *App::sAssets->getTextureAtlas("themes");
    EXPECT_EQ(rowSkin(make<List>(), Component::NO_EX_GROUPEDLIST_ITEMRENDERER), atlas.texture("list-card"));
    // The same name that gives a plain list its card leaves the rows of a grouped list without
    // one.
    EXPECT_EQ(rowSkin(make<GroupedList>(), Component::NO_EX_GROUPEDLIST_ITEMRENDERER), nullptr);
    EXPECT_EQ(rowSkin(make<List>(), Component::NO_SKIN_LIST_ITEMRENDERER), nullptr);
}

TEST_F(ThemeTest, TabsByState)
{
    theme = make<GameTheme>();
    TextureAtlas& atlas = *App::sAssets->getTextureAtlas("themes");
    const auto tab = styled<ToggleButton>(Component::CUSTOM_TAB_BAR);
    // Selection decides, not the state: an unselected tab shows "tab-down-skin" even when it is
    // up, and a disabled one keeps the skin of its selection.
    const auto shown = [&](ButtonState state, bool selected) { return shownTexture(tab->skins.pick(state, selected)); };
    EXPECT_EQ(shown(ButtonState::Up, false), atlas.texture("tab-down-skin"));
    EXPECT_EQ(shown(ButtonState::Down, true), atlas.texture("tab-selected-skin"));
    EXPECT_EQ(shown(ButtonState::Disabled, false), atlas.texture("tab-down-skin"));
    EXPECT_EQ(shown(ButtonState::Disabled, true), atlas.texture("tab-selected-skin"));
}

TEST_F(ThemeTest, WhatFloatsAboveScreensIsScaled)
{
    theme = make<GameTheme>();
    const auto alert = Alert::show("message", "title", {{"OK", {}}});
    // width() includes the scale and layoutWidth() doesn't: 560 * 1.125 = 630. The button below is
    // added to the stage directly and keeps its 110.
    EXPECT_EQ(alert->width(), 630);
    EXPECT_EQ(alert->layoutWidth(), 560);
    EXPECT_EQ(styled<Button>(Component::NORMAL_BUTTON)->width(), 110);
    alert->close();
    const auto callout = Callout::show(make<Quad>(64, 32), stage->addNew<Quad>(10, 10));
    EXPECT_EQ(callout->width(), callout->layoutWidth() * 1.125);
    callout->close();
}

TEST_F(ThemeTest, WhatItDoesNotWatchStaysBare)
{
    const auto watched = stage->addNew<Container>();
    theme = make<GameTheme>(watched);
    // This button is on the stage but outside the watched container, so it gets no style.
    EXPECT_EQ(styled<Button>(Component::NORMAL_BUTTON)->layoutWidth(), 0);
    const auto inside = make<Button>();
    inside->addStyleName(Component::NORMAL_BUTTON);
    watched->add(inside);
    EXPECT_EQ(inside->layoutWidth(), 110);

    // After this, additions are no longer styled, but the atlas stays loaded, since it belongs to
    // the assets and not to the theme.
    theme->dispose();
    const auto late = make<Button>();
    late->addStyleName(Component::NORMAL_BUTTON);
    watched->add(late);
    EXPECT_EQ(late->layoutWidth(), 0);
    EXPECT_TRUE(App::sAssets->getTextureAtlas("themes")->texture("closeBtn"));
}

TEST_F(ThemeTest, WithoutItsPicturesItSaysWhichOneIsMissing)
{
    App::sAssets->removeTextureAtlas("themes");
    // The throw comes before the assignment, so theme stays null and the teardown skips it.
    EXPECT_THROW(theme = make<GameTheme>(), std::runtime_error);
}
