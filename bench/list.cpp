// A frame of a list of 1,000 rows that is being scrolled fast: new rows in sight, their texts, and all of the drawing.
// At 30 frames a second there are 33 ms for it.
#include <benchmark/benchmark.h>

#include "Paths.h"
#include "client/App.h"
#include "client/core/Log.h"
#include "client/textures/HAssetsManager.h"
#include "client/themes/GameTheme.h"
#include "runtime/controls/List.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/device/Window.h"

using namespace game;

namespace {

constexpr int kRows = 1000;
// At 60 pixels a frame and 80 a row, three new rows come into sight in every four frames.
constexpr double kRowHeight = 80, kStep = 60; // pixels a frame

// Brings up just as much of the game as a list needs. The order matters: the window must be open
// before App gets its stage.
bool open(std::string& error)
{
    Log::printed = false;
    Loop::reset(true);
    Device::reset({});
    Files::setRoots(contentDir(), "/tmp");
    if (!Window::open(Device::get().profile(), true, error))
        return false;
    App::init(&Window::get().stage());
    App::sAssets = make<HAssetsManager>();
    bool loaded = false;
    App::sAssets->enqueue({"atlas/themes", "atlas/common"});
    App::sAssets->loadQueue([&](double part) { loaded = part >= 1; });
    // Loading goes on while the loop advances, so this turns it by hand until the callback reports
    // the whole part. The callback writes to a local, so the wait must be finished here.
    while (!loaded)
        Loop::get().advance(33);
    return true;
}

void listScrolled(benchmark::State& state)
{
    std::string error;
    if (!open(error))
        return state.SkipWithError(error.c_str());
    const auto theme = make<GameTheme>();
    Value rows = Value::list();
    for (int i = 0; i < kRows; ++i)
        rows.push(Value::object({{"label", "Supply depot, level " + std::to_string(i)}}));
    const auto list = App::stage->addNew<List>();
    list->setRowHeight(kRowHeight);
    list->resize(640, 960);
    list->setDataProvider(rows);
    // The first layout and drawing stay outside the measured time.
    App::stage->render();

    double at = 0;
    for (auto _ : state) {
        // Goes back to the top when the next step would pass the end, so the position stays in
        // range for any number of iterations.
        at = at + kStep > list->maxScrollPosition().y ? 0 : at + kStep;
        list->setScrollPosition({0, at});
        App::stage->render();
    }
    state.counters["draw calls"] = App::stage->stats().drawCalls;
    // The theme and what App holds statically are let go while the window is still open.
    theme->dispose();
    App::sAssets = nullptr;
    App::stage = nullptr;
    Window::close();
}
BENCHMARK(listScrolled)->Unit(benchmark::kMillisecond)->MinTime(1)->UseRealTime()->MeasureProcessCPUTime();

} // namespace
