/*
 * Feeds touches into a stage and checks how drags, glides and pinches move and scale a quad on it.
 * A touch given to finger() is handed out by the next frame(), which then moves the clock on by a
 * thirtieth of a second, so touches given before the same frame() act together. Three counters
 * record the callbacks of the gesture; a test reads them to tell a glide that still runs from one
 * that has ended.
 */
#include "ClientTest.h"
#include "client/core/DragZoomTweenGes.h"
#include "runtime/display/Image.h"
#include "runtime/display/Stage.h"

using namespace game;

namespace {

constexpr double kFrame = 1000.0 / 30;

/// A ground of 1000 x 2000 on a screen of 640 x 960, dragged frame by frame.
struct Gesture : ClientTest {
    Gesture()
    {
        stage = make<Stage>(640, 960);
        ground = stage->addNew<Quad>(1000, 2000);
        gesture = make<DragZoomTweenGes>(ground, true, [this] { ++moves; }, [this] { ++begins; }, [this] { ++ends; });
    }
    ~Gesture() override
    {
        // The gesture is disposed of first, while its target and the stage still exist.
        gesture->dispose();
        stage->dispose();
    }
    void finger(TouchPhase phase, Point at, int id = 0) { stage->touchInput(id, phase, at); }
    void frame()
    {
        stage->dispatchTouches();
        Loop::get().advance(kFrame);
    }
    void fingers(TouchPhase phase, Point one, Point other)
    {
        finger(phase, one, 1);
        finger(phase, other, 2);
        frame();
    }

    Ref<Stage> stage;
    Ref<Quad> ground;
    Ref<DragZoomTweenGes> gesture;
    int moves = 0, begins = 0, ends = 0;
};

TEST_F(Gesture, AReleasedDragGlidesToRest)
{
    // Speeds are pixels per frame, and the release frame counts as the first. A speed of 10 glides
    // 55 pixels in 10 frames, as 10 + 9 + ... + 1 does, and 5 glides 15 in 5. At 20 the glide is
    // 135 in 15 frames, less than such a countdown would give.
    const struct {
        int speed;
        bool rests; ///< for a frame before the finger lifts
        int frames, pixels;
    } cases[] = {
        {20, false, 15, 135}, {10, false, 10, 55}, {5, false, 5, 15}, {-20, false, 15, -135}, {20, true, 1, 0}, {0, false, 1, 0},
    };
    for (const auto& drag : cases) {
        SCOPED_TRACE(drag.speed);
        ground->moveTo(-100, -300);
        finger(TouchPhase::Began, {300, 500});
        frame();
        // With speed 0 no move is sent at all, so the case is a plain tap.
        for (int i = 1; i <= 3 && drag.speed; ++i) {
            finger(TouchPhase::Moved, {300.0 + i * drag.speed, 500});
            frame();
        }
        EXPECT_EQ(ground->x(), -100 + 3 * drag.speed);
        // One frame without a move is enough to lose the speed: the release then ends the drag at
        // once.
        if (drag.rests)
            frame();
        finger(TouchPhase::Ended, {300.0 + 3 * drag.speed, 500});
        // Cleared for each case, as the counter still holds the end of the case before.
        ends = 0;
        int frames = 0;
        while (!ends && frames < 50) {
            frame();
            ++frames;
        }
        EXPECT_EQ(frames, drag.frames);
        EXPECT_EQ(ground->x(), -100 + 3 * drag.speed + drag.pixels);
        EXPECT_EQ(ground->y(), -300);
        // One more frame shows that the end is not reported twice.
        frame();
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(Gesture, ATouchStopsAGlideOnTheSpot)
{
    finger(TouchPhase::Began, {300, 500});
    frame();
    finger(TouchPhase::Moved, {320, 500});
    frame();
    finger(TouchPhase::Ended, {320, 500});
    frame();
    // 20 pixels from the drag and 20 from the first step of the glide, taken in the release frame.
    EXPECT_EQ(ground->x(), 40);
    finger(TouchPhase::Began, {320, 500});
    frame();
    frame();
    EXPECT_EQ(ground->x(), 40);
    EXPECT_EQ(begins, 2);
    // A glide cut short by a new touch reports no end; the touch counts as a second beginning.
    EXPECT_EQ(ends, 0);
}

TEST_F(Gesture, ASecondFingerEndsADragAndZooms)
{
    finger(TouchPhase::Began, {200, 400}, 1);
    frame();
    finger(TouchPhase::Moved, {230, 400}, 1);
    frame();
    finger(TouchPhase::Began, {430, 400}, 2);
    frame();
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(gesture->vx, 0);

    // What lay between the fingers stays there.
    const Point held = ground->globalToLocal({330, 400});
    // The distance grows from 200 to 400, which doubles the scale, while the middle moves down by
    // 20 and takes the held point along.
    fingers(TouchPhase::Moved, {130, 420}, {530, 420});
    EXPECT_DOUBLE_EQ(ground->scaleX(), 2);
    EXPECT_EQ(ground->localToGlobal(held), (Point{330, 420}));

    finger(TouchPhase::Moved, {100, 420}, 1); // the other one rests
    frame();
    EXPECT_DOUBLE_EQ(ground->scaleX(), 2);
    finger(TouchPhase::Began, {10, 10}, 3);
    frame();
    finger(TouchPhase::Moved, {20, 10}, 3);
    // With a third finger down, the first two closing in to 200 apart no longer change the scale.
    fingers(TouchPhase::Moved, {200, 420}, {400, 420});
    EXPECT_DOUBLE_EQ(ground->scaleX(), 2);

    finger(TouchPhase::Ended, {20, 10}, 3);
    fingers(TouchPhase::Ended, {200, 420}, {400, 420});
    const Point rest{ground->x(), ground->y()};
    // Lifting the fingers after a zoom starts no glide.
    frame();
    EXPECT_EQ((Point{ground->x(), ground->y()}), rest);
}

TEST_F(Gesture, ZoomKeepsItsLimits)
{
    gesture->setDragRectangle({0, 100, 640, 700}, 1000, 2000);
    gesture->setMaxScale(1.5);
    gesture->setMinScale(0.1);
    // The larger of 640 / 1000 and 700 / 2000 wins over the 0.1 asked for, since both sides have
    // to be covered.
    EXPECT_DOUBLE_EQ(gesture->minScale(), 0.64); // covers the rectangle
    const auto pinch = [&](double from, double to) {
        fingers(TouchPhase::Began, {320 - from, 400}, {320 + from, 400});
        fingers(TouchPhase::Moved, {320 - to, 400}, {320 + to, 400});
        fingers(TouchPhase::Ended, {320 - to, 400}, {320 + to, 400});
        return ground->scaleX();
    };
    // The scale carries over from pinch to pinch: 1 becomes 1.2, then 2.4 is cut to 1.5, and 0.15
    // is raised to 0.64.
    EXPECT_DOUBLE_EQ(pinch(50, 60), 1.2);
    EXPECT_DOUBLE_EQ(pinch(50, 100), 1.5);
    EXPECT_DOUBLE_EQ(pinch(100, 10), 0.64);
    // A starting distance of zero gives no usable ratio, so the scale has to stay as it was.
    EXPECT_DOUBLE_EQ(pinch(0, 10), 0.64); // out of one point

    // With false the target has to fit inside instead: the smaller of 500 / 1000 and 500 / 2000
    // caps the 3 asked for, and the minimum of 0.1 is kept.
    const auto small = make<DragZoomTweenGes>(ground, false);
    small->setDragRectangle({0, 0, 500, 500}, 1000, 2000);
    small->setMaxScale(3);
    small->setMinScale(0.1);
    EXPECT_DOUBLE_EQ(small->maxScale(), 0.25);
    EXPECT_DOUBLE_EQ(small->minScale(), 0.1);
    small->dispose();
}

TEST_F(Gesture, TheTargetCoversItsRectangleOrStaysInside)
{
    gesture->setDragRectangle({0, 100, 640, 700}, 1000, 2000);
    // At scale 1 x may run from 640 - 1000 = -360 to 0 and y from 800 - 2000 = -1200 to 100. At
    // 0.3 the target measures 300 x 600 and x runs from 0 to 340, y from 100 to 200. Each case
    // starts where the last one left the target.
    const struct {
        double scale;
        Point by, wanted;
    } cases[] = {
        {1, {500, 500}, {0, 100}},         {1, {-900, 0}, {-360, 100}}, {1, {0, -1900}, {-360, -1200}},
        {0.3, {-900, -900}, {0, 100}},     {0.3, {900, 900}, {340, 200}}, // smaller than the rectangle
    };
    for (const auto& drag : cases) {
        ground->setScale(drag.scale);
        // 290 and 300 still lie within the target when it is only 300 pixels wide.
        finger(TouchPhase::Began, {ground->x() + 290, ground->y() + 300});
        frame();
        finger(TouchPhase::Moved, {ground->x() + 290 + drag.by.x, ground->y() + 300 + drag.by.y});
        frame();
        EXPECT_EQ((Point{ground->x(), ground->y()}), drag.wanted) << drag.scale << " " << drag.by.x << " " << drag.by.y;
        finger(TouchPhase::Ended, {0, 0});
        frame();
        // Lets the glide run out before the next case reads the position.
        for (int i = 0; i < 80; ++i)
            frame();
    }
}

TEST_F(Gesture, HearsNothingWhileItIsOff)
{
    gesture->setEnabled(false);
    finger(TouchPhase::Began, {300, 500});
    frame();
    finger(TouchPhase::Moved, {350, 500});
    frame();
    EXPECT_EQ(moves + begins, 0);
    gesture->setEnabled(true);
    finger(TouchPhase::Moved, {360, 500});
    frame();
    // The move counts from the finger's last place, 350, and not from where it went down; no new
    // touch is needed after switching on.
    EXPECT_EQ(ground->x(), 10);
}

TEST_F(Gesture, ATargetThatEndsInAGlideIsLeftAlone)
{
    finger(TouchPhase::Began, {300, 500});
    frame();
    finger(TouchPhase::Moved, {340, 500});
    frame();
    finger(TouchPhase::Ended, {340, 500});
    frame();
    // The glide is still running here; later frames must neither touch the target nor report an
    // end.
    ground->dispose();
    frame();
    frame();
    EXPECT_EQ(ends, 0);
}

} // namespace
