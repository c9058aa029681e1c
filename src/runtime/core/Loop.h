#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "runtime/core/Object.h"

namespace asio {
class io_context;
}

namespace rt {

using TimerId = std::uint64_t; ///< 0 is no timer

/// The one loop of the application: frames at a set rate, and between them timers, sockets and
/// finished loads as they fall due.
///
/// Its clock can be turned by hand (tests, the pilot): `advance` then stops at every due time in
/// order, so the order of events is the one that players see.
class Loop {
public:
    static Loop& get();
    /// Starts over with nothing pending; for tests. A manual clock starts at `wallMs`.
    static void reset(bool manual = false, std::int64_t wallMs = 1'700'000'000'000);

    /// Milliseconds since the start. Never follows the date.
    std::int64_t now() const;
    /// Milliseconds since 1970, UTC.
    std::int64_t wallNow() const;

    /// Calls once after `ms`, from the loop, never from inside the current event. The call is dropped
    /// with its owner; an owner of null means that it always comes.
    TimerId after(double ms, Object* owner, std::function<void()> call);
    /// Calls every `ms`; after a long gap once, not many times.
    TimerId every(double ms, Object* owner, std::function<void()> call);
    void cancel(TimerId timer);
    bool waiting(TimerId timer) const; ///< neither cancelled nor over

    /// Calls every frame with the seconds since the last one, in the order added, until the owner ends.
    void onFrame(Object* owner, std::function<void(double)> call);
    void offFrame(Object* owner);
    /// 30 by default. Frames never come faster.
    void setFrameRate(double framesPerSecond);

    /// Runs a step of somebody's own: one that throws is reported, and whatever comes after it goes on. Timers,
    /// frames, posted calls and downloads all run so.
    static void guard(const std::function<void()>& step);
    /// Hears of them in place of the error output.
    static void onFailure(std::function<void(const std::string& reason)> report);

    /// Thread-safe: runs the call on the loop as soon as it can. For workers that hand back results.
    void post(std::function<void()> call);
    /// Runs `work` on a worker thread, then `done` on the loop, also when the work has failed.
    void background(std::function<void()> work, std::function<void()> done);
    /// Worker jobs whose `done` has not run yet.
    int pendingWork() const;
    /// Sockets wait here.
    asio::io_context& io();

    /// Runs in real time until `quit`.
    void run();
    void quit();
    /// Lets a manual clock go on by `ms`, frame by frame and timer by timer.
    void advance(double ms);
    /// Runs what is ready now (sockets, posted calls, timers that are due) without moving the clock.
    void settle();

private:
    Loop();
    ~Loop();
    struct Impl;
    std::unique_ptr<Impl> impl_;
    friend struct std::default_delete<Loop>;
};

} // namespace rt
