/*
 * Checks the rules of the city on small tables and server messages, without a real town on the
 * stage. The fixture loads the tables; tests feed messages to the managers and read costs, prices,
 * conditions and plots back. Plots, queues and the city view are tied together: a message changes
 * a plot, a job marks it as busy, and the view is told what to draw in a fixed order. Finished
 * jobs are not completed by the client alone; it asks the server and waits for its word. The last
 * tests cover the requests sent for buildings, items and VIP benefits.
 */
#include "CityFixture.h"
#include "client/baseUI/Loading.h"
#include "client/game/city/CostData.h"
#include "client/gameData/RoleData.h"
#include "client/vo/HeroVO.h"
#include "protocol/City.h"
#include "protocol/Items.h"
#include "runtime/controls/PopUpManager.h"

using namespace game;

namespace {

struct CityModel : CityFixture {
    // In costBase the first, second, fifth and sixth fields are food, water, money and time. From
    // the seventh on stand item ids, and their counts have the same places in the cost of a level:
    // building 2 at level 2 needs three of item 900 and one of 901. Index lists the picture for
    // each level.
    CityModel()
        : CityFixture(R"({
        "buildings":[
            {"id":1,"name":"Hall","cityId":1,"maxNum":1,"maxLv":21,"index":"101;102","effect":"","costBase":"100;0;0;0;0;60",
             "cost_1":"1.15;1;1;1;1;1","cost_2":"1.1;1;1;1;1;2"},
            {"id":2,"name":"Shelf","cityId":1,"maxNum":2,"maxLv":21,"remove":2,"index":"7;8;9","effect":"0;0;12",
             "costBase":"100;50;0;0;10;60;900;901","cost_1":"1.1;1;1;1;1;1","cost_2":"1.1;1;1;1;1;2;3;1","cost_3":"1;1"},
            {"id":4,"name":"Lab","cityId":1,"maxNum":1,"index":"21","effect":"","costBase":"100000;0;0;0;0;1","cost_1":"1;1;1;1;1;1"},
            {"id":5,"name":"Wall","cityId":1,"maxNum":0,"index":"31","effect":""},
            {"id":6,"name":"Bed","cityId":1,"maxNum":9,"index":"41","effect":"","costBase":"1;0;0;0;0;1","cost_1":"1;1;1;1;1;1"},
            {"id":8,"name":"Tower","cityId":1,"maxNum":0,"index":"51","effect":""},
            {"id":14,"name":"Field","cityId":2,"maxNum":9,"index":"61","effect":"","costBase":"1;0;0;0;0;1","cost_1":"1;1;1;1;1;1"}],
        "buildingcondition":[{"id":1,"condition_1":""},{"id":2,"condition_1":"","condition_2":"2;3;4;5"},{"id":4,"condition_1":"1;1"}],
        "buildingsReward":[{"id":1,"effect_1":"0;1;100"},{"id":3,"effect_2":"0;5;0.25"},{"id":5,"effect_1":"0;50","effect_2":"0;80"},
                           {"id":6,"effect_1":"0;1;2;0.1"}],
        "buildingAni":[{"id":12,"path":7}],
        "garbagePosition":[{"id":3,"garbageid":2},{"id":9,"garbageid":0},{"id":101,"garbageid":1},{"id":102,"garbageid":1}],
        "instantTime":[{"id":1,"num":10,"diamond":1},{"id":2,"num":100,"diamond":20},{"id":3,"num":500,"diamond":300}],
        "instantFood":[{"id":1,"num":100,"diamond":2},{"id":2,"num":1000,"diamond":15}],
        "instantMoney":[{"id":1,"num":100,"diamond":7}],
        "instantResource":[{"id":1,"num":50,"diamond":1},{"id":2,"num":200,"diamond":4},{"id":3,"num":500,"diamond":9}],
        "techReward":[{"id":19,"effect_1":"10;0.1;5"}],
        "skillReward":[{"id":3,"effect_2":0.5}],
        "buff":[{"id":12,"effect_num":0.1},{"id":20,"effect_num":0.1}],
        "equipment":[{"id":1}],
        "equipment_pro":[{"id":24,"isCitybuff":1},{"id":25,"isCitybuff":0}],
        "herolevel":[{"id":1,"leadship":50}],
        "vip":[{"id":2,"build_time":600,"food":0.2}],
        "item":[{"id":1,"itemType":3,"effectType":28,"effectNum":60,"effectTime":2,"available":1,"inShop":1,"costNum":5},
                {"id":2,"itemType":3,"effectType":28,"effectNum":60,"effectTime":1,"available":1,"inShop":1,"costNum":5},
                {"id":3,"itemType":3,"effectType":61,"effectNum":900,"available":1,"inShop":0,"costNum":5},
                {"id":4,"itemType":3,"effectType":29,"effectNum":9,"available":1,"inShop":1,"costNum":5},
                {"id":5,"itemType":3,"effectType":28,"effectNum":1,"available":0,"inShop":1,"costNum":5}]})")
    {
        // Alerts need a root to be shown on, so the fixture provides one before any test opens
        // them.
        PopUpManager::setRoot(make<Container>());
    }
    ~CityModel() override
    {
        Loading::hide(); // kept, and shown by requests that wait for an answer
        PopUpManager::removeAllPopUps();
        PopUpManager::setRoot(nullptr);
    }

    void cityData(const std::string& data) { receive(Protocol::S_BUILD_DATA, data); }
    /// "type lv>target state" of a plot; a "~" before an obstacle.
    std::string plot(int pos) const
    {
        const auto data = buildings->getBuildingData(pos);
        if (!data)
            return "empty";
        return (data->isBuilding ? "" : "~") + std::to_string(data->id) + " " + std::to_string(data->lv) + ">" +
               std::to_string(data->toLeveL) + " " + std::to_string(data->state);
    }
    // Gives null if nothing is open or the topmost pop-up is of another kind.
    static Alert* alert() { return dynamic_cast<Alert*>(PopUpManager::topPopUp()); }
};

// Costs, times and prices.

TEST_F(CityModel, CostsMultiplyLevelByLevelAndAreCutOnce)
{
    // The base is multiplied by the factors of each level up to the one asked for: food 100 x 1.1
    // x 1.1 is 121, and time 60 x 1 x 2 is 120. The result is cut at the end, so 100 x 1.15, a
    // little below 115 in floating point, becomes 114. Level 3 has two factors, so money and time
    // fall to 0. The unknown building 99 and level 22 cost nothing.
    const struct {
        int id, level, food, water, money, time;
    } cases[] = {
        {2, 0, 100, 50, 10, 60}, {2, 1, 110, 50, 10, 60}, {2, 2, 121, 50, 10, 120}, {1, 1, 114, 0, 0, 60}, // 114.99999999999999
        {2, 3, 121, 50, 0, 0}, // the level lacks fields
        {99, 1, 0, 0, 0, 0},     {2, 22, 0, 0, 0, 0},
    };
    for (const auto& c : cases) {
        const CostData cost = BuildingManager::getNeedResByLevel(c.id, c.level);
        EXPECT_EQ(std::tuple(cost.food, cost.water, cost.money, cost.time), std::tuple(c.food, c.water, c.money, c.time))
            << c.id << " level " << c.level;
    }
}

TEST_F(CityModel, BonusesAddUpBeforeTheyCount)
{
    EXPECT_EQ(buildings->calculateRealTime(100), 100);
    managers.techManager->setTechData(*json::read(R"({"id":19,"lv":1})"));
    // Kind 24 is marked as a city bonus and kind 25 is not, so this piece of equipment adds 0.05
    // here and not 0.1.
    managers.heroManager->heros.push_back(
        HeroVO::fromServer(*json::read(R"({"uid":"h","lv":1,"equips":[{"pos":1,"eid":1,"pop":[[24,0.05],[25,0.05]]}]})")));
    // The first buff still runs and adds 0.1; the second has no time left.
    managers.buffManager->initBuffList(*json::read(R"([{"id":12,"etime":2},{"id":20,"etime":0}])"));
    // The technology gives 0.1, the equipment 0.05 and the buff 0.1. Together that is 0.25, and
    // 100 / 1.25 is 80.
    EXPECT_EQ(buildings->calculateRealTime(100), 80); // one by one on top of 1 they would give 79
    EXPECT_EQ(buildings->calculateTime(125), 20);     // 100 s
    // Decomposing gets none of these bonuses: the full 125 s fall into the step up to 500, which
    // costs 300.
    EXPECT_EQ(BuildingManager::calculateDecomposeTime(125), 300);
    const auto skill = make<HeroSkillData>();
    // At level 2 the skill adds 0.5, so the sum is 0.75 and 175 / 1.75 gives 100.
    skill->lv = 2;
    managers.heroManager->heroSkillListDic[3] = skill;
    EXPECT_EQ(buildings->calculateRealTime(175), 100);
    Loop::get().advance(4000); // the buff is over
    // Without the buff's 0.1 the sum is 0.65, and 165 / 1.65 gives 100.
    EXPECT_EQ(buildings->calculateRealTime(165), 100);

    const HeroManager& heroes = *managers.heroManager;
    EXPECT_EQ(heroes.getEquipRandomAddition(25, ""), 0); // counts for its hero alone
    EXPECT_EQ(heroes.getEquipRandomAddition(25, "h"), 0.05);
}

TEST_F(CityModel, GoldPrices)
{
    // A time costs as much as the first step that holds it: 10 s fit the first step, 11 s already
    // need the second. Beyond the last step, whole steps of 500 s are paid and the rest is priced
    // anew, so 600 s cost 300 + 20. Zero and negative times are free.
    const struct {
        int seconds, price;
    } times[] = {{-5, 0}, {0, 0}, {5, 1}, {10, 1}, {11, 20}, {500, 300}, {501, 301}, {600, 320}, {1000, 600}};
    for (const auto& time : times)
        EXPECT_EQ(buildings->calculateTime(time.seconds), time.price) << time.seconds;

    role->setFood(400);
    role->setWater(300);
    // What is already owned is not paid for: 500 food with 400 in store leaves 100 to buy, and 400
    // leaves nothing.
    EXPECT_EQ(BuildingManager::calculateFood(500), 2);
    EXPECT_EQ(BuildingManager::calculateFood(400), 0);
    CostData cost;
    cost.food = 500;
    cost.water = 501;
    cost.iron = 1200;
    cost.money = 50;
    cost.time = 600;
    // In order: 600 s cost 320; 100 missing food cost 2; 201 missing water fall into the step of
    // 500 and cost 9; 1200 iron are twice 500 and a rest of 200, so 9 + 9 + 4; 50 money cost the
    // smallest step, 7.
    EXPECT_EQ(buildings->getNeedOilNum(cost), 320 + 2 + 9 + 22 + 7);

    // The same amount is priced by the table its key belongs to, and water, wood and iron share
    // one. Oil itself and an unknown key cost nothing.
    const struct {
        const char* key;
        int price;
    } keys[] = {{"food", 2}, {"money", 7}, {"time", 20}, {"water", 4}, {"wood", 4}, {"iron", 4}, {"oil", 0}, {"", 0}};
    for (const auto& key : keys)
        EXPECT_EQ(BuildingManager::resToOil(100, key.key), key.price) << key.key;
}

TEST_F(CityModel, ResourceNumbers)
{
    // Numbers outside the known range give null and not an empty text, so a caller has to check
    // before using the result.
    EXPECT_STREQ(CostData::getStr(6), "oil");
    EXPECT_EQ(CostData::getStr(7), nullptr);
    EXPECT_EQ(CostData::getStr(0), nullptr);
    EXPECT_EQ(CostData::getStr(-1), nullptr);
}

// Conditions and lookups.

TEST_F(CityModel, WhatALevelNeeds)
{
    EXPECT_TRUE(BuildingManager::getBuildingsCondition(2, 1).empty());
    // The condition "2;3;4;5" is read in pairs: building 2 at level 3 and building 4 at level 5.
    EXPECT_EQ(BuildingManager::getBuildingsCondition(2, 2), (std::map<int, int>{{2, 3}, {4, 5}}));
    EXPECT_TRUE(buildings->isBuildingsOK(2, 1));
    cityData(R"({"builds":[{"id":2,"pos":2,"lv":3},{"id":4,"pos":1,"lv":4}],"buildscd":[]})");
    // Building 4 is one level short. The next message names that building alone, and building 2
    // must keep its level 3 for the condition to hold.
    EXPECT_FALSE(buildings->isBuildingsOK(2, 2));
    cityData(R"({"builds":[{"id":4,"pos":1,"lv":5}]})");
    EXPECT_TRUE(buildings->isBuildingsOK(2, 2));

    // Food and water are exactly what level 2 costs, and money is one short of 10. An exact amount
    // is enough, as the next steps show.
    role->setFood(121);
    role->setWater(50);
    role->setMoney(9);
    managers.itemManager->initHaveItems(*json::read(R"({"900":3})"));
    EXPECT_FALSE(buildings->isCostOK(2, 2));
    role->setMoney(10);
    EXPECT_FALSE(buildings->isCostOK(2, 2)); // item 901 is missing
    managers.itemManager->updateItem(*json::read("[[901,1]]"));
    EXPECT_TRUE(buildings->isConditionOK(2, 2));
    // An update sets the count and does not add to it, so item 900 drops from 3 to 2.
    managers.itemManager->updateItem(*json::read("[[900,2]]"));
    EXPECT_FALSE(buildings->isCostOK(2, 2)); // counts of one level don't multiply, but three are needed
    EXPECT_TRUE(buildings->getItemData(2, 1));
}

TEST_F(CityModel, TheBuildListStartsWithWhatCanBeBuilt)
{
    role->setFood(1000);
    role->setWater(1000);
    role->setMoney(1000);
    // The hall stands already and may exist once, so it is left out. The shelf at level 0 doesn't
    // count as built.
    cityData(R"({"builds":[{"id":1,"pos":1,"lv":1},{"id":2,"pos":2,"lv":0}],"buildscd":[]})");
    buildings->clickCityId = 1;
    Texts list;
    const Value entries = buildings->getBuildingListData();
    for (const Value& entry : entries.items())
        list.push_back(entry["label"].toText() + (entry["condition"].toFlag() ? "" : " (not yet)"));
    // The lab costs 100000 food, more than there is, so it comes last. The wall and the tower may
    // not be built at all, and the field belongs to the other city.
    EXPECT_EQ(list, (Texts{"Shelf", "Bed", "Lab (not yet)"}));
    // The two lookups differ in level 0: the first finds the plot with the shelf, the second
    // leaves it out.
    EXPECT_EQ(buildings->getBuildingById(2).size(), 1u);
    EXPECT_TRUE(buildings->getBuildingsById(2).empty());
}

TEST_F(CityModel, EffectsOfLevels)
{
    EXPECT_EQ(buildings->getNormalTroopSize() + buildings->getTrapsCapacity() + buildings->getDecomposeSize(), 0);
    // Mixes levels that count with some that must not: a bed at level 0, and a building at level
    // 999, for which the table has no effect.
    cityData(R"({"builds":[{"id":1,"pos":1,"lv":1},{"id":5,"pos":26,"lv":2},{"id":6,"pos":4,"lv":1},{"id":6,"pos":5,"lv":1},
                        {"id":6,"pos":6,"lv":0},{"id":3,"pos":7,"lv":2},{"id":3,"pos":8,"lv":999}]})");
    EXPECT_EQ(buildings->getTrapsCapacity(), 80);
    // Two beds at level 1 add 0.1 each; the third has level 0 and adds nothing.
    EXPECT_EQ(buildings->getBedAddition4Bullet(), 0.2);
    EXPECT_EQ(buildings->getDecomposeSize(), 5);
    EXPECT_EQ(buildings->getDecomposeTime(), 0.25);
    EXPECT_EQ(buildings->getAllBulletBuildingProduceMaxCountByID(3), 5u);
    EXPECT_EQ(buildings->getMeetingRoomLevel(), 1);

    managers.buffManager->initBuffList(*json::read(R"([{"id":20,"etime":60}])"));
    // The hall at level 1 gives 100, and the buff adds a tenth.
    EXPECT_EQ(buildings->getNormalTroopSize(), 110);
    const auto hero = HeroVO::fromServer(*json::read(R"({"uid":"h","lv":1,"equips":[{"pos":1,"eid":1,"pop":[[25,0.05]]}]})"));
    // The hero's own 50 are added to the hall's 100. The buff's 0.1 and the 0.05 of his equipment
    // add up first, so 150 x 1.15 makes 172.5, which is cut to 172. For him the equipment counts
    // although it is no city bonus.
    EXPECT_EQ(buildings->getNormalTroopSize(hero), 172);
}

TEST_F(CityModel, PicturesByLevelAndState)
{
    using B = BuildingManager;
    const std::string images = "assets/images/buildingImg/";
    EXPECT_EQ(B::getBuildingIconPath(2, 3), "assets/images/buildingIcon/0009.png");
    // Level 3 takes the third picture of "7;8;9", and level 0 falls back to the first.
    EXPECT_EQ(B::getBuildingImgPath(2, 3, 1, true), images + "0009.png");
    EXPECT_EQ(B::getBuildingImgPath(2, 0, 1, true), images + "0007.png");
    // In state 2 a building shows the picture of a building site. Building 8 keeps its own
    // picture, and building 5 has none at all.
    EXPECT_EQ(B::getBuildingImgPath(2, 3, 2, true), images + "building.png");
    EXPECT_EQ(B::getBuildingImgPath(8, 1, 2, true), images + "0051.png");
    EXPECT_EQ(B::getBuildingImgPath(5, 1, 2, true), "");
    EXPECT_EQ(B::getBuildingImgOffsetId(2, 0), 7);
    EXPECT_EQ(B::getBuildingImgOffsetId(5, 1), 0);
    EXPECT_EQ(B::getGarbageImgPath(4), images + "garbage_04.png");
    EXPECT_EQ(B::getBuildingEffectNum(2, 2) + B::getBuildingEffectNum(2, 0) + B::getBuildingEffectNum(1, 1), 0);
    EXPECT_EQ(B::getBuildingEffectNum(2, 3), 12);
    EXPECT_EQ(B::getBuildingIconPath(2, 40) + B::getBuildingIconPath(77, 1), ""); // no such picture
}

TEST_F(CityModel, EveryRefreshOfTheAnimationsIsAnnounced)
{
    int announced = 0;
    // Listens before the message comes, so that an announcement made too early would be counted
    // too.
    buildings->on(BuildingManager::BUILDING_ANI_LOADED, buildings, [&announced](Event&) { ++announced; });
    cityData(R"({"builds":[{"id":6,"pos":1,"lv":1}],"buildscd":[]})"); // has none
    EXPECT_EQ(announced, 0);
    // The announcement waits for the loop. It must come once even if there is no animation to
    // load, or a listener would wait for it in vain.
    Loop::get().advance(100);
    EXPECT_EQ(announced, 1);
}

// Messages.

TEST_F(CityModel, RecordsOfPlots)
{
    // When both levels are given, lv wins over clv, and newlv becomes the target. The city follows
    // from the plot: 3 lies in the first, 101 in the second.
    const auto data = BuildingManager::formatBuildingData(*json::read(R"({"id":4,"pos":3,"clv":2,"lv":5,"newlv":6})"));
    EXPECT_EQ(std::tuple(data->id, data->pos, data->lv, data->toLeveL, data->cityID), std::tuple(4, 3, 5, 6, 1));
    EXPECT_EQ(BuildingManager::formatBuildingData(*json::read(R"({"pos":101})"))->cityID, 2);
}

TEST_F(CityModel, AnUpgradeFromItsStartToItsEnd)
{
    cityData(R"({"builds":[{"id":2,"pos":5,"lv":3},{"id":1,"pos":1,"lv":1}],"buildscd":[]})");
    // Forgets what drawing the town reported, so that only the calls caused by the job are
    // compared, their order included.
    city.lines.clear();
    cityData(
        R"({"buildscd":[{"id":2,"pos":5,"type":2,"clv":3,"newlv":4,"eTime":2,"totalTime":90,"isHelp":0,"freeTime":300}],"food":50})");
    // The plot keeps level 3 while the job runs; the target and the state tell that it is busy.
    EXPECT_EQ(plot(5), "2 3>4 2");
    EXPECT_EQ(role->food(), 50);
    EXPECT_EQ(city.lines, (Texts{"draw 5", "work 5", "no clearing", "busy 7"}));
    // An empty list of jobs must not end a running one. Only news about the building or a
    // cancellation does.
    cityData(R"({"buildscd":[]})"); // says nothing
    ASSERT_TRUE(queues->getFirst(1));

    // The server's clock may be behind: then the job comes again and runs on.
    sent.clear();
    // When the 2 s are over, the client asks the server to finish and leaves the plot as it is.
    Loop::get().advance(2000);
    EXPECT_EQ(taken(sent), (Texts{R"(107 {"id":2,"pos":5,"type":2})"}));
    EXPECT_EQ(plot(5), "2 3>4 2");
    // The answer is a job with 1 s left. It must not trigger a request at once, but another one
    // when that second has passed.
    cityData(R"({"buildscd":[{"id":2,"pos":5,"type":2,"clv":3,"newlv":4,"eTime":1,"totalTime":90}]})");
    EXPECT_EQ(taken(sent), Texts{});
    Loop::get().advance(1000);
    EXPECT_EQ(taken(sent), (Texts{R"(107 {"id":2,"pos":5,"type":2})"}));

    city.lines.clear();
    // The new level is what ends the job: the queue is free again, and the plot has no target
    // left.
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":2,"pos":5,"lv":4}]})");
    EXPECT_EQ(plot(5), "2 4>0 1");
    EXPECT_FALSE(queues->getFirst(1));
    EXPECT_EQ(city.lines, (Texts{"draw 5", "idle 13", "idle 4", "busy 7"}));
}

TEST_F(CityModel, JobsAreCancelledByTheirKind)
{
    cityData(R"({"builds":[{"id":2,"pos":5,"lv":3}],"buildscd":[]})");
    // Starts a job of 60 s that differs in kind, plot and present level.
    const auto start = [this](int kind, int pos, int lv) {
        cityData(R"({"buildscd":[{"id":2,"pos":)" + std::to_string(pos) + R"(,"type":)" + std::to_string(kind) + R"(,"clv":)" +
                 std::to_string(lv) + R"(,"newlv":9,"eTime":60,"totalTime":60}]})");
    };
    start(2, 5, 3);
    // A cancellation for another queue leaves this job alone.
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":2})");
    EXPECT_EQ(plot(5), "2 3>9 2");
    // The building keeps its level and becomes idle again, with -1 in place of a target.
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":1})");
    EXPECT_EQ(plot(5), "2 3>-1 1");
    start(3, 5, 3);
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":1})");
    EXPECT_EQ(plot(5), "2 3>-1 1");
    // On an empty plot a job of kind 1 brings its own record at level 0. If it is cancelled,
    // nothing was there before, so the plot must be empty again.
    start(1, 7, 0);
    EXPECT_EQ(plot(7), "2 0>9 2");
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":1})");
    EXPECT_EQ(plot(7), "empty");
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":1})"); // nothing left to cancel
    EXPECT_EQ(plot(5), "2 3>-1 1");
}

TEST_F(CityModel, RubbleComesBackOnlyWhereItNeverWas)
{
    // Plots 3, 9, 101 and 102 have entries in the table of rubble. Plot 3 is covered by a
    // building, and plot 9 names rubble 0, which means none. Plot 101 starts in state 0, as the
    // message doesn't mention it, while 102 takes the state it is told.
    cityData(R"({"builds":[{"id":2,"pos":3,"lv":1}],"buildscd":[],"garbage":[{"id":1,"pos":102,"state":3}]})");
    EXPECT_EQ(plot(3), "2 1>0 1");
    EXPECT_EQ(plot(101), "~1 0>0 0");
    EXPECT_EQ(plot(102), "~1 0>0 3");
    EXPECT_EQ(plot(9), "empty");
    EXPECT_EQ(buildings->getBuildingData(101)->cityID, 2);

    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":2,"pos":3,"lv":0}]})"); // pulled down
    // A later message lays out the rubble that is due. Plot 3 has had a building and must stay
    // empty until reset() forgets that.
    cityData(R"({"food":5})");
    EXPECT_EQ(plot(3), "empty");
    buildings->reset();
    cityData(R"({"food":5})");
    EXPECT_EQ(plot(3), "~2 0>0 0"); // the next login hasn't said anything yet
}

TEST_F(CityModel, ClearingAnObstacle)
{
    cityData(R"({"builds":[],"buildscd":[],"garbage":[]})");
    city.lines.clear();
    // The job arrives before the obstacle's new state, and the view must still draw first and
    // start the work after.
    receive(Protocol::S_DISMANTLE_GARBAGE, R"({"garbagecd":[{"pos":101,"eTime":1,"totalTime":9}]})");
    receive(Protocol::S_GARBAGE_DATA, R"({"garbage":[{"id":1,"pos":101,"state":1}]})");
    EXPECT_EQ(city.lines, (Texts{"draw 101", "work 101"}));
    sent.clear();
    Loop::get().advance(1000);
    // The plot goes out as text here, unlike in the requests about buildings.
    EXPECT_EQ(taken(sent), (Texts{R"(543 {"pos":"101"})"}));
    city.lines.clear();
    // With instantRemove the end of the clearing is also shown as a burst, after the plot is drawn
    // and the work taken off.
    receive(Protocol::S_GARBAGE_DATA, R"({"garbage":[{"id":1,"pos":101,"state":2}],"instantRemove":true})");
    EXPECT_EQ(city.lines, (Texts{"draw 101", "no clearing", "burst 101"}));
    // Neither message names a plot, so there is nothing to burst and plot 101 keeps its state.
    receive(Protocol::S_GARBAGE_DATA, R"({"garbage":[],"instantRemove":1})");
    receive(Protocol::S_GARBAGE_DATA, R"({})");
    EXPECT_EQ(plot(101), "~1 0>0 2");

    // Both a building site and rubble are reported for plot 101 in one message, and the site has
    // to win.
    cityData(
        R"({"buildscd":[{"id":2,"pos":101,"type":1,"newlv":1,"eTime":60,"totalTime":60}],"garbage":[{"id":1,"pos":101,"state":3}]})");
    EXPECT_EQ(plot(101), "2 0>1 2"); // the rubble below a building site is none
}

TEST_F(CityModel, ABuildingMovesWithItsJob)
{
    // A second view of the plots that writes down each call, standing in for the city in which
    // buildings are being moved.
    struct Copy : IPlots {
        Texts lines;
        void addOrUpdateBuild(const Ref<BuildingData>& data) override { lines.push_back("draw " + std::to_string(data->pos)); }
        void removeBuild(int pos) override { lines.push_back("clear " + std::to_string(pos)); }
    } copy;
    cityData(R"({"builds":[{"id":2,"pos":5,"lv":3},{"id":6,"pos":6,"lv":1}],
              "buildscd":[{"id":2,"pos":5,"type":2,"clv":3,"newlv":4,"eTime":60,"totalTime":90}]})");
    // The manager keeps a plain pointer to a local of this test, so it has to be set back to null
    // before the test ends.
    buildings->movingCity = &copy;
    // A move comes as two entries, the building on its new plot and level 0 on the old one.
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":2,"pos":7,"lv":3},{"id":2,"pos":5,"lv":0}]})");
    EXPECT_EQ(queues->getFirst(1)->building()->pos, 5); // until the job comes again
    EXPECT_EQ(plot(5), "empty");
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":2})");
    // The repeated job names plot 7, and from then on the queue points there. The view draws plot
    // 7 a second time, now with the job.
    cityData(R"({"buildscd":[{"id":2,"pos":7,"type":2,"clv":3,"newlv":4,"eTime":50,"totalTime":90}]})");
    EXPECT_EQ(queues->getFirst(1)->building()->pos, 7);
    EXPECT_EQ(plot(7), "2 3>4 2");
    EXPECT_EQ(copy.lines, (Texts{"draw 7", "clear 5", "draw 7"}));
    buildings->movingCity = nullptr;

    // Cancelled before the job knew its new plot.
    receive(Protocol::S_BUILD_UPDATE, R"({"builds":[{"id":2,"pos":8,"lv":3},{"id":2,"pos":7,"lv":0}]})");
    // The job still points to plot 7, which is empty by now. Cancelling must not bring a building
    // back there, nor touch the one on plot 8.
    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":1})");
    EXPECT_EQ(plot(7), "empty");
    EXPECT_EQ(plot(8), "2 3>0 1");
}

TEST_F(CityModel, SenselessMessagesDoNoHarm)
{
    // Wrong types, unknown ids, null entries and impossible plots. Each message is taken both as a
    // full report and as an update, and then gets a second to run any job it may have started.
    for (
        const char* data : {
            R"({"builds":[{"id":777,"pos":5,"lv":99},{"id":1,"pos":-4,"lv":1},{"id":1,"pos":2000000000,"lv":1},{"id":1,"pos":100,"lv":1},5,null]})",
            R"({"builds":"x","buildscd":{"a":1},"garbage":7,"techs":[{"id":777,"lv":3}],"techscd":[{"id":777,"eTime":"x"}]})",
            R"({"bulletcd":[{"id":-1,"eTime":9}],"trapcd":[{}],"traps":[{}],"curecd":[null],"cure":[{}],"bullet":[{"id":5,"count":-1}]})",
            R"({"garbage":[{"id":99,"pos":101,"state":17}],"garbagecd":[{}],"buffcd":[{"id":55,"etime":9}],"remainTime":"soon"})",
        }) {
        cityData(data);
        receive(Protocol::S_BUILD_UPDATE, data);
        receive(Protocol::S_UPDATE_STUFF, R"({"make":[{"id":777}],"add":[{}]})");
        Loop::get().advance(1000);
    }
    // Plots -4, 2000000000 and 100 are turned down, so no hall exists. The unknown building 777 is
    // kept, as its plot 5 is a real one.
    EXPECT_EQ(buildings->getBuildingById(1).size(), 0u);
    EXPECT_EQ(buildings->getBuildingDatas().size(), 4u); // plots 3, 5, 101 and 102
    // Called for its own sake: the list must cope with a building the tables don't know.
    buildings->getBuildingListData();
    EXPECT_EQ(buildings->getOuterAndInnerBuilding().size(), 1u);
}

// Requests.

TEST_F(CityModel, PullingDownAsksFirst)
{
    buildings->clickBuildingId = 4;
    buildings->clickPos = 9;
    // A technology and a building job run at once, so each of the two refusals below has its
    // cause.
    cityData(
        R"({"techscd":[{"id":1,"newlv":1,"eTime":60,"totalTime":60}],"buildscd":[{"id":2,"pos":5,"type":1,"newlv":1,"eTime":60,"totalTime":60}]})");
    sent.clear();
    buildings->deconstruct();
    // The lab may not go while a technology is being researched; any other building is held back
    // by the busy queue.
    EXPECT_EQ(alert()->message(), "当前科技研究中,无法拆除.");
    alert()->close(0);
    buildings->clickBuildingId = 2;
    buildings->deconstruct();
    EXPECT_EQ(alert()->message(), "Building Queue full");
    alert()->close(0);

    buildings->canelBuildingQueue(true);
    EXPECT_EQ(alert()->message(), "确定要取消建造?");
    // Button 1 declines and sends nothing; button 0 confirms.
    alert()->close(1);
    EXPECT_EQ(sent, Texts{});
    buildings->canelBuildingQueue(false);
    alert()->close(0);
    EXPECT_EQ(taken(sent), (Texts{R"(150 {"pos":5})"})); // the job's plot, not the selected one

    receive(Protocol::S_QUEUE_CANEL, R"({"cdtype":1})");
    buildings->deconstruct();
    // The selection changes while the question is open, and the request goes out for plot 10. The
    // plot is read when the player confirms, not when the question is asked.
    buildings->clickPos = 10;
    alert()->close(0);
    buildings->buildOrUpgrade();
    buildings->instantBuild(25);
    EXPECT_EQ(taken(sent), (Texts{R"(115 {"id":2,"pos":10})", R"(105 {"id":2,"pos":10})", R"(325 {"id":2,"pos":10,"gold":25})"}));
}

TEST_F(CityModel, SpeedUpItemsOfAJob)
{
    // Lists the items offered for a kind of job as "id xcount", in the order the player sees them.
    const auto ids = [this](int type) {
        std::string all;
        const Value items = managers.itemManager->getItemListByQueueType(type);
        for (const Value& item : items.items())
            all += item["id"].toText() + " x" + item["num"].toText() + ", ";
        return all;
    };
    // Item 2 comes before item 1, whose effect time is longer. Item 3 is not for sale and appears
    // once it is owned, and item 5 is not available and stays away.
    EXPECT_EQ(ids(1), "2 x0, 1 x0, ");
    managers.itemManager->updateItem(*json::read("[[3,2],[1,4]]"));
    EXPECT_EQ(ids(1), "3 x2, 2 x0, 1 x4, ");
    // Item 3 is owned but has another effect type, which serves queue 1 and not queue 16.
    EXPECT_EQ(ids(16), "2 x0, 1 x4, ");
    EXPECT_EQ(ids(4), "4 x0, ");
    EXPECT_EQ(ids(13), "");

    const auto job = make<QueueData>();
    // For this kind of job the request names its target as "garbage_" and the id in the job's
    // data.
    job->setType(16);
    job->data->id = 102;
    const Value owned = *json::read(R"({"id":1,"costNum":5})"), other = *json::read(R"({"id":2,"costNum":5})");
    EXPECT_TRUE(managers.itemManager->UseItem(owned, job));
    // Item 2 is not owned, and there is no oil to buy it with. Nothing is sent; the player is
    // asked instead, and false tells the caller that nothing was used.
    EXPECT_FALSE(managers.itemManager->UseItem(other, job));
    EXPECT_EQ(alert()->buttons().size(), 2u);
    alert()->close(1);
    role->setOil(5);
    // Five oil cover the price exactly, so the item is bought and used with a single request,
    // while the owned one above was simply used.
    EXPECT_TRUE(managers.itemManager->UseItem(other, job));
    EXPECT_EQ(taken(sent), (Texts{R"(211 {"id":1,"num":1,"param":"garbage_102","removeloading":1})",
                                  R"(209 {"id":2,"num":1,"useNow":1,"param":"garbage_102","removeloading":1})"}));
}

TEST_F(CityModel, FreeTimeAndIncomeOfVips)
{
    VipManager& vip = *managers.vipManager;
    RoleData::vipLevel = 2;
    // The level alone gives nothing: without remaining time the free time stays at the usual 300
    // and the income has no bonus.
    EXPECT_EQ(vip.getBuildingFreeTime(), 300);
    EXPECT_EQ(vip.getResourceAddition("food"), 0);
    vip.setVipRemainTime(60);
    EXPECT_EQ(vip.getBuildingFreeTime(), 600);
    EXPECT_EQ(vip.getResourceAddition("food"), 0.2);
    // The row for level 2 has no value for oil, which counts as no bonus.
    EXPECT_EQ(vip.getResourceAddition("oil"), 0);
    // A level without a row falls back to the usual values even while the time still runs.
    RoleData::vipLevel = 77;
    EXPECT_EQ(vip.getBuildingFreeTime(), 300);
    EXPECT_EQ(vip.getResourceAddition("food"), 0);
    // The level is static and would otherwise carry over into the tests that follow.
    RoleData::vipLevel = 0;
}

} // namespace
