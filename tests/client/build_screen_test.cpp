/*
 * Keeps the build screen of one bed open while server messages change the town beneath it, and
 * checks that its texts and buttons follow. The fixture fills the town, selects the bed and goes
 * through its window to the upgrade screen. The tests then change the bed, the resources or
 * another building, or cancel a job, and read the stage again.
 */
#include "TownFixture.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/core/BaseScreen.h"
#include "client/game/city/CostData.h"
#include "client/game/datas/UIType.h"
#include "client/utils/Utils.h"
#include "protocol/City.h"
#include "runtime/controls/Button.h"

namespace game {
namespace {

/// The build screen of a bed on plot 6, open while messages come.
class BuildScreen : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // With plenty of everything and building 1 at level 21, nothing holds the bed's upgrade
        // back. A test that wants an obstacle takes one of these away.
        receive(Protocol::S_BUILD_DATA, R"({"food":90000000,"water":90000000,"wood":90000000,"iron":90000000,"money":90000000,
            "builds":[{"id":1,"pos":3,"lv":21},{"id":6,"pos":6,"lv":1}],"buildscd":[]})");
        buildings->clickPos = 6;
        buildings->clickCityId = 1;
        buildings->clickBuildingId = 6;
        buildings->openBuildingWindow();
        settle();
        App::stage->find("btn2")->dispatchWith("triggered"); // Upgrade
        settle();
    }
    // Tells the client the bed's level as the server would; level 0 means that the building is
    // gone.
    void bedIsAt(int level)
    {
        receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":6,"pos":6,"lv":)" + std::to_string(level) + "}]}");
    }
};

TEST_F(BuildScreen, FollowsItsBuilding)
{
    // The text for food is what is owned over what the level costs. A bed at level 1 shows the
    // cost of level 2, and one at level 3 that of level 4.
    const auto needed = [this](int level) {
        return "90,000,000/" + Utils::numFormat(BuildingManager::getNeedResByLevel(6, level).food);
    };
    ASSERT_TRUE(reads(needed(2)));
    bedIsAt(3);
    settle();
    EXPECT_TRUE(reads("3/21"));
    EXPECT_TRUE(reads(needed(4)));

    bedIsAt(21); // there is nothing above
    for (const char* name : {"btn1", "btn2"})
        EXPECT_FALSE(static_cast<Button*>(App::stage->find(name))->enabled()) << name;

    // Without its building the screen has nothing to show and must close by itself.
    bedIsAt(0);
    settle();
    EXPECT_FALSE(navigator->activeScreen());
}

TEST_F(BuildScreen, BuildNowIsOnlyPromisedWhereItCan)
{
    const auto gold = [] { return static_cast<Button*>(App::stage->find("goldBtn")); };
    // Missing food can be paid for with gold, so the gold button stays usable.
    receive(Protocol::S_BUILD_DATA, R"({"food":0})");
    settle();
    EXPECT_TRUE(gold()->visible() && gold()->enabled());
    EXPECT_TRUE(reads("Tap Build Now"));

    // The bed now aims at level 10 while building 1 is back at level 1. Gold replaces resources
    // but not other buildings, so the button goes off and the promise must go with it.
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":1,"pos":3,"lv":1}]})");
    bedIsAt(9);
    settle();
    EXPECT_FALSE(gold()->enabled());
    EXPECT_FALSE(reads("Tap Build Now"));
    EXPECT_TRUE(reads("Other buildings are needed first."));
}

TEST_F(BuildScreen, ThePurchaseOfResourcesLeadsBackToWhereItBegan)
{
    // The second argument names the screen to return to, so going back must end there for both
    // starting points.
    for (const char* from : {UIType::BUILDING_INFO, UIType::BUILDING_BUILD}) {
        buildings->openByResScreen(CostData::COSTFOOD, from);
        settle();
        first<BaseScreen>()->onBackButton();
        settle();
        EXPECT_EQ(navigator->activeScreenID(), from);
    }
}

TEST_F(BuildScreen, ACancelledJobLeavesThePanelOfItsBuilding)
{
    receive(Protocol::S_BUILD_DATA, R"({"buildscd":[{"id":6,"pos":6,"type":2,"clv":1,"newlv":2,"eTime":900,"totalTime":900}]})");
    // The window is opened anew, so that it starts out with the running job.
    managers.navManager->destoryNav();
    buildings->openBuildingWindow();
    settle();
    ASSERT_TRUE(reads("Cancel"));
    // The open panel has to change its buttons on this message, without being opened again.
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":1})");
    EXPECT_FALSE(reads("Cancel"));
    EXPECT_TRUE(reads("Deconstruct"));
}

} // namespace
} // namespace game
