/*
 * Tests small reusable parts of the client one at a time: texts of dates, a list with tick boxes
 * and a bar of actions, a countdown, a row that folds out, tabs with numbers and a chat column.
 * The controls are put on the window layer of a running town, where run() lets time pass and tap()
 * or the window's finger() acts for the player. The dates need no stage, but they change the time
 * zone of the whole process and undo that at the end.
 */
#include <cstdlib>
#include <ctime>

#include "TownFixture.h"
#include "client/baseUI/Countdown.h"
#include "client/baseUI/FoldRow.h"
#include "client/baseUI/NotifierNum.h"
#include "client/baseUI/ScreenTabs.h"
#include "client/baseUI/TickList.h"
#include "client/game/chat/ChatColumn.h"
#include "client/utils/Dates.h"
#include "runtime/controls/List.h"
#include "runtime/data/Json.h"

namespace game {
namespace {

struct ReadyPieces : TownFixture {
    Container& layer() { return *game->windowLayer; }
};

Ref<DisplayObject> block(double height) { return make<Quad>(500, height); }

TEST(Dates, FollowTheClockOfThePlayerOrOfTheWorld)
{
    // POSIX counts the offset westwards, so -2 lies two hours east of UTC. tzset makes the C
    // library read the variable again.
    setenv("TZ", "UTC-2", 1); // two hours ahead
    tzset();
    constexpr double kEvening = 1457391900; // 7 March 2016, 23:05 UTC
    // 23:05 UTC is 01:05 of the next day here. dateTime leaves out leading zeros, time keeps them,
    // and utcDay stays on the 7th.
    EXPECT_EQ(Dates::dateTime(kEvening), "8/3/2016/1:5");
    EXPECT_EQ(Dates::day(kEvening), "8/3/2016");
    EXPECT_EQ(Dates::time(kEvening), "01:05");
    EXPECT_EQ(Dates::utcDay(kEvening), "2016/3/7");
    for (const double never : {1e300, -1e300, std::nan("")})
        EXPECT_EQ(Dates::dateTime(never), "");
    unsetenv("TZ");
    tzset();
}

TEST_F(ReadyPieces, TicksAndTheBarOfActionsGoTogether)
{
    Value letters = json::read(R"([{"uid":"a"},{"uid":"b"},{"uid":"c"}])").value();
    Texts opened;
    std::string deleted;
    const auto list = layer().addNew<TickList>("uid", 600, [](const Value&) { return block(80); });
    list->setActions({{"delete", DisplayUtil::BUTTON_RED, [&] { deleted = json::write(list->takeChosen()); }}});
    list->setTapped([&](const Value& letter) { opened.push_back(letter["uid"].toText()); });
    list->setRows(letters);
    run(100);
    const auto boxes = all<Check>(*list);
    Check* const everything = boxes.back();
    const auto barShows = [&] { return everything->parent()->visible(); };
    ASSERT_EQ(boxes.size(), 4u);
    EXPECT_FALSE(barShows());

    tap(boxes[2]);
    tap(boxes[0]);
    EXPECT_TRUE(barShows());
    // The choice keeps the order of the ticks, c before a, and ticking a box doesn't open its
    // letter.
    EXPECT_EQ(json::write(list->chosen()), R"(["c","a"])");
    EXPECT_TRUE(opened.empty());
    tap(list->list().rowAt(1));
    EXPECT_EQ(opened, Texts{"b"});

    // What is sent away is forgotten, together with its ticks.
    tap("delete");
    // takeChosen hands over the ids and clears the ticks at once, so a second press gets an empty
    // list.
    EXPECT_EQ(deleted, R"(["c","a"])");
    EXPECT_FALSE(boxes[0]->selected() || boxes[2]->selected());
    tap("delete");
    EXPECT_EQ(deleted, "[]");

    // A letter that was ticked comes ticked when it is sent anew.
    list->cancel();
    EXPECT_FALSE(barShows());
    tap(boxes[1]);
    // New rows bring new boxes, so the row boxes are looked up afresh from here on; the box for
    // all of them stays.
    list->setRows(json::read(R"([{"uid":"b"},{"uid":"d"}])").value());
    run(100);
    EXPECT_TRUE(all<Check>(*list)[0]->selected());
    tap(everything);
    EXPECT_EQ(json::write(list->chosen()), R"(["b","d"])");
    tap(everything);
    EXPECT_FALSE(barShows());
    EXPECT_FALSE(all<Check>(*list)[0]->selected());

    // The deleted take the bar along.
    tap(all<Check>(*list)[0]);
    tap("delete");
    // The bar stays after the press and closes when new rows come without the deleted letter.
    EXPECT_TRUE(barShows());
    list->setRows(json::read(R"([{"uid":"d"}])").value());
    EXPECT_FALSE(barShows());

    // Found one after the other, and all of them meant
    list->setRemembers(true);
    run(100);
    tap(all<Check>(*list)[0]);
    list->setRows(json::read(R"([{"uid":"e"}])").value());
    run(100);
    EXPECT_TRUE(barShows());
    tap(all<Check>(*list)[0]);
    EXPECT_EQ(json::write(list->chosen()), R"(["d","e"])");
    list->setRows(Value::list());
    // With no rows left this box still clears the remembered ids, which could not be unticked one
    // by one any more.
    tap(everything);
    EXPECT_FALSE(barShows()) << "nobody is chosen any more";
    list->setRemembers(false);

    // Answered one after the other
    list->setBarStays(true);
    list->setRows(json::read(R"([{"uid":"e"},{"uid":"f"}])").value());
    run(100);
    tap(all<Check>(*list)[0]);
    tap("delete");
    list->setRows(json::read(R"([{"uid":"f"}])").value());
    EXPECT_TRUE(barShows());
    list->setRows(Value::list());
    EXPECT_FALSE(barShows());
}

TEST_F(ReadyPieces, ATickOrAButtonCountsThoughItsRowIsSentAnewMeanwhile)
{
    int pinned = 0;
    const auto list = layer().addNew<TickList>("uid", 600, [&](const Value&) {
        return DisplayUtil::createBtn1("pin", nullptr, {game.get(), [&](Event&) { ++pinned; }});
    });
    Value letter = json::read(R"({"uid":"a"})").value();
    // Presses at a fixed spot, swaps the rows while the finger is down and lifts it at the same
    // spot. The object may be gone by then, so its place is worked out first.
    const auto pressMeanwhile = [&](const DisplayObject* object, const Value& rows) {
        const Point at = object->localToGlobal({30, 30});
        Window::get().finger(0, TouchPhase::Began, at);
        run(40);
        list->setRows(rows);
        run(40);
        Window::get().finger(0, TouchPhase::Ended, at);
        run(40);
    };
    list->setRows(Value::list({letter}));
    run(40);
    pressMeanwhile(button("pin", *list), Value::list({letter}));
    EXPECT_EQ(pinned, 1);
    pressMeanwhile(first<Check>(*list), json::read(R"([{"uid":"b"},{"uid":"a"}])").value());
    // b has taken the place under the finger, yet the tick goes to a, where the press began.
    EXPECT_EQ(json::write(list->chosen()), R"(["a"])");
    EXPECT_TRUE(all<Check>(*list)[1]->selected());
    pressMeanwhile(first<Check>(*list), json::read(R"([{"uid":"a"}])").value());
    EXPECT_EQ(json::write(list->chosen()), R"(["a"])") << "who has gone can't be chosen";
}

TEST_F(ReadyPieces, ACountdownGoesByTheClock)
{
    int ended = 0;
    const auto countdown = layer().addNew<Countdown>(LabelOptions{}, "in ");
    countdown->on("complete", game, [&](Event&) { ++ended; });
    countdown->start(3);
    run(1100);
    EXPECT_TRUE(reads("in 00:00:02"));
    // Off the stage the time runs on but the end isn't announced. It comes once the countdown is
    // back, a single time, though its 3 seconds passed long before.
    countdown->removeFromParent();
    run(5000);
    EXPECT_EQ(ended, 0);
    layer().add(countdown);
    run(5000);
    EXPECT_TRUE(reads("in 00:00:00"));
    EXPECT_EQ(ended, 1);
}

TEST_F(ReadyPieces, ARowFoldsOutInItsList)
{
    int speedUps = 0;
    const auto list = layer().addNew<List>();
    list->resize(640, 600);
    list->setSelectable(false);
    Ref<Button> button;
    list->setRowContent([&](const Value& march) {
        const auto head = make<Container>();
        head->add(block(60));
        const auto arrow = head->addNew<FoldArrow>();
        button = DisplayUtil::createBtn1("Speed Up", head, {game.get(), [&](Event&) { ++speedUps; }});
        button->moveTo(300, 0);
        return make<FoldRow>(head, arrow, [march] { return FoldRow::troops(march["bullets"]); });
    });
    list->setDataProvider(json::read(R"([{"bullets":[{"id":1,"count":1500}]},{}])").value());
    run(100);
    const double folded = list->rowAt(1)->y();
    tap(all<FoldArrow>()[0]);
    run(50);
    EXPECT_TRUE(reads("1,500"));
    EXPECT_GT(list->rowAt(1)->y(), folded);
    tap(all<FoldArrow>()[0]);
    run(50);
    EXPECT_EQ(list->rowAt(1)->y(), folded);
    tap(button);
    EXPECT_EQ(speedUps, 1);
    // The button lies on the head of the row, and tapping it must not unfold the row.
    EXPECT_FALSE(all<FoldRow>()[1]->isOpen());
}

TEST_F(ReadyPieces, TabsBearNumbersAboveNull)
{
    const auto tabs = layer().addNew<ScreenTabs>(Texts{"Inbox", "Report"}, [](int) {});
    tabs->setBadge(1, 100);
    // 100 is shown as dots instead of digits. The tab without a number shows no badge, and 0 takes
    // the badge away again.
    EXPECT_TRUE(reads("···"));
    EXPECT_FALSE(all<NotifierNum>(*tabs)[0]->visible());
    tabs->setBadge(1, 0);
    EXPECT_FALSE(reads("···"));
    tabs->setBadge(7, 1);
}

TEST_F(ReadyPieces, ATalkKeepsItsNewestLinesAndTheReadersPlace)
{
    int made = 0;
    const auto column = layer().addNew<ChatColumn>([&](const Value&) {
        ++made;
        return block(92);
    });
    column->resize(640, 500);
    const auto lines = [](int count) { return std::vector<Value>(static_cast<std::size_t>(count)); };
    column->append(lines(49), true);
    EXPECT_TRUE(column->atEnd());
    column->append(lines(3));
    EXPECT_EQ(column->length(), 52);
    EXPECT_TRUE(column->atEnd());

    column->setScrollPosition({0, 2500});
    column->append(lines(1));
    // 52 + 1 lines become 33, as the 20 oldest go. A line takes 100, its 92 and a gap, so the
    // position moves from 2500 to 500 and the same lines stay in view.
    EXPECT_EQ(column->length(), 33);
    EXPECT_EQ(column->scrollPosition().y, 500) << "twenty lines above have gone";
    EXPECT_LT(made, 30) << "only what was in sight";
    column->append({});
    EXPECT_EQ(column->length(), 33);

    // A finger that scrolls isn't led away, whatever comes in.
    column->append(lines(20), true);
    const auto finger = [&](TouchPhase phase, double y) {
        Window::get().finger(0, phase, column->localToGlobal({300, y}));
        run(40);
    };
    finger(TouchPhase::Began, 200);
    finger(TouchPhase::Moved, 230);
    finger(TouchPhase::Moved, 280);
    const double before = column->scrollPosition().y;
    column->append(lines(5));
    finger(TouchPhase::Moved, 330);
    // The finger went 50 further down and 20 lines of 100 were dropped above. Both are taken off
    // the position, so the text stays under the finger.
    EXPECT_NEAR(column->scrollPosition().y, before - 50 - 20 * 100, 1);
    finger(TouchPhase::Ended, 330);
}

} // namespace
} // namespace game
