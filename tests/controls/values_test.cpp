/*
 * Checks a progress bar, a slider and page dots through what they show, hold and tell. A control
 * is set up on the fixture's stage, then touched by tap or finger, while an Ear notes its change
 * events for comparison at the end.
 */
#include "Fixture.h"

#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/ProgressBar.h"

TEST_F(ControlsTest, BarsDrawSenselessRangesEmptyOrFull)
{
    const double nan = std::nan(""), inf = INFINITY;
    // Empty, reversed and NaN ranges must still give a fraction from 0 to 1: {0, 0, 7} lies above
    // its range and counts as full, {10, 0, 5} as empty.
    struct {
        double minimum, maximum, value, fraction;
    } const cases[] = {
        {0, 10, 5, 0.5}, {0, 10, -5, 0},  {0, 10, 50, 1},  {0, 0, 0, 0},   {0, 0, 7, 1},     {10, 0, 5, 0},
        {10, 0, 20, 1},  {0, 10, nan, 0}, {nan, 10, 5, 0}, {0, nan, 5, 1}, {0, inf, inf, 0}, {-10, 10, 0, 0.5},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.minimum << ".." << c.maximum << ": " << c.value);
        auto bar = stage->addNew<ProgressBar>();
        const auto fill = box(0, 8);
        bar->setBackground(box(200, 20));
        bar->setFill(fill);
        bar->setRange(c.minimum, c.maximum);
        bar->setValue(c.value);
        bar->validate();
        EXPECT_EQ(bar->fraction(), c.fraction);
        EXPECT_EQ(fill->visible() ? fill->layoutWidth() : 0, 200 * c.fraction);
        EXPECT_EQ(fill->y(), 6); // in the middle

        auto slider = stage->addNew<Slider>();
        slider->setThumb(box(10, 10));
        slider->setRange(c.minimum, c.maximum);
        slider->setValue(c.value);
        slider->resize(100, 20);
        tap(Point{50, 10});
        EXPECT_TRUE(std::isfinite(slider->thumb().x()));
        EXPECT_FALSE(std::isnan(slider->value()));
        stage->clearChildren();
    }
}

TEST_F(ControlsTest, ASliderFollowsTheFinger)
{
    auto slider = stage->addNew<Slider>();
    slider->setTrack(box(210, 20));
    slider->setThumb(box(10, 40));
    slider->setRange(0, 10);
    slider->setStep(1);
    Ear ear;
    ear.hear(slider, "change");

    // The thumb's middle can travel 210 - 10 = 200, so the finger at 105 means (105 - 5) / 200 *
    // 10 = 5. At 66 the same sum gives 3.05, which the step makes 3.
    finger(TouchPhase::Began, {105, 20}); // the track: the thumb comes to the finger
    EXPECT_TRUE(slider->isDragging());
    EXPECT_EQ(slider->value(), 5);
    finger(TouchPhase::Moved, {900, 300});
    EXPECT_EQ(slider->value(), 10);
    finger(TouchPhase::Ended, {66, 20});
    EXPECT_EQ(slider->value(), 3);
    EXPECT_FALSE(slider->isDragging());
    slider->setValueQuietly(4);
    slider->setValue(99);
    EXPECT_EQ(ear.heard, (Heard{"change true", "change true", "change true", "change false"}));

    // The value stands at 10, as 99 was clamped. With a page set, a tap left of the thumb goes
    // back by 3 instead of jumping to the finger.
    slider->setPage(3);
    tap(Point{20, 20});
    EXPECT_EQ(slider->value(), 7);
    slider->setEnabled(false);
    tap(Point{20, 20});
    EXPECT_EQ(slider->value(), 7);
}

TEST_F(ControlsTest, ATappedPageDotIsChosen)
{
    auto dots = stage->addNew<PageIndicator>();
    dots->setGap(12);
    dots->setPageCount(3);
    Ear ear;
    ear.hear(dots, "change");
    // Dots are 8 wide with 12 between them, so the third covers 40 to 48.
    tap(Point{44, 4});
    EXPECT_EQ(dots->selectedIndex(), 2);
    // The selection drops from 2 to 0 without a second event.
    dots->setPageCount(1);
    EXPECT_EQ(dots->selectedIndex(), 0);
    EXPECT_EQ(dots->layoutWidth(), 8);
    EXPECT_EQ(ear.heard, Heard{"change true"});
}
