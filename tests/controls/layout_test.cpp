/*
 * Checks the sizes and places that groups give their children, how labels measure themselves, and
 * when styles and layout run. Many expectations read a size straight after a change, because
 * asking for layoutWidth() or layoutHeight() brings the layout up to date. Places of children may
 * lag until such a question, a validate() or, on the stage, the settling of the loop.
 */
#include "Fixture.h"

#include "runtime/controls/Label.h"
#include "runtime/controls/TabBar.h"

namespace {

struct LayoutCase {
    const char* name;
    Layout layout;
    double width, height; // NaN: natural
    Point size;
    std::vector<Point> places; // of boxes of 10x20, 30x10 and 20x20
};

constexpr double kNat = Control::kNatural;

// Works on its own copy of the layout, so a case can vary a preset in place. The padding runs
// left, top, right, bottom.
Layout with(Layout layout, Padding padding, Align align = Align::Left, VAlign vAlign = VAlign::Top)
{
    layout.padding = padding;
    layout.align = align;
    layout.vAlign = vAlign;
    return layout;
}

} // namespace

TEST_F(ControlsTest, LayoutsPlaceTheirChildren)
{
    // The padded column is 1 + 30 + 3 = 34 wide and 2 + 50 + 4 = 56 high. In the larger box the
    // column needs 20 + 10 + 20 and two gaps of 5, so at the bottom of 100 it starts at 40. Tiles
    // take the largest child as their cell, 30x20: two columns and a gap of 5 make 65, which fits
    // into 70 where three would need 100. The row that is too wide starts at 0, not at the -20
    // that centering would give.
    const LayoutCase cases[] = {
        {"column", Layout::vertical(5), kNat, kNat, {30, 60}, {{0, 0}, {0, 25}, {0, 40}}},
        {"padded column", with(Layout::vertical(0), {1, 2, 3, 4}), kNat, kNat, {34, 56}, {{1, 2}, {1, 22}, {1, 32}}},
        {"column in a larger box",
         with(Layout::vertical(5), {}, Align::Center, VAlign::Bottom),
         50,
         100,
         {50, 100},
         {{20, 40}, {10, 65}, {15, 80}}},
        {"row", Layout::horizontal(5), kNat, kNat, {70, 20}, {{0, 0}, {15, 0}, {50, 0}}},
        {"row in a larger box",
         with(Layout::horizontal(0), {}, Align::Right, VAlign::Middle),
         100,
         40,
         {100, 40},
         {{40, 10}, {50, 15}, {80, 10}}},
        {"row in too small a box", with(Layout::horizontal(0), {}, Align::Center), 20, 10, {20, 10}, {{0, 0}, {10, 0}, {40, 0}}},
        {"tiles by columns", Layout::tiled(2, 5, 7), kNat, kNat, {65, 47}, {{0, 0}, {35, 0}, {0, 27}}},
        {"tiles that fit", Layout::tiled(0, 5, 7), 70, kNat, {70, 47}, {{0, 0}, {35, 0}, {0, 27}}},
        {"free", Layout(), kNat, kNat, {30, 20}, {{0, 0}, {0, 0}, {0, 0}}},
    };
    for (const LayoutCase& c : cases) {
        SCOPED_TRACE(c.name);
        auto group = make<LayoutGroup>();
        const std::vector<Ref<Quad>> boxes{group->add(box(10, 20)), group->add(box(30, 10)), group->add(box(20, 20))};
        group->setLayout(c.layout);
        group->resize(c.width, c.height);
        EXPECT_EQ((Point{group->layoutWidth(), group->layoutHeight()}), c.size);
        for (std::size_t i = 0; i < boxes.size(); ++i)
            EXPECT_EQ((Point{boxes[i]->x(), boxes[i]->y()}), c.places[i]) << i;
    }
}

TEST_F(ControlsTest, AnchorsAndFills)
{
    auto group = make<LayoutGroup>();
    group->setLayout(Layout::anchor());
    group->resize(200, 100);
    auto whole = group->addNew<LayoutGroup>();
    whole->setAnchor({0, 0, 0, 0});
    auto corner = group->addNew<LayoutGroup>();
    corner->resize(20, 10);
    // The natural value leaves an edge free, so the right and bottom distances place it: x = 200 -
    // 5 - 20 = 175 and y = 100 - 6 - 10 = 84.
    corner->setAnchor({kNat, kNat, 5, 6});
    auto free = group->add(box(10, 10));
    free->moveTo(33, 44);
    group->validate();
    EXPECT_EQ(whole->bounds(group), (Rect{0, 0, 200, 100}));
    EXPECT_EQ(corner->bounds(group), (Rect{175, 84, 20, 10}));
    EXPECT_EQ(free->bounds(group), (Rect{33, 44, 10, 10}));

    group->setLayout(with(Layout::fill(), {1, 2, 3, 4}));
    group->validate();
    // The fill overrides earlier sizes, anchors and places: 200 - 1 - 3 = 196 wide and 100 - 2 - 4
    // = 94 high.
    for (const auto& child : group->children())
        EXPECT_EQ(child->bounds(group), (Rect{1, 2, 196, 94}));
}

TEST_F(ControlsTest, HiddenChildrenKeepOrLoseTheirPlace)
{
    auto group = make<LayoutGroup>();
    Layout layout = Layout::vertical();
    group->setLayout(layout);
    group->add(box(10, 10))->setVisible(false);
    group->add(box(10, 20));
    // The hidden box still counts, 10 + 20. With keepHidden off, 20 remains.
    EXPECT_EQ(group->layoutHeight(), 30);
    layout.keepHidden = false;
    group->setLayout(layout);
    EXPECT_EQ(group->layoutHeight(), 20);
}

TEST_F(ControlsTest, GroupsFollowTheSizesBelowThemOnAndOffTheStage)
{
    for (const bool shown : {false, true}) {
        SCOPED_TRACE(shown);
        auto outer = make<LayoutGroup>();
        if (shown)
            stage->add(outer);
        outer->setLayout(Layout::vertical());
        // A plain container stands between the groups, so a change of size below must pass through
        // something that has no layout of its own.
        auto plain = outer->addNew<Container>();
        auto inner = plain->addNew<LayoutGroup>();
        auto last = outer->add(box(5, 5));
        EXPECT_EQ(outer->layoutHeight(), 5);
        inner->add(box(10, 50));
        EXPECT_EQ(outer->layoutHeight(), 55);
        inner->resize(kNat, 70);
        Loop::get().settle(); // nobody asked
        // On the stage the loop lays the group out by itself. Off the stage the last box keeps the
        // place from the previous question, 50, until the height is asked for again and becomes 70
        // + 5.
        EXPECT_EQ(last->y(), shown ? 70 : 50);
        EXPECT_EQ(outer->layoutHeight(), 75);
        outer->dispose();
    }
}

TEST_F(ControlsTest, ALabelKnowsItsHeightAtOnce)
{
    Label label("some words that need more than one line when there is little room");
    // The natural label is a single line, so its height serves as the unit: at a width of 150 the
    // text must take more than 2.5 of them.
    const double line = label.layoutHeight();
    EXPECT_GT(label.layoutWidth(), 200);
    label.setLayoutWidth(150);
    EXPECT_EQ(label.layoutWidth(), 150);
    EXPECT_GT(label.layoutHeight(), 2.5 * line);
    label.setWordWrap(false);
    EXPECT_EQ(label.layoutHeight(), line);
}

TEST_F(ControlsTest, StylesRunOnceAfterTheCreatorByExactKindAndName)
{
    struct Special : Label {
        using Label::Label;
    };
    Heard ran;
    Styles::setDefault<Label>([&](Label& label) { ran.push_back("plain " + label.text()); });
    Styles::set<Label>("a", [&](Label& label) { ran.push_back("old " + label.text()); });
    // Setting the same name again replaces the earlier function, so "old" must not turn up below.
    Styles::set<Label>("a", [&](Label& label) { ran.push_back("a " + label.text()); });
    Styles::set<Label>("b", [&](Label& label) { ran.push_back("b " + label.text()); });

    // Adds the control twice, to show that its styles don't run again when it returns to the
    // stage.
    const auto show = [&](Ref<Control> control, std::vector<const char*> names) {
        for (const char* name : names)
            control->addStyleName(name);
        stage->add(control);
        control->removeFromParent();
        stage->add(control);
    };
    show(make<Label>("1"), {});
    show(make<Label>("2"), {"unknown"});
    show(make<Label>("3"), {"a", "b"});
    // The styles of Label don't reach a class derived from it, neither by default nor by name, so
    // "4" leaves no trace.
    show(make<Special>("4"), {"a"});
    auto late = stage->addNew<Label>("5");
    late->addStyleName("a");
    // An unknown name falls back to the default, while known names replace it and run in the order
    // they were added. Label 5 got its name after the default had run, so both are noted.
    EXPECT_EQ(ran, (Heard{"plain 1", "plain 2", "a 3", "b 3", "plain 5", "a 5"}));
}

TEST_F(ControlsTest, AControlIsStyledThenBuiltThenLaidOut)
{
    struct Panel : LayoutGroup {
        void initialize() override
        {
            LayoutGroup::initialize();
            steps.push_back("initialize");
        }
        void layout() override
        {
            LayoutGroup::layout();
            // Leaves out passes that come before initialize(), which would blur the order under
            // test.
            if (initialized())
                steps.push_back("layout");
        }
        Heard steps;
    };
    Styles::setDefault<Panel>([](Panel& panel) { panel.steps.push_back("style"); });
    auto panel = make<Panel>();
    panel->validate();
    // Validating off the stage neither styles nor initializes the panel; that waits until it is
    // added.
    EXPECT_TRUE(panel->steps.empty());
    stage->add(panel);
    Loop::get().settle();
    EXPECT_EQ(panel->steps, (Heard{"style", "initialize", "layout"}));
}
