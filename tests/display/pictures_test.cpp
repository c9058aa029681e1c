// Reference pictures of what is easily drawn wrong. None holds text, whose shapes depend on the fonts.
#include "Screen.h"

#include <turbojpeg.h>

#include "TempFolder.h"
#include "runtime/data/Files.h"
#include "runtime/display/DrawList.h"
#include "runtime/display/Gpu.h"
#include "runtime/display/Image.h"
#include "runtime/display/Painter.h"
#include "runtime/display/StillFilter.h"
#include "runtime/display/TextField.h"

using namespace rt;

namespace {

class Pictures : public Screen {
protected:
    // Returns a plain pointer that owns nothing; it is good while the stage or the caller holds
    // the object.
    template <class T> T* at(const Ref<T>& object, double x, double y)
    {
        stage().add(object)->moveTo(x, y);
        return object.get();
    }
    Ref<NineSlice> slice(double width, double height, double textureScale = 1)
    {
        // The centre starts at 6 and is 8 wide, which leaves a border of 6 on all sides of the 20
        // x 20 frame.
        const auto made = make<NineSlice>(frameTexture(), Rect{6, 6, 8, 8}, textureScale);
        made->resize(width, height);
        return made;
    }
};

/// What the most different channel differs by.
int farthest(const Bitmap& one, const Bitmap& other)
{
    int most = 0;
    // Takes for granted that both pictures have the same size.
    for (std::size_t i = 0; i < one.rgba.size(); ++i)
        most = std::max(most, std::abs(one.rgba[i] - other.rgba[i]));
    return most;
}

TEST_F(Pictures, nineSlicesOfEverySize)
{
    at(slice(80, 50), 10, 10);
    // Both corners need 6 + 6 = 12, so nothing is left for the centre. The next one is narrower
    // still, and its corners have to shrink.
    at(slice(12, 50), 100, 10); // just its corners
    at(slice(5, 50), 120, 10);  // squashed
    at(slice(60, 6), 130, 10);
    at(slice(0, 50), 130, 30); // nothing
    at(slice(60, 30, 0.5), 130, 25);
    const auto frame = frameTexture(); // cut in one direction only
    // The centre reaches from top to bottom, so there are only left, middle and right parts. The
    // line after this cuts the other way.
    at(make<NineSlice>(frame, Rect{6, 0, 8, frame->height()}), 10, 80)->resize(90, 20);
    at(make<NineSlice>(frame, Rect{0, 6, frame->width(), 8}), 110, 70)->resize(20, 80);
    // The centre is a single pixel between borders of 10 and 9, so it is stretched a lot and must
    // not take colour from its neighbours.
    const auto onePixelCentre = make<NineSlice>(frameTexture(), Rect{10, 10, 1, 1});
    onePixelCentre->resize(50, 50);
    at(onePixelCentre, 140, 80);
    expectPicture("nineSlices");
}

TEST_F(Pictures, clipsFollowTheirParents)
{
    const auto clipped = [this](double scale, double rotation) {
        const auto outer = make<Container>();
        outer->setScale(scale);
        outer->setRotation(rotation);
        const auto window = outer->addNew<Container>();
        // Clips are given in the container's own coordinates. Together with the inner one, what
        // remains of the frame is x from 5 to 20 and y from 10 to 25, before the outer scale and
        // rotation.
        window->setClipRect(Rect{5, 5, 30, 20});
        window->addNew<Quad>(100, 100, 0xD08030);
        const auto inner = window->addNew<Container>(); // clips nest
        inner->setClipRect(Rect{0, 10, 20, 100});
        inner->addNew<NineSlice>(frameTexture(), Rect{6, 6, 8, 8})->resize(60, 30);
        return outer;
    };
    at(clipped(1, 0), 0, 0);
    at(clipped(2, 0), 50, 0);
    at(clipped(2, 0.5), 60, 60);
    const auto mirrored = clipped(1, 0);
    // A negative scale turns left and right around, so the clip's edges change places and it
    // spreads to the left of x = 190.
    mirrored->setScale(-2, 1);
    at(mirrored, 190, 100);
    const auto empty = clipped(1, 0);
    // A clip without width must hide everything below it and not count as no clip.
    empty->setClipRect(Rect{0, 0, 0, 50});
    at(empty, 150, 10);
    expectPicture("clips");
}

TEST_F(Pictures, coloursOfRows)
{
    // Three things of different colour and kind in one container, so a filter has to work on the
    // group and not on one kind of object.
    const auto row = [this](double y, Ref<Filter> filter) {
        const auto made = make<Container>();
        made->addNew<Image>(frameTexture())->setScale(1.5);
        made->addNew<Quad>(30, 30, 0x20C060)->moveTo(40, 0);
        made->addNew<Quad>(30, 30, 0xE04020)->moveTo(80, 0);
        made->setFilter(std::move(filter));
        return at(made, 10, y);
    };
    row(5, nullptr);
    const Container* grey = row(40, ColorMatrixFilter::grey());
    const auto bright = make<ColorMatrixFilter>();
    bright->adjustBrightness(0.1);
    bright->adjustBrightness(0.1); // adds up
    row(75, bright);
    // A filter inside another one, under a half transparent parent.
    Container* faint = row(110, ColorMatrixFilter::grey());
    faint->setAlpha(0.5);
    const auto inner = faint->addNew<Quad>(30, 30, 0x404040);
    inner->moveTo(120, 0);
    // The same filter object also serves the row at 75, so it can't keep anything that belongs to
    // one owner.
    inner->setFilter(bright);
    at(make<Image>(frameTexture()), 160, 10)->setColor(0xFF8080);
    expectPicture("colours");
    // A limit on the cost: filters must not split the scene into many draw calls.
    EXPECT_LE(stage().stats().drawCalls, 6);
    EXPECT_TRUE(grey->filter());
}

TEST_F(Pictures, glowsAroundContainers)
{
    const auto shape = make<Container>();
    shape->addNew<Quad>(40, 20, 0xD0D0D0);
    shape->addNew<Quad>(20, 40, 0x8080D0)->moveTo(10, 10);
    shape->setFilter(make<GlowFilter>(0x00FF00, 1, 10));
    at(shape, 30, 30);
    const auto thin = make<Quad>(40, 40, 0x806020);
    // A blur of 1 is the smallest glow here, next to a wide one above and a scaled and turned one
    // below.
    thin->setFilter(make<GlowFilter>(0xFFFF00, 1, 1));
    at(thin, 120, 20);
    const auto scaled = make<Container>();
    scaled->setScale(0.5);
    scaled->setRotation(0.6);
    scaled->addNew<Quad>(80, 40, 0xF0F0F0)->setFilter(make<GlowFilter>(0xFF0000, 0.7, 4));
    at(scaled, 120, 90);
    expectPicture("glows");

    // Nothing is set on the container or its filter, only a child moves. A glow kept from the last
    // picture would show the old outline.
    shape->childAt(1)->moveTo(30, 10); // the glow follows what is below
    expectPicture("glowsChanged");
}

TEST_F(Pictures, tilesAndTurnedImages)
{
    // Neither side is a multiple of the tile's 20 pixels, so the last column and row are cut: 2.5
    // by 3.5 tiles. With the scale of 0.5 on the next line, 33 pixels hold 3.3 tiles.
    at(make<TiledImage>(frameTexture()), 5, 5)->resize(50, 70);
    at(make<TiledImage>(frameTexture(), 0.5), 65, 5)->resize(33, 33);
    const auto turned = make<Image>(frameTexture());
    // The pivot is the centre of the 20 x 20 picture, so the image turns and grows around the
    // point where it is placed.
    turned->setPivot(10, 10);
    turned->setRotation(0.785);
    turned->setScale(2);
    at(turned, 150, 40);
    // A part of an atlas doesn't mix with its neighbours, however large it is drawn.
    const auto atlas = texture(3, 1, [](int x, int) { return x == 1 ? 0xFFFFFFFF : 0xFFFF0000; });
    at(make<Image>(atlas->region({1, 0, 1, 1})), 10, 90)->setScale(60);
    // An image without a texture has to be accepted and draw nothing.
    at(make<Image>(Ref<Texture>()), 0, 0);
    // The same half transparent pixel is drawn twice, here marked as opaque and below without the
    // mark, so the picture shows what the mark does.
    const auto opaque = make<Image>(texture(1, 1, [](int, int) { return 0x80FFFFFF; }));
    opaque->setOpaque(true);
    at(opaque, 100, 90)->setScale(40);
    at(make<Image>(texture(1, 1, [](int, int) { return 0x80FFFFFF; })), 150, 90)->setScale(40);
    expectPicture("tiles");
}

TEST_F(Pictures, transparentCornersMayBeLeftOut)
{
    // The switch is shared by the whole program, so its value is kept and put back at the end.
    const bool before = DrawList::largeAlone;
    // These leave different corners empty: all four, all but one, an off-centre disc, and last a
    // picture with nothing in it at all.
    const std::function<bool(int, int)> shapes[] = {
        [](int x, int y) { return std::abs(x - 40) + std::abs(y - 30) < 29; }, // a diamond
        [](int x, int y) { return x > 50 && y < 12; },                         // in a corner, up to the edge
        [](int x, int y) { return (x - 20) * (x - 20) + (y - 40) * (y - 40) < 200; },
        [](int, int) { return false; },
    };
    for (const auto& shape : shapes)
        for (const double scale : {1.0, 1.7}) {
            stage().removeChildren(true);
            const auto picture = texture(80, 60, [&](int x, int y) { return shape(x, y) ? 0xFF40C080 : 0; });
            // The quarter pixel puts the edges between pixels, where a cut outline would first
            // differ from the full rectangle.
            at(make<Image>(picture), 20.25, -9)->setScale(scale); // reaches over the edge
            const auto turned = at(make<Image>(picture), 100, 70);
            turned->setRotation(0.6);
            Bitmap drawn[2];
            for (const bool outlined : {false, true}) {
                DrawList::largeAlone = outlined;
                // The background differs by 1 in blue between the two drawings, which the
                // tolerance of 2 below has to cover.
                stage().setColor(outlined ? 0x000001 : 0); // or it would take the last picture
                drawn[outlined] = Window::get().screenshot();
            }
            EXPECT_LE(farthest(drawn[0], drawn[1]), 2);
        }
    DrawList::largeAlone = before;
}

TEST_F(Pictures, whatLiesUnderAWallNeedsNoDrawing)
{
    const struct {
        // The places try fractions, a wall that covers the stage, one that is turned, and ones
        // that reach over the edges. Wrongly leaving out what is only partly hidden would show at
        // the rim.
        double x, y, scale, rotation;
    } places[] = {{20.5, 30.25, 1, 0}, {-30, -9.5, 1.3, 0}, {0, 0, 4, 0}, {150.7, 20, 1, 0}, {60, 60, 1, 0.4}, {190, 150, 1, 0}};
    for (const auto& place : places) {
        SCOPED_TRACE(place.x);
        Bitmap drawn[2];
        // The first drawing paints everything and is the measure. The wall's pixels are all
        // opaque, so setting the mark may save work but must not change the picture.
        for (const bool opaque : {false, true}) {
            stage().removeChildren(true);
            for (int i = 0; i < 60; ++i)
                at(make<Image>(frameTexture()), i % 10 * 20.3, i / 10 * 26.1);
            // The column goes into green and the row into blue, at most 178 and 69, so a wall
            // shifted by a pixel or more would be noticed.
            const auto wall = at(make<Image>(texture(90, 70, [](int x, int y) { return 0xFF000000U | static_cast<unsigned>(x * 512 + y); })), place.x,
                                 place.y);
            wall->setOpaque(opaque);
            wall->setScale(place.scale);
            wall->setRotation(place.rotation);
            // Lies above the wall and lets it shine through, so it must still be drawn after it.
            at(make<Quad>(60, 20, 0x206080), 40, 40)->setAlpha(0.5);
            drawn[opaque] = Window::get().screenshot();
        }
        EXPECT_LE(farthest(drawn[0], drawn[1]), 2);
    }
}

TEST_F(Pictures, everythingComesBackAfterALostContext)
{
    at(slice(80, 50), 10, 10);
    const auto glowing = make<Quad>(40, 40, 0x806020);
    glowing->setFilter(make<GlowFilter>(0xFFFF00, 1, 10));
    at(glowing, 120, 40);
    expectPicture("context");
    // All that the graphics context held is lost here, and the same reference must come out again
    // without any change to the scene.
    ASSERT_TRUE(Window::get().renewContext());
    expectPicture("context");
}

TEST_F(Pictures, filesAreReadAgainAfterALostContext)
{
    const TempFolder application;
    // The picture is loaded by name, so it can be read from its file again after a loss.
    Files::setRoots(application.path, application.path + "/cache");
    Bitmap cut{80, 60, std::vector<std::uint8_t>(std::size_t{4} * 80 * 60)};
    for (int y = 0; y < 60; ++y)
        for (int x = 0; x < 60 - y; ++x)
            for (const int channel : {0, 1, 2, 3})
                cut.rgba[static_cast<std::size_t>((y * 80 + x) * 4 + channel)] = static_cast<std::uint8_t>(255 - x * channel);
    application.write("cut.png", cut.encodePng());

    const auto page = at(make<Image>(Texture::fromBitmap(Bitmap::load("cut.png"))), 10, 10);
    at(make<Image>(page->texture()->region({5, 10, 60, 50})), 100, 30); // what can be seen is worked out when the pixels are gone
    const Bitmap before = Window::get().screenshot();
    // Shows that the empty half was noticed, so the drawing after a loss also depends on this
    // being kept or worked out again.
    EXPECT_LT(page->texture()->seen().area(), 1);
    // Twice, as a texture that was read again must itself still know its file.
    for (int loss = 0; loss < 2; ++loss) {
        ASSERT_TRUE(Window::get().renewContext());
        EXPECT_TRUE(Window::get().screenshot().rgba == before.rgba);
    }
    stage().removeChildren(true);
    const Bitmap empty = Window::get().screenshot();
    // Makes sure that the comparisons above could have failed: without the images the picture is
    // another one.
    EXPECT_FALSE(empty.rgba == before.rgba);

    at(make<Image>(Texture::fromBitmap(Bitmap::load("cut.png"))), 10, 10);
    Window::get().screenshot();
    // The file is spoiled after the first drawing, so only the reading after the loss fails. The
    // image then has to stay empty, as the last line checks, and not end the program.
    application.write("cut.png", "");
    ASSERT_TRUE(Window::get().renewContext());
    EXPECT_TRUE(Window::get().screenshot().rgba == empty.rgba);
}

/// Colours that differ from place to place.
std::string largeJpeg(int width, int height)
{
    Bitmap bitmap{width, height, {}};
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (const int channel : {x / 5 + y / 3, x * y / 900, (x / 40 + y / 40) % 2 * 200, 255})
                bitmap.rgba.push_back(static_cast<std::uint8_t>(channel));
    // With no buffer given, the library allocates one, which has to go back through tjFree.
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    // Asks the library for a restart marker after each block of the picture, which allows decoding
    // to begin in the middle. It is unset below so that later pictures are written as usual.
    setenv("TJ_RESTART", "1B", 1);
    const tjhandle writer = tjInitCompress();
    // A pitch of 0 means rows without gaps, that is width * 4 bytes.
    tjCompress2(writer, bitmap.rgba.data(), width, 0, height, TJPF_RGBA, &bytes, &size, TJSAMP_420, 90, 0);
    std::string jpeg(reinterpret_cast<char*>(bytes), size);
    tjFree(bytes);
    tjDestroy(writer);
    unsetenv("TJ_RESTART");
    return jpeg;
}

TEST_F(Pictures, largeOnesHoldWhatIsInSightAndLookTheSame)
{
    const TempFolder application;
    Files::setRoots(application.path, application.path + "/cache");
    const std::string jpeg = largeJpeg(2058, 1500); // the last tile is a few pixels wide
    application.write("ground.jpg", jpeg);
    const auto tiled = Texture::fromBitmap(Bitmap::load("ground.jpg"));
    // Decoded from memory, with no file behind it, this one serves as the measure for the one
    // loaded by name.
    const auto whole = Texture::fromBitmap(Bitmap::decode(jpeg));
    ASSERT_TRUE(tiled && whole);
    // The starting point for the sums below: what the pages hold before the first view is drawn.
    // The full picture takes 12348000 bytes.
    const std::size_t others = TexturePage::totalBytes(), all = std::size_t{4} * 2058 * 1500;

    const struct {
        // The views include fractions, a scale below and above 1, a slight turn and the far end of
        // the picture, where seams between tiles would show. At 0.09 the ground is about 184 x 135
        // and all of it is in sight.
        double x, y, scale, rotation;
    } views[] = {{0, 0, 1, 0},       {-400, -450, 1, 0},       {-1900.5, -1400.25, 1, 0}, {-300, -300, 0.66, 0},
                 {-900, -900, 2, 0}, {-1000, -800, 1.3, 0.03}, {0, 0, 0.09, 0},           {-460, -460, 1, 0}};
    for (const auto& view : views) {
        SCOPED_TRACE(view.x);
        Bitmap drawn[2];
        for (const bool inTiles : {false, true}) {
            stage().removeChildren(true);
            // The region starts at 10 and ends at 2058, so it is aligned neither with the start of
            // the picture nor with whole tiles at its end.
            const auto ground = at(make<Image>((inTiles ? tiled : whole)->region({10, 0, 2048, 1500})), view.x, view.y);
            ground->setOpaque(true);
            ground->setScale(view.scale);
            ground->setRotation(view.rotation);
            drawn[inTiles] = Window::get().screenshot();
        }
        EXPECT_LE(farthest(drawn[0], drawn[1]), 2);
    }
    EXPECT_GT(TexturePage::totalBytes(), others + all * 9 / 10);
    // Leaves no room for the ground at all. The old budget is kept because the value is shared by
    // the whole program.
    const std::size_t budget = std::exchange(TexturePage::budget, others);
    const Bitmap before = Window::get().screenshot();
    EXPECT_GT(TexturePage::totalBytes(), others + all * 9 / 10); // they were in sight just now
    // After half a minute the tiles out of sight may go, but those in sight must stay in spite of
    // the budget: the total sinks below half and not to the start.
    Loop::get().advance(30000);
    EXPECT_TRUE(Window::get().screenshot().rgba == before.rgba);
    EXPECT_GT(TexturePage::totalBytes(), others);
    EXPECT_LT(TexturePage::totalBytes(), others + all / 2);
    // Put back before the ASSERT, which would leave the test at once if it failed.
    TexturePage::budget = budget;
    ASSERT_TRUE(Window::get().renewContext());
    EXPECT_TRUE(Window::get().screenshot().rgba == before.rgba);
}

TEST_F(Pictures, drawingOnlyTheChangesGivesTheSamePicture)
{
    const auto group = at(make<Container>(), 20, 20);
    const auto quad = group->addNew<Quad>(30, 30, 0xC04040);
    const auto text = group->addNew<TextField>(0, 0, "10", TextFormat{20});
    text->moveTo(60, 0);
    const auto clip =
        at(make<MovieClip>(std::vector<Ref<Texture>>{frameTexture(), texture(20, 20, [](int, int) { return 0xFF00FFFF; })}, 1),
           150, 120);
    const auto glowing = at(make<Quad>(20, 20, 0x806020), 100, 100);
    // The changes add up, each one working on the scene that the ones before it left. They touch
    // place, text, frames, filters, visibility and the background, and the first changes nothing.
    const std::function<void()> changes[] = {
        [] {},
        [&] { quad->moveTo(7, 5); },
        [&] { text->setText("11"); }, // may take the very place of the old one on its page
        [&] {
            text->setText("12");
            clip->setCurrentFrame(1);
        },
        [&] { glowing->setFilter(make<GlowFilter>(0xFFFF00, 1, 8)); },
        [&] { glowing->resize(40, 10); },
        [&] { group->setFilter(ColorMatrixFilter::grey()); },
        [&] { static_cast<ColorMatrixFilter*>(group->filter())->adjustBrightness(0.2); },
        [&] { group->setRotation(0.3); },
        [&] { quad->removeFromParent(); },
        [&] { stage().setColor(0x101010); },
        [&] { group->setVisible(false); },
    };
    RenderTarget kept(kWidth, kHeight);
    for (std::size_t i = 0; i < std::size(changes); ++i) {
        SCOPED_TRACE(i);
        changes[i]();
        {
            // The target is in use only within this block, so it is released before the screenshot
            // and before it is read.
            const RenderTarget::Use use(kept);
            // The first turn has no earlier picture to build on; from then on only what changed is
            // drawn over the old one.
            stage().render(nullptr, i > 0);
        }
        const Bitmap whole = Window::get().screenshot(), changed = kept.read();
        // The pictures must be equal to the byte, as any leftover of an old state would stay in
        // the target for good.
        EXPECT_TRUE(whole.rgba == changed.rgba);
    }
}

TEST_F(Pictures, whatComesAndGoesCostsItsOwnPlace)
{
    for (int i = 0; i < 60; ++i)
        at(make<Image>(i % 7 ? frameTexture() : texture(20, 20, [](int, int) { return 0xFF4060FF; })), i % 10 * 20, i / 10 * 20);
    RenderTarget kept(kWidth, kHeight);
    // Adds up the boxes that render() reports as drawn, which is the measure of the cost.
    const auto drawn = [&](bool keepsPicture) {
        double area = 0;
        const RenderTarget::Use use(kept);
        for (const Rect& box : stage().render(nullptr, keepsPicture))
            area += box.area();
        return area;
    };
    // With no picture to keep, the whole stage is drawn: 200 x 160.
    EXPECT_EQ(drawn(false), kWidth * kHeight);
    const auto first = make<Quad>(10, 10, 0xC04040);
    // Goes below all the others and so moves each of them one place up in the order. That alone
    // must not count as a change to them.
    stage().insert(first.get(), 0);
    at(make<Image>(frameTexture()), 100, 130);
    // The quad takes 100 pixels and the image 400, so 1200 leaves room for some margin but not for
    // the 60 images.
    EXPECT_LT(drawn(true), 1200);
    first->removeFromParent();
    stage().childAt(30)->removeFromParent();
    EXPECT_LT(drawn(true), 1200);
    // Nothing has changed since the last call, so nothing may be drawn.
    EXPECT_EQ(drawn(true), 0);
    EXPECT_TRUE(kept.read().rgba == Window::get().screenshot().rgba);
}

TEST_F(Pictures, unchangedGroupsAreTakenFromTheLastFrame)
{
    // Added before the group's container and thus drawn first, so what is put here shifts all that
    // the group drew before.
    const auto below = stage().addNew<Container>();
    const auto outer = stage().addNew<Container>();
    const auto group = outer->addNew<Container>();
    const Ref<Texture> blue = texture(20, 20, [](int, int) { return 0xFF4060FF; });
    for (int i = 0; i < 12; ++i)
        group->addNew<Image>(i % 3 ? frameTexture() : blue)->moveTo(i * 15, i * 9);
    const auto text = group->addNew<TextField>(0, 0, "mine", TextFormat{20});
    text->moveTo(20, 110);
    const auto grey = ColorMatrixFilter::grey();
    const std::function<void()> changes[] = {
        [] {},
        [&] { below->addNew<Image>(frameTexture())->moveTo(150, 0); }, // takes the first place among the pages
        [&] { below->addNew<Quad>(20, 20, 0xC04040); },
        [&] {
            outer->setClipRect(Rect{0, 0, 100, 140});
        },
        [&] { outer->setAlpha(0.5); },
        [&] { outer->setScale(1.2); },
        [&] { group->childAt(3)->moveTo(90, 90); },
        [&] { group->childAt(4)->setFilter(grey); },
        [&] { grey->adjustBrightness(0.3); },
        [&] { group->childAt(4)->setFilter(make<GlowFilter>(0xFFFF00, 1, 8)); },
        [&] { group->childAt(4)->setFilter(nullptr); },
        [&] {
            group->removeFromParent();
            below->addNew<TextField>(0, 0, "your", TextFormat{20})->moveTo(100, 130); // on the place of the text that left
            // Draws once without the group, so the place of its text can be given to the new one.
            // When the group returns, its old drawing must not be used as it was.
            stage().render();
            outer->add(group);
        },
    };
    RenderTarget kept(kWidth, kHeight), fresh(kWidth, kHeight);
    for (std::size_t i = 0; i < std::size(changes); ++i) {
        SCOPED_TRACE(i);
        changes[i]();
        // Three frames give the group time to be taken from the last one, which is what has to be
        // right.
        for (int frame = 0; frame < 3; ++frame) { // texts settle
            const RenderTarget::Use use(kept);
            stage().render();
        }
        const RenderTarget::Use use(fresh);
        // A new painter knows nothing of earlier frames, so it draws everything and serves as the
        // measure. The colour is the one that SetUp gave the stage.
        Painter painter;
        painter.begin(kWidth, kHeight, 0x304050);
        painter.paint(stage());
        painter.end();
        EXPECT_TRUE(kept.read().rgba == fresh.read().rgba);
    }
}

TEST_F(Pictures, whatStandsStillIsShownAsOnePicture)
{
    // It changes in each frame, so the stage has something to draw while the group above it stands
    // still.
    const auto moving = stage().addNew<Quad>(30, 30, 0xC04040);
    const auto group = stage().addNew<Container>();
    group->setFilter(make<StillFilter>());
    for (int i = 0; i < 60; ++i) {
        const auto mark = group->addNew<Image>(frameTexture());
        mark->setRotation(0.3);
        // The marks are half transparent and overlap once turned, so the picture kept for the
        // group must hold the right alpha to lie over the moving quad.
        mark->setAlpha(0.5);
        mark->moveTo(i % 10 * 20, i / 10 * 25);
    }
    RenderTarget kept(kWidth, kHeight), fresh(kWidth, kHeight);
    const auto expectSame = [&](bool onePicture) {
        // The first frames after a change may still draw the parts one by one. The number of quads
        // is looked at only after the fourth.
        for (int frame = 0; frame < 4; ++frame) {
            moving->setX(moving->x() + 3);
            {
                const RenderTarget::Use use(kept);
                stage().render(nullptr, true);
            }
            const RenderTarget::Use use(fresh);
            Painter painter;
            painter.begin(kWidth, kHeight, 0x304050);
            painter.paint(stage());
            painter.end();
            const Bitmap shown = kept.read(), expected = fresh.read();
            int farthest = 0;
            for (std::size_t i = 0; i < shown.rgba.size(); ++i)
                farthest = std::max(farthest, std::abs(shown.rgba[i] - expected.rgba[i]));
            EXPECT_LE(farthest, 3) << frame; // mixed in another order
        }
        // The 60 marks alone would take more than 10 quads, so fewer mean that they were shown as
        // one picture.
        EXPECT_EQ(stage().stats().quads < 10, onePicture);
    };
    expectSame(true);
    // A change inside the group and then a move of the group itself: both times the picture must
    // be right at once and the saving must be back after four frames.
    group->childAt(7)->moveTo(100, 100);
    expectSame(true);
    group->setX(5);
    expectSame(true);
    // With a filter on the whole stage the group is not shown as one picture, but what is seen
    // must still be right.
    stage().setFilter(ColorMatrixFilter::grey());
    expectSame(false);
    stage().setFilter(nullptr);
    group->removeChildren(true);
    expectSame(true);
    // The single quad is the moving one.
    EXPECT_EQ(stage().stats().quads, 1) << "a picture of nothing is shown";
}

TEST_F(Pictures, unchangedScenesAreNotDrawnAgain)
{
    const auto group = stage().addNew<Container>();
    const auto quad = group->addNew<Quad>(10, 10);
    const auto filter = make<ColorMatrixFilter>();
    quad->setFilter(filter);
    const auto changes = [&](const std::function<void()>& change) {
        // Draws first, so that only the change that follows can be the reason for a new drawing.
        stage().render();
        change();
        return stage().needsRender();
    };
    EXPECT_FALSE(changes([] {}));
    // Setting a value that is already there must not count as a change.
    EXPECT_FALSE(changes([&] { quad->moveTo(quad->x(), quad->y()); }));
    EXPECT_TRUE(changes([&] { quad->setX(5); }));
    EXPECT_TRUE(changes([&] { group->setAlpha(0.5); }));
    EXPECT_TRUE(changes([&] { quad->setColor(1); }));
    // The filter has to tell the object that uses it, as nothing is called on the object itself.
    EXPECT_TRUE(changes([&] { filter->adjustBrightness(0.1); }));
    // The order of these lines matters: the quad has to leave the stage here for the last check to
    // mean anything.
    EXPECT_TRUE(changes([&] { group->removeChild(quad); }));
    EXPECT_FALSE(changes([&] { quad->setX(50); })); // off stage
}

} // namespace
