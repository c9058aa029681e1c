// What the game holds after a player has been everywhere. Run it alone: other benches leave their own behind.
#include <fstream>
#include <string>

#include <benchmark/benchmark.h>

#include "Player.h"
#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "runtime/core/Memory.h"

using namespace game;

namespace {

/// Megabytes of the process, local server and drivers included. "Private" is what no file or other process shares.
double megabytes(const std::string& kind)
{
    std::ifstream file("/proc/self/smaps_rollup");
    double sum = 0;
    for (std::string line; std::getline(file, line);)
        if (line.starts_with(kind))
            sum += std::stod(line.substr(line.find(':') + 1)) / 1024;
    return sum;
}

void memoryAfterAllScreens(benchmark::State& state)
{
    rt::memory::share();
    Player player;
    player.say("until idle");
    const RenderTarget picture = pictureOfStage();
    draw(picture, true);
    state.counters["at first"] = megabytes("Rss");
    for (const auto& [name, screen] : screenClasses()) {
        if (name == "GarbageScreen") // can't be without a plot
            continue;
        player.say("open " + name);
        draw(picture, true);
        SceneManager::getInstance().navManager->destoryNav();
        player.say("until idle");
        draw(picture, true);
    }
    for (int frame = 0; frame < 30 * 30; ++frame) { // half a minute in the city
        Loop::get().advance(kFrameMs);
        draw(picture, false);
    }
    state.counters["all"] = megabytes("Rss");
    state.counters["private"] = megabytes("Private");
    for (auto _ : state)
        ;
}
BENCHMARK(memoryAfterAllScreens)->Iterations(1);

} // namespace
