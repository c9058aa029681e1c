// A frame of a full city with ten jobs running, and the way from the launch to the first one.
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <string>

#include <benchmark/benchmark.h>

#include "Player.h"
#include "client/App.h"
#include "client/Main.h"
#include "localserver/LocalServer.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Files.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"
#include "runtime/device/Window.h"
#include "runtime/display/Gpu.h"

using namespace game;

namespace {

/// All plots built, and ten kinds of jobs.
void fillCity(Player& player)
{
    // Plots 2 to 25 take their type by pos % 12: plot 5 gets inner[5], type 9, at levels[5], level
    // 21. The job in buildscd names this same building, so keep the two in step.
    const int inner[] = {2, 3, 4, 6, 7, 9, 10, 11, 12, 13, 19, 20};
    const int levels[] = {1, 5, 9, 13, 17, 21};
    Value builds = Value::list();
    // The positions run from 1 to 27, then from 101 to 124: 51 plots.
    for (int pos = 1; pos <= 124; pos = pos == 27 ? 101 : pos + 1) {
        const int type = pos == 1 ? 1 : pos == 26 ? 5 : pos == 27 ? 8 : pos > 100 ? 14 + pos % 4 : inner[pos % 12];
        builds.push(Value::object({{"id", type}, {"pos", pos}, {"lv", levels[pos % 6]}}));
    }
    // The keys of more are set over a common record, so an id given there replaces the 1.
    const auto job = [](const char* more) {
        Value record = *json::read(R"({"id":1,"eTime":36000,"totalTime":72000})");
        const Value extra = *json::read(more);
        for (std::size_t i = 0; i < extra.size(); ++i)
            record.set(extra.keyAt(i), extra.valueAt(i));
        return Value::list({record});
    };
    player.say("push S_BUILD_DATA " + json::write(Value::object({
                                          {"builds", builds},
                                          {"buildscd", job(R"({"id":9,"pos":5,"type":2,"clv":21,"newlv":21})")},
                                          {"techscd", job(R"({"newlv":2})")},
                                          {"bulletcd", job(R"({"num":9})")},
                                          {"trapcd", job(R"({"num":9})")},
                                          {"scoutcd", job("{}")},
                                          {"curecd", job("{}")},
                                          {"stuffcd", job("{}")},
                                          {"garbagecd", job(R"({"pos":9})")},
                                      })));
    // These two quests and the eight lists above make the ten jobs.
    player.say(
        R"(push S_FINISH_QUEST {"dailyDuestCD":[{"id":1,"type":1,"remainTime":9000,"ntime":9999},{"id":2,"type":2,"remainTime":9000,"ntime":9999}]})");
    player.say("run 3000");
    player.say("until idle");
}

// The values are the benchmark's first argument, and its argument name spells them out, so both
// must change together.
enum Scene { Idle, Whole, Dragged };

void cityFrame(benchmark::State& state)
{
    Player player;
    player.say("until idle");
    fillCity(player);
    if (state.range(1))
        player.say("pinch 320 480 0.5");
    Stage& stage = Window::get().stage();
    const RenderTarget picture = pictureOfStage();
    // One whole picture before the clock starts, so that the first measured frame doesn't pay for
    // it.
    draw(picture, true);
    const auto scene = static_cast<Scene>(state.range(0));
    if (scene == Dragged)
        Window::get().finger(0, TouchPhase::Began, {320, 480});
    int frame = 0;
    for (auto _ : state) {
        // The finger moves a pixel a frame, from 321 to 379, and on each 60th frame jumps back to
        // 320.
        if (scene == Dragged)
            Window::get().finger(0, TouchPhase::Moved, {320.0 + ++frame % 60, 480});
        // The game's time moves by a thirtieth of a second, however long the frame really took.
        Loop::get().advance(kFrameMs);
        // Only Whole draws without asking; the other scenes skip a frame in which the stage needs
        // no render.
        draw(picture, scene == Whole);
    }
    state.counters["calls"] = stage.stats().drawCalls;
    state.counters["quads"] = stage.stats().quads;
    state.counters["MB"] = static_cast<double>(stage.stats().textureBytes) / 1e6;
}

enum Rest { Still, Mark, Jobs };

/// The share of a core that the city takes in its window while nobody touches it.
double shareAtRest(Rest rest)
{
    Player player(false);
    player.say("until idle");
    // Mark takes neither this branch nor the next and measures the city as it comes up.
    if (rest == Still)
        player.say("drag 320 700 320 100 300");
    if (rest == Jobs)
        fillCity(player);
    player.say("run 3000");
    // 150 frames at 30 a second are five seconds of real time.
    return shareOfCore(150);
}

/// With nothing that moves in sight, with a blinking mark, and with ten jobs whose clocks run.
void cityAtRest(benchmark::State& state)
{
    // The counter is the result here. The time that the benchmark reports includes starting the
    // player.
    for (auto _ : state)
        state.counters["% of a core"] = 100 * shareAtRest(static_cast<Rest>(state.range(0)));
}

/// Seconds from the launch to the first frame of the city, on the real clock, with all that the game waits for.
double oneStart()
{
    const std::string folder = newFolder();
    Loop::reset();
    const auto server = server::LocalServer::start({.application = contentDir(), .state = folder + "/server", .guide = "1000-1"});
    // These outlive a run. A sceneID still at 1 from the last one would end the loop below before
    // the city is there.
    App::sceneID = App::loginSucceedNum = 0;
    StartOptions options{.application = contentDir(), .cache = folder + "/cache"};
    // The port is known only once the server has started, so the server comes first and its start
    // isn't in the measured time.
    options.account = "127.0.0.1:" + std::to_string(server->servicePort());
    options.profile.deviceId = "bench";
    options.profile.storeFolder = folder + "/store";
    options.hidden = true;

    const auto start = std::chrono::steady_clock::now();
    std::string error;
    const Ref<Main> game = Main::launch(options, error);
    const RenderTarget picture = pictureOfStage();
    // The first frame is drawn whole, and the later ones only where something changed. The
    // callbacks hold these locals by reference, which works because run() returns before they go.
    bool first = true;
    Loop::get().onFrame(game, [&](double) { draw(picture, std::exchange(first, false)); });
    Loop::get().every(1, game, [&] {
        if (App::sceneID == 1)
            Loop::get().quit();
    });
    Loop::get().run();
    // The loop may end before the city's picture is drawn. This draws what is still due and reads
    // a pixel back, so the time includes the drawing.
    draw(picture, false);
    const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();

    // The clock has been read, so closing costs nothing in the figure. The folder goes last
    // because the server and the game keep their state in it.
    game->quit();
    server->dispose();
    std::filesystem::remove_all(folder);
    return seconds;
}

void startToFirstFrame(benchmark::State& state)
{
    Log::printed = false;
    oneStart(); // loads drivers and fonts, which take their time once in a process
    for (auto _ : state)
        state.SetIterationTime(oneStart());
}

/// The same files on the same workers.
void decodeAlone(benchmark::State& state)
{
    for (auto _ : state) {
        Loop::reset(true);
        Files::setRoots(contentDir(), "/tmp");
        const auto decode = [](const std::string& path) {
            // The path is copied into the job, since the caller's string is gone by the time a
            // worker may get to it.
            Loop::get().background(
                [path] { benchmark::DoNotOptimize(Bitmap::decode(*Files::read(Files::Root::Application, path))); }, {});
        };
        for (const std::string folder : {"atlas/themes", "atlas/common", "atlas/city", "atlas/map", "assets/images/loading"})
            for (const Files::Entry& file : Files::list(Files::Root::Application, folder))
                if (!file.name.ends_with(".xml"))
                    decode(folder + "/" + file.name);
        for (const char* table : {"assets/data.bytes", "assets/terrain.bytes"})
            Loop::get().background(
                [table] { benchmark::DoNotOptimize(amf3::read(*zlib::inflate(*Files::read(Files::Root::Application, table)))); },
                {});
        // An iteration ends only when no work is pending, so the time covers every decode and not
        // just the queueing.
        while (Loop::get().pendingWork())
            Loop::get().settle();
    }
}

BENCHMARK(cityFrame)
    ->ArgNames({"idle0_whole1_dragged2", "far"})
    ->ArgsProduct({{Idle, Whole, Dragged}, {0, 1}})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime(); // drawing without a GPU takes threads of its own
BENCHMARK(cityAtRest)->ArgName("still0_mark1_jobs2")->DenseRange(Still, Jobs)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK(startToFirstFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->MeasureProcessCPUTime();
BENCHMARK(decodeAlone)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

} // namespace
