// Walking and batching a scene of 5,000 images, against a bare loop that writes the same vertices.
#include <benchmark/benchmark.h>

#include "runtime/display/DrawList.h"
#include "runtime/display/Image.h"
#include "runtime/display/Painter.h"
#include "runtime/display/Stage.h"

using namespace rt;

namespace {

constexpr int kImages = 5000, kGroup = 50;
constexpr double kWidth = 640, kHeight = 960;

/// An atlas of 64 pictures.
const std::vector<Ref<Texture>>& pictures()
{
    // All pictures are cut from one page, which is what lets the whole scene go in a single draw
    // call.
    static const std::vector<Ref<Texture>> all = [] {
        const Ref<Texture> page = Texture::fromBitmap({256, 256, std::vector<std::uint8_t>(256 * 256 * 4, 255)});
        std::vector<Ref<Texture>> cut;
        for (int i = 0; i < 64; ++i)
            cut.push_back(page->region({i % 8 * 32.0, i / 8 * 32.0, 32, 32}));
        return cut;
    }();
    return all;
}
Ref<Texture> pictureOf(int i) { return pictures()[static_cast<std::size_t>(i % 64)]; }

// Image 20 lands at 140.5, 160.25. The largest place, 599.5 by 899.25, still leaves room for 32
// pixels, so no image reaches over the edge of the stage.
Rect placeOf(int i) { return {i * 37 % 600 + 0.5, i * 53 % 900 + 0.25, 32, 32}; }

/// 0 still, 1 all of it moving.
void sceneWalked(benchmark::State& state)
{
    const auto stage = make<Stage>(kWidth, kHeight);
    // 100 groups of 50 images, so that the walk goes through nested containers.
    for (int i = 0; i < kImages; i += kGroup) {
        const auto group = stage->addNew<Container>();
        for (int k = i; k < i + kGroup; ++k)
            group->addNew<Image>(pictureOf(k))->moveTo(placeOf(k).x, placeOf(k).y);
    }
    Painter painter;
    double shift = 0;
    for (auto _ : state) {
        if (state.range(0)) {
            // The shift alternates between 0.25 and 0, so the images step right and then back and
            // never drift. Quarters are exact in binary, so no rounding error builds up.
            shift = 0.25 - shift;
            for (const auto& group : stage->children())
                for (const auto& image : group->asContainer()->children())
                    image->setX(image->x() + (shift ? 0.25 : -0.25));
        }
        painter.begin(kWidth, kHeight, 0);
        painter.paint(*stage);
        benchmark::DoNotOptimize(painter.quads());
    }
    // Checks the last frame. With an image left out or a batch broken up, the time couldn't be
    // compared with the bare loop's.
    if (painter.quads() != kImages || painter.drawCalls() != 1)
        state.SkipWithError("not the scene that was meant");
    stage->dispose();
}
BENCHMARK(sceneWalked)->ArgName("moving")->Arg(0)->Arg(1);

void sceneBareLoop(benchmark::State& state)
{
    struct Placed {
        Rect place, uv;
    };
    // Places and texture coordinates are worked out beforehand, so the loop below does little but
    // write vertices.
    std::vector<Placed> scene;
    for (int i = 0; i < kImages; ++i)
        scene.push_back({placeOf(i), pictureOf(i)->uv()});
    std::vector<Vertex> vertices(kImages * 4);
    for (auto _ : state) {
        // Each pass writes over the same 20,000 vertices, and corner moves this pointer on by one.
        Vertex* out = vertices.data();
        for (const auto& [place, uv] : scene) {
            const auto corner = [&](double x, double y, double u, double v) {
                *out++ = {
                    static_cast<float>(x), static_cast<float>(y), static_cast<float>(u), static_cast<float>(v), 0xFFFFFFFF, 0};
            };
            // The corners go round from the top left by way of the top right.
            corner(place.x, place.y, uv.x, uv.y);
            corner(place.right(), place.y, uv.right(), uv.y);
            corner(place.right(), place.bottom(), uv.right(), uv.bottom());
            corner(place.x, place.bottom(), uv.x, uv.bottom());
        }
        // Nothing reads the vertices, so the compiler has to be told that the writes matter.
        benchmark::ClobberMemory();
    }
}
BENCHMARK(sceneBareLoop);

} // namespace
