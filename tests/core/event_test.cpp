/*
 * Pins down who hears an event, and in which order, when listeners come, go or die around a
 * dispatch. Nodes write their names into one shared list, so its contents show the order of the
 * calls. Parents are set only for the bubbling test, where the path leads from the source through
 * a to b.
 */
#include <gtest/gtest.h>

#include "runtime/core/Event.h"

using namespace rt;

namespace {

/// Notes what it hears; can be placed under a parent.
class Node : public EventDispatcher {
public:
    explicit Node(std::string name, std::vector<std::string>& heard) : name(std::move(name)), heard(heard) {}
    void hear(Event&) { heard.push_back(name); }
    void hearToo() { heard.push_back(name + "'"); }

    std::string name;
    std::vector<std::string>& heard;
    Ref<Node> parent;

protected:
    EventDispatcher* eventParent() const override { return parent; }
};

struct EventTest : testing::Test {
    // Must stay above the nodes: they keep a reference to it, so it has to be made before them and
    // to outlive them.
    std::vector<std::string> heard;
    Ref<Node> source = make<Node>("source", heard);
    Ref<Node> a = make<Node>("a", heard);
    Ref<Node> b = make<Node>("b", heard);
    using All = std::vector<std::string>;
};

} // namespace

TEST_F(EventTest, AListenerIsItsOwnerAndMethod)
{
    source->on("x", a.get(), &Node::hear);
    source->on("x", b.get(), &Node::hear);
    // The same owner and method again changes nothing, not even the place in the order; another
    // method of the same owner is a listener of its own.
    source->on("x", a.get(), &Node::hear);
    source->on("x", a.get(), &Node::hearToo);
    source->dispatchWith("x");
    EXPECT_EQ(heard, (All{"a", "b", "a'"}));

    heard.clear();
    source->off("x", a.get(), &Node::hear);
    source->off("x", a.get(), &Node::hear);
    source->on("x", a.get(), &Node::hear);
    source->dispatchWith("x");
    EXPECT_EQ(heard, (All{"b", "a'", "a"})) << "removed and added again it comes last";
}

TEST_F(EventTest, ListenersAreFixedWhenTheDispatchStarts)
{
    // Runs in both dispatches. The second time a is already gone and b already there, so both
    // calls change nothing and b is heard once.
    source->on("x", source.get(), [&](Event&) {
        source->off("x", a.get(), &Node::hear);
        source->on("x", b.get(), &Node::hear);
    });
    source->on("x", a.get(), &Node::hear);
    source->dispatchWith("x");
    EXPECT_EQ(heard, All{"a"}) << "the removed one still hears, the added one not yet";
    heard.clear();
    source->dispatchWith("x");
    EXPECT_EQ(heard, All{"b"});
}

TEST_F(EventTest, DisposedOwnersHearNothingMore)
{
    // Unlike off(), which leaves a running dispatch as it is, dispose() also silences listeners
    // whose turn is still to come.
    source->on("x", source.get(), [&](Event&) { a->dispose(); });
    source->on("x", a.get(), &Node::hear);
    source->on("x", b.get(), &Node::hear);
    source->dispatchWith("x");
    EXPECT_EQ(heard, All{"b"});
}

TEST_F(EventTest, AHandlerMayEndItsOwnObject)
{
    Weak<Node> watch = a;
    // The handler takes a plain pointer, since a Ref in the capture would keep the node alive by
    // itself and prove nothing.
    source->on("x", a.get(), [&, node = a.get()](Event&) {
        a = nullptr;
        node->dispose();
        node->hearToo(); // its memory lives until the handler returns
    });
    source->dispatchWith("x");
    EXPECT_EQ(heard, All{"a'"});
    EXPECT_FALSE(watch);
}

TEST_F(EventTest, OnceIsGoneBeforeItRuns)
{
    int calls = 0;
    source->once("x", a.get(), [&](Event&) {
        // If the listener were still there, the nested dispatch would call it again and the count
        // would reach 5.
        if (++calls < 5)
            source->dispatchWith("x");
    });
    source->dispatchWith("x");
    EXPECT_EQ(calls, 1);
}

TEST_F(EventTest, ManyListenersFollowTheSameRules)
{
    std::vector<Ref<Node>> crowd;
    for (int i = 0; i < 200; ++i) {
        crowd.push_back(make<Node>(std::to_string(i), heard));
        source->on("x", crowd.back().get(), &Node::hear);
        source->on("y", crowd.back().get(), &Node::hear);
        source->on("x", crowd.back().get(), &Node::hear);
    }
    const Value held = a; // only a listener keeps it
    source->on("x", crowd[150].get(), [held, this](Event&) { heard.push_back("late"); });
    // Leaves 0, 50, 100 and 150. Of the others, multiples of 3 are disposed and so lose "x" and
    // "y", while the rest lose only "x".
    for (int i = 0; i < 200; ++i)
        if (i % 50)
            i % 3 ? source->off("x", crowd[i].get(), &Node::hear) : crowd[i]->dispose();
    source->once("x", b.get(), &Node::hear);
    source->dispatchWith("x");
    EXPECT_EQ(heard, (All{"0", "50", "100", "150", "late", "b"}));

    heard.clear();
    // Without a type, off() takes all that the owner has, here also the "late" handler; with "x",
    // the owner keeps its "y".
    source->off(crowd[150]);
    source->off(crowd[50], "x");
    source->dispatchWith("x");
    EXPECT_EQ(heard, (All{"0", "100"}));
    EXPECT_TRUE(source->hasListener("y"));
}

/// Says goodbye to its source at its end.
struct Parting : Object {
    explicit Parting(Ref<EventDispatcher> source) : source(std::move(source)) {}
    // Runs while the dispatcher is dropping the listener that held this object, so off() is
    // entered again from within itself and must find its list in order.
    ~Parting() override { source->off(source); }
    Ref<EventDispatcher> source;
};

TEST_F(EventTest, WhatAListenerHeldMayComeBackAtItsEnd)
{
    for (int i = 0; i < 40; ++i)
        source->on("x", source.get(), [held = make<Parting>(source)](Event&) {});
    source->off(source.get());
    EXPECT_FALSE(source->hasListener("x"));
}

TEST_F(EventTest, BubblingFollowsTheParentsOfTheStart)
{
    source->parent = a;
    a->parent = b;
    for (Node* node : {source.get(), a.get(), b.get()})
        node->on("x", node, &Node::hear);
    source->on("x", source.get(), [&](Event&) { a->parent = nullptr; });

    source->dispatchWith("x", {}, true);
    EXPECT_EQ(heard, (All{"source", "a", "b"}));
    heard.clear();
    source->dispatchWith("x");
    EXPECT_EQ(heard, All{"source"});

    heard.clear();
    // The path is fixed at the start, so b's silence comes from stopPropagation() and not from the
    // listener above that cuts a's parent. preventDefault() is what makes dispatchWith() return
    // false.
    a->on("x", a.get(), [](Event& e) {
        e.stopPropagation();
        e.preventDefault();
    });
    a->parent = b;
    EXPECT_FALSE(source->dispatchWith("x", {}, true));
    EXPECT_EQ(heard, (All{"source", "a"}));
}
