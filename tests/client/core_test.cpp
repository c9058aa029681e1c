/*
 * Checks the once-a-second beat of TimeCounter and the line buffer of Log. The loop's clock is
 * moved by hand, so expectations hold to the millisecond. The beat is a singleton shared by the
 * tests, so observers must leave it when their fixture ends.
 */
#include "ClientTest.h"
#include "client/core/ITimeCounter.h"
#include "client/core/Log.h"
#include "client/core/TimeCounter.h"

using namespace game;

namespace {

class Observer : public Object, public ITimeCounter {
public:
    void updateTime() override
    {
        ++ticks;
        if (onTick)
            onTick();
    }
    int ticks = 0;
    std::function<void()> onTick;
};

struct Beat : ClientTest {
    TimeCounter& beat = TimeCounter::getInstance();
    Ref<Observer> a = make<Observer>(), b = make<Observer>(), c = make<Observer>();
};

} // namespace

TEST_F(Beat, RunsWhileSomebodyListens)
{
    Loop::get().advance(700);
    // The 700 ms without a listener do not count; the second starts here. Attaching twice must
    // still give one tick per beat.
    beat.attach(a);
    beat.attach(a);
    Loop::get().advance(999);
    EXPECT_EQ(a->ticks, 0) << "the first beat comes a full second later";
    Loop::get().advance(1);
    EXPECT_EQ(a->ticks, 1);
    beat.attach(b);
    beat.detach(a);
    beat.detach(a);
    Loop::get().advance(3000);
    EXPECT_EQ(b->ticks, 3);
    EXPECT_EQ(a->ticks, 1);
}

TEST_F(Beat, ObserversComeAndGoDuringABeat)
{
    // The first observer changes the list while it is being walked: b must be skipped, c must wait
    // for the next beat, and last must still get its turn.
    a->onTick = [&] {
        beat.detach(a);
        b->dispose();
        beat.attach(c);
    };
    const auto last = make<Observer>();
    for (const Ref<Observer>& observer : {a, b, last})
        beat.attach(observer);
    Loop::get().advance(1000);
    EXPECT_EQ(b->ticks, 0);
    EXPECT_EQ(c->ticks, 0);
    EXPECT_EQ(last->ticks, 1);
    Loop::get().advance(1000);
    EXPECT_EQ(a->ticks, 1);
    EXPECT_EQ(c->ticks, 1);
    a = nullptr; // an observer that ends takes itself off
    c = nullptr;
    Loop::get().advance(1000);
    EXPECT_EQ(last->ticks, 3);
}

TEST(Diary, KeepsTheLatestLines)
{
    Log::printed = false;
    for (int i = 0; i < 400; ++i)
        Log::add("a", i);
    EXPECT_EQ(Log::content().back(), "a 399 ");
    EXPECT_LE(Log::content().size(), 150u);
    EXPECT_GE(Log::content().size(), 121u);
    const std::string& oldest = Log::content().front();
    EXPECT_EQ(Log::toString(1), oldest + "\n");
    // Asking for more lines than are held gives what there is.
    EXPECT_EQ(Log::toString(500), Log::toString());

    Log::add(std::string(10 << 20, 'x')); // a long message
    EXPECT_LT(Log::content().back().size(), 100'000u);
}
