/*
 * Tries single widgets without a server: each is made by hand, fed with values at the edge of
 * their range, and read back from its texts, bounds and events. run() lets the time pass that
 * layouts, countdowns and flashes need, so many results are there only after it.
 */
#include <limits>

#include "GameFixture.h"
#include "client/baseUI/Bar.h"
#include "client/baseUI/GameSlider.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/NotifierNum.h"
#include "client/baseUI/PriceButton.h"
#include "client/baseUI/TileBackground.h"
#include "client/utils/ColorUtil.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/TextInput.h"

namespace game {
namespace {

using Widgets = GameFixture;

// Searches depth first, so a match deep inside an earlier child wins over a later direct child.
// The container itself isn't tested, and nullptr means that nothing was found.
template <class T> T* findIn(const Container& container)
{
    for (const Ref<DisplayObject>& child : container.children()) {
        if (auto* found = dynamic_cast<T*>(child.get()))
            return found;
        if (Container* inner = child->asContainer())
            if (T* found = findIn<T>(*inner))
                return found;
    }
    return nullptr;
}

TEST_F(Widgets, AQuantityStaysInStepAndInRange)
{
    const auto picker = make<GameSlider>(200);
    picker->setParent(game->windowLayer);
    picker->setMinnum(1);
    picker->setMaxnum(5);
    run(50);
    std::vector<int> changes;
    picker->on("change", game, [&](Event& event) { changes.push_back(event.data.toInt()); });
    auto* input = findIn<TextInput>(*picker);

    // Typed numbers are held between 1 and 5, leading zeros go, and an empty field becomes the
    // minimum. The last number doesn't fit an int and must still end at 5. Neighbouring cases end
    // at different values, as setting the present value again reports no change.
    const struct {
        const char* typed;
        const char* shown;
    } cases[] = {{"9", "5"}, {"003", "3"}, {"", "1"}, {"2", "2"}, {"99999999999", "5"}};
    for (const auto& c : cases) {
        changes.clear();
        picker->setText(c.typed);
        EXPECT_EQ(input->text(), c.shown);
        EXPECT_EQ(std::to_string(picker->value()), c.shown);
        EXPECT_EQ(changes, std::vector{picker->value()}) << c.typed;
    }

    changes.clear();
    picker->setValue(9); // it is at the end already
    EXPECT_TRUE(changes.empty());
    picker->setValue(4);
    EXPECT_EQ(input->text(), "4");

    input->setFocus(); // what is being typed stays
    picker->setValue(2);
    EXPECT_EQ(input->text(), "4");
    // Return gives up the focus, and from then on the field follows the value again.
    input->key(TextInput::Key::Return, false);
    EXPECT_FALSE(input->hasFocus());
    picker->setValue(3);
    EXPECT_EQ(input->text(), "3");
}

TEST_F(Widgets, ACountdownEndsWithACall)
{
    std::vector<std::string> ended;
    const auto add = [&](int remaining, int total, const char* name) {
        return game->windowLayer->add(make<Bar>(440, remaining, total, "", name, [&ended, name] { ended.push_back(name); }));
    };
    // Held weakly, because the bar removes itself when its time is over, and that is checked
    // below.
    const Weak<Bar> bar(add(60, 120, "Building"));
    // Its 30 seconds pass during the test, but a disposed bar must not call back, so its name may
    // not turn up in ended.
    add(30, 60, "dropped")->dispose();
    run(60);
    const auto* text = findIn<Label>(*bar.get());
    // Parts of a second are cut off: 60 ms after the start 59 is shown.
    EXPECT_EQ(text->text(), "Building 00:00:59");
    run(1000);
    EXPECT_EQ(text->text(), "Building 00:00:58");
    run(60000);
    EXPECT_FALSE(bar);
    EXPECT_EQ(ended, std::vector<std::string>{"Building"});

    // Just has to be made and dropped without trouble, in spite of its negative total.
    add(4047, std::numeric_limits<int>::min(), "senseless")->dispose();
    add(0, 0, "at once");
    run(60);
    EXPECT_EQ(ended.back(), "at once");
}

TEST_F(Widgets, AnIconStandsInTheMiddleOfItsFrame)
{
    const Ref<Texture> picture = App::sAssets->getTextureAtlas("common")->texture("100-100-0");
    const auto icon = make<Icon>("100-100-0", true);
    int layouts = 0;
    icon->on("complete", game, [&](Event&) { ++layouts; });
    EXPECT_EQ(icon->iconWidth(), 0);
    // Scale and source change together, but lead to a single layout on the next frame.
    icon->setImgScale(0.5, 0.5);
    icon->setSource(picture);
    EXPECT_EQ(layouts, 0); // a new scale takes a frame
    run(40);
    EXPECT_EQ(layouts, 1);
    EXPECT_EQ(icon->iconWidth(), 100);
    const DisplayObject* image = icon->childAt(1);
    // Child 0 is the frame, 100 wide. The picture is 50 wide at half scale, so it starts at (100 -
    // 50) / 2 = 25.
    EXPECT_EQ(image->bounds(icon), (Rect{25, 25, 50, 50}));

    icon->resetBgTexture("");
    icon->setSource(picture);
    // Without a frame the scaled picture itself sets the size, and no frame has to pass first.
    EXPECT_EQ(icon->iconWidth(), 50);
    EXPECT_EQ(icon->bounds(icon), (Rect{0, 0, 50, 50}));
}

TEST_F(Widgets, ABadgeHasRoomForTwoDigits)
{
    const auto badge = make<NotifierNum>();
    const struct {
        int num;
        const char* text;
    } cases[] = {{0, "0"}, {99, "99"}, {100, "···"}};
    for (const auto& c : cases) {
        badge->setNum(c.num);
        EXPECT_EQ(findIn<Label>(*badge)->text(), c.text);
    }
}

TEST_F(Widgets, ALongLabelStaysAboveThePrice)
{
    const auto button = make<PriceButton>("Acheter et utiliser maintenant", DisplayUtil::BUTTON_GREEN, 18);
    button->resize(150, 60);
    game->windowLayer->add(button);
    button->setPrice("650");
    run(50);

    const auto* label = findIn<TextField>(*button);
    // Makes sure that the text found is the label and not the price.
    ASSERT_EQ(label->text(), button->label());
    const Rect place = label->bounds(button);
    EXPECT_GE(place.x, 0);
    EXPECT_LE(place.x + place.width, 150);
    EXPECT_GE(place.y, 0);
    // The label has to end at 60 - 22 - 5 = 33.
    EXPECT_LE(place.y + place.height, 60 - 22 - 5) << "it runs into the price";
}

TEST_F(Widgets, AFrameIsAsHighAsAsked)
{
    for (const int type : {TileBackground::TYPE_1, TileBackground::TYPE_2, TileBackground::TYPE_3, TileBackground::TYPE_4})
        EXPECT_EQ(make<TileBackground>(500, type)->height(), 500) << type;
}

TEST_F(Widgets, OneFlashAtATime)
{
    int ended = 0;
    const auto first = game->windowLayer->addNew<Quad>(10, 10), second = game->windowLayer->addNew<Quad>(10, 10);
    ColorUtil::addGrayFilter(first);
    EXPECT_TRUE(ColorUtil::addFilter(first, [&] { ++ended; }));
    // Refused while the first flash runs. If its callback ran all the same, ended would be 11 and
    // not 1.
    EXPECT_FALSE(ColorUtil::addFilter(second, [&] { ended += 10; }));
    run(450);
    EXPECT_EQ(ended, 1);
    // The gray filter from before the flash is gone as well.
    EXPECT_EQ(first->filter(), nullptr);

    // One that ends with its target leaves the way free, and calls nobody.
    EXPECT_TRUE(ColorUtil::addFilter(first, [&] { ++ended; }));
    first->dispose();
    EXPECT_TRUE(ColorUtil::addFilter(second));
    run(450);
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(ColorUtil::addFilter(nullptr));
}

} // namespace
} // namespace game
