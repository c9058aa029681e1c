/*
 * Checks lists that make views for rows in sight alone, and keep views, selection and scroll
 * position in step with a collection that changes under them. Rows are known by object, so a view
 * or a selection follows its row when others come or go. Edits made while a finger is down may
 * wait until it lifts, scrolls or loses the list, so that a tap still acts on what was pressed.
 * Views are brought up to date by validate(), by the settling of the loop and by questions about
 * the list, while the clock drives gliding. RowSizes, which adds up known and guessed sizes, is
 * checked against a plain vector.
 */
#include "Fixture.h"

#include <random>

#include "runtime/controls/GroupedList.h"
#include "runtime/controls/LiveRow.h"

namespace {

Value rowsOf(int count, double height = 50)
{
    Value rows = Value::list();
    // Builds a separate object per row, since two equal rows must still be told apart.
    for (int i = 0; i < count; ++i)
        rows.push(Value::object({{"id", i}, {"height", height}}));
    return rows;
}

struct ListTest : ControlsTest {
    ListTest()
    {
        list = stage->addNew<List>();
        list->resize(640, 400);
        list->setRowContent([this](const Value& row) {
            // Counts the contents made, which shows whether a view was kept or built again.
            ++made;
            return box(600, row["height"].toNumber());
        });
    }

    Ref<List> list;
    int made = 0;
};

} // namespace

TEST_F(ListTest, OnlyRowsInSightHaveViews)
{
    list->setDataProvider(rowsOf(1000));
    // The full length is known though only the 8 rows that fit into 400 have been made.
    EXPECT_EQ(list->maxScrollPosition().y, 1000 * 50 - 400);
    EXPECT_EQ(made, 8);
    EXPECT_TRUE(list->rowAt(7));
    EXPECT_FALSE(list->rowAt(8));

    list->setScrollPosition({0, 25'000});
    // At 25000 the rows 500 to 507 are in sight, none of which had a view before, so 8 more are
    // made.
    EXPECT_EQ(made, 16);
    EXPECT_FALSE(list->rowAt(0));
    EXPECT_EQ(list->rowAt(500)->bounds(stage).y, 0);
    list->setScrollPosition(list->maxScrollPosition());
    EXPECT_TRUE(list->atEnd());
    EXPECT_EQ(list->rowAt(999)->bounds(stage).bottom(), 400);
}

TEST_F(ListTest, AViewBelongsToItsRowObject)
{
    const Value rows = rowsOf(5);
    auto provider = make<ListCollection>(rows);
    list->setDataProvider(provider);
    list->validate();
    // Taken before the edits, because the provider works on this same list and its indices are
    // about to shift.
    const Value second = rows[1], third = rows[2];
    const Ref<DisplayObject> view = list->contentOf(third);
    const Ref<DisplayObject> lost = list->contentOf(second);
    ASSERT_TRUE(view);

    provider->removeItemAt(1);
    EXPECT_TRUE(lost->disposed());
    provider->addItemAt(Value::object({{"height", 30}}), 0);
    provider->setRows(rows); // the same list again
    list->validate();
    EXPECT_EQ(list->contentOf(third), view);
    // The new row of 30 and the first one of 50 now lie above it. Just the new row needed a view,
    // 5 + 1, as passing the same rows again rebuilds nothing.
    EXPECT_EQ(view->bounds(stage).y, 80);
    EXPECT_EQ(made, 6);

    provider->updateItemAt(2);
    list->validate();
    // Reporting the row as changed gives up its view even though the object is the same.
    EXPECT_TRUE(view->disposed());
    EXPECT_EQ(made, 7);

    const Ref<DisplayObject> last = list->contentOf(third);
    list->setScrollPosition({0, 1000});
    list->dispose();
    EXPECT_TRUE(last->disposed());
}

TEST_F(ListTest, ARowThatHasChangedInsideIsDrawnAnew)
{
    // A view that is a LiveRow is told of changes through rowChanged() and stays, where other
    // views are replaced. The constructor calls it too, so the first value shows at once.
    struct Counter : Container, LiveRow {
        explicit Counter(Value row) : row(std::move(row)) { rowChanged(); }
        void rowChanged() override { shown = row["count"].toInt(); }
        const Value row;
        int shown = 0;
    };
    int live = 0;
    list->setRowContent([&](const Value& row) -> Ref<DisplayObject> {
        ++made;
        if (!row["live"].toFlag())
            return box(100, row["height"].toNumber());
        ++live;
        return make<Counter>(row);
    });
    Value plain = Value::object({{"height", 50}}), counter = Value::object({{"live", true}, {"count", 1}});
    const auto provider = make<ListCollection>(Value::list({plain, counter, Value::object({{"height", 20}})}));
    list->setDataProvider(provider);
    list->setSelectedIndex(0);
    list->validate();
    // Drops the three views of the first pass from the count.
    made = 0;

    plain.set("height", 80);
    provider->updateItem(plain);
    list->validate();
    EXPECT_EQ(made, 1);
    // The changed row is now 80 high and the empty Counter adds no height, so the third row starts
    // at 80.
    EXPECT_EQ(list->rowAt(2)->bounds(stage).y, 80);
    EXPECT_EQ(list->selectedIndex(), 0);

    counter.set("count", 2);
    provider->updateItem(counter);
    // Read without a validate(): the live view is told during updateItem() itself.
    EXPECT_EQ(static_cast<Counter*>(list->contentOf(counter))->shown, 2);
    counter.set("count", 3);
    provider->updateAll();
    list->validate();
    EXPECT_EQ(static_cast<Counter*>(list->contentOf(counter))->shown, 3);
    EXPECT_EQ(live, 1) << "it shows changes by itself";
    // updateAll() makes the two plain boxes anew, 1 + 2, and leaves the live view in place.
    EXPECT_EQ(made, 3);

    provider->updateItem(Value::object()); // of no row
}

TEST_F(ListTest, PlainRowsAreKnownByTheirPlace)
{
    Heard shown;
    list->setRowContent([&](const Value& row) {
        shown.push_back(row.toText());
        return box(10, 10);
    });
    auto provider = make<ListCollection>(Value::list({"a", "a", 7}));
    list->setDataProvider(provider);
    list->validate();
    // What remains is "a" and 7, whose contents move along with them. Against the next rows the
    // first place is equal and the second differs, so just "8" is made.
    provider->removeItemAt(0);
    provider->setRows(Value::list({"a", 8}));
    list->validate();
    EXPECT_EQ(shown, (Heard{"a", "a", "7", "8"}));
}

TEST_F(ListTest, HeightsMayDifferAndChange)
{
    Value rows = rowsOf(100);
    // Heights run from 30 to 150 in a cycle of 7. The temporary Value refers to the same row
    // object, so the change reaches the list of rows.
    for (int i = 0; i < 100; ++i)
        Value(rows[i]).set("height", 30 + i % 7 * 20);
    list->setDataProvider(rows);
    list->setScrollPosition(list->maxScrollPosition());
    EXPECT_TRUE(list->atEnd());
    EXPECT_EQ(list->rowAt(99)->bounds(stage).bottom(), 400);

    // Rows that come in from above with other heights than guessed don't push what is in sight.
    for (int i = 0; i < 40; ++i) {
        const DisplayObject* row = nullptr;
        int index = 0;
        // The index is raised after the look, so the loop leaves it one past the first row found.
        while (!row)
            row = list->rowAt(index++);
        row = list->rowAt(index); // the second one in sight
        const double before = row->bounds(stage).y;
        list->setScrollPosition({0, list->scrollPosition().y - 20});
        // Scrolling up by 20 must move the row down by exactly 20, even when a row with a guessed
        // height is measured above it in the same step.
        ASSERT_NEAR(row->bounds(stage).y, before + 20, 0.01) << i;
    }

    list->setScrollPosition({});
    auto folding = make<LayoutGroup>();
    folding->resize(100, 40);
    list->setRowContent(
        [&](const Value& row) -> Ref<DisplayObject> { return row.is(rows[1]) ? Ref<DisplayObject>(folding) : box(10, 50); });
    // Row 0 is 50 high and the folding group 40. When the group grows to 140, the list notices
    // while the loop settles and the row below moves to 190.
    EXPECT_EQ(list->rowAt(2)->y(), 90);
    folding->setLayoutHeight(140);
    Loop::get().settle();
    EXPECT_EQ(list->rowAt(2)->y(), 190);
}

TEST_F(ListTest, AListWithoutAHeightShowsAllItsRows)
{
    list->resize(640, Control::kNatural);
    list->setDataProvider(rowsOf(30));
    // With a natural height there is no window to fill, so 30 rows of 50 are all made.
    EXPECT_EQ(list->layoutHeight(), 1500);
    EXPECT_EQ(made, 30);
    list->setDataProvider(Value::list());
    EXPECT_EQ(list->layoutHeight(), 0);
}

TEST_F(ListTest, TheSelectionMayBeClearedInsideChange)
{
    list->setDataProvider(rowsOf(5));
    Heard taps;
    list->on("change", list, [&](Event&) {
        taps.push_back(list->selectedItem()["id"].toText());
        // Without this the second tap at y 60 would hit a row that is already selected and be
        // silent. The clearing adds no entry of its own.
        list->setSelectedIndex(-1);
    });
    tap(Point{10, 60});
    tap(Point{10, 60});
    tap(Point{10, 110});
    EXPECT_EQ(taps, (Heard{"1", "1", "2"}));
    EXPECT_EQ(list->selectedIndex(), -1);
    list->setSelectable(false);
    tap(Point{10, 60});
    EXPECT_EQ(taps.size(), 3u);
}

TEST_F(ListTest, TheSelectionFollowsItsRow)
{
    Ear ear;
    ear.hear(list, "change");
    auto provider = make<ListCollection>(rowsOf(5));
    list->setDataProvider(provider);
    list->setSelectedIndexQuietly(3);
    provider->removeItemAt(0);
    EXPECT_EQ(list->selectedIndex(), 2);
    // The selected row goes from index 3 to 2, and back to 3 with this insertion. Moves caused by
    // edits are not announced, and neither is the loss of the row itself.
    provider->addItemAt(Value::object(), 1);
    provider->setRows(provider->rows());
    EXPECT_EQ(list->selectedItem()["id"].toInt(), 3);
    provider->removeItemAt(list->selectedIndex());
    EXPECT_EQ(list->selectedIndex(), -1);
    EXPECT_TRUE(ear.heard.empty());
}

TEST_F(ListTest, AButtonInARowKeepsItsTouches)
{
    Ref<Button> star;
    list->setRowContent([&](const Value&) {
        auto content = make<LayoutGroup>();
        content->resize(600, 50);
        star = content->addNew<Button>();
        star->setSkin(box(50, 50));
        return content;
    });
    list->setDataProvider(rowsOf(1));
    list->validate();
    Ear ear;
    ear.hear(list, "change");
    ear.hear(list, "triggered");
    // The touch at x 20 lies on the button, which keeps it from choosing the row. At x 300 there
    // is just the row.
    tap(Point{20, 20});
    EXPECT_EQ(ear.heard, Heard{"triggered"});
    tap(Point{300, 20});
    EXPECT_EQ(ear.heard, (Heard{"triggered", "change true"}));
}

TEST_F(ListTest, NewsBetweenPressAndReleaseTakeNoTapAway)
{
    const auto row = [](int id) { return Value::object({{"id", id}}); };
    const Value first = row(0), second = row(1);
    const auto provider = make<ListCollection>();
    // These edits happen while the finger is down: they redraw the pressed row, move it, remove
    // it, swap it, or replace the rows or the whole provider.
    const std::vector<std::function<void()>> news{
        [&] { provider->updateAll(); },
        [&] { provider->addItemAt(row(7), 0); },
        [&] { provider->removeItemAt(0); },
        [&] {
            provider->setRows(Value::list({second, first}));
        },
        [&] {
            provider->setRows(Value::list({row(10), row(11)}));
        },
        [&] { provider->setRows(Value::list()); },
        [&] { list->setDataProvider(Value::list({row(20)})); },
    };
    std::vector<std::string> acted;
    list->setRowContent([&](const Value& row) {
        const auto content = make<LayoutGroup>();
        content->resize(600, 50);
        const auto button = content->addNew<Button>();
        button->skins.set(ButtonState::Up, box(50, 50));
        button->skins.set(ButtonState::Down, box(50, 50));
        // The row is captured by value, since the reference passed in need not outlive the call
        // while the handler does.
        button->onTriggered(list.get(), [&, row](Event&) { acted.push_back("button " + row["id"].toText()); });
        return content;
    });
    list->on("change", list, [&](Event&) {
        acted.push_back("row " + list->selectedItem()["id"].toText());
        list->setSelectedIndexQuietly(-1);
    });
    for (std::size_t i = 0; i < news.size(); ++i)
        for (const double x : {20, 300}) {
            SCOPED_TRACE(i);
            acted.clear();
            provider->setRows(Value::list({first, second}));
            // The last edit gives the list another provider, so each round must hand this one
            // back.
            list->setDataProvider(provider);
            list->validate();
            const Ref<DisplayObject> before = list->contentOf(first);
            finger(TouchPhase::Began, {x, 20});
            news[i]();
            Loop::get().advance(100);
            finger(TouchPhase::Ended, {x, 20});
            // The first row was under the finger when it went down, so it must be the one that
            // acts, even if it has moved or is gone by the release.
            EXPECT_EQ(acted, Heard{x < 50 ? "button 0" : "row 0"});

            list->validate();
            EXPECT_TRUE(i > 0 || before->disposed()) << "what has changed shows now";
            // Once the finger is up the edits show: a place has a view exactly when the provider
            // has a row there. No edit leaves more than three rows.
            for (int place = 0; place < 3; ++place)
                EXPECT_EQ(list->rowAt(place) != nullptr, place < list->dataProvider()->length());
        }
}

TEST_F(ListTest, AFingerThatScrollsOrLosesTheListShowsWhatIsNew)
{
    const auto provider = make<ListCollection>(rowsOf(20));
    list->setDataProvider(provider);
    list->validate();
    finger(TouchPhase::Began, {300, 200});
    provider->setRows(rowsOf(10));
    // Still the length of the old 20 rows, 1000 - 400, because the edit waits for the finger.
    EXPECT_EQ(list->maxScrollPosition().y, 600);
    finger(TouchPhase::Moved, {300, 170});
    finger(TouchPhase::Moved, {300, 160});
    // The finger has become a scroll and can't end as a tap, so the 10 rows are taken in: 500 -
    // 400.
    EXPECT_EQ(list->maxScrollPosition().y, 100);
    finger(TouchPhase::Ended, {300, 160});
    Loop::get().advance(3000);

    finger(TouchPhase::Began, {300, 200});
    provider->setRows(rowsOf(3));
    // Removing the list ends its hold on the finger, so the waiting rows must show when it
    // returns. Three rows of 50 fit, which leaves nothing to scroll.
    list->removeFromParent();
    finger(TouchPhase::Ended, {300, 200});
    stage->add(list);
    EXPECT_EQ(list->maxScrollPosition().y, 0);
    EXPECT_FALSE(list->rowAt(3));
}

TEST_F(ListTest, APressedRowIsChosenThoughTheSelectedOneTookItsPlace)
{
    const auto provider = make<ListCollection>(rowsOf(3));
    list->setDataProvider(provider);
    list->setSelectedIndex(0);
    const Value pressed = provider->itemAt(1);
    Ear ear;
    ear.hear(list, "change");
    finger(TouchPhase::Began, {300, 70});
    // Pushes the selected row to index 1, where the pressed one was. Comparing indices would find
    // nothing new to select; comparing rows still selects the pressed one, now at 2.
    provider->addItemAt(Value::object({{"height", 50}}), 0);
    finger(TouchPhase::Ended, {300, 70});
    EXPECT_EQ(ear.heard, Heard{"change true"});
    EXPECT_TRUE(list->selectedItem().is(pressed));
    EXPECT_EQ(list->selectedIndex(), 2);
}

TEST_F(ListTest, RowsThatComeAndGoAboveMoveNothingInSight)
{
    const auto provider = make<ListCollection>(rowsOf(40));
    const Value rows = provider->rows();
    const Value read = rows[12];
    const auto another = [] { return Value::object({{"height", 80}}); };
    const std::vector<std::function<void()>> news{
        [&] { provider->addItemAt(another(), 0); },
        [&] { provider->removeItemAt(3); },
        [&] {
            Value more = Value::list({another(), another()});
            for (const Value& row : provider->rows().items())
                more.push(row);
            provider->setRows(more);
        },
    };
    list->setDataProvider(provider);
    list->setScrollPosition({0, 600});
    for (const bool held : {false, true})
        for (std::size_t i = 0; i < news.size(); ++i) {
            SCOPED_TRACE(i);
            // Looks the row up anew, as its index changes with the edits above it.
            const auto place = [&] { return list->rowAt(provider->indexOf(read))->bounds(stage).y; };
            // Puts the row that is being read back at the top edge, so each round starts from 0.
            list->setScrollPosition({0, list->scrollPosition().y + place()});
            ASSERT_EQ(place(), 0);
            finger(TouchPhase::Began, {300, 200});
            if (!held)
                finger(TouchPhase::Moved, {300, 180}); // takes the list
            news[i]();
            finger(TouchPhase::Moved, {300, 180});
            finger(TouchPhase::Moved, {300, 150});
            // The first move, to 180, takes the list without scrolling it. The 30 from there to
            // 150 count, so the row must stand at -30 whatever the edit added or removed above.
            EXPECT_NEAR(place(), -30, 1) << "it follows the finger alone";
            finger(TouchPhase::Ended, {300, 150});
            // Ends the glide, which would otherwise carry on into the next round.
            list->stopScrolling();
        }

    list->setScrollPosition({});
    provider->addItemAt(another(), 0);
    list->validate();
    EXPECT_EQ(list->rowAt(0)->bounds(stage).y, 0) << "at the top, what is new shows";
    list->setScrollPosition({0, 700});
    const Point before = list->scrollPosition();
    Value turned = Value::list();
    for (int i = provider->length(); i-- > 0;)
        turned.push(provider->itemAt(i));
    provider->setRows(turned);
    // When the whole order is reversed, following one row would carry the list far away, so the
    // position stays roughly where it was.
    EXPECT_NEAR(list->scrollPosition().y, before.y, 100) << "another order takes nobody along";
}

TEST_F(ListTest, NoNewsAndNoFingerLeaveABlank)
{
    // A fixed seed repeats the same steps on each run, so the step number in a failure leads back
    // to it.
    std::mt19937 random(7);
    // Gives 0 to count - 1, and 0 for a count of zero, where the remainder would be undefined.
    const auto upTo = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(std::max(count, 1))); };
    const auto another = [&] { return Value::object({{"height", 40 + upTo(60)}}); };
    const auto provider = make<ListCollection>(rowsOf(30));
    list->setDataProvider(provider);
    Point at;
    bool down = false;
    const std::function<void()> steps[] = {
        [&] { provider->addItemAt(another(), upTo(provider->length() + 1)); },
        [&] { provider->removeItemAt(upTo(provider->length())); },
        [&] { provider->updateItem(provider->itemAt(upTo(provider->length()))); },
        [&] { provider->updateAll(); },
        [&] {
            Value rows = Value::list();
            for (const Value& row : provider->rows().items())
                rows.insertAt(static_cast<std::size_t>(upTo(4) ? static_cast<int>(rows.size()) : 0), row);
            while (rows.size() > 30)
                rows.removeAt(static_cast<std::size_t>(upTo(30)));
            provider->setRows(rows);
        },
        [&] { Loop::get().advance(upTo(300)); },
        [&] {
            // A finger that is down moves by -60 to 59, which can take it past the edges. A new
            // one begins at y 20 to 379, inside the list.
            at = down ? Point{300.0, at.y + upTo(120) - 60} : Point{300.0, 20.0 + upTo(360)};
            finger(down ? TouchPhase::Moved : TouchPhase::Began, at);
            down = true;
        },
        [&] {
            if (std::exchange(down, false))
                finger(TouchPhase::Ended, at);
        },
    };
    for (int i = 0; i < 3'000; ++i) {
        const int step = upTo(std::size(steps));
        steps[step]();
        list->validate();
        SCOPED_TRACE(std::to_string(i) + ", step " + std::to_string(step));
        // Rows in sight join each other, and end where the list does.
        std::vector<Rect> shown;
        for (int row = 0; row < 100; ++row)
            if (const DisplayObject* view = list->rowAt(row))
                shown.push_back(view->bounds(stage));
        double end = shown.empty() ? 0 : shown.front().y;
        // The first view must reach the top edge, unless the list is pulled down beyond its start:
        // at a position of -50 it may begin at 50.
        ASSERT_LE(end, std::max(0.0, -list->scrollPosition().y) + 0.5);
        for (const Rect& view : shown) {
            ASSERT_NEAR(view.y, end, 0.5);
            end = view.bottom();
        }
        const double rest = list->maxScrollPosition().y - list->scrollPosition().y;
        // The views must fill the 400 of the window, less what the list is pulled past its end.
        // With 30 beyond, rest is -30 and they must reach 369.5.
        ASSERT_GE(end, list->maxScrollPosition().y > 0 ? 399.5 + std::min(0.0, rest) : 0);
    }
}

TEST_F(ListTest, AHandlerMayEmptyOrDisposeTheListItRunsIn)
{
    for (const bool dispose : {false, true}) {
        auto other = stage->addNew<List>();
        other->resize(640, 400);
        other->setRowHeight(50);
        other->setDataProvider(rowsOf(5));
        other->on("change", other, [raw = other.get(), dispose](Event&) {
            // Both happen while the list is still handling the tap that raised the event, so it
            // must cope with its rows or itself being gone when the handler returns.
            dispose ? raw->dispose() : raw->setDataProvider(Value::list());
            EXPECT_EQ(raw->disposed(), dispose);
        });
        tap(Point{10, 10});
        EXPECT_EQ(other->disposed(), dispose);
        other->removeFromParent();
    }
}

TEST_F(ListTest, DraggingScrollsAndTapsNothing)
{
    list->setDataProvider(rowsOf(100));
    Ear ear;
    ear.hear(list, "change");
    ear.hear(list, "scrollComplete");
    // A way of 12 is still within what counts as a tap, so it selects a row and doesn't scroll.
    drag({300, 340}, {300, 328}); // still a tap
    EXPECT_EQ(ear.heard, Heard{"change true"});
    drag({300, 300}, {300, 100});
    EXPECT_TRUE(list->isScrolling());
    const double released = list->scrollPosition().y;
    EXPECT_GT(released, 100);
    Loop::get().advance(3000);
    EXPECT_GT(list->scrollPosition().y, released + 50); // it glided on
    EXPECT_FALSE(list->isScrolling());

    // Two large steps give a high speed at the release, so the list is still gliding 100 ms later
    // when the tap comes.
    drag({300, 100}, {300, 390}, 2);
    Loop::get().advance(100);
    tap(Point{300, 300}); // stops the glide, and is no tap on a row
    const Point stopped = list->scrollPosition();
    Loop::get().advance(1000);
    EXPECT_EQ(list->scrollPosition(), stopped);
    // The first scroll ends by itself and the second is stopped by the tap. Each is reported once,
    // and neither adds a change.
    EXPECT_EQ(ear.heard, (Heard{"change true", "scrollComplete", "scrollComplete"}));
}

TEST_F(ListTest, ElasticEdgesComeBack)
{
    list->setDataProvider(rowsOf(10));
    list->validate();
    finger(TouchPhase::Began, {300, 100});
    finger(TouchPhase::Moved, {300, 120});
    finger(TouchPhase::Moved, {300, 220});
    // The first move of 20 takes the list without scrolling. The next 100 pull past the start and
    // count by half, which gives -50.
    EXPECT_EQ(list->scrollPosition().y, -50);
    finger(TouchPhase::Ended, {300, 220});
    Loop::get().advance(1000);
    EXPECT_EQ(list->scrollPosition().y, 0);
    list->setElastic(false);
    drag({300, 100}, {300, 220});
    EXPECT_EQ(list->scrollPosition().y, 0);
}

TEST_F(ListTest, APagedListComesToRestOnAPage)
{
    Layout layout = Layout::horizontal();
    list->setLayout(layout);
    list->setSnapToPages(true);
    list->resize(600, 50);
    list->setDataProvider(rowsOf(4));
    EXPECT_EQ(list->pageCount(), 4);
    // The way of 120 is a fifth of a page, yet the list goes on to the next one, at 600.
    drag({500, 20}, {380, 20}, 3);
    Loop::get().advance(1000);
    EXPECT_EQ(list->page(), 1);
    EXPECT_EQ(list->scrollPosition().x, 600);
    list->scrollToPage(3, 0.5);
    Loop::get().advance(600);
    // Page 3 starts at 3 * 600.
    EXPECT_EQ(list->scrollPosition().x, 1800);
}

TEST_F(ControlsTest, NestedScrollersShareFingersByDirection)
{
    auto outer = stage->addNew<ScrollContainer>();
    outer->setLayout(Layout::vertical());
    outer->resize(640, 400);
    auto inner = outer->addNew<ScrollContainer>();
    inner->setLayout(Layout::horizontal());
    inner->resize(640, 200);
    inner->add(box(2000, 200));
    outer->add(box(100, 1000));
    outer->validate();
    // The way is 100 across and 30 down, so the inner, horizontal scroller takes the finger and
    // the outer one stays.
    drag({300, 100}, {200, 130});
    EXPECT_GT(inner->scrollPosition().x, 0);
    EXPECT_EQ(outer->scrollPosition().y, 0);
    // Lets the inner glide end, so that a later difference could come from the second drag alone.
    Loop::get().advance(3000);
    const Point rested = inner->scrollPosition();
    // Begins on the inner scroller too, but runs 100 upwards and 5 across, so the outer one takes
    // it.
    drag({300, 150}, {305, 50});
    EXPECT_GT(outer->scrollPosition().y, 0);
    EXPECT_EQ(inner->scrollPosition(), rested);
}

TEST_F(ControlsTest, GroupedListsRedrawOneGroupAndLoseRows)
{
    auto list = stage->addNew<GroupedList>();
    list->resize(640, 900);
    int made = 0;
    list->setRowContent([&](const Value&) {
        ++made;
        return box(600, 50);
    });
    const auto own = box(300, 40);
    const auto row = [](const char* name) { return Value::object({{"name", name}}); };
    // A header may be text, a display object or a number. The object is put inside the header
    // view, while the other two become the label of a button.
    list->setGroups(Value::list({
        Value::object({{"header", "first"}, {"children", Value::list({row("a"), row("b")})}}),
        Value::object({{"header", Value(own)}, {"children", Value::list({row("c")})}}),
        Value::object({{"header", 5}, {"children", Value::list({row("d")})}}),
    }));
    list->validate();
    EXPECT_EQ(made, 4);
    EXPECT_EQ(static_cast<Button*>(list->headerAt(0))->label(), "first");
    EXPECT_TRUE(own->isInside(list->headerAt(1)));

    tap(list->headerAt(0));
    // A tap on a header selects nothing.
    EXPECT_EQ(list->selectedGroup(), -1);
    tap(list->rowAt(1, 0));
    EXPECT_EQ(list->selectedGroup(), 1);
    EXPECT_EQ(list->selectedRow(), 0);

    list->removeRow(0, 0);
    // A row lost from another group leaves the selection alone, and no remaining row is made
    // again.
    EXPECT_EQ(list->selectedItem()["name"].toText(), "c");
    EXPECT_EQ(static_cast<Button*>(list->headerAt(2))->label(), "5");
    EXPECT_EQ(made, 4);
    list->removeGroup(1);
    EXPECT_EQ(list->selectedGroup(), -1);
    // Two groups remain, so index 2 is past the end. The selected row went with its group, which
    // clears the selection.
    EXPECT_FALSE(list->headerAt(2));
}

TEST(RowSizes, AddUpAsAPlainListDoes)
{
    RowSizes sizes;
    std::vector<Point> plain;
    const Point guess{3, 7};
    // A negative size marks a row not measured yet, which counts with the guessed size.
    const auto known = [&](Point size) { return size.x < 0 ? guess : size; };
    unsigned dice = 1;
    // A small generator with a fixed start, so that runs repeat. The unsigned product may wrap,
    // and the division drops its low bits.
    const auto roll = [&](std::size_t sides) { return static_cast<int>((dice = dice * 1103515245 + 12345) / 65536 % sides); };
    for (int step = 0; step < 3000; ++step) {
        const int count = static_cast<int>(plain.size()), at = roll(plain.size() + 1);
        // Three steps in five insert, one sets and one erases, so the list grows. A place equal to
        // the count has no row to set or erase, so it inserts as well.
        if (step % 5 < 3 || at == count) {
            sizes.insert(at);
            plain.insert(plain.begin() + at, {-1, -1});
        } else if (step % 5 == 3) {
            sizes.set(at, {roll(9) * 1.0, roll(50) * 1.0});
            plain[at] = sizes.at(at);
        } else {
            sizes.erase(at);
            plain.erase(plain.begin() + at);
        }
        // Comparing at each hundredth step keeps the test quick. Such a step is also an insertion,
        // so there is a row to compare.
        if (step % 100)
            continue;
        Point sum, largest;
        const double distance = roll(9000);
        int beyond = 0;
        for (const Point& size : plain) {
            // Counts the rows that end at or before the distance, with a gap of 2 between rows.
            // For heights 10 and 20 and a distance of 12, the first ends at 10 and the second at
            // 10 + 2 + 20 = 32, so the answer is 1.
            if (sum.y + 2 * beyond + known(size).y <= distance)
                ++beyond;
            sum = {sum.x + known(size).x, sum.y + known(size).y};
            largest = {std::max(largest.x, known(size).x), std::max(largest.y, known(size).y)};
        }
        ASSERT_EQ(sizes.count(), std::ssize(plain));
        EXPECT_EQ(sizes.before(sizes.count(), guess), sum);
        EXPECT_EQ(sizes.largest(guess), largest);
        EXPECT_EQ(sizes.firstBeyond(distance, 2, &Point::y, guess), beyond);
    }
}

TEST_F(ListTest, ARowObjectInTwoPlacesKeepsItsView)
{
    const Value row = Value::object({{"height", 50}}), other = Value::object({{"height", 50}});
    list->setDataProvider(Value::list({row, other, row}));
    ListCollection& rows = *list->dataProvider();
    list->validate();
    const Ref<DisplayObject> view = list->contentOf(row);
    rows.removeItemAt(0);
    // The same object still stands in the last place, so its view must outlive the first removal.
    EXPECT_FALSE(view->disposed());
    rows.removeItemAt(1);
    rows.addItemAt(other, 1);
    // Its last place is gone, and the second entry of the other row doesn't keep this view alive.
    EXPECT_TRUE(view->disposed());
    list->validate();
    EXPECT_TRUE(list->contentOf(other));
}

// A listener that came first edits the rows before the list hears of the first edit.
TEST_F(ListTest, EditsMayFollowEachOtherFromInside)
{
    const auto rows = make<ListCollection>(rowsOf(10));
    // Heard once, so that the edit made inside doesn't call the listener again.
    rows->once("remove", rows, [&](Event&) { rows->removeItemAt(0); });
    rows->once("add", rows, [&](Event&) { rows->push(Value::object({{"height", 50}})); });
    list->setDataProvider(rows);
    list->validate();
    rows->removeItemAt(9);
    // The removal and the one inside it leave 8 rows, 400 high, which just fill the list. The push
    // below adds two in the same way, giving 500 - 400 = 100.
    EXPECT_EQ(list->maxScrollPosition().y, 0);
    EXPECT_TRUE(list->rowAt(7));
    EXPECT_FALSE(list->rowAt(8));
    rows->push(Value::object({{"height", 50}}));
    EXPECT_EQ(list->maxScrollPosition().y, 100);
}
