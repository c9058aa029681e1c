/*
 * Runs timers, frames, socket events and worker results on one thread, by a clock that is either
 * real or turned by hand. Each pass of run takes the due timers, then a frame if its time has
 * come, then serves the shared io_context until something is due again. advance does the same for
 * a manual clock, with settle in place of the wait. Workers hand their jobs back through that
 * context, and the generation number drops posted calls whose loop has been reset.
 */
#include "runtime/core/Loop.h"

#include <algorithm>
#include <asio.hpp>
#include <atomic>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <exception>
#include <map>
#include <unordered_map>
#include <vector>

#include "runtime/core/ByOwner.h"
#include "runtime/core/Tween.h"

namespace rt {
namespace {

using Nanos = std::int64_t;

/// Never set, and goes on while the machine sleeps, so that what ended meanwhile has ended.
struct Clock {
    static std::chrono::nanoseconds now()
    {
        timespec time{};
        clock_gettime(CLOCK_BOOTTIME, &time);
        return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
    }
};

constexpr Nanos kMs = 1'000'000;
constexpr double kLongestMs = 1e12;
constexpr auto kInFlight = std::chrono::microseconds(200); // what a byte may take between two local sockets
constexpr Nanos kLeastServed = 5 * kMs;                    // of each pass, however late the timers are
constexpr int kWorkers = 8;                                // some may wait for a network that doesn't answer, while others decode
constexpr auto kLongestWork = std::chrono::seconds(60);

/// Calls for an owner that is remembered weakly, or for nobody in particular.
struct Bound {
    // An owner that has ended reads null just as a missing one does, so free keeps the two apart.
    Bound(Object* owner, std::function<void(double)> call) : free(!owner), owner(owner), call(std::move(call)) {}

    bool alive() const { return free || owner; }
    void operator()(double seconds)
    {
        // Keeps the owner's memory until the call returns, even if the call disposes it.
        Ref<Object> hold(owner.get());
        if (free || hold)
            Loop::guard([&] { call(seconds); });
    }

    bool free;
    bool removed = false;
    Weak<Object> owner;
    std::function<void(double)> call;
};

struct Timer : Bound {
    using Bound::Bound;
    TimerId id = 0;
    Nanos interval = 0; // 0: only once
};

/// Lives as long as the process: sockets may outlast a loop that is reset.
struct Sockets {
    asio::io_context context{1};
    // Without this the context would stop when it runs out of work, and later runs would return at
    // once instead of waiting.
    asio::executor_work_guard<asio::io_context::executor_type> stayOpen = asio::make_work_guard(context);
};
Sockets& sockets()
{
    static auto& all = *new Sockets;
    return all;
}

void printFailure(const std::string& reason) { std::fprintf(stderr, "Failed: %s\n", reason.c_str()); }

std::function<void(const std::string&)>& reportFailure()
{
    static auto& report = *new std::function<void(const std::string&)>(printFailure);
    return report;
}

Loop* current = nullptr;
std::atomic<std::uint64_t> generation = 0; // posted calls end with the loop that they were made for
std::uint64_t lastTicket = 0;              // numbers timers over all loops

// NaN and negative times become 0. The upper limit of 1e12 ms gives 1e18 ns, which fits in 64 bits
// with room to add the current time.
Nanos toNanos(double ms) { return static_cast<Nanos>(std::clamp(std::isnan(ms) ? 0 : ms, 0.0, kLongestMs) * kMs); }

} // namespace

struct Loop::Impl {
    using Due = std::pair<Nanos, std::uint64_t>; // time, then the order in which they were set

    bool manual = false;
    bool quitting = false;
    std::int64_t wallStart = 0;
    Nanos manualNow = 0;
    std::chrono::nanoseconds start = Clock::now();

    std::map<Due, std::shared_ptr<Timer>> timers;
    std::unordered_map<TimerId, Due> places;

    ByOwner<std::shared_ptr<Bound>> frameCalls;
    double rate = 30;
    Nanos lastFrame = 0;
    Nanos nextFrame = toNanos(1000.0 / 30);

    int working = 0;
    asio::thread_pool workers{kWorkers};

    Nanos now() const
    {
        return manual ? manualNow : (Clock::now() - start).count();
    }
    Nanos frameStep() const { return toNanos(1000 / rate); }

    Nanos nextDue() const { return timers.empty() ? nextFrame : std::min(nextFrame, timers.begin()->first.first); }

    // Enters the timer in both maps, which must agree: cancel looks up the place by id and relies
    // on finding it in timers. A repeating timer keeps its id but draws a new ticket each time.
    void arm(std::shared_ptr<Timer> timer, Nanos due)
    {
        const Due place{due, ++lastTicket};
        places[timer->id] = place;
        timers.emplace(place, std::move(timer));
    }

    TimerId add(double ms, Object* owner, std::function<void()> call, bool repeating)
    {
        if (owner && owner->disposed())
            return 0;
        auto timer = std::make_shared<Timer>(owner, [call = std::move(call)](double) { call(); });
        timer->id = ++lastTicket;
        // A repeating timer waits at least 1 ms, since an interval of 0 marks one that runs once.
        const Nanos wait = repeating ? std::max(toNanos(ms), kMs) : toNanos(ms);
        timer->interval = repeating ? wait : 0;
        const TimerId id = timer->id;
        arm(std::move(timer), now() + wait);
        return id;
    }

    /// Runs the timers that are due. Those set meanwhile wait for the next pass.
    bool runTimers()
    {
        const Nanos time = now();
        // Higher tickets are drawn during this pass. Skipping them keeps a call that sets itself
        // again with 0 ms from holding up the loop forever.
        const std::uint64_t newest = lastTicket;
        bool ran = false;
        for (;;) {
            auto it = timers.begin();
            while (it != timers.end() && it->first.first <= time && it->first.second > newest)
                ++it;
            if (it == timers.end() || it->first.first > time)
                return ran;

            const Nanos due = it->first.first;
            const std::shared_ptr<Timer> timer = std::move(it->second);
            timers.erase(it);
            places.erase(timer->id);
            if (!timer->alive())
                continue;
            // Set again before the call, so that the call can cancel it. With an interval of 50 ms
            // and a due time of 100, a pass at 120 sets 150, while one at 230 skips the missed
            // times and sets 280.
            if (timer->interval) {
                const Nanos next = due + timer->interval;
                arm(timer, next > time ? next : time + timer->interval);
            }
            (*timer)(0);
            ran = true;
        }
    }

    void runFrame()
    {
        const Nanos time = now();
        if (time < nextFrame)
            return;
        const double seconds = static_cast<double>(time - lastFrame) / 1e9;
        lastFrame = time;
        // Counted from the due time, so that small delays don't add up. At 30 frames a second, a
        // frame due at 100 ms but run at 105 is followed by one at 133; run at 150, by one at 183.
        nextFrame += frameStep();
        if (nextFrame <= time)
            nextFrame = time + frameStep();

        Tween::advanceAll(seconds);
        // Calls may add or remove others, so a copy is walked; the removed mark makes it skip what
        // offFrame took out meanwhile.
        std::vector<std::shared_ptr<Bound>> fixed;
        frameCalls.each([&](const auto& frame) { fixed.push_back(frame); });
        for (const auto& frame : fixed)
            if (!frame->removed)
                (*frame)(seconds);
        frameCalls.removeIf([](const auto& frame) { return !frame->alive(); });
    }

    /// One event after the other, so that a peer that never rests holds up neither timers nor frames.
    void serveUntilDue()
    {
        asio::io_context& io = sockets().context;
        const Nanos least = now() + kLeastServed;
        while (!quitting) {
            // Both times are read again after each event, since a handler may set an earlier
            // timer. When something is due already, ready events still get up to 5 ms from the
            // start of this method, so late timers don't starve the sockets.
            const Nanos time = now();
            if (time < nextDue())
                io.run_one_for(std::chrono::nanoseconds(nextDue() - time));
            else if (time >= least || io.poll_one() == 0)
                return;
        }
    }
};

Loop::Loop() : impl_(std::make_unique<Impl>()) {}
Loop::~Loop() = default;

Loop& Loop::get()
{
    if (!current) {
        current = new Loop;
        current->impl_->wallStart =
            std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
        // Reads current only at exit, so it stops the workers of whichever loop stands then, also
        // after a reset.
        std::atexit([] {
            current->impl_->workers.stop();
            current->impl_->workers.join();
        });
    }
    return *current;
}

void Loop::reset(bool manual, std::int64_t wallMs)
{
    get();
    std::unique_ptr<Loop> old(current);
    // After the join no worker can post any more, so the poll at the end finds what the jobs
    // handed back and drops it by its old generation.
    old->impl_->workers.stop();
    old->impl_->workers.join();
    ++generation;
    current = new Loop; // stands before the old calls go, since what they hold may reach for the loop
    current->impl_->manual = manual;
    current->impl_->wallStart = wallMs;
    Tween::endAll();
    old.reset();
    sockets().context.poll();
}

std::int64_t Loop::now() const { return impl_->now() / kMs; }

std::int64_t Loop::wallNow() const
{
    // With a manual clock the date moves only as the clock is turned: a start of 1'700'000'000'000
    // and 50 ms give 1'700'000'000'050.
    if (impl_->manual)
        return impl_->wallStart + now();
    return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
}

TimerId Loop::after(double ms, Object* owner, std::function<void()> call)
{
    return impl_->add(ms, owner, std::move(call), false);
}
TimerId Loop::every(double ms, Object* owner, std::function<void()> call) { return impl_->add(ms, owner, std::move(call), true); }

void Loop::cancel(TimerId timer)
{
    const auto place = impl_->places.find(timer);
    if (place == impl_->places.end())
        return;
    const auto it = impl_->timers.find(place->second);
    const std::shared_ptr<Timer> last = std::move(it->second); // its end may reach for the loop
    impl_->timers.erase(it);
    impl_->places.erase(place);
}

bool Loop::waiting(TimerId timer) const { return impl_->places.contains(timer); }

// A call without an owner stays until the loop is reset, since offFrame does nothing for null.
void Loop::onFrame(Object* owner, std::function<void(double)> call)
{
    if (!owner || !owner->disposed())
        impl_->frameCalls.add(owner, std::make_shared<Bound>(owner, std::move(call)));
}

void Loop::offFrame(Object* owner)
{
    // The assignment is meant: it marks the call for a frame that is under way and, being true,
    // also selects it for removal.
    if (owner)
        impl_->frameCalls.remove(owner, [](const auto& frame) { return frame->removed = true; });
}

void Loop::guard(const std::function<void()>& step)
{
    try {
        step();
    } catch (const std::exception& failure) {
        reportFailure()(failure.what());
    }
}

void Loop::onFailure(std::function<void(const std::string& reason)> report)
{
    reportFailure() = report ? std::move(report) : printFailure;
}

void Loop::setFrameRate(double framesPerSecond)
{
    if (!(framesPerSecond > 0) || framesPerSecond == impl_->rate)
        return;
    impl_->rate = framesPerSecond;
    // After a frame at 1000 ms, a change to 60 per second at 1020 would put the next one at
    // 1016.7, which is past, so it comes at 1020.
    impl_->nextFrame = std::max(impl_->lastFrame + impl_->frameStep(), impl_->now());
}

void Loop::post(std::function<void()> call)
{
    asio::post(sockets().context, [call = std::move(call), made = generation.load()] {
        if (made == generation)
            guard(call);
    });
}

// Belongs on the loop's thread, as working is a plain int that is otherwise changed only there.
void Loop::background(std::function<void()> work, std::function<void()> done)
{
    struct Job {
        std::function<void()> work, done;
        std::exception_ptr failure;
    };
    ++impl_->working;
    // The job moves to the worker and back, so that what its functions hold is only let go on the loop.
    asio::post(impl_->workers,
               [job = std::make_unique<Job>(Job{std::move(work), std::move(done), {}}), made = generation.load()]() mutable {
                   try {
                       job->work();
                   } catch (const std::exception&) {
                       job->failure = std::current_exception();
                   }
                   asio::post(sockets().context, [job = std::move(job), made] {
                       // A job of an earlier loop must not lower the count of the new one, which
                       // began at 0.
                       if (made != generation)
                           return;
                       --get().impl_->working;
                       // Thrown again here so that the failure is reported on the loop's thread;
                       // done still runs after it.
                       if (job->failure)
                           guard([&] { std::rethrow_exception(job->failure); });
                       if (job->done)
                           guard(job->done);
                   });
               });
}

int Loop::pendingWork() const { return impl_->working; }
asio::io_context& Loop::io() { return sockets().context; }

void Loop::run()
{
    Impl& loop = *impl_;
    while (!loop.quitting) {
        loop.runTimers();
        loop.runFrame();
        if (loop.quitting)
            break;
        loop.serveUntilDue();
    }
    loop.quitting = false;
}

void Loop::quit()
{
    impl_->quitting = true;
    post([] {}); // wakes it
}

// Jumps from one due time to the next. From 0 at 30 frames a second, with a timer at 40 ms,
// advance(50) runs the frame at 33.3, then the timer at 40, and leaves the clock at 50. Where both
// are due at once, timers come before the frame.
void Loop::advance(double ms)
{
    Impl& loop = *impl_;
    const Nanos end = loop.manualNow + toNanos(ms);
    settle();
    while (loop.nextDue() <= end && !loop.quitting) {
        loop.manualNow = std::max(loop.manualNow, loop.nextDue());
        loop.runTimers();
        loop.runFrame();
        settle();
    }
    loop.manualNow = std::max(loop.manualNow, end);
}

void Loop::settle()
{
    asio::io_context& io = sockets().context;
    // Measured in real time, as a manual clock stands still here: waiting for workers ends after
    // 60 seconds in all.
    const auto patience = Clock::now() + kLongestWork;
    bool active = false;
    int quiet = 0;
    for (;;) {
        const bool served = io.poll() > 0;
        if (impl_->runTimers() || served) {
            active = true;
            quiet = 0;
        } else if (!impl_->manual) {
            return;
        } else if (impl_->working > 0 && Clock::now() < patience) {
            active |= io.run_one_for(std::chrono::milliseconds(5)) > 0;
        } else if (active && quiet < 2) {
            // A turned clock must not overtake what two ends in this process say to each other.
            quiet = io.run_one_for(kInFlight) > 0 ? 0 : quiet + 1;
        } else {
            return;
        }
    }
}

} // namespace rt
