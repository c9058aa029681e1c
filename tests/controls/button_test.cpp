/*
 * Checks how buttons and tab bars react to touches: what they report, which skin they show and
 * what a handler may do to them. Fingers act at stage coordinates, so the place and size given to
 * a control decide what a touch hits. Expectations read the events noted by an Ear or the state of
 * the control itself.
 */
#include "Fixture.h"

#include "runtime/controls/TabBar.h"

TEST_F(ControlsTest, AButtonTellsTapsOnly)
{
    auto button = stage->addNew<Button>();
    button->setSkin(box(100, 50));
    button->moveTo(100, 100);
    Ear ear;
    ear.hear(stage, "triggered"); // it bubbles

    // The button covers x 100 to 200 and y 100 to 150. A tap counts when the touch begins and ends
    // inside, even at different spots, as from (110, 110) to (190, 140).
    struct {
        const char* name;
        Point from, to;
        bool enabled;
        std::size_t taps;
    } const cases[] = {
        {"inside", {110, 110}, {190, 140}, true, 1},
        {"begun elsewhere", {50, 50}, {110, 110}, true, 0},
        {"ended elsewhere", {110, 110}, {250, 110}, true, 0},
        {"disabled", {110, 110}, {110, 110}, false, 0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        ear.heard.clear();
        button->setEnabled(c.enabled);
        finger(TouchPhase::Began, c.from);
        finger(TouchPhase::Moved, c.to);
        finger(TouchPhase::Ended, c.to);
        EXPECT_EQ(ear.heard.size(), c.taps);
    }
    button->setEnabled(true);
    // The touch area now reaches past the skin, so (90, 90) hits although it lies 10 outside on
    // both axes. The disabled case left the ear empty, hence a count of one.
    button->setMinTouchSize(200, 200);
    tap(Point{90, 90});
    EXPECT_EQ(ear.heard.size(), 1u);
}

TEST_F(ControlsTest, AButtonShowsTheSkinOfItsState)
{
    const auto up = box(10, 10), down = box(20, 20), selected = box(30, 30), disabled = box(40, 40);
    auto button = stage->addNew<ToggleButton>();
    button->skins.setDefault(up);
    button->skins.setSelectedDefault(selected);
    button->skins.set(ButtonState::Down, down);
    button->skins.set(ButtonState::Disabled, disabled);
    button->invalidate();
    button->resize(50, 50);
    // A skin in use has a parent, so this finds the one shown and fails if two are attached at
    // once. Validating first lets a pending change of state swap the skins.
    const auto shown = [&] {
        button->validate();
        const Quad* only = nullptr;
        for (const Quad* skin : {up.get(), down.get(), selected.get(), disabled.get()})
            if (skin->parent()) {
                EXPECT_EQ(only, nullptr);
                only = skin;
            }
        return only;
    };
    EXPECT_EQ(shown(), up);
    EXPECT_EQ(up->layoutWidth(), 50);
    finger(TouchPhase::Began, {5, 5});
    EXPECT_EQ(shown(), down);
    finger(TouchPhase::Ended, {5, 5});
    EXPECT_EQ(shown(), selected);
    button->setEnabled(false);
    EXPECT_EQ(shown(), selected); // its own state has no skin while selected
    button->setSelected(false);
    EXPECT_EQ(shown(), disabled);
    button->setEnabled(true);
    button->resize(Control::kNatural, Control::kNatural);
    EXPECT_EQ(button->layoutWidth(), 10); // skins are known by the size they were made with
}

TEST_F(ControlsTest, AHandlerMayDisposeTheButtonAndItsPanelAndGoOn)
{
    struct Panel : LayoutGroup {
        void close()
        {
            dispose();
            text += " closed"; // the object lives until its handler returns
            result = &text;
        }
        // Text of this length lies on the heap in the usual string implementations, so appending
        // to it after dispose() would touch freed memory if the panel had already died.
        std::string text = std::string(100, 'x');
        const std::string* result = nullptr;
    };
    Panel* raw;
    {
        auto panel = stage->addNew<Panel>();
        raw = panel;
        auto button = panel->addNew<Check>();
        button->setSkin(box(50, 50));
        button->on("change", panel.get(), &Panel::close);
    }
    const Ref<Panel> hold(raw);
    Weak<Panel> weak(raw);
    tap(Point{10, 10});
    EXPECT_TRUE(hold->result);
    EXPECT_TRUE(hold->disposed());
    // The Ref still keeps the object, yet the Weak reads as empty: being disposed is enough for
    // that.
    EXPECT_FALSE(weak);
}

TEST_F(ControlsTest, ChoicesAnnounceRealChangesAndWhoMadeThem)
{
    auto bar = stage->addNew<TabBar>();
    Ear ear;
    ear.hear(bar, "change");
    bar->setTabs({{"one"}, {"two"}, {"three"}});
    bar->resize(300, 50);
    // Setting the tabs selects the first one without an event.
    EXPECT_EQ(bar->selectedIndex(), 0);
    EXPECT_TRUE(ear.heard.empty());
    tap(Point{150, 20});
    tap(Point{150, 20}); // it can't be tapped away
    EXPECT_EQ(bar->selectedIndex(), 1);
    // Choosing 2 from code is heard as "change false". Choosing it again, the index 7 beyond the
    // three tabs and the quiet call add nothing.
    bar->setSelectedIndex(2);
    bar->setSelectedIndex(2);
    bar->setSelectedIndex(7);
    bar->setSelectedIndexQuietly(0);
    EXPECT_EQ(ear.heard, (Heard{"change true", "change false"}));
    EXPECT_TRUE(bar->tab(0)->selected());
    EXPECT_FALSE(bar->tab(2)->selected());

    bar->setEnabled(false);
    tap(Point{150, 20});
    EXPECT_EQ(bar->selectedIndex(), 0);
    bar->setTabs({});
    EXPECT_EQ(bar->selectedIndex(), -1);
}

TEST_F(ControlsTest, ALongLabelStaysInItsButton)
{
    auto button = stage->addNew<Button>("Подтвердить и продолжить путь");
    button->setPadding({10, 0, 10, 0});
    button->resize(195, 60);
    button->validate();
    const Rect content = button->childAt(0)->bounds(stage);
    // The padding leaves x 10 to 185 of the 195 wide button; both ends get a tolerance of 1.
    EXPECT_GE(content.x, 9);
    EXPECT_LE(content.right(), 186);
}
