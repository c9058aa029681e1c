// A scene like the world map's: 440 tiles of several pictures and a text, footprints along the ways, and 50 marches.
#include <benchmark/benchmark.h>

#include "runtime/core/Loop.h"
#include "runtime/device/Window.h"
#include "runtime/display/Gpu.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextField.h"

using namespace rt;

namespace {

// 20 by 22 gives the 440 tiles.
constexpr int kAcross = 20, kDown = 22, kFootprints = 3000, kMarches = 50;
constexpr double kTile = 48;

/// An atlas of 64 half transparent pictures.
std::vector<Ref<Texture>> atlas()
{
    // Every byte is 200, alpha too, so whatever lies below a picture shows through it.
    const Ref<Texture> page = Texture::fromBitmap({512, 512, std::vector<std::uint8_t>(512 * 512 * 4, 200)});
    std::vector<Ref<Texture>> cut;
    // Eight by eight squares of 64 pixels: picture 10 starts at 128, 64.
    for (int i = 0; i < 64; ++i)
        cut.push_back(page->region({i % 8 * 64.0, i / 8 * 64.0, 64, 64}));
    return cut;
}

// Builds the scene under one container, so that moving that container drags the whole map. Ground,
// buildings and marks are cut from a page each, so neighbours in drawing order often differ in
// texture.
struct Map {
    const std::vector<Ref<Texture>> ground = atlas(), buildings = atlas(), marks = atlas();
    Ref<Container> all = make<Container>();
    std::vector<Ref<Container>> marches;

    explicit Map(Stage& stage)
    {
        stage.add(all);
        const auto tiles = all->addNew<Container>();
        for (int i = 0; i < kAcross * kDown; ++i) {
            const auto tile = tiles->addNew<Container>();
            // Tile 45 is in column 5 of row 2, at 240, 96.
            tile->moveTo(i % kAcross * kTile, i / kAcross * kTile);
            add(*tile, ground, i, kTile);
            if (i % 3 == 0)
                add(*tile, buildings, i, 40);
            if (i % 5 == 0)
                tile->addNew<TextField>(0, 0, "Lv " + std::to_string(i % 30), TextFormat{14});
        }
        const auto ways = all->addNew<Container>();
        // 60 footprints in a row, 15 pixels apart, in 50 rows 20 pixels apart.
        for (int i = 0; i < kFootprints; ++i)
            add(*ways, marks, i, 8)->moveTo(i % 60 * 15, i / 60 * 20);
        for (int i = 0; i < kMarches; ++i) {
            marches.push_back(all->addNew<Container>());
            add(*marches.back(), buildings, i, 30);
        }
        march(0);
    }
    static Image* add(Container& parent, const std::vector<Ref<Texture>>& from, int i, double size)
    {
        const auto image = parent.addNew<Image>(from[static_cast<std::size_t>(i % 64)]);
        // The pictures are 64 pixels wide, so a size of 48 means a scale of 0.75.
        image->setScale(size / 64);
        return image;
    }
    void march(int frame)
    {
        // The place depends on the frame alone and starts over every 100 frames. March 30 starts
        // at 210, 730 and is at 217, 734 in frame 10.
        for (int i = 0; i < kMarches; ++i)
            marches[static_cast<std::size_t>(i)]->moveTo(i * 37 % 900 + frame % 100 * 0.7, i * 91 % 1000 + frame % 100 * 0.4);
    }
};

enum Scene { Marching, Whole, Dragged };

void mapFrame(benchmark::State& state)
{
    Loop::reset(true);
    Device::reset({});
    std::string error;
    if (!Window::open(Device::get().profile(), true, error))
        return state.SkipWithError(error.c_str());
    Stage& stage = Window::get().stage();
    {
        // The block ends before the window closes, so the map and the picture are released while
        // it is still open.
        Map map(stage);
        const RenderTarget picture(640, 960);
        const RenderTarget::Use use(picture);
        stage.render();
        stage.render();
        int frame = 0;
        for (auto _ : state) {
            ++frame;
            map.march(frame);
            // The minus binds first and the remainder keeps its sign, so the map goes left and up:
            // frame 130 puts it at -30, -10.
            if (state.range(0) == Dragged)
                map.all->moveTo(-frame % 100, -frame % 60);
            // Whole passes false and has everything drawn; the other two let the stage draw only
            // what changed.
            stage.render(nullptr, state.range(0) != Whole);
            if (frame % 8 == 0)
                benchmark::DoNotOptimize(picture.read({0, 0, 1, 1})); // or the frames pile up
        }
        state.counters["calls"] = stage.stats().drawCalls;
        state.counters["quads"] = stage.stats().quads;
    }
    Window::close();
}
BENCHMARK(mapFrame)
    ->ArgName("marching0_whole1_dragged2")
    ->DenseRange(Marching, Dragged)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

} // namespace
