/*
 * Screens are registered with a navigator under an id and shown, and the tests step the loop to
 * look at them before, during and after the slide. A screen comes either from a factory, which
 * makes a new one for a showing, or as a ready-made instance that is used again. Showing changes
 * the active screen at once while the old one is still sliding out, so many checks come in pairs,
 * one right after the call and one after rest(). The last test leaves the navigator out and checks
 * how a panel screen lays out its header and content.
 */
#include "Fixture.h"

namespace {

// A screen that notes its id and its text property when it is initialized. The note shows whether
// the properties had arrived by then: a missing text would leave nothing after the colon.
struct Page : PanelScreen, HasProperties {
    explicit Page(std::string id, Heard* steps = nullptr) : id(std::move(id)), steps(steps) {}
    void applyProperties(const Value& values) override { properties = values; }
    void initialize() override
    {
        PanelScreen::initialize();
        resize(640, 800);
        if (steps)
            steps->push_back(id + ":" + properties["text"].toText());
    }
    std::string id;
    // Not owned; may be null for pages whose start is of no interest.
    Heard* steps;
    Value properties;
};

struct NavigatorTest : ControlsTest {
    NavigatorTest() { navigator = stage->addNew<ScreenNavigator>(); }

    // Describes a screen made by a factory, with "of " and its id as its text. The factory
    // captures the fixture, so the item must not be used after the fixture is gone.
    ScreenItem item(const std::string& id)
    {
        return {.create = [this, id] { return make<Page>(id, &steps); },
                .instance = {},
                .events = {},
                .properties = Value::object({{"text", "of " + id}})};
    }
    // Needs an active screen; there is no check for null.
    double x() const { return navigator->activeScreen()->x(); }
    // Long enough for a slide to end, as x() is 0 afterwards.
    void rest() { Loop::get().advance(400); }

    Ref<ScreenNavigator> navigator;
    Heard steps;
};

} // namespace

TEST_F(NavigatorTest, EventsLeadToScreensOrFunctions)
{
    int called = 0;
    ScreenItem a = item("a");
    // An event can lead to the id of a screen or to a function that receives the event.
    a.events["next"] = "b";
    a.events["close"] = [&](Event& event) { called += event.data.toInt(); };
    navigator->addScreen("a", a);
    navigator->addScreen("b", item("b"));
    Ear ear;
    for (const char* type : {"change", "transitionStart", "transitionComplete", "clear"})
        ear.hear(navigator, type);

    EXPECT_FALSE(navigator->showScreen("unknown"));
    // This reference keeps the object so that disposed() can still be asked after the navigator
    // has let it go.
    const Ref<Control> first = navigator->showScreen("a");
    EXPECT_TRUE(navigator->isTransitionActive());
    rest();
    EXPECT_EQ(ear.heard, (Heard{"change", "transitionStart", "transitionComplete"}));
    EXPECT_EQ(navigator->layoutHeight(), 800);

    first->dispatchWith("close", 3);
    first->dispatchWith("next");
    EXPECT_EQ(called, 3);
    EXPECT_EQ(navigator->activeScreenID(), "b");
    EXPECT_FALSE(first->disposed()); // still sliding out
    // The screen is still alive but no longer the active one, so its events must lead nowhere and
    // the sum stays at 3.
    first->dispatchWith("close", 3);
    EXPECT_EQ(called, 3);
    rest();
    EXPECT_TRUE(first->disposed());
    EXPECT_EQ(steps, (Heard{"a:of a", "b:of b"})); // with their properties from the start

    // Events can be added to a screen that is already showing: "back" works on the present b
    // without showing it again.
    navigator->updateScreen("b", {{"back", std::string("a")}}, {});
    navigator->activeScreen()->dispatchWith("back");
    EXPECT_EQ(navigator->activeScreenID(), "a");
    navigator->clearScreen();
    EXPECT_EQ(ear.heard.back(), "clear");
}

TEST_F(NavigatorTest, SlidesFollowTheHistory)
{
    for (const char* id : {"a", "b", "c"})
        navigator->addScreen(id, item(id));
    // Showing a after a, b, c goes back in the history, so it comes from the left. That drops b
    // and c from the history, which is why c is a step forward again at the end.
    const struct {
        const char* id;
        bool forward;
    } way[] = {{"a", true}, {"b", true}, {"c", true}, {"a", false}, {"c", true}};
    for (const auto& step : way) {
        SCOPED_TRACE(step.id);
        navigator->showScreen(step.id);
        Loop::get().advance(50);
        EXPECT_EQ(x() > 0, step.forward);
        // Needed for the steps back, where x() > 0 would be false for a screen that does not slide
        // at all.
        EXPECT_NE(x(), 0);
        rest();
        EXPECT_EQ(x(), 0);
    }
}

TEST_F(NavigatorTest, AClearDuringASlide)
{
    struct Case {
        const char* name;
        std::function<void()> clear;
        bool clearedAtOnce, clearedLater;
    };
    // Two of the cases write this, so at the end it holds the answer of the last one.
    bool result = true;
    const Case cases[] = {
        {"refused", [&] { result = navigator->removeAllScreens(); }, false, false},
        {"after the slide", [&] { navigator->removeAllScreensAfterTransition(); }, false, true},
        {"with the slide ended",
         [&] {
             navigator->finishTransition();
             result = navigator->removeAllScreens();
         },
         true, true},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        auto kept = make<Page>("kept");
        navigator->addScreen("a", item("a"));
        navigator->addScreen("kept", {.create = {}, .instance = kept, .events = {}, .properties = {}});
        // This screen comes to rest first, so that the clear below meets a slide in which it is
        // the one going out.
        navigator->showScreen("kept");
        rest();
        navigator->showScreen("a");
        c.clear();
        EXPECT_EQ(!navigator->activeScreen(), c.clearedAtOnce);
        rest();
        EXPECT_EQ(!navigator->activeScreen(), c.clearedLater);
        EXPECT_EQ(kept->disposed(), c.clearedLater);
        EXPECT_EQ(navigator->hasScreen("a"), !c.clearedLater);
        // Empties the navigator for the next round; the slide is over, so the call is not refused.
        navigator->removeAllScreens();
    }
    EXPECT_TRUE(result);
}

TEST_F(NavigatorTest, AScreenShownAfterAWaitingClearIsTheOnlyOneLeft)
{
    navigator->addScreen("a", item("a"));
    navigator->showScreen("a");
    // The registrations go at once, while the active screen waits for the end of the slide. A
    // screen added and shown in between must not fall to the waiting clear.
    navigator->removeAllScreensAfterTransition();
    EXPECT_FALSE(navigator->hasScreen("a"));
    navigator->addScreen("b", item("b"));
    navigator->showScreen("b");
    rest();
    EXPECT_EQ(navigator->activeScreenID(), "b");
    EXPECT_FALSE(navigator->hasScreen("a"));
    EXPECT_EQ(navigator->children().size(), 1u);
}

TEST_F(NavigatorTest, AReadyMadeScreenOutlivesItsShowings)
{
    auto kept = make<Page>("kept");
    navigator->addScreen("kept", {.create = {}, .instance = kept, .events = {}, .properties = {}});
    navigator->addScreen("a", item("a"));
    // Leaving twice must not dispose of an instance, as it would a screen from a factory.
    for (const char* id : {"kept", "a", "kept", "a"}) {
        navigator->showScreen(id);
        rest();
    }
    EXPECT_FALSE(kept->disposed());

    // New properties are handed over once, at the next showing. After they are emptied by hand, a
    // further showing must not bring them back.
    navigator->updateScreen("kept", {}, Value::object({{"text", "new"}}));
    navigator->showScreen("kept");
    EXPECT_EQ(kept->properties["text"].toText(), "new");
    kept->properties = {};
    navigator->showScreen("a");
    navigator->showScreen("kept");
    rest();
    EXPECT_TRUE(kept->properties.isNull()) << "it is as it was left";
    // Removal from the navigator is what ends a ready-made screen.
    navigator->removeAllScreens();
    EXPECT_TRUE(kept->disposed());
}

TEST_F(NavigatorTest, TouchesDuringASlideReachNoControl)
{
    auto page = make<Page>("page");
    auto button = page->addNew<Button>();
    button->setSkin(box(640, 500));
    Ear ear;
    // Listening at the stage catches a trigger from the button inside the page.
    ear.hear(stage, "triggered");
    navigator->addScreen("page", {.create = {}, .instance = page, .events = {}, .properties = {}});
    navigator->showScreen("page");
    // Short of the 400 that rest() allows. The same tap, inside the 640 by 500 button of a page at
    // rest, counts later.
    Loop::get().advance(250);
    tap(Point{400, 300});
    EXPECT_TRUE(ear.heard.empty());
    rest();
    tap(Point{400, 300});
    EXPECT_EQ(ear.heard.size(), 1u);
}

TEST_F(ControlsTest, APanelScreenKeepsItsHeaderAboveTheContent)
{
    struct Panel : PanelScreen {
        Ref<Header> createHeaderFactory() override
        {
            auto header = make<Header>();
            header->setMinSize(0, 127);
            header->setLeftItems({box(96, 77)});
            return header;
        }
    };
    auto panel = make<Panel>();
    panel->setTitle("Mail"); // before there is a header
    panel->resize(640, 800);
    const auto content = panel->add(box(640, 1000));
    stage->add(panel);
    panel->validate();
    EXPECT_EQ(panel->header()->title(), "Mail");
    EXPECT_EQ(content->bounds(stage).y, 127);
    // The header takes 127 of the 800, so 673 remain for 1000 of content and 327 can be scrolled.
    EXPECT_EQ(panel->maxScrollPosition().y, 1000 - (800 - 127));
    panel->setScrollPosition({0, 100});
    // 127 - 100: the content moves up behind the header, which stays where it is.
    EXPECT_EQ(content->bounds(stage).y, 27);
    EXPECT_EQ(panel->header()->bounds(stage), (Rect{0, 0, 640, 127}));
}
