/*
 * Tests the loop that runs timers, frames, posted work and background work, and the tweens built
 * on its frames. The fixture resets the shared loop to a simulated clock, which moves only by
 * advance(), so times can be compared exactly. The LoopInRealTime tests run it on the real clock
 * until quit() and can only set bounds. Callbacks leave notes or counts, and these are checked
 * once the loop has returned.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <stdexcept>
#include <thread>

#include "runtime/core/Event.h"
#include "runtime/core/Loop.h"
#include "runtime/core/Tween.h"

using namespace rt;

namespace {

struct LoopTest : testing::Test {
    // Simulated time counts from 0, while the wall clock starts at the given 1000; hence 1101
    // after 101 ms.
    LoopTest() { Loop::reset(true, 1000); }
    Ref<EventDispatcher> owner = make<EventDispatcher>();
    std::vector<std::string> notes;

    auto note(std::string text)
    {
        // The clock is read when the callback runs, not when it is made, so the note carries the
        // time of the call.
        return [this, text] { notes.push_back(text + "@" + std::to_string(Loop::get().now())); };
    }
    using All = std::vector<std::string>;
};

} // namespace

TEST_F(LoopTest, TheClockStopsAtEveryDueTimeInOrder)
{
    Loop::get().after(150, owner, note("late"));
    Loop::get().after(50, owner, note("soon"));
    Loop::get().after(50, nullptr, note("second"));
    Loop::get().onFrame(owner, [&](double) { note("frame")(); });
    // Frames come 33 ms apart at the starting rate. Timers due at the same time keep the order in
    // which they were added, and one due exactly at the end of the step, like "late" at 150, still
    // runs.
    Loop::get().advance(101);
    EXPECT_EQ(notes, (All{"frame@33", "soon@50", "second@50", "frame@66", "frame@99"}));
    EXPECT_EQ(Loop::get().now(), 101);
    EXPECT_EQ(Loop::get().wallNow(), 1101);
    Loop::get().advance(49);
    EXPECT_EQ(notes.back(), "late@150");
}

TEST_F(LoopTest, ATimerMadeByATimerComesInTheNextPass)
{
    Loop::get().after(10, owner, [&] {
        note("a")();
        // Due at once, yet it waits until the timers already due at 10 have run. It still belongs
        // to the same advance().
        Loop::get().after(0, owner, note("child"));
    });
    Loop::get().after(10, owner, note("b"));
    Loop::get().advance(10);
    EXPECT_EQ(notes, (All{"a@10", "b@10", "child@10"}));
}

TEST_F(LoopTest, TimersEndWithTheirOwnerAndByHandle)
{
    Loop::get().after(10, owner, note("owned"));
    Loop::get().after(10, nullptr, note("free"));
    const TimerId cancelled = Loop::get().after(10, nullptr, note("cancelled"));
    Loop::get().after(5, nullptr, [&] {
        owner->dispose();
        Loop::get().cancel(cancelled);
    });
    // Declared first and captured by reference, because the handle is known only after every() has
    // returned.
    TimerId own = 0;
    own = Loop::get().every(20, nullptr, [&] {
        note("once")();
        Loop::get().cancel(own);
    });
    Loop::get().advance(100);
    EXPECT_EQ(notes, (All{"free@10", "once@20"}));
}

TEST_F(LoopTest, FramesKeepTheSetRateAndTimersTheirOwn)
{
    int frames = 0, ticks = 0;
    double seconds = 0;
    Loop::get().onFrame(nullptr, [&](double s) { ++frames, seconds += s; });
    Loop::get().every(100, nullptr, [&] { ++ticks; });
    Loop::get().advance(1000);
    EXPECT_EQ(frames, 30);
    Loop::get().setFrameRate(4);
    // At 4 frames a second, 10 s add 40 to the 30 frames so far, while the 100 ms timer goes on
    // undisturbed to 110.
    Loop::get().advance(10'000);
    EXPECT_EQ(frames, 70);
    EXPECT_EQ(ticks, 110);
    EXPECT_NEAR(seconds, 11, 0.01) << "frames get the true time";
}

TEST(LoopInRealTime, AGapGivesOneTickAndPacingHolds)
{
    Loop::reset(false);
    int ticks = 0, frames = 0;
    Loop& loop = Loop::get();
    std::int64_t since = 0; // a busy machine takes its time, so that the clock tells what may have happened
    loop.every(10, nullptr, [&] { ++ticks; });
    loop.after(1, nullptr, [&] {
        // About 20 ticks fall due during this sleep, and they must shrink to one. If the run ends
        // 6 ms later, the bound is 2 + 6 / 10 = 2, which catching up would break.
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
        since = loop.now();
    });
    loop.after(2, nullptr, [&] { loop.after(5, nullptr, [&] { loop.quit(); }); });
    loop.run();
    EXPECT_LE(ticks, 2 + (loop.now() - since) / 10);

    since = loop.now();
    loop.onFrame(nullptr, [&](double) { ++frames; });
    loop.after(300, nullptr, [&] { loop.quit(); });
    loop.run();
    EXPECT_LE(frames, 1 + (loop.now() - since) / 33);
    EXPECT_GE(frames, 1);
}

TEST(LoopInRealTime, WorkWithoutEndAndTimersDontHoldEachOtherUp)
{
    Loop::reset(false);
    Loop& loop = Loop::get();
    int rings = 0, served = 0, before = 0;
    std::function<void()> more = [&] {
        ++served;
        loop.post(more);
    };
    more();
    loop.every(5, nullptr, [&] {
        // The exchange yields the count at the last ring, so work must have been served between
        // any two rings. The call of more() before the loop starts makes this hold for the first
        // ring too.
        EXPECT_GT(served, std::exchange(before, served));
        if (++rings > 10) // from here on the timer is always late
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        if (rings == 20)
            loop.quit();
    });
    loop.run();
    EXPECT_EQ(rings, 20);
    more = nullptr;
}

TEST_F(LoopTest, WorkIsDoneBeforeTheClockGoesOn)
{
    const auto here = std::this_thread::get_id();
    // Atomic because the background thread writes it.
    std::atomic<bool> elsewhere = false;
    Loop::get().after(10, nullptr, [&] {
        Loop::get().background(
            [&] {
                std::this_thread::sleep_for(std::chrono::milliseconds(30));
                elsewhere = std::this_thread::get_id() != here;
            },
            note("done"));
        EXPECT_EQ(Loop::get().pendingWork(), 1);
    });
    // Due only 1 ms after the work begins, though that takes 30 ms of real time. The simulated
    // clock has to wait at 10 until the work and its callback are done.
    Loop::get().after(11, nullptr, note("later"));
    Loop::get().advance(20);
    EXPECT_TRUE(elsewhere);
    EXPECT_EQ(notes, (All{"done@10", "later@11"}));
}

TEST_F(LoopTest, TweensRunOnTheFrames)
{
    double value = -1;
    int updates = 0;
    Tween::to(owner, 1).value(10, 20, [&](double v) { value = v; }).delay(0.5).onComplete(note("moved"));
    Tween::to(owner, 0.2).onUpdate([&] { ++updates; }).onComplete(note("bare"));
    Tween::to(owner, 0).onComplete(note("at once"));
    Loop::get().advance(480);
    EXPECT_EQ(value, -1) << "nothing is set during the delay";
    EXPECT_GE(updates, 6);
    // At 1000 ms the change is half a second past its delay, so half of the way from 10 to 20 is
    // done. The tolerance covers one frame, about 0.33.
    Loop::get().advance(520);
    EXPECT_NEAR(value, 15, 0.5);
    Loop::get().advance(600);
    EXPECT_EQ(value, 20);
    EXPECT_EQ(notes.size(), 3u);
}

TEST_F(LoopTest, AChangeOfWholeFramesTakesNoMore)
{
    for (const int frames : {1, 3, 12, 30, 90}) {
        int steps = 0;
        bool over = false;
        // The clock moves by 10 ms, so the change of one frame is seen to end at 40 and the next,
        // of 3 frames or 100 ms, starts there. Its third step comes at 132, after only 92 ms, and
        // must still end it.
        Tween::to(owner, frames / 30.0).onUpdate([&] { ++steps; }).onComplete([&] { over = true; });
        while (!over)
            Loop::get().advance(10);
        EXPECT_EQ(steps, frames);
    }
}

// One picture or answer too many must not end the game.
TEST_F(LoopTest, AFailureEndsOnlyItsOwnStep)
{
    std::vector<std::string> reasons;
    Loop::onFailure([&](const std::string& reason) { reasons.push_back(reason); });
    const auto fail = [](const char* where) { return [where] { throw std::runtime_error(where); }; };
    Loop::get().after(1, nullptr, fail("timer"));
    Loop::get().after(2, nullptr, note("next timer"));
    Loop::get().post(fail("posted"));
    // The callback "done" is called although its work threw; it is the third note besides "next
    // timer" and "next frame".
    Loop::get().background(fail("work"), note("done"));
    Loop::get().background([] {}, fail("result"));
    Loop::get().advance(5);
    Loop::get().onFrame(owner, [&](double) { fail("frame")(); });
    Loop::get().onFrame(owner, [&](double) { note("next frame")(); });
    Loop::get().advance(30);
    // The handler writes to the local list, so it is removed before that list goes.
    Loop::onFailure(nullptr);
    // Background threads finish in no fixed order.
    std::sort(reasons.begin(), reasons.end());
    EXPECT_EQ(reasons, (All{"frame", "posted", "result", "timer", "work"}));
    EXPECT_EQ(notes.size(), 3u);
    EXPECT_EQ(Loop::get().pendingWork(), 0);
}

TEST_F(LoopTest, OffFrameEndsAllOfItsOwner)
{
    const auto other = make<EventDispatcher>();
    for (int i = 0; i < 100; ++i)
        Loop::get().onFrame(i % 2 ? owner : other, [&, i](double) {
            // The first handler belongs to other. The 50 of owner come later in the same frame and
            // must already be silent, so 50 notes remain.
            if (i == 0)
                Loop::get().offFrame(owner);
            note("frame")();
        });
    Loop::get().advance(34);
    EXPECT_EQ(notes.size(), 50u);
    other->dispose();
    Loop::get().advance(34);
    EXPECT_EQ(notes.size(), 50u);
}

TEST_F(LoopTest, TweensEndWithoutACall)
{
    const auto other = make<EventDispatcher>();
    Tween::to(owner, 0.2).onComplete(note("disposed"));
    Tween::to(other, 0.2).onComplete(note("replaced"));
    // Stops the tween without calling its onComplete; one made afterwards for the same owner is
    // not affected.
    Tween::stopAll(other);
    Tween::to(other, 0.2).onComplete(note("kept"));
    Loop::get().advance(100);
    owner->dispose();
    Loop::get().advance(200);
    ASSERT_EQ(notes.size(), 1u);
    EXPECT_EQ(notes[0].substr(0, 4), "kept");
}

TEST_F(LoopTest, ATweenGoesThereAndBackForEver)
{
    double value = 0;
    Tween::to(owner, 1).value(0, 1, [&](double v) { value = v; }).repeat(true);
    Loop::get().advance(1500);
    // The second half of the cycle runs backwards: 1.5 s is halfway back, 2 s the start again and
    // 3 s the far end.
    EXPECT_NEAR(value, 0.5, 0.05);
    Loop::get().advance(500);
    EXPECT_NEAR(value, 0, 0.05);
    Loop::get().advance(1000);
    EXPECT_NEAR(value, 1, 0.05);
}
