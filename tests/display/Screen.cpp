/*
 * Opens a small window in memory for a test, compares its screenshot with a stored picture and
 * makes textures from a colour function. SetUp resets the loop and the device before it opens the
 * window, and TearDown closes the window before it resets the loop again. A comparison counts the
 * pixels that are clearly off and allows a small part of them.
 */
#include "Screen.h"

#include <cstdlib>
#include <fstream>
#include <sstream>

#include "Paths.h"

using namespace rt;

namespace {

constexpr int kSameChannel = 24;     // renderers round and filter a little differently
// Of 200 x 160 = 32000 pixels, 128 may differ.
constexpr double kOddPixels = 0.004; // and some edges fall on another pixel

std::string readFile(const std::string& path)
{
    std::ostringstream bytes;
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    return bytes.str();
}

double partThatDiffers(const Bitmap& a, const Bitmap& b)
{
    // Pictures of another size count as wholly different, which also keeps the loop below inside
    // both buffers.
    if (a.width != b.width || a.height != b.height)
        return 1;
    int odd = 0;
    for (std::size_t pixel = 0; pixel < a.rgba.size(); pixel += 4) {
        bool same = true;
        // Compares red, green and blue but not alpha. One channel that is too far off makes the
        // pixel odd.
        for (std::size_t i = pixel; i < pixel + 3; ++i)
            same &= std::abs(a.rgba[i] - b.rgba[i]) <= kSameChannel;
        odd += !same;
    }
    return odd / (static_cast<double>(a.width) * a.height);
}

} // namespace

void Screen::SetUp()
{
    Loop::reset(true);
    Profile profile;
    profile.width = kWidth;
    profile.height = kHeight;
    Device::reset(profile);
    std::string error;
    // A fatal failure here ends SetUp, so the stage isn't touched without a window.
    ASSERT_TRUE(Window::open(profile, true, error)) << error;
    stage().setColor(0x304050);
}

void Screen::TearDown()
{
    Window::close();
    Loop::reset(true);
}

void Screen::expectPicture(const std::string& name)
{
    const std::string path = sourceDir() + "/tests/display/pictures/" + name + ".png";
    const Bitmap shot = Window::get().screenshot();
    // Writes the reference and returns without comparing, so such a run proves nothing about the
    // drawing.
    if (std::getenv("UPDATE_PICTURES")) {
        std::ofstream(path, std::ios::binary) << shot.encodePng();
        return;
    }
    // A missing reference decodes to an empty picture, whose size differs, so it is reported as
    // 100 %.
    const double odd = partThatDiffers(shot, Bitmap::decode(readFile(path)));
    if (odd <= kOddPixels)
        return;
    const std::string seen = testing::TempDir() + name + ".png";
    std::ofstream(seen, std::ios::binary) << shot.encodePng();
    ADD_FAILURE() << odd * 100 << " % of the pixels differ from " << path << "; drawn was " << seen;
}

Ref<Texture> Screen::texture(int width, int height, const std::function<std::uint32_t(int x, int y)>& color)
{
    Bitmap bitmap{width, height, {}};
    // Colours are given as ARGB and stored as RGBA: 0xFFC03030 becomes C0, 30, 30, FF. The
    // function is called four times for a pixel and must give the same answer each time.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (const int shift : {16, 8, 0, 24})
                bitmap.rgba.push_back(static_cast<std::uint8_t>(color(x, y) >> shift));
    return Texture::fromBitmap(std::move(bitmap));
}

Ref<Texture> Screen::frameTexture()
{
    return texture(20, 20, [](int x, int y) -> std::uint32_t {
        // The border is 6 wide on both sides, as 20 - 6 = 14. Corners, upright sides, top and
        // bottom, and the centre get a colour each, so a part drawn in the wrong place stands out.
        const bool side = x < 6 || x >= 14, cap = y < 6 || y >= 14;
        return side && cap ? 0xFFC03030 : side ? 0xFF30A040 : cap ? 0xFF3050C0 : 0xFFE8E0C0;
    });
}
