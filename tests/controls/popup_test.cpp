/*
 * Pop-ups, alerts and callouts are opened on a stage of 640 by 960, and the tests check where they
 * lie, what they cover and when they end. PopUpManager is shared state: a test that counts
 * children first makes its own layer the root, so that the layer holds nothing but pop-ups and
 * their shades. Positions are compared in stage coordinates, and taps at fixed points then show
 * which object receives a touch.
 */
#include "Fixture.h"

#include "runtime/controls/Callout.h"

namespace {

// A plain group of a fixed size that serves as pop-up content. The caller gets the reference and
// can go on asking about the group after it has left the stage.
Ref<LayoutGroup> window(double width, double height)
{
    auto group = make<LayoutGroup>();
    group->resize(width, height);
    return group;
}

} // namespace

TEST_F(ControlsTest, PopUpsStackAndTakeTheirShadeAlong)
{
    auto layer = stage->addNew<Container>();
    PopUpManager::setRoot(layer);
    auto first = window(200, 100), second = window(100, 100), floating = window(50, 50);
    PopUpManager::addPopUp(first);
    PopUpManager::addPopUp(second);
    PopUpManager::addPopUp(floating, false, false);
    // Two modal pop-ups with a shade each and one without make 2 + 2 + 1.
    EXPECT_EQ(layer->children().size(), 5u);
    // Centred: (640 - 200) / 2 = 220 and (960 - 100) / 2 = 430. At a height of 300 the same sum
    // gives y = 330.
    EXPECT_EQ(first->bounds(stage), (Rect{220, 430, 200, 100}));
    EXPECT_EQ(floating->x(), 0);

    first->setLayoutHeight(300); // it stays centred while it grows
    Loop::get().settle();
    EXPECT_EQ(first->y(), 330);
    // A move by hand ends the centring, so growing to 200 must leave y at 5 and not bring it to
    // 380.
    second->moveTo(5, 5);
    second->setLayoutHeight(200);
    Loop::get().settle();
    EXPECT_EQ(second->y(), 5);

    // Adding a pop-up that is already up brings it to the top. The count stays at 5, so neither it
    // nor its shade is doubled.
    PopUpManager::addPopUp(first);
    EXPECT_EQ(layer->children().back(), first);
    EXPECT_EQ(layer->children().size(), 5u);
    first->dispose();
    EXPECT_EQ(layer->children().size(), 3u);
    // Leaving by removal takes the shade along just as disposal does, but the group lives on and
    // is added again below.
    second->removeFromParent();
    EXPECT_EQ(layer->children().size(), 1u);
    EXPECT_FALSE(PopUpManager::isPopUp(second));

    // A kept pop-up outlasts removeAllPopUps, so the one child left at the end is this one.
    floating->setKept(true);
    PopUpManager::addPopUp(second);
    PopUpManager::removeAllPopUps();
    EXPECT_TRUE(second->disposed());
    EXPECT_EQ(layer->children().size(), 1u);
}

TEST_F(ControlsTest, AShadeTakesTheTouchesBelowAModalPopUp)
{
    auto button = stage->addNew<Button>();
    button->setSkin(box(100, 100));
    Ear ear;
    ear.hear(button, "triggered");
    auto panel = window(100, 100);
    // The panel stays up between the rounds, and adding it again as not modal must take its shade
    // away. The record is not cleared, so the single event comes from the second tap.
    for (const bool modal : {true, false}) {
        PopUpManager::addPopUp(panel, modal);
        // Over the button in the corner and far from the panel, which is centred at 270, 430.
        tap(Point{10, 10});
        EXPECT_EQ(ear.heard.size(), modal ? 0u : 1u);
    }
}

TEST_F(ControlsTest, AlertsEndBeforeTheirFunctionRuns)
{
    auto layer = stage->addNew<Container>();
    PopUpManager::setRoot(layer);
    Heard pressed;
    // A weak reference does not prolong the alert's life, so it can tell the button's function
    // whether the alert is still there. It is declared ahead of show because the function captures
    // it.
    Weak<Alert> weak;
    weak = Alert::show("Really?", "Alert", {{"No", {}}, {"Yes", [&] {
                                                             pressed.push_back(weak ? "open" : "closed");
                                                             Alert::show("Done", "Alert", {{"OK", {}}});
                                                         }}});
    Loop::get().settle();
    // Looks through the stage depth first for a button with this label and taps it. The search is
    // a std::function so that it can call itself by name.
    const auto tapButton = [&](const std::string& label) {
        std::function<Button*(const Container&)> search = [&](const Container& in) -> Button* {
            for (const auto& child : in.children()) {
                if (auto* button = dynamic_cast<Button*>(child.get()); button && button->label() == label)
                    return button;
                if (const auto* inner = dynamic_cast<const Container*>(child.get()))
                    if (Button* found = search(*inner))
                        return found;
            }
            return nullptr;
        };
        Button* button = search(*stage);
        // A failed ASSERT leaves just this lambda; the test itself goes on.
        ASSERT_TRUE(button) << label;
        tap(button);
    };
    tapButton("Yes");
    EXPECT_EQ(pressed, Heard{"closed"});
    tapButton("OK");
    EXPECT_TRUE(layer->children().empty());
}

TEST_F(ControlsTest, SystemAlertsLieAboveEverythingAndStay)
{
    auto layer = stage->addNew<Container>();
    auto guide = stage->addNew<Container>();
    // Added after the layer, so it lies above the layer and would catch the tap if the alert were
    // an ordinary pop-up there.
    guide->add(box(640, 960)); // covers the whole game
    PopUpManager::setRoot(layer);
    bool pressed = false;
    const Ref<Alert> alert = Alert::show("The connection is lost", "Alert", {{"OK", [&] { pressed = true; }}}, true);
    PopUpManager::removeAllPopUps();
    // From here on this name hides the helper box(). The tap aims at the middle of the alert, 5
    // above its lower edge, where its one button lies.
    const Rect box = alert->bounds(stage);
    tap(Point{box.x + box.width / 2, box.bottom() - 5});
    EXPECT_TRUE(pressed);
    EXPECT_TRUE(alert->disposed());
}

TEST_F(ControlsTest, ALongMessageScrollsInItsAlert)
{
    Styles::setDefault<Alert>([](Alert& alert) {
        alert.setMinSize(560, 304);
        alert.setMaxSize(560, 560);
        alert.setPadding({35, 50, 25, 35});
    });
    std::string text;
    for (const auto& [length, height] : {std::pair{1, 304.0}, std::pair{400, 560.0}}) {
        // The piece has 11 characters: one makes 11 for the short text, and 364 make 4004 for the
        // long one. The first meets the least height of 304, the second the greatest of 560.
        while (std::ssize(text) < length * 10)
            text += "many words ";
        const Ref<Alert> alert = Alert::show(text, "Alert", {{"OK", {}}});
        EXPECT_EQ(alert->layoutWidth(), 560);
        EXPECT_EQ(alert->layoutHeight(), height);
        alert->close();
    }
}

TEST_F(ControlsTest, ACalloutPointsAtItsOriginAndClosesAtATouchElsewhere)
{
    auto origin = stage->add(box(50, 50));
    // The origin is 50 wide and the bubble 200, so x is the origin's x + 25 - 100: 300 gives 225,
    // while 0 gives -75 and is held at 16. Above, y is 500 - 100 = 400; at 50 that would be -50,
    // so the bubble goes below, to 50 + 50 = 100.
    const struct {
        Point at;
        Rect bubble;
    } cases[] = {
        {{300, 500}, {225, 400, 200, 100}}, // above
        {{300, 50}, {225, 100, 200, 100}},  // below, for want of room
        {{0, 500}, {16, 400, 200, 100}},    // kept off the edge
    };
    for (const auto& c : cases) {
        origin->moveTo(c.at.x, c.at.y);
        const Ref<Callout> callout = Callout::show(window(200, 100), origin);
        callout->validate();
        EXPECT_EQ(callout->bounds(stage), c.bubble);
        // A touch inside the bubble must leave it open; the next one, outside, closes it.
        tap(Point{c.bubble.x + 5, c.bubble.y + 5});
        EXPECT_FALSE(callout->disposed());
        tap(Point{600, 900});
        EXPECT_TRUE(callout->disposed());
    }
    // A callout must not outlive the object it points at.
    const Ref<Callout> callout = Callout::show(window(20, 20), origin);
    origin->dispose();
    EXPECT_TRUE(callout->disposed());
}
