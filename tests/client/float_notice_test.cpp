/*
 * Raises notices in a town and follows which one is on screen: the first shows at once, the others
 * wait, and of those the lowest priority number goes next.
 */
#include "TownFixture.h"
#include "client/game/float_notice/FloatNotice.h"

namespace game {
namespace {

class Notices : public TownFixture {
protected:
    static void raise(const char* title, int priority)
    {
        FloatNoticeData notice;
        notice.title = title;
        notice.priority = priority;
        FloatNotice::show(notice);
    }
};

TEST_F(Notices, WaitTheirTurnByPriority)
{
    raise("five", 5);
    raise("three", 3);
    raise("one", 1);
    const std::pair<const char*, double> turns[] = {{"five", 1500}, {"one", 1500}, {"three", 2500}};
    // The reads fall 50 ms after a turn starts and 50 ms before it ends, so "five" is read at 50
    // and 1450 ms.
    run(50);
    for (const auto& [title, ms] : turns) {
        EXPECT_TRUE(reads(title)) << title;
        run(ms - 100);
        EXPECT_TRUE(reads(title)) << title;
        run(100);
    }
    EXPECT_FALSE(first<FloatNotice>());

    raise("late", 9);
    EXPECT_TRUE(reads("late"));
}

TEST_F(Notices, ANewLoginDropsThem)
{
    raise("first", 1);
    raise("second", 1);
    game->windowLayer->clearChildren();
    EXPECT_FALSE(first<FloatNotice>());
    // Long enough for "second" to have had its turn if it were still waiting.
    run(5000);
    EXPECT_FALSE(first<FloatNotice>());
    raise("third", 1);
    EXPECT_TRUE(reads("third"));
}

} // namespace
} // namespace game
