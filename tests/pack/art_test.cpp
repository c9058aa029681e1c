/*
 * Tests how pictures are listed, drawn and packed. The first test reads a list written on the
 * spot, the second draws the real wall pieces from the content folder and looks for holes between
 * them, and the third packs a small folder several times to see when files are drawn again.
 * Whatever the tests write goes into temporary folders.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>

#include "../../tools/pack/Art.h"
#include "../../tools/pack/ArtList.h"
#include "../../tools/pack/Source.h"
#include "Paths.h"
#include "TempFolder.h"

namespace fs = std::filesystem;

namespace
{

const std::string content = sourceDir() + "/content";

TEST(PictureList, NamesRowsOfPictures)
{
    const TempFolder temp;
    const std::string path = temp.at("list.txt");
    // The range makes three entries and keeps the leading zero in the names, while $ becomes the
    // bare number: walk_08 gets the argument 8. Together with "still" that makes four.
    source::write(path, "# Frames\nwalk_{08-10}  20x30  turn $ 10\n\nstill 5x6 icon 🔨   # one\n");
    const std::vector<art::Entry> entries = art::readList(path);
    ASSERT_EQ(entries.size(), 4u);
    EXPECT_EQ(entries[0].name, "walk_08");
    EXPECT_EQ(entries[0].args, (std::vector<std::string>{"8", "10"}));
    EXPECT_EQ(entries[2].name, "walk_10");
    EXPECT_EQ(entries[3].height, 6);
    EXPECT_EQ(entries[3].args, std::vector<std::string>{"🔨"});

    // Without a size the line can't be read, and the whole list is refused.
    source::write(path, "still icon 🔨\n");
    EXPECT_THROW(art::readList(path), std::runtime_error);
}

TEST(TownWall, HasNoGapsBetweenItsPieces)
{
    const City city = readCity(content);
    art::Recipes recipes;
    art::addTown(recipes, city);
    const Outline windows = city.outline("wallPiece");
    const std::vector<art::Entry> entries = art::readList(content + "/art/atlas/city/wall.txt");
    // Entry i is drawn for window i, so both lists need the same length and the same order.
    ASSERT_EQ(entries.size(), windows.size());

    std::vector<std::unique_ptr<art::Canvas>> pieces;
    for (const art::Entry& entry : entries) {
        pieces.push_back(std::make_unique<art::Canvas>(entry.width, entry.height));
        recipes.at(entry.recipe)(*pieces.back(), art::Args(entry.args));
    }
    // Tells whether a piece covers this point of the city with a fully opaque pixel. The point is
    // moved into each piece's own coordinates by taking off the window's corner; the top byte of a
    // pixel is its alpha, and 255 is the full value.
    const auto solid = [&](int x, int y) {
        for (std::size_t i = 0; i < pieces.size(); ++i) {
            const int px = x - static_cast<int>(windows[i].x), py = y - static_cast<int>(windows[i].y);
            if (px >= 0 && py >= 0 && px < pieces[i]->width && py < pieces[i]->height &&
                pieces[i]->pixels()[py * pieces[i]->width + px] >> 24 == 255)
                return true;
        }
        return false;
    };
    const Outline top = city.outline("wallTop");
    const double high = city.length("wallHeight");
    // Follows the top edge from corner to corner, leaving out two pixels at either end. Corners
    // with the same x give no steps, so the division below never meets a zero width.
    for (std::size_t i = 1; i < top.size(); ++i)
        for (double x = top[i - 1].x + 2; x < top[i].x - 2; ++x) {
            // The height of the edge at x, on the straight line between the corners: from (100,
            // 50) to (200, 90), x = 150 gives 50 + 40 * 50 / 100 = 70.
            const double y = top[i - 1].y + (top[i].y - top[i - 1].y) * (x - top[i - 1].x) / (top[i].x - top[i - 1].x);
            // Looks just below the top, in the middle and just above the foot of the wall.
            for (double share : {0.05, 0.5, 0.95})
                ASSERT_TRUE(solid(static_cast<int>(x), static_cast<int>(y + high * share))) << x << ", " << share;
        }
}

TEST(PackedArt, KnowsWhatItHasDrawn)
{
    const TempFolder temp;
    const std::string folder = temp.path;
    fs::create_directories(folder + "/in/art/images");
    fs::create_directories(folder + "/in/art/atlas/ui");
    fs::copy(content + "/city.txt", folder + "/in/city.txt");
    source::write(folder + "/in/art/images/items.txt", "1.jpg 20x20 tile red ⚙️\n2.png 20x20 icon ⚙️\n");
    source::write(folder + "/in/art/atlas/ui/ui.txt", "a/b 222x60 button blue\nc 30x30 dot gold\n");
    packArt(folder + "/in", folder + "/out");

    EXPECT_TRUE(fs::exists(folder + "/out/assets/images/items/1.jpg"));
    EXPECT_TRUE(fs::exists(folder + "/out/assets/images/items/2.png"));
    const std::string picture = folder + "/out/atlas/ui/ui.png", xml = source::read(folder + "/out/atlas/ui/ui.xml");
    EXPECT_NE(xml.find("name=\"a/b\""), xml.npos);
    EXPECT_NE(xml.find("width=\"222\" height=\"60\""), xml.npos);

    // An hour back, so that a rewritten file is told apart even where file times are coarse.
    const auto long_ago = fs::file_time_type::clock::now() - std::chrono::hours(1);
    fs::last_write_time(picture, long_ago);
    packArt(folder + "/in", folder + "/out");
    EXPECT_EQ(fs::last_write_time(picture), long_ago);
    // A changed line must have the sheet drawn again, while the unchanged lists above left it
    // alone.
    source::write(folder + "/in/art/atlas/ui/ui.txt", "a/b 222x60 button red\n");
    packArt(folder + "/in", folder + "/out");
    EXPECT_NE(fs::last_write_time(picture), long_ago);

    // The misspelt recipe has to stop the packing instead of leaving out the picture.
    source::write(folder + "/in/art/atlas/ui/ui.txt", "a/b 222x60 buton red\n");
    EXPECT_THROW(packArt(folder + "/in", folder + "/out"), std::runtime_error);
}

} // namespace
