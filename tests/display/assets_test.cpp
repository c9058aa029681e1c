/*
 * Loads pictures, atlases and XML from a temporary folder through an AssetManager and checks under
 * which names they are found; further tests check bitmaps and the reading of PNG data. The fixture
 * writes the files first, load() queues paths and collects the reported ratios, and finish() turns
 * the loop until the work is done. Results may be looked at only after that. The bitmap tests need
 * no loop and build their pictures by formula, so the expected bytes are known.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

#include "TempFolder.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/data/Zlib.h"
#include "runtime/display/Assets.h"
#include "runtime/display/Png.h"

using namespace rt;

namespace {

class Assets : public testing::Test {
protected:
    void SetUp() override
    {
        Loop::reset(true);
        Files::setRoots(root, root + "/cache");
        const std::string picture = Bitmap{8, 4, std::vector<std::uint8_t>(8 * 4 * 4, 200)}.encodePng();
        write("atlas/ani/05/buildingAni_05.png", picture);
        // The upper-case ending must be recognised too. The entries try the edges: "wide" starts
        // at 6 in a picture of 8 and keeps 2 pixels, while "outside" and the one without a size
        // are left out.
        write("atlas/ani/05/buildingAni_05.XML", R"(<TextureAtlas><SubTexture name="05_2" x="4" y="0" width="4" height="4"/>
            <SubTexture name="05_1" x="0" y="0" width="3" height="4"/><SubTexture name="wide" x="6" y="0" width="100" height="4"/>
            <SubTexture name="outside" x="-9" y="90" width="4" height="4"/><SubTexture name="05_0"/></TextureAtlas>)");
        write("atlas/common/common.png", picture);
        // This name shares a prefix with entries of the other atlas, so a search by prefix has to
        // go through both.
        write("atlas/common/common.xml",
              R"(<TextureAtlas><SubTexture name="05_15" x="0" y="0" width="1" height="1"/></TextureAtlas>)");
        // XML that is no atlas is kept as a plain document.
        write("atlas/common/tree.xml", "<tree><leaf id='1'/></tree>");
        write("atlas/common/alone.png", picture);
        write("atlas/common/broken.png", "no picture");
        write("atlas/common/notes.txt", "x");
        write("atlas/common/.hidden.png", picture);
    }
    void TearDown() override
    {
        // The manager lets go of its assets while the loop it was loading with is still there.
        assets->dispose();
        Loop::reset(true);
    }
    void write(const std::string& path, std::string_view bytes)
    {
        const std::filesystem::path file = root + "/" + path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file, std::ios::binary) << bytes;
    }
    /// All reports of a load.
    std::shared_ptr<std::vector<double>> load(const std::vector<std::string>& paths)
    {
        // Shared with the callback, so the reports stay valid even when a caller drops the result
        // before the load has ended.
        const auto reports = std::make_shared<std::vector<double>>();
        assets->enqueue(paths);
        assets->loadQueue([reports](double ratio) { reports->push_back(ratio); });
        EXPECT_TRUE(reports->empty()); // always from the loop
        return reports;
    }
    static void finish()
    {
        // Finished work may bring new work with it, so settling once is not enough.
        while (Loop::get().pendingWork() > 0)
            Loop::get().settle();
        Loop::get().advance(5);
    }

    const TempFolder folder;
    const std::string root = folder.path;
    // Comes after root and folder, so it is destroyed before the folder is.
    const Ref<AssetManager> assets = make<AssetManager>();
};

TEST_F(Assets, areKnownByBaseName)
{
    const auto reports = load({"atlas"});
    EXPECT_TRUE(assets->isLoading());
    finish();
    EXPECT_FALSE(assets->isLoading());
    EXPECT_EQ(reports->back(), 1);
    // A ratio of 1 means the end, so it may be reported once only, however many files there are.
    EXPECT_EQ(std::count(reports->begin(), reports->end(), 1.0), 1);

    ASSERT_TRUE(assets->getTextureAtlas("buildingAni_05"));
    EXPECT_EQ(assets->getTextureAtlas("buildingAni_05")->names(), (std::vector<std::string>{"05_1", "05_2", "wide"}));
    EXPECT_EQ(assets->getTexture("wide")->width(), 2); // cut at the picture's edge
    ASSERT_EQ(assets->getTextures("05_").size(), 3u);  // over all atlases, by name
    // By name the order is 05_1, 05_15, 05_2, so the second one is the single pixel from the other
    // atlas.
    EXPECT_EQ(assets->getTextures("05_")[1]->width(), 1);
    EXPECT_EQ(assets->getTexture("alone")->width(), 8);
    EXPECT_EQ(assets->getXml("tree")->child("leaf").attribute("id"), "1");
    // An atlas description is used up by its atlas and is not offered as a document. In the same
    // way its picture is no texture of its own, as the loop below checks.
    EXPECT_FALSE(assets->getXml("common"));
    for (const char* missing : {"broken", "notes", ".hidden", "common"})
        EXPECT_FALSE(assets->getTexture(missing)) << missing;
}

TEST_F(Assets, everyLoadEndsOnce)
{
    // Four loads are queued before the loop turns: an empty one, one with nothing to find and two
    // of the same folder. None may swallow the end of another.
    const auto nothing = load({}), missing = load({"atlas/nowhere", "no.png"}), one = load({"atlas/common"}),
               same = load({"atlas/common"});
    finish();
    for (const auto& reports : {nothing, missing, one, same}) {
        ASSERT_FALSE(reports->empty());
        EXPECT_EQ(reports->back(), 1);
        EXPECT_EQ(std::count(reports->begin(), reports->end(), 1.0), 1);
    }
}

TEST_F(Assets, whatIsRemovedWhileItLoadsStaysAway)
{
    load({"atlas"});
    // The load is still under way, so the atlas isn't there yet, and the removal has to hold when
    // its files arrive.
    assets->removeTextureAtlas("common");
    finish();
    EXPECT_FALSE(assets->getTextureAtlas("common"));
    EXPECT_TRUE(assets->getTextureAtlas("buildingAni_05"));

    const Ref<Texture> shown = assets->getTexture("05_1");
    assets->removeTextureAtlas("buildingAni_05");
    // Removing a name that is already gone must do nothing.
    assets->removeTextureAtlas("buildingAni_05");
    EXPECT_FALSE(assets->getTexture("05_1"));
    EXPECT_EQ(shown->width(), 3); // its user keeps it
    // The removal counts for the earlier load only; a new one brings the atlas back.
    load({"atlas/common"});
    finish();
    EXPECT_TRUE(assets->getTextureAtlas("common"));
}

TEST(Bitmaps, coloursAreMultipliedByAlphaAndRounded)
{
    Bitmap all{256, 256, {}};
    // Each pair of alpha and colour gets a pixel, 65536 in all, and the other two channels carry
    // further values derived from the colour.
    for (int alpha = 0; alpha < 256; ++alpha)
        for (int color = 0; color < 256; ++color)
            for (const int channel : {color, 255 - color, color / 2, alpha})
                all.rgba.push_back(static_cast<std::uint8_t>(channel));
    Bitmap drawn = all;
    drawn.premultiply();
    int wrong = 0;
    // i | 3 is the alpha of the same pixel: for i = 5 it is 7. Adding 127 before the division
    // rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
    for (std::size_t i = 0; i < all.rgba.size(); ++i)
        wrong += drawn.rgba[i] != (i % 4 == 3 ? all.rgba[i] : (all.rgba[i] * all.rgba[i | 3] + 127) / 255);
    EXPECT_EQ(wrong, 0);
}

/// A picture as the content tool packs it, one row after another through each filter.
std::string packed(const Bitmap& bitmap)
{
    // PNG stores numbers with the highest byte first.
    const auto number = [](std::size_t n) {
        return std::string{static_cast<char>(n >> 24), static_cast<char>(n >> 16), static_cast<char>(n >> 8),
                           static_cast<char>(n)};
    };
    const auto block = [&](const std::string& kind, const std::string& bytes) {
        // Four fixed bytes stand where the checksum belongs, so these pictures can be read only by
        // a reader that doesn't check it.
        return number(bytes.size()) + kind + bytes + "sum.";
    };
    const std::size_t row = static_cast<std::size_t>(bitmap.width) * 4;
    std::string rows;
    for (std::size_t y = 0; y < static_cast<std::size_t>(bitmap.height); ++y) {
        // The 21 rows of the test go through the five filters in turn, so each is used at least
        // four times.
        const std::size_t filter = y % 5;
        rows += static_cast<char>(filter);
        for (std::size_t x = 0; x < row; ++x) {
            const auto at = [&](std::size_t back, std::size_t up) {
                // Neighbours beyond the left or upper edge count as 0, as the filters demand.
                return x < back || y < up ? 0 : int{bitmap.rgba[(y - up) * row + x - back]};
            };
            const int a = at(4, 0), b = at(0, 1), c = at(4, 1), sum = a + b - c;
            // The last filter guesses with the neighbour closest to a + b - c; ties go to a, then
            // b. With a = 10, b = 20 and c = 12 the sum is 18, the distances are 8, 2 and 6, and b
            // is taken.
            const int pa = std::abs(sum - a), pb = std::abs(sum - b), pc = std::abs(sum - c);
            const int guesses[] = {0, a, b, (a + b) / 2, pa <= pb && pa <= pc ? a : pb <= pc ? b : c};
            // Only the difference to the guess is stored, and it wraps at 256.
            rows += static_cast<char>(at(0, 0) - guesses[filter]);
        }
    }
    const std::string bytes = zlib::deflate(rows);
    // The compressed bytes are split after 50, so the reader has to join the two IDAT blocks
    // before it unpacks them. The length of 5 keeps the zero bytes of the header.
    return "\x89PNG\r\n\x1a\n" + block("IHDR", number(bitmap.width) + number(bitmap.height) + std::string("\x08\x06\0\0\0", 5)) +
           block("IDAT", bytes.substr(0, 50)) + block("IDAT", bytes.substr(50)) + block("IEND", "");
}

TEST(Bitmap, readsPackedPicturesWithEveryFilter)
{
    Bitmap bitmap{13, 21, {}};
    for (unsigned i = 0, n = 1; i < 13 * 21 * 4; ++i, n = n * 1103515245 + 12345)
        bitmap.rgba.push_back(static_cast<std::uint8_t>(i % 300 < 150 ? i / 3 : n >> 16));
    const std::string png = packed(bitmap);
    const auto read = png::readPlain(png);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->width, 13);
    EXPECT_EQ(read->rgba, bitmap.rgba);
    // A picture cut anywhere before the name of its last block must be refused. The eight bytes
    // left out are that name and its checksum.
    for (std::size_t length = 0; length < png.size() - 8; ++length)
        EXPECT_FALSE(png::readPlain(std::string(png, 0, length)));
}

TEST(Bitmap, refusesWhatItCannotHold)
{
    const std::string png = Bitmap{3, 2, std::vector<std::uint8_t>(24, 7)}.encodePng();
    const Bitmap read = Bitmap::decode(png);
    EXPECT_EQ(read.width, 3);
    EXPECT_EQ(read.rgba, std::vector<std::uint8_t>(24, 7));

    std::string huge = png;
    // The width starts after 8 bytes of signature, 4 of length and 4 of name. Its highest byte
    // becomes 1, which adds 16777216.
    huge[16] = 1; // more than 16 million pixels wide
    EXPECT_TRUE(Bitmap::decode(huge).empty());
    for (const std::string& bad : {std::string(), png.substr(0, 30), std::string("\xff\xd8\xff\xc0"),
                                   std::string("\xff\xd8\xff\xe0\xff\xff"), std::string(100, '\0')})
        EXPECT_TRUE(Bitmap::decode(bad).empty());
    EXPECT_FALSE(Texture::fromBitmap({}));
    // 5 x 5 pixels need 100 bytes, so three can't make a texture.
    EXPECT_FALSE(Texture::fromBitmap({5, 5, {1, 2, 3}}));
}

} // namespace
