#pragma once

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <string>
#include <thread>

#include <benchmark/benchmark.h>

#include "../tools/pilot/Pilot.h"
#include "Paths.h"
#include "client/core/Log.h"
#include "runtime/core/Loop.h"
#include "runtime/device/Window.h"
#include "runtime/display/Gpu.h"

namespace game {

constexpr double kFrameMs = 1000.0 / 30;

inline std::string newFolder()
{
    std::string name = std::filesystem::temp_directory_path() / "bench-XXXXXX";
    return mkdtemp(name.data());
}

/// Plays without a window, with a server of its own.
class Player {
public:
    explicit Player(bool hidden = true)
    {
        Log::printed = false;
        setenv("SDL_VIDEODRIVER", "offscreen", getenv("DISPLAY") ? 0 : 1); // it shows its pictures to nobody, at the same cost
        pilot::Options options{.application = contentDir(), .folder = folder_, .hidden = hidden};
        options.profile.deviceId = "bench";
        pilot_ = make<pilot::Pilot>(options);
    }
    ~Player()
    {
        pilot_ = nullptr;
        std::filesystem::remove_all(folder_);
    }
    void say(const std::string& line)
    {
        const Value answer = pilot_->command(line);
        if (!answer["ok"].toFlag())
            std::fprintf(stderr, "%s: %s\n", line.substr(0, 60).c_str(), answer["error"].toText().c_str());
    }

private:
    const std::string folder_ = newFolder();
    Ref<pilot::Pilot> pilot_;
};

inline RenderTarget pictureOfStage()
{
    const Stage& stage = Window::get().stage();
    return {static_cast<int>(stage.stageWidth()), static_cast<int>(stage.stageHeight())};
}

/// Draws as the window does.
inline void draw(const RenderTarget& picture, bool everything)
{
    Window& window = Window::get();
    if (!everything && !window.stage().needsRender())
        return;
    {
        const RenderTarget::Use use(picture);
        window.stage().render(&window.deviceStage(), !everything);
    }
    // Drawing waits for somebody who looks, and what the next frame would cover is never drawn at all.
    benchmark::DoNotOptimize(picture.read({0, 0, 1, 1}));
}

/// The part of a core that so many frames take at the pace of a real window: a processor that sleeps between two frames is
/// slower than a busy one.
inline double shareOfCore(int frames)
{
    const std::clock_t start = std::clock();
    const auto begin = std::chrono::steady_clock::now();
    for (int frame = 1; frame <= frames; ++frame) {
        Loop::get().advance(kFrameMs);
        std::this_thread::sleep_until(begin + std::chrono::microseconds(static_cast<int>(frame * kFrameMs * 1000)));
    }
    const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC / seconds;
}

} // namespace game
