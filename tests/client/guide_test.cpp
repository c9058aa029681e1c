/*
 * Drives the two guides of a town, the opening one and the one for single features, and checks
 * where they stand after server data, waiting or a popup. The opening guide is asked to resume at
 * a "step-index" position and picks the real one from the buildings and items received so far.
 * Both guides are shared instances, so each test has to end them before the town is torn down.
 */
#include "TownFixture.h"
#include "client/Manager/NavManager.h"
#include "client/game/Game.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/newbie/Guide.h"
#include "client/game/newbie/GuideManager.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Alerts.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

class Guides : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        receive(Protocol::S_BUILD_DATA, R"({"builds":[{"id":1,"pos":3,"lv":1}],"buildscd":[]})");
        // An empty record makes every feature count as not yet seen.
        RoleData::firstGuide = Value::object();
    }
    void TearDown() override
    {
        guide.over();
        features.over();
        TownFixture::TearDown();
    }

    void start(const char* position)
    {
        // Loading comes first and is given time to settle before the guide is switched on and
        // placed.
        guide.loadAssets();
        settle();
        guide.setInGuide(true);
        guide.goBreakPoint(position);
    }
    std::string at() const { return std::to_string(guide.step) + "-" + std::to_string(guide.stepIndex); }

    GuideManager& guide = GuideManager::getInstance();
    FirstGuideManager& features = FirstGuideManager::getInstance();
};

TEST_F(Guides, ComeBackWhereTheTownAllows)
{
    // Without building 14 step 1 starts over. Once it stands, the same step counts as done and the
    // guide goes on to 2-1.
    start("1-4");
    EXPECT_EQ(at(), "1-1");
    receive(Protocol::S_BUILD_DATA, R"({"builds":[{"id":1,"pos":3,"lv":1},{"id":14,"pos":101,"lv":1}],"buildscd":[]})");
    guide.goBreakPoint("1-7");
    EXPECT_EQ(at(), "2-1");
    receive(Protocol::S_BUILD_DATA, R"({"builds":[{"id":1,"pos":3,"lv":2},{"id":14,"pos":101,"lv":1}],"buildscd":[]})");
    guide.goBreakPoint("2-4"); // the answer to the upgrade never came
    EXPECT_EQ(at(), "3-1");
    receive(Protocol::S_PLAYER_ITEMS, R"({"items":{"1501":1}})");
    guide.goBreakPoint("4-5");
    EXPECT_EQ(at(), "4-1");
    receive(Protocol::S_PLAYER_ITEMS, R"({"updateItem":[[1501,0]]})");
    guide.goBreakPoint("4-5"); // the chest is open already
    EXPECT_EQ(at(), "4-8");
    guide.goBreakPoint("4-7");
    EXPECT_EQ(at(), "4-8");
    // Building 14 is now under way at level 0, so the guide neither starts over nor skips ahead
    // but resumes within step 1.
    receive(
        Protocol::S_BUILD_DATA,
        R"({"builds":[{"id":14,"pos":101,"lv":0}],"buildscd":[{"id":14,"pos":101,"type":1,"clv":0,"newlv":1,"eTime":900,"totalTime":900}]})");
    guide.goBreakPoint("1-4");
    EXPECT_EQ(at(), "1-6");
    // For this position the guide ends instead of resuming.
    guide.goBreakPoint("7-7");
    EXPECT_FALSE(guide.inGuide());
}

TEST_F(Guides, LetNobodyWaitForEver)
{
    start("1-1");
    guide.show(GuideStep::BUILD);
    guide.showFullScreenMask();
    // The mask is given up somewhere between 9 and 11 seconds, and the step then begins again.
    run(9000);
    EXPECT_EQ(at(), "1-5");
    run(2000);
    EXPECT_EQ(at(), "1-1"); // once more
    guide.show(GuideStep::BUILD);
    run(3000); // nothing to tap
    EXPECT_EQ(at(), "2-1");
    // The same record is shown twice, and the position is checked after the second time has run
    // out.
    for (const GuideRecord lost : {GuideStep::CHEST, GuideStep::CHEST}) {
        guide.show(lost);
        run(3000);
    }
    EXPECT_EQ(at(), "4-8");
}

TEST_F(Guides, MakeRoomForTheGamesOwnWords)
{
    start("3-1");
    guide.show(GuideStep::QUESTS);
    settle();
    EXPECT_TRUE(guide.guide->visible());
    Alerts::tell("Refused");
    // Longer than the wait that sends a masked step back, yet the step is still 3-2 afterwards: a
    // popup hides the guide without using up its time.
    run(20000);
    EXPECT_FALSE(guide.guide->visible());
    PopUpManager::removeAllPopUps();
    run(5000);
    EXPECT_TRUE(guide.guide->visible());
    EXPECT_EQ(at(), "3-2");
}

TEST_F(Guides, OfFeaturesComeOnce)
{
    watchRequests();
    // The tag decides what gets recorded: the request names worldMap although the step shown is
    // S24.
    FirstGuideManager::tag = GuideStep::WORLD_MAP;
    features.show(GuideStep::S24, 1);
    EXPECT_EQ(taken(), Texts{R"(109 {"first":{"worldMap":1}})"});
    EXPECT_TRUE(FirstGuideManager::isFirst(GuideStep::WORLD_MAP)); // as long as it runs
    features.setComplete(GuideStep::TECH);
    // The request carries the whole record, not just the new entry.
    EXPECT_EQ(taken(), Texts{R"(109 {"first":{"tech":1,"worldMap":1}})"});
    settle();
    features.over();
    // Ending twice must do no harm, as TearDown ends the guide once more.
    features.over();
    EXPECT_FALSE(FirstGuideManager::isFirst(GuideStep::WORLD_MAP));
    EXPECT_FALSE(FirstGuideManager::isFirst(GuideStep::TECH));
    EXPECT_TRUE(FirstGuideManager::isFirst(GuideStep::MARCH));
    guide.setInGuide(true);
    EXPECT_FALSE(FirstGuideManager::isFirst(GuideStep::MARCH)); // one thing after the other
}

} // namespace
} // namespace game
