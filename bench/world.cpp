// The world map: the way to its first frame, frames with 50 marches on it, and a message with 1,000 tiles.
#include <benchmark/benchmark.h>
#include <libdeflate.h>
#include <simdjson.h>

#include "Player.h"
#include "client/Manager/CityManager.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/map/view/WorldView.h"
#include "client/net/Conn.h"
#include "protocol/Map.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"

using namespace game;

namespace {

void openMap() { SceneManager::getInstance().cityManager->switchCity(); }

// Times only the opening of the map and the first picture of it. Each iteration needs a new
// Player, because a map that was opened before would no longer show the cost of a first time.
void enterMap(benchmark::State& state)
{
    for (auto _ : state) {
        state.PauseTiming();
        {
            // The inner block ends while the clock stands, so taking the Player down isn't counted
            // either.
            Player player;
            player.say("until idle");
            const RenderTarget picture = pictureOfStage();
            // One picture of the scene before goes first, so that what the very first drawing
            // costs isn't charged to the map.
            draw(picture, true);
            state.ResumeTiming();
            openMap();
            draw(picture, true);
            state.PauseTiming();
        }
        // The clock has to run again at the end of the body, since the next iteration begins by
        // pausing it.
        state.ResumeTiming();
    }
}

/// Marches of others that cross the middle of the screen for an hour.
void sendMarches(int count)
{
    // The centre comes from the open map, so callers open it and let it run before they send
    // marches.
    const GridPoint middle = Game::instance->worldView()->worldVO().screenCenterIndex();
    for (int i = 0; i < count; ++i) {
        // Start and goal lie equally far from the centre on opposite sides. March 0 goes from (-5,
        // -30) to (+5, +30) around it, march 49 from (-14, +19) to (+14, -19). With 1800 of 3600
        // seconds left, each is halfway, which is the centre itself.
        const int dx = 5 + i % 10, dy = 30 - i;
        const Value path =
            Value::object({{"fx", middle.x - dx}, {"fy", middle.y - dy}, {"tx", middle.x + dx}, {"ty", middle.y + dy}});
        const Value march = Value::object({{"uid", "march " + std::to_string(i)},
                                           {"role", "Player " + std::to_string(i)},
                                           {"legion", ""},
                                           {"state", 2},
                                           {"remain_time", 1800},
                                           {"total_time", 3600},
                                           {"path", path}});
        Conn::receive(Protocol::S_OTHER_PLAYER_ARMY, zlib::deflate(json::write(march)));
    }
}

// Unscoped, so that the values can stand among the benchmark's integer arguments and be cast back
// from them.
enum Scene { Idle, Whole, Dragged };

void mapSceneFrame(benchmark::State& state)
{
    Player player;
    player.say("until idle");
    openMap();
    player.say("run 2000");
    sendMarches(static_cast<int>(state.range(1)));
    player.say("run 1000");
    Stage& stage = Window::get().stage();
    const RenderTarget picture = pictureOfStage();
    // Drawn once in full before the loop, so the timed frames start from a finished picture.
    draw(picture, true);
    const auto scene = static_cast<Scene>(state.range(0));
    if (scene == Dragged)
        Window::get().finger(0, TouchPhase::Began, {320, 480});
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        // The finger stays down and moves 10 a frame between 480 and 780: frame 30 gives 480,
        // frame 45 gives 630, frame 60 gives 780, then it turns back.
        if (scene == Dragged) // to and fro, never losing the marches from sight
            Window::get().finger(0, TouchPhase::Moved, {320, 480.0 + 10 * std::abs(frame % 60 - 30)});
        Loop::get().advance(kFrameMs);
        draw(picture, scene == Whole);
    }
    // Read once after the loop and not averaged over the frames.
    state.counters["calls"] = stage.stats().drawCalls;
    state.counters["quads"] = stage.stats().quads;
}

/// In its window, while nobody touches it.
void mapAtRest(benchmark::State& state)
{
    Player player(false);
    player.say("until idle");
    openMap();
    player.say("run 2000");
    sendMarches(static_cast<int>(state.range(0)));
    player.say("run 1000");
    // The result is the counter; the time reported beside it is only how long the measuring took.
    // One iteration is enough, as `shareOfCore` does its own watching.
    for (auto _ : state)
        state.counters["% of a core"] = 100 * shareOfCore(150);
}

/// All tiles in sight and those around them, each time with other things on them.
std::string tiles(int count, int turn)
{
    // Without a game there is no map to ask, and any fixed place serves for a text that is only
    // inflated and parsed.
    const GridPoint middle = Game::instance ? Game::instance->worldView()->worldVO().screenCenterIndex() : GridPoint{100, 100};
    Value map = Value::list();
    // Rows of 20 tiles: 1,000 of them fill 50 rows, from 25 above the centre to 24 below. Places
    // and ids stay the same from turn to turn while type and level move on: tile 7 has type 7 and
    // level 8 in turn 0, type 8 and level 9 in turn 1.
    for (int i = 0; i < count; ++i)
        map.push(Value::object({{"x", middle.x - 10 + i % 20},
                                {"y", middle.y - 25 + i / 20},
                                {"t", (i + turn) % 10},
                                {"i", i + 1},
                                {"c", 1},
                                {"n", "Place " + std::to_string(i % 50)},
                                {"l", 1 + (i + turn) % 30},
                                {"r", ""},
                                {"ln", ""},
                                {"leg", ""},
                                {"m", ""},
                                {"def", 0},
                                {"hp", 1}}));
    return json::write(Value::object({{"map", map}}));
}

// The floor to compare `tilesToTheMap` with: the same kind of body, inflated and parsed with no
// game behind it.
void tilesByLibrariesAlone(benchmark::State& state)
{
    const std::string text = tiles(static_cast<int>(state.range(0)), 0);
    const std::string body = rt::zlib::deflate(text);
    // The parser is told not to copy its input (the `false` below), so simdjson needs its padding
    // to be readable behind the text.
    std::string room(text.size() + simdjson::SIMDJSON_PADDING, '\0');
    libdeflate_decompressor* inflater = libdeflate_alloc_decompressor();
    simdjson::dom::parser parser;
    for (auto _ : state) {
        std::size_t length = 0;
        libdeflate_zlib_decompress(inflater, body.data(), body.size(), room.data(), text.size(), &length);
        simdjson::dom::element document;
        benchmark::DoNotOptimize(parser.parse(room.data(), length, false).get(document));
    }
    libdeflate_free_decompressor(inflater);
}

void tilesToTheMap(benchmark::State& state)
{
    Player player;
    player.say("until idle");
    openMap();
    player.say("run 2000");
    // Two bodies take turns, so every message changes every tile; the same one twice would bring
    // nothing new.
    const std::string bodies[] = {rt::zlib::deflate(tiles(static_cast<int>(state.range(0)), 0)),
                                  rt::zlib::deflate(tiles(static_cast<int>(state.range(0)), 1))};
    int turn = 0;
    for (auto _ : state) {
        Conn::receive(Protocol::S_MAP_BUILDING_DATA, bodies[++turn % 2]);
        // With 1 as the second argument the loop's step after the message is timed too; with 0
        // only the receiving is.
        if (state.range(1))
            Loop::get().advance(0);
        // What is still pending is worked off while the clock stands, or the next iteration would
        // pay for it.
        state.PauseTiming();
        Loop::get().advance(0);
        player.say("received"); // the pilot keeps every message until it is asked for them; a player's client doesn't
        state.ResumeTiming();
    }
}

BENCHMARK(enterMap)->Unit(benchmark::kMillisecond)->Iterations(5);
// Six runs, each scene with and without marches. Real time decides how many iterations are made,
// and the CPU time covers all threads of the process, not just the one that draws.
BENCHMARK(mapSceneFrame)
    ->ArgNames({"idle0_whole1_dragged2", "marches"})
    ->ArgsProduct({{Idle, Whole, Dragged}, {0, 50}})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK(mapAtRest)->ArgName("marches")->Arg(0)->Arg(50)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK(tilesByLibrariesAlone)->Arg(1000);
BENCHMARK(tilesToTheMap)->ArgNames({"tiles", "withTheirPictures"})->ArgsProduct({{1000}, {0, 1}});

} // namespace
