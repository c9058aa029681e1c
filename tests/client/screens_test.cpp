/*
 * Checks when screens, pop-ups and panels are built, left and destroyed, and when their atlases
 * are loaded and released. Test classes write what happens to them into a shared diary, and the
 * tests compare its entries in order. Loads and slides take time: settle lets them finish, while
 * run advances by some milliseconds to stop in the middle. What is expected before settle is
 * therefore as important as what is expected after it.
 */
#include "GameFixture.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/BasePop.h"
#include "client/baseUI/DetailsPanel.h"
#include "client/baseUI/Loading.h"
#include "client/core/BaseScreen.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"

namespace game {
namespace {

/// What the screens of a test have done.
std::vector<std::string> diary;

// Hands out the entries and leaves the diary empty, so an expectation sees just what has happened
// since the previous call.
std::vector<std::string> done() { return std::exchange(diary, {}); }

class MailTestScreen : public BaseScreen {
public:
    MailTestScreen() : BaseScreen(AssetsTagInXml::MAIL) {}
    void updateView() override { diary.push_back("mail updated"); }
    void applyProperties(const Value& properties) override { diary.push_back("mail " + properties["id"].toText()); }

protected:
    void assetsLoaded() override
    {
        // The entry depends on whether the atlas is there at this moment, so a premature build
        // shows up as a different text.
        diary.push_back(App::sAssets->getTextureAtlas("mail") ? "mail built" : "mail built too early");
    }
};

class PlainTestScreen : public BaseScreen {
public:
    PlainTestScreen() : BaseScreen(AssetsTagInXml::NUL) {}

protected:
    void assetsLoaded() override { diary.push_back("plain built"); }
};

class NamelessTestScreen : public BaseScreen {
public:
    NamelessTestScreen() : BaseScreen("") {}

protected:
    // This entry must not turn up: the test expects an alert instead of a build.
    void assetsLoaded() override { diary.push_back("nameless built"); }
};

} // namespace

SCREEN(MailTestScreen, "mail")
SCREEN(PlainTestScreen, "plain")
SCREEN(NamelessTestScreen, "nameless")

namespace {

using Strings = std::vector<std::string>;

class Screens : public GameFixture {
protected:
    void SetUp() override
    {
        GameFixture::SetUp();
        nav = managers.navManager;
        // The diary is global and would otherwise carry entries over from an earlier test.
        diary.clear();
    }
    void TearDown() override
    {
        // The reference is dropped first, so that it does not keep the manager alive while the
        // base fixture takes the game down.
        nav = nullptr;
        GameFixture::TearDown();
    }
    static bool has(const char* atlas) { return App::sAssets->getTextureAtlas(atlas) != nullptr; }
    // Needs an active screen derived from BaseScreen; the cast is not checked.
    void back() { static_cast<BaseScreen*>(navigator->activeScreen())->onBackButton(); }

    Ref<NavManager> nav;
};

TEST_F(Screens, ContentIsBuiltOnceTheAtlasesAreThere)
{
    nav->showScreen(screen<MailTestScreen>(), {}, Value::object({{"id", 7}}));
    EXPECT_TRUE(Loading::isShown());
    // Properties reach the screen at once, before its atlases are loaded and its content is built.
    EXPECT_EQ(done(), Strings{"mail 7"});
    settle();
    EXPECT_FALSE(Loading::isShown());
    EXPECT_EQ(done(), Strings{"mail built"});

    // The mail screen is active, so the call that names the plain screen has no effect, and the
    // diary gets a single entry.
    nav->updateActiveScreen(screen<PlainTestScreen>());
    nav->updateActiveScreen(screen<MailTestScreen>());
    EXPECT_EQ(done(), Strings{"mail updated"});

    nav->showScreen(screen<PlainTestScreen>());
    // This screen has no atlases to wait for, so no busy indicator appears, yet its content is
    // still not built within the call.
    EXPECT_FALSE(Loading::isShown());
    EXPECT_TRUE(diary.empty());
    settle();
    EXPECT_EQ(done(), Strings{"plain built"});
}

TEST_F(Screens, AScreenWithoutAGroupStaysEmptyAndCanBeLeft)
{
    nav->showScreen(screen<NamelessTestScreen>());
    settle();
    EXPECT_EQ(alert(), "纹理集为空");
    tap("OK");
    EXPECT_TRUE(diary.empty());
    back();
    EXPECT_EQ(navigator->activeScreen(), nullptr);
}

TEST_F(Screens, AScreenClosedBeforeItIsBuiltIsNeverBuilt)
{
    // Without a slide, destoryNav clears at once; during one it would wait for the end.
    navigator->setTransitionSeconds(0);
    for (const char* id : {"mail", "plain"}) {
        nav->showScreen(id == std::string("mail") ? screen<MailTestScreen>() : screen<PlainTestScreen>());
        // The weak reference shows that the closed screen is really destroyed and not just taken
        // off the navigator.
        const Weak<Control> closed(navigator->activeScreen());
        nav->destoryNav();
        EXPECT_FALSE(closed);
        settle();
        EXPECT_TRUE(diary.empty()) << id;
        EXPECT_FALSE(Loading::isShown());
        // The load that was under way must not leave its atlas behind after the screen is gone.
        EXPECT_FALSE(has("mail"));
    }

    // Closed and opened again while the first load still runs
    nav->showScreen(screen<MailTestScreen>());
    nav->destoryNav();
    nav->showScreen(screen<MailTestScreen>());
    settle();
    // Two openings give one build: the load begun for the closed screen must not build anything,
    // and the indicator must still go away.
    EXPECT_EQ(done(), Strings{"mail built"});
    EXPECT_FALSE(Loading::isShown());
}

TEST_F(Screens, BackLeadsToTheScreenThatWasOpen)
{
    nav->showScreen(screen<MailTestScreen>().as("a"));
    settle();
    const Weak<Control> first(navigator->activeScreen());
    nav->showScreen(screen<PlainTestScreen>().as("b"));
    back(); // ignored: the screens slide
    EXPECT_EQ(navigator->activeScreenID(), "b");
    settle();
    // The screen left behind is destroyed after the slide. Going back makes a new one, which is
    // why "mail built" occurs twice below.
    EXPECT_FALSE(first);

    back();
    settle();
    EXPECT_EQ(navigator->activeScreenID(), "a");
    EXPECT_EQ(done(), (Strings{"mail built", "plain built", "mail built"}));
    EXPECT_TRUE(has("mail"));

    // Nothing was open before "a", so back empties the navigator, forgets the id and releases the
    // mail atlas, while the common atlas stays.
    back();
    EXPECT_EQ(navigator->activeScreen(), nullptr);
    EXPECT_FALSE(navigator->hasScreen("a"));
    EXPECT_FALSE(has("mail"));
    EXPECT_TRUE(has("common"));
}

TEST_F(Screens, OpenersSayWhereEventsLead)
{
    // The flag marks the screen that is opened first. The map leads from an event's name to the id
    // of the next screen, or to closeNav, which closes them all.
    const std::vector<WindowScreen> window = {
        {screen<PlainTestScreen>().as("list"), true, {{"complete", NavManager::closeNav}, {"chosen", "detail"}}},
        {screen<MailTestScreen>().as("detail"), false, {{"complete", "list"}, {"closeNav", NavManager::closeNav}}},
    };
    nav->initNavigator(window);
    settle();
    navigator->activeScreen()->dispatchWith("chosen");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), "detail");
    back();
    settle();
    EXPECT_EQ(navigator->activeScreenID(), "list");
    navigator->activeScreen()->dispatchWith("chosen");
    settle();
    navigator->activeScreen()->dispatchWith("closeNav");
    EXPECT_EQ(navigator->activeScreen(), nullptr);

    // A known id keeps its class and takes the new events.
    nav->showScreen(screen<PlainTestScreen>().as("list"), {{"complete", "list"}});
    nav->showScreen(screen<MailTestScreen>().as("list"));
    EXPECT_TRUE(screen<PlainTestScreen>().isInstance(navigator->activeScreen()));
}

TEST_F(Screens, AClearDuringASlideWaitsForItsEnd)
{
    nav->showScreen(screen<MailTestScreen>());
    settle();
    nav->showScreen(screen<PlainTestScreen>());
    run(100);
    ASSERT_TRUE(navigator->isTransitionActive());
    // During a slide, removeAllScreens refuses and releases nothing, so the atlases of the screens
    // still in view remain.
    EXPECT_FALSE(navigator->removeAllScreens());
    EXPECT_TRUE(has("mail"));

    // Unlike removeAllScreens, this request is kept and carried out when the slide ends.
    nav->destoryNav();
    EXPECT_TRUE(navigator->activeScreen());
    settle();
    EXPECT_EQ(navigator->activeScreen(), nullptr);
    EXPECT_FALSE(has("mail"));

    // Opened while the clear waits: back must not lead to what is cleared.
    nav->showScreen(screen<PlainTestScreen>().as("old"));
    nav->destoryNav();
    nav->showScreen(screen<PlainTestScreen>().as("new"));
    settle();
    EXPECT_EQ(navigator->activeScreenID(), "new");
    back();
    EXPECT_EQ(navigator->activeScreen(), nullptr);
}

TEST_F(Screens, ANewLoginEndsASlideAtOnce)
{
    nav->showScreen(screen<PlainTestScreen>());
    run(100);
    ASSERT_TRUE(navigator->isTransitionActive());
    PopUpManager::addPopUp(make<BasePop>(300));
    Loading::show();
    // A reset does not wait as destoryNav does: the slide, the screens and the pop-ups are gone
    // when the call returns.
    game->resetGame();
    EXPECT_EQ(navigator->activeScreen(), nullptr);
    EXPECT_FALSE(navigator->isTransitionActive());
    EXPECT_EQ(PopUpManager::topPopUp(), nullptr);
    Loading::show(); // it outlives the clearing
    EXPECT_TRUE(Loading::isShown());
    Loading::hide();
}

// ---------------------------------------------------------------- pop-ups

class CommentPop : public BasePop {
public:
    CommentPop() : BasePop(300) { setTitle("too early"); }

protected:
    void initUI() override
    {
        // The title set in the constructor has not reached the label by the time initUI runs, so a
        // title has to be set from here on.
        EXPECT_EQ(titleLabel->text(), "");
        setTitle("Comment");
        // The callback captures a bare this, so it must not run once the pop-up is gone.
        loadAssets(AssetsTagInXml::COMMENT, [this] { built(); });
        add(DisplayUtil::createBtn1("Go", nullptr, {this, &CommentPop::go},
                                    {.type = DisplayUtil::BUTTON_RED, .x = 100, .y = 200}));
    }

private:
    void built() { diary.push_back(App::sAssets->getTextureAtlas("comment") ? "comment built" : "comment built too early"); }
    void go()
    {
        // The handler goes on after closing, so the pop-up has to live until it returns.
        closePop();
        diary.push_back("gone after " + titleLabel->text()); // still there for the rest of its own handler
    }
};

TEST_F(Screens, APopUpMayEndInItsOwnHandler)
{
    PopUpManager::addPopUp(make<CommentPop>());
    settle();
    EXPECT_EQ(done(), Strings{"comment built"});
    const Weak<DisplayObject> popUp(PopUpManager::topPopUp());
    tap("Go");
    EXPECT_EQ(done(), Strings{"gone after Comment"});
    // The pop-up outlives its handler but no longer: after the tap nothing holds it.
    EXPECT_FALSE(popUp);
    EXPECT_FALSE(has("comment"));

    // Gone before its pictures are there
    PopUpManager::addPopUp(make<CommentPop>());
    // Removed while its load still runs: the callback must stay silent, and the atlas that arrives
    // late must not remain.
    PopUpManager::removeAllPopUps();
    settle();
    EXPECT_TRUE(diary.empty());
    EXPECT_FALSE(has("comment"));
    EXPECT_FALSE(Loading::isShown());
}

TEST_F(Screens, EachKindReleasesItsOwnAtlases)
{
    nav->showScreen(screen<MailTestScreen>());
    settle();
    const auto popUp = make<CommentPop>();
    PopUpManager::addPopUp(popUp);
    settle();

    // Kind 3 belongs neither to the screen nor to the pop-up, so both atlases stay.
    App::sAssets->clearTempAtlas(3);
    EXPECT_TRUE(has("mail") && has("comment"));
    nav->destoryNav();
    // Closing the screens releases their atlas under an open pop-up without touching the pop-up's
    // own.
    EXPECT_TRUE(!has("mail") && has("comment"));
    popUp->closePop();
    EXPECT_TRUE(!has("comment") && has("common") && has("themes"));
}

TEST_F(Screens, OnlyWhatAGroupLacksIsLoadedAndReleased)
{
    const Ref<HAssetsManager> assets = App::sAssets;
    // Loaded through the queue and not for a group, so clearing the SCREEN kind below must leave
    // it alone.
    assets->enqueue({"atlas/hero"}); // by another owner
    assets->loadQueue({});
    settle();
    bool ready = false;
    assets->loadGroup("prison", HAssetsManager::SCREEN, game, [&] { ready = true; });
    // The callback does not run inside loadGroup, so callers cannot rely on the atlases right
    // after the call.
    EXPECT_FALSE(ready);
    settle();
    EXPECT_TRUE(ready && has("prison"));
    assets->clearTempAtlas(HAssetsManager::SCREEN);
    EXPECT_TRUE(!has("prison") && has("hero"));

    // A document without a picture is released, too.
    folder.write("atlas/tech/tree.xml", "<tree/>");
    Files::setRoots(folder.path, folder.at("cache"));
    assets->loadGroup("tech", HAssetsManager::SCREEN, game, [] {});
    settle();
    EXPECT_TRUE(assets->getXml("tree"));
    assets->clearTempAtlas(HAssetsManager::SCREEN);
    EXPECT_FALSE(assets->getXml("tree"));
}

TEST_F(Screens, AMissingTextureIsNamed)
{
    // The call returns null at once; the alert comes a little later, hence the short run.
    EXPECT_EQ(LoadTexture::getTexture("arrow", "guide"), nullptr);
    run(50);
    EXPECT_EQ(alert(), "纹理(\"arrow\")没有找到！");
}

class OrderPanel : public DetailsPanel {
protected:
    // These steps call the BasePanel versions directly, bypassing any in DetailsPanel, with a
    // fixed height of 500 and a fixed title whatever is passed in.
    void initBg(int) override { BasePanel::initBg(500), diary.push_back("background"); }
    void initCloseBtn(Texture* up, Texture* down) override { BasePanel::initCloseBtn(up, down), diary.push_back("close"); }
    void initTitle(const std::string&) override { BasePanel::initTitle("Order"), diary.push_back("title"); }
    void initCustomUI() override { diary.push_back("content"); }
    void setChildrenPosition() override { diary.push_back("places"); }
    void clearTxt() override { diary.push_back("cleared"); }
};

TEST_F(Screens, APanelIsBuiltInOrderAndClearedAtEachShowing)
{
    const auto panel = make<OrderPanel>();
    // All building steps have run when make returns, before the panel is shown.
    EXPECT_EQ(done(), (Strings{"background", "close", "title", "content", "places"}));
    PopUpManager::addPopUp(panel);
    PopUpManager::removePopUp(panel);
    PopUpManager::addPopUp(panel);
    // Showing the panel again clears its texts but builds nothing anew, and removing it clears
    // nothing.
    EXPECT_EQ(done(), (Strings{"cleared", "cleared"}));
}

// ---------------------------------------------------------------- busy indicator

TEST_F(Screens, TheBusyIndicatorCoversEverythingAndLeavesByItself)
{
    PopUpManager::addPopUp(make<CommentPop>());
    settle();
    Loading::show();
    Loading::show();
    // The tap does not reach the button under the indicator, so "gone after" is missing from the
    // diary.
    tap("Go");
    EXPECT_EQ(done(), Strings{"comment built"});
    // Showing is not counted: one hide ends two shows.
    Loading::hide();
    EXPECT_FALSE(Loading::isShown());

    Loading::show();
    run(10000);
    // A second show restarts the time limit. The indicator is still there 14.9 seconds later, 24.9
    // after the first show, and gone after 15.1.
    Loading::show();
    run(14900);
    EXPECT_TRUE(Loading::isShown());
    run(200);
    EXPECT_FALSE(Loading::isShown());
}

} // namespace
} // namespace game
