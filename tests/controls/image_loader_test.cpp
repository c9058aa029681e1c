/*
 * Loads small PNG files from a temporary folder and checks when the loader reports completion and
 * which picture it holds meanwhile. Results arrive while the loop settles, so the tests compare
 * the state before and after that.
 */
#include "Fixture.h"

#include <filesystem>
#include <fstream>

#include "TempFolder.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/data/Files.h"

namespace {

struct ImageLoaderTest : ControlsTest {
    ImageLoaderTest()
    {
        for (const int side : {8, 16})
            std::ofstream(folder + "/" + std::to_string(side) + ".png", std::ios::binary)
                << Bitmap{side, side, std::vector<std::uint8_t>(static_cast<std::size_t>(side * side * 4), 255)}.encodePng();
        Files::setRoots(folder, folder);
        ear->hear(loader, "complete");
    }

    // Comes first because folder reads its path, and members are initialized in the order of their
    // declaration.
    const TempFolder temp;
    const std::string folder = temp.path;
    Ref<ImageLoader> loader = stage->addNew<ImageLoader>();
    Ref<Ear> ear = make<Ear>();
};

} // namespace

TEST_F(ImageLoaderTest, OnlyTheLastSourceReports)
{
    loader->setSource("8.png");
    loader->setSource("16.png");
    EXPECT_TRUE(ear->heard.empty()) << "never inside the call";
    Loop::get().settle();
    EXPECT_EQ(ear->heard, Heard{"complete"});
    EXPECT_EQ(loader->layoutWidth(), 16);

    loader->setSource("missing.png");
    Loop::get().settle();
    // A missing file adds no event, and the earlier success no longer counts as loaded.
    EXPECT_EQ(ear->heard, Heard{"complete"});
    EXPECT_FALSE(loader->isLoaded());
}

TEST_F(ImageLoaderTest, TheSameSourceAgainKeepsThePicture)
{
    loader->setSource("8.png");
    Loop::get().settle();
    const Texture* shown = loader->texture();
    ASSERT_TRUE(shown);
    loader->setSource("8.png");
    EXPECT_EQ(loader->texture(), shown) << "it doesn't flicker";
    Loop::get().settle();
    EXPECT_EQ(loader->texture(), shown);
    // The second request is reported too, although the texture stayed the same object.
    EXPECT_EQ(ear->heard, (Heard{"complete", "complete"}));
}
