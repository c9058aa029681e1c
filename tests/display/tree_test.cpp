/*
 * Puts objects on a stage and takes them off, and checks who is told of it and in what order, also
 * when handlers change the tree meanwhile. Witnesses write to a log that belongs to the fixture,
 * and seen() hands it out and empties it, so each check covers only what came since the last.
 * Other tests deal with moving, keeping and measuring children. The movie clip test has no fixture
 * and drives the loop's time by hand.
 */
#include <gtest/gtest.h>

#include "runtime/core/Loop.h"
#include "runtime/display/Image.h"
#include "runtime/display/Stage.h"

using namespace rt;

namespace {

/// Writes down its entries and leavings.
class Witness : public Container {
public:
    // Keeps a reference to the log, which therefore has to outlive the witness.
    Witness(std::string name, std::vector<std::string>& log) : log_(log) { setName(std::move(name)); }

    std::function<void()> whenAdded, whenRemoved;

protected:
    void made() override
    {
        Container::made();
        on("addedToStage", this, [this](Event&) { tell("+", whenAdded); });
        on("removedFromStage", this, [this](Event&) { tell("-", whenRemoved); });
    }
    // The hook writes its own kind of line, which lets the tests see that it runs before the
    // "addedToStage" event of the same object.
    void enteredStage() override { log_.push_back("hook " + name()); }

private:
    void tell(const char* sign, std::function<void()>& then)
    {
        // The line is written before the callback runs, so whatever the callback sets off appears
        // after it.
        log_.push_back(sign + name());
        if (then)
            std::exchange(then, nullptr)();
    }
    std::vector<std::string>& log_;
};

class Tree : public testing::Test {
protected:
    Ref<Witness> witness(const std::string& name) { return make<Witness>(name, log); }
    std::vector<std::string> seen() { return std::exchange(log, {}); }
    /// A parent "p" with the children "a" and "b".
    Ref<Witness> family()
    {
        // Each call replaces a and b, so callbacks that read them through the fixture meet the
        // latest family.
        const auto parent = witness("p");
        a = parent->add(witness("a"));
        b = parent->add(witness("b"));
        return parent;
    }
    void TearDown() override { stage->dispose(); }

    using Log = std::vector<std::string>;
    // Declared before the stage and the witnesses and so destroyed after them, as they may still
    // write to it.
    Log log;
    Ref<Stage> stage = make<Stage>(640, 960);
    Ref<Witness> a, b;
};

TEST_F(Tree, tellsEveryDescendantOfEachEntryAndLeaving)
{
    const auto parent = family();
    EXPECT_EQ(seen(), Log{});
    stage->add(parent);
    // Hook and event of one object come together, and a parent is finished before its children
    // begin.
    EXPECT_EQ(seen(), (Log{"hook p", "+p", "hook a", "+a", "hook b", "+b"}));
    // The parent is on this stage already, so adding it again touches only the order and tells
    // nobody.
    stage->add(parent); // on top again
    EXPECT_EQ(seen(), Log{});
    parent->removeFromParent();
    EXPECT_EQ(seen(), (Log{"-p", "-a", "-b"}));
    EXPECT_EQ(a->stage(), nullptr);
}

TEST_F(Tree, tellsOnceWhateverHandlersDoMeanwhile)
{
    struct Case {
        const char* what;
        std::function<void(Witness& parent)> set;
        Log expected;
    };
    // An object is told once, and only while it is on the stage. A child added to one already told
    // is told at once, so "new" comes before a; added to b, which still waits, it waits too. A
    // brother removed before its turn hears neither of entry nor of leaving, which is also why
    // only p reports "-" when the family goes.
    const std::vector<Case> cases = {
        {"a child added to the parent",
         [this](Witness& p) { p.whenAdded = [this, &p] { p.add(witness("new")); }; },
         {"hook p", "+p", "hook new", "+new", "hook a", "+a", "hook b", "+b"}},
        {"a child added to one that waits for its turn",
         [this](Witness& p) { p.whenAdded = [this] { b->add(witness("new")); }; },
         {"hook p", "+p", "hook a", "+a", "hook b", "+b", "hook new", "+new"}},
        {"a brother taken off before its turn",
         [this](Witness&) { a->whenAdded = [this] { b->removeFromParent(); }; },
         {"hook p", "+p", "hook a", "+a"}},
        {"a brother moved into another that was told",
         [this](Witness&) { a->whenAdded = [this] { a->add(b); }; },
         {"hook p", "+p", "hook a", "+a", "hook b", "+b"}},
        {"the whole family taken off at once",
         [](Witness& p) { p.whenAdded = [&p] { p.removeFromParent(); }; },
         {"hook p", "+p", "-p"}},
        {"disposed by itself", [](Witness& p) { p.whenAdded = [&p] { p.dispose(); }; }, {"hook p", "+p"}},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        const auto parent = family();
        each.set(*parent);
        stage->add(parent);
        EXPECT_EQ(seen(), each.expected);
        parent->dispose();
        // Drops what disposing the family wrote, so that the next case starts with an empty log.
        seen();
    }
}

TEST_F(Tree, movedWhileLeavingHearsOfLeavingFirst)
{
    const auto parent = family();
    stage->add(parent);
    seen();
    // When a hears of leaving, b has not been told yet. Its "-b" must still come before the new
    // entry, or b would end with a leaving while it is on the stage.
    a->whenRemoved = [this] { stage->add(b); };
    parent->removeFromParent();
    EXPECT_EQ(seen(), (Log{"-p", "-a", "-b", "hook b", "+b"}));
    EXPECT_EQ(b->parent(), stage.get());
    EXPECT_EQ(b->stage(), stage.get());
}

TEST_F(Tree, movesChildrenAndRefusesCircles)
{
    const auto first = stage->addNew<Container>(), second = stage->addNew<Container>();
    const auto child = first->addNew<Quad>(1, 1);
    // Inserting into a new parent takes the child out of the old one.
    second->insert(child, 0);
    EXPECT_TRUE(first->children().empty());
    EXPECT_EQ(child->parent(), second.get());
    // The stage is the parent of second, and the next line adds second to itself. Both would close
    // a circle, so the calls leave the tree as it is.
    second->add(stage.get());
    second->add(second);
    EXPECT_EQ(stage->parent(), nullptr);
    EXPECT_EQ(stage->children().size(), 2u);
    stage->bringToTop(first);
    // The top is the end of the list: index 1 of two children.
    EXPECT_EQ(stage->indexOf(first), 1);
}

TEST_F(Tree, keptChildrenSurviveTheirLayer)
{
    const auto layer = stage->addNew<Container>();
    const auto own = layer->addNew<Quad>(1, 1), kept = layer->addNew<Quad>(1, 1);
    kept->setKept(true);
    int cleared = 0;
    // Counts how often the kept child is let go instead of disposed: once by clearChildren and
    // once, after it is added again, by the layer's own dispose.
    kept->on("cleared", kept.get(), [&](Event&) { ++cleared; });
    layer->clearChildren();
    EXPECT_TRUE(own->disposed());
    EXPECT_FALSE(kept->disposed());
    EXPECT_EQ(kept->parent(), nullptr);
    layer->add(kept);
    layer->dispose();
    EXPECT_FALSE(kept->disposed());
    EXPECT_EQ(cleared, 2);
}

TEST_F(Tree, boundsAndPlaces)
{
    const auto outer = stage->addNew<Container>();
    outer->moveTo(100, 50);
    outer->setScale(2);
    const auto quad = outer->addNew<Quad>(30, 10);
    quad->moveTo(5, 5);
    // 100 + 2 * 5 = 110 and 50 + 2 * 5 = 60, and the size 30 by 10 doubles. With nullptr the
    // result is the same here, and relative to outer its scale plays no part.
    EXPECT_EQ(quad->bounds(stage), (Rect{110, 60, 60, 20}));
    EXPECT_EQ(quad->bounds(nullptr), (Rect{110, 60, 60, 20}));
    EXPECT_EQ(quad->bounds(outer), (Rect{5, 5, 30, 10}));
    EXPECT_EQ(quad->globalToLocal({110, 60}), (Point{0, 0}));
    EXPECT_EQ(outer->width(), 60);

    // The pivot is the point of the quad that lies at its position (5, 5), so the left edge is at
    // 5 - 30 = -25 and the top at 5 - 10 = -5.
    quad->setPivot(30, 10);
    EXPECT_EQ(quad->bounds(outer), (Rect{-25, -5, 30, 10}));
    quad->setPivot(0, 0);
    // The height of 10 now points left from x = 5, so the bounds begin at -5 and are 10 wide.
    quad->setRotation(3.14159265358979 / 2); // clockwise: down becomes left
    EXPECT_NEAR(quad->bounds(outer).x, -5, 1e-9);
    EXPECT_NEAR(quad->width(), 10, 1e-9);
    quad->setRotation(0);

    // 90 / 30 gives a scale of 3, while the layout width stays the unscaled 30.
    quad->scaleToWidth(90);
    EXPECT_EQ(quad->scaleX(), 3);
    EXPECT_EQ(quad->layoutWidth(), 30);
    // The clip counts for the width: 10 at scale 3 is 30.
    quad->setClipRect(Rect{0, 0, 10, 10});
    EXPECT_EQ(quad->width(), 30);
    // With a clip of no width there is nothing to divide by, so the scale must stay at 3.
    quad->setClipRect(Rect{0, 0, 0, 10});
    quad->scaleToWidth(90); // nothing to scale
    EXPECT_EQ(quad->scaleX(), 3);
}

TEST(MovieClip, playsOnStageOnly)
{
    Loop::reset(true);
    const auto frame = [](int width) {
        return Texture::fromBitmap({width, 1, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * 4)});
    };
    const auto stage = make<Stage>(100, 100);
    // Ten frames a second give each frame 100 ms, and a full run takes 300.
    const auto clip = make<MovieClip>(std::vector<Ref<Texture>>{frame(1), frame(2), frame(3)}, 10);
    int completed = 0;
    clip->on("complete", clip.get(), [&](Event&) { ++completed; });
    clip->play();
    // The clip is playing but isn't on a stage, so these 250 ms must not count, not even later.
    Loop::get().advance(250);
    EXPECT_EQ(clip->currentFrame(), 0);

    stage->add(clip);
    // 150 ms end 50 ms into the second frame. The next 200 make 350, one full run and 50 ms, so
    // the clip is back at frame 0 with one completion.
    Loop::get().advance(150);
    EXPECT_EQ(clip->currentFrame(), 1);
    Loop::get().advance(200);
    EXPECT_EQ(clip->currentFrame(), 0);
    EXPECT_EQ(completed, 1);

    clip->setLoop(false);
    // Without the loop the clip stays on its last frame, stops and completes just once, however
    // much time is left over.
    Loop::get().advance(1000);
    EXPECT_EQ(clip->currentFrame(), 2);
    EXPECT_FALSE(clip->isPlaying());
    EXPECT_EQ(completed, 2);

    clip->stop();
    EXPECT_EQ(clip->currentFrame(), 0);
    // Frame 0 now lasts a second: 900 ms don't reach its end, 1050 do.
    clip->setFrameDuration(0, 1);
    clip->play();
    Loop::get().advance(900);
    EXPECT_EQ(clip->currentFrame(), 0);
    Loop::get().advance(150);
    EXPECT_EQ(clip->currentFrame(), 1);

    // Time goes on for a clip that was playing and now has no frames at all.
    clip->setFrames({});
    Loop::get().advance(100);
    EXPECT_EQ(clip->numFrames(), 0);
    stage->dispose();
    Loop::reset(true);
}

} // namespace
