/*
 * Feeds fingers and a hovering pointer into a stage and compares which objects hear of them, in
 * what order and in which phase. Input given through touch() reaches the listeners only when
 * frame() dispatches it. The listeners write into one shared log, which frame() hands out and
 * empties, so a test calls it also to drop lines it doesn't need. Claiming a finger is different:
 * the cancellation is in the log at once, without a dispatch.
 */
#include <gtest/gtest.h>

#include "runtime/display/Image.h"
#include "runtime/display/Stage.h"

using namespace rt;

namespace {

// The phase is used as an index, so the names must stand in the order of the enum's values. The
// array is local, but the string literals it points to outlive the call.
const char* nameOf(TouchPhase phase)
{
    constexpr const char* names[] = {"hover", "began", "moved", "resting", "ended"};
    return names[static_cast<int>(phase)];
}

/// A stage with a box (10, 10, 100, 100) that holds the buttons "left" and "right", 40 wide each.
class Touches : public testing::Test {
protected:
    void SetUp() override
    {
        box->setName("box");
        box->moveTo(10, 10);
        stage->add(box);
        // On the stage, left covers x from 10 to 50 and right from 70 to 110, both with y from 10
        // to 110. The coordinates in the tests rest on this.
        left = addButton("left", 0);
        right = addButton("right", 60);
        listen(box);
        listen(stage);
        // The name may come after listen(), as the listener reads it only when an event arrives.
        stage->setName("stage");
    }
    void TearDown() override { stage->dispose(); }

    Ref<Quad> addButton(const char* name, double x)
    {
        const auto button = box->addNew<Quad>(40, 100);
        button->setName(name);
        button->setX(x);
        listen(button);
        return button;
    }
    /// Writes down what an object hears: "left: began", or "box: moved moved" for two fingers.
    void listen(DisplayObject* object)
    {
        object->on("touch", object, [this, object](Event& event) {
            // The line is written even if no touch belongs to the object, which then leaves a bare
            // "left:". A cancelled touch is marked with "!".
            std::string line = object->name() + ":";
            for (const Touch* touch : static_cast<TouchEvent&>(event).on(object))
                line += std::string(" ") + nameOf(touch->phase) + (touch->cancelled ? "!" : "");
            log.push_back(line);
        });
    }
    std::vector<std::string> frame()
    {
        stage->dispatchTouches();
        return std::exchange(log, {});
    }
    void touch(int finger, TouchPhase phase, double x, double y) { stage->touchInput(finger, phase, {x, y}); }

    using Log = std::vector<std::string>;
    static constexpr TouchPhase Began = TouchPhase::Began, Moved = TouchPhase::Moved, Ended = TouchPhase::Ended,
                                Hover = TouchPhase::Hover;
    Log log;
    Ref<Stage> stage = make<Stage>(200, 200);
    Ref<Container> box = make<Container>();
    Ref<Quad> left, right;
};

TEST_F(Touches, bubbleFromATargetThatIsFixed)
{
    touch(0, Began, 20, 20);
    EXPECT_EQ(frame(), (Log{"left: began", "box: began", "stage: began"}));
    EXPECT_EQ(frame(), Log{}); // a finger at rest tells nothing
    touch(0, Moved, 100, 20);
    // Two moves within a frame are told as one. The point lies outside the box, yet the target
    // remains the object on which the finger began.
    touch(0, Moved, 190, 190);
    EXPECT_EQ(frame(), (Log{"left: moved", "box: moved", "stage: moved"}));
    // The previous place is that of the last dispatch, (20, 20), and not the step in between at
    // (100, 20).
    EXPECT_EQ(stage->touches().front().previousStage, (Point{20, 20}));
    touch(0, Ended, 190, 190);
    EXPECT_EQ(frame(), (Log{"left: ended", "box: ended", "stage: ended"}));
    // The finger is already up, so its move has no target and is dropped.
    touch(0, Moved, 20, 20);
    EXPECT_EQ(frame(), Log{});
}

TEST_F(Touches, allFingersOfAFrameComeInOneEvent)
{
    touch(1, Began, 20, 20);
    touch(2, Began, 80, 20);
    // The first finger's whole path is told before the second's. Box and stage get both fingers at
    // that time and aren't told again after right.
    EXPECT_EQ(frame(), (Log{"left: began", "box: began began", "stage: began began", "right: began"}));
    touch(1, Moved, 30, 20);
    touch(2, Moved, 90, 20);
    EXPECT_EQ(frame(), (Log{"left: moved", "box: moved moved", "stage: moved moved", "right: moved"}));
    touch(2, Moved, 95, 20);
    // Finger 1 did not move, so left hears nothing, while box and stage see it as resting beside
    // the moved one.
    EXPECT_EQ(frame(), (Log{"right: moved", "box: resting moved", "stage: resting moved"}));
}

TEST_F(Touches, aQuickTapLosesNothing)
{
    // Both phases fall into one frame. They are told in two full rounds, since merging them as
    // moves are merged would lose the beginning.
    touch(0, Began, 20, 20);
    touch(0, Ended, 20, 20);
    EXPECT_EQ(frame(), (Log{"left: began", "box: began", "stage: began", "left: ended", "box: ended", "stage: ended"}));
}

TEST_F(Touches, whatTakesThem)
{
    struct Case {
        const char* what;
        std::function<void()> set;
        const char* hit; ///< at (20, 20)
    };
    // The setters reach left and box through this only when they run, so they find the objects
    // made for their own case.
    const std::vector<Case> cases = {
        {"as it stands", [] {}, "left"},
        {"transparent", [this] { left->setAlpha(0); }, "left"},
        {"hidden", [this] { left->setVisible(false); }, "stage"},
        {"not touchable", [this] { left->setTouchable(false); }, "stage"},
        {"below what is not touchable", [this] { box->setTouchable(false); }, "stage"},
        {"children switched off", [this] { box->setChildrenTouchable(false); }, "box"},
        {"cut away",
         [this] {
             // The rectangle is in the box's own coordinates. (20, 20) on the stage is (10, 10) in
             // the box, left of where the clip begins at 50.
             box->setClipRect(Rect{50, 0, 50, 50});
         },
         "stage"},
        {"squeezed to nothing", [this] { left->setScale(0, 1); }, "stage"},
        {"covered", [this] { addButton("cover", 0); }, "cover"},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        // The fixture is rebuilt by hand so that no case inherits the changes of the one before.
        // Stage and box must be new before SetUp, which fills the members but doesn't make these
        // two.
        TearDown();
        stage = make<Stage>(200, 200);
        box = make<Container>();
        SetUp();
        each.set();
        EXPECT_EQ(stage->hitTest({20, 20})->name(), each.hit);
    }
}

TEST_F(Touches, aClaimedFingerIsCancelledBelow)
{
    touch(0, Began, 20, 20);
    frame();
    stage->claimTouch(0, box);
    // The log is read without frame(), as the former target is told within the claim itself.
    EXPECT_EQ(std::exchange(log, {}), (Log{"left: ended!"}));
    touch(0, Moved, 30, 30);
    EXPECT_EQ(frame(), (Log{"box: moved", "stage: moved"}));
    // The finger now belongs to box, and its path is box and stage. A claim from outside that path
    // changes nothing.
    stage->claimTouch(0, right); // it isn't below
    touch(0, Ended, 30, 30);
    EXPECT_EQ(frame(), (Log{"box: ended", "stage: ended"}));
}

TEST_F(Touches, goOnAboveWhatWasRemoved)
{
    touch(0, Began, 20, 20);
    frame();
    left->removeFromParent(true);
    left = nullptr;
    touch(0, Moved, 30, 30);
    EXPECT_EQ(frame(), (Log{"box: moved", "stage: moved"}));
    // This handler was added after the one that logs, so box still writes its line before it
    // disposes itself. The stage must hear the end all the same.
    box->on("touch", box.get(), [this](Event&) { box->dispose(); });
    touch(0, Ended, 30, 30);
    EXPECT_EQ(frame(), (Log{"box: ended", "stage: ended"}));
}

TEST_F(Touches, hoveringTellsAlsoWhomItLeaves)
{
    touch(0, Hover, 20, 20);
    EXPECT_EQ(frame(), (Log{"left: hover", "box: hover", "stage: hover"}));
    touch(0, Hover, 80, 20);
    // The object left behind comes last and gets an event without a touch of its own, hence the
    // bare "left:".
    EXPECT_EQ(frame(), (Log{"right: hover", "box: hover", "stage: hover", "left:"}));
    EXPECT_TRUE(stage->touches().empty()); // no finger is down
}

TEST_F(Touches, aTapEndsInsideAndIsNotTakenOver)
{
    // Begins on left, ends at the given x and tells whether that counts as a tap. The handler is
    // added after the first frame, so the one event it takes is the end. x = 45 is still inside
    // left, 80 is on right, and a cancelled end doesn't count even inside.
    const auto endsAt = [this](double x, bool cancelled) {
        bool tapped = false;
        touch(0, Began, 20, 20);
        frame();
        left->once("touch", left.get(), [&](Event& event) { tapped = static_cast<TouchEvent&>(event).touches.front().endedOn(left); });
        stage->touchInput(0, Ended, {x, 20}, cancelled);
        frame();
        return tapped;
    };
    EXPECT_TRUE(endsAt(45, false));
    EXPECT_FALSE(endsAt(80, false));
    EXPECT_FALSE(endsAt(45, true));
}

TEST_F(Touches, theStageKnowsBeforeAndAfter)
{
    // The two events frame the whole round, before the target and after the stage's own "touch",
    // and both carry the touches of that frame.
    for (const char* type : {"beforeTouch", "afterTouch"})
        stage->on(type, stage.get(), [this, type](Event& event) {
            log.push_back(std::string(type) + (static_cast<TouchEvent&>(event).first(left, Began) ? " on left" : ""));
        });
    touch(0, Began, 20, 20);
    EXPECT_EQ(frame(), (Log{"beforeTouch on left", "left: began", "box: began", "stage: began", "afterTouch on left"}));
}

} // namespace
