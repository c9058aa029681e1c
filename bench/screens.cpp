// Screens as they open and as they stand: what the frames cost the thread that draws them.
#include <algorithm>
#include <ctime>

#include <benchmark/benchmark.h>

#include "Player.h"
#include "client/Manager/ActivityManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"

using namespace game;

namespace {

double threadMs()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

struct Frames {
    double worst = 0, sum = 0;
    void run(const RenderTarget& picture, int count)
    {
        for (int i = 0; i < count; ++i) {
            const double before = threadMs();
            Loop::get().advance(kFrameMs);
            draw(picture, false);
            const double took = threadMs() - before;
            worst = std::max(worst, took);
            sum += took;
        }
    }
};

void openEvents() { SceneManager::getInstance().activityManager->openActivityWindow(); }
void openStore() { Game::instance->mainUI->openRechargePanel(); }

enum Screen { Events, Store };

/// The first time that a player opens it, for a second, and the two seconds after that.
void screenOpened(benchmark::State& state)
{
    Frames least{1e9, 1e9}, rest{1e9, 1e9};
    const auto keep = [](Frames& all, const Frames& one) {
        all = {std::min(all.worst, one.worst), std::min(all.sum, one.sum)};
    };
    for (auto _ : state) {
        Player player;
        player.say("until idle");
        const RenderTarget picture = pictureOfStage();
        draw(picture, true);
        Frames city, opening, standing;
        city.run(picture, 30); // nobody opens a screen in the first frame
        state.range(0) == Events ? openEvents() : openStore();
        opening.run(picture, 30);
        standing.run(picture, 60);
        keep(least, opening);
        keep(rest, standing);
    }
    state.counters["worst opening"] = least.worst;
    state.counters["opening"] = least.sum;
    state.counters["worst standing"] = rest.worst;
    state.counters["standing"] = rest.sum;
}
BENCHMARK(screenOpened)->ArgName("events0_store1")->DenseRange(Events, Store)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace
