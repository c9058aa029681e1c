/*
 * Drives the quest screens in a running town: receive() feeds the state of quests to the client,
 * taps go to what is on the stage, and sent or taken() shows what the client asks of the server.
 * For main quests, state 0 means done with the reward waiting, and state 1 means collected. Daily
 * quests come in the same message as a list, where state 1 means started and the time left decides
 * between running and done. QuestManager holds all this between messages, so tests that need a
 * fresh start reset it.
 */
#include "TownFixture.h"
#include "client/Manager/CityManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/VipManager.h"
#include "client/game/city/BuildingGrid.h"
#include "client/game/city/InnerCity.h"
#include "client/game/datas/UIType.h"
#include "client/game/mainUI/HeroPortrait.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/QuestMainButton.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/quest/QuestGuideArrow.h"
#include "client/game/quest/QuestKind.h"
#include "client/game/quest/RecommendSprite.h"
#include "client/game/quest/SingleQuest.h"
#include "client/game/quest/screens/MainQuestListScreen.h"
#include "client/gameData/RoleData.h"
#include "client/globals/GameType.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "protocol/Quests.h"
#include "runtime/data/Json.h"

namespace game {
class UseItemScreen;
} // namespace game

using namespace game;

namespace {

class Quests : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        quests = managers.questManager;
    }
    void TearDown() override
    {
        // The reference goes before the base class takes the town down, so the fixture doesn't
        // keep the manager alive past it.
        quests = nullptr;
        TownFixture::TearDown();
    }

    /// Opens the quests and one of their kinds.
    void open(int kind, const std::string& row)
    {
        quests->openQuestWindow();
        settle();
        const auto texts = all<TextField>();
        const auto found =
            std::find_if(texts.begin(), texts.end(), [&row](const TextField* text) { return text->text() == row; });
        ASSERT_NE(found, texts.end());
        tap(*found);
        settle();
        EXPECT_EQ(quests->clickQuestType, kind);
    }
    int buttons(const std::string& label)
    {
        const auto found = all<Button>();
        return static_cast<int>(
            std::count_if(found.begin(), found.end(), [&label](const Button* button) { return button->label() == label; }));
    }
    const QuestGuideArrow* arrow() { return first<QuestGuideArrow>(); }

    Ref<QuestManager> quests;
};

TEST_F(Quests, ARewardIsCollectedOnceTheServerSaysSo)
{
    receive(Protocol::S_FINISH_QUEST, R"({"quest":{"5":0,"2":0,"3":0,"1":0}})");
    EXPECT_EQ(managers.roleManager->hasCompleteQuest, 1);
    // 1, 2, 3 and 5 wait to be collected, so the first quest still to be done is 4.
    EXPECT_EQ(quests->recommendQuest()["id"].toInt(), 4);
    open(UIType::MAIN_QUEST, "Main Quests");
    // Four rewards wait, but the list shows no more than MAX_QUEST_NUM of them, which is 3 by the
    // count after the tap.
    EXPECT_EQ(buttons("Collect"), MainQuestListScreen::MAX_QUEST_NUM);

    const int collected = quests->unReceivedQuestData[0]["id"].toInt();
    taken();
    tap(button("Collect", *App::stage));
    ASSERT_EQ(sent.size(), 1u);
    EXPECT_EQ(buttons("Collect"), 3) << "nothing changes before the answer";
    for (const int id : {1, 2, 3, 5})
        receive(Protocol::S_FINISH_QUEST, R"({"quest":{")" + std::to_string(id) + R"(":1}})");
    settle();
    EXPECT_FALSE(quests->isComplete(collected));
    EXPECT_EQ(buttons("Collect"), 0);
    EXPECT_EQ(managers.roleManager->hasCompleteQuest, 0);
}

/// The recommendation of a player who has done everything has nothing to collect.
TEST_F(Quests, TheLastOneStaysRecommended)
{
    for (const int state : {0, 1})
        for (int i = 0; i < RQuest::recordsLength(); ++i)
            receive(Protocol::S_FINISH_QUEST,
                    R"({"quest":{")" + std::to_string(RQuest::getAt(i).id()) + R"(":)" + std::to_string(state) + "}}");
    open(UIType::MAIN_QUEST, "Main Quests");
    EXPECT_FALSE(quests->recommendQuest().isNull());
    EXPECT_TRUE(reads("mainquest_8"));
    EXPECT_EQ(buttons("Collect"), 0);

    // Who comes back later reads that nothing is left.
    quests->reset();
    // Here the states come in one go after a reset, and a text that all is done takes the place of
    // the last quest.
    Value states = Value::object();
    for (int i = 0; i < RQuest::recordsLength(); ++i)
        states.set(std::to_string(RQuest::getAt(i).id()), 1);
    quests->updateQuests(states);
    EXPECT_TRUE(reads(QuestManager::ALL_DONE));
    EXPECT_EQ(all<TextField>(*make<RecommendSprite>()).back()->text(), $(QuestManager::ALL_DONE)); // as the game starts
    managers.navManager->destoryNav();
    settle();
    open(UIType::MAIN_QUEST, "Main Quests");
    EXPECT_FALSE(reads("mainquest_8"));
}

TEST_F(Quests, TheGuideLeadsThroughThem)
{
    GuideManager& guide = GuideManager::getInstance();
    // Once with a reward waiting, where the guide stops at the button, and once without, where
    // opening the quests takes it straight on to leaving them.
    for (const bool waits : {true, false}) {
        quests->reset();
        if (waits)
            quests->updateQuestByID(1, 0);
        guide.setInGuide(true);
        guide.show(GuideStep::QUESTS);
        open(UIType::MAIN_QUEST, "Main Quests");
        if (waits) {
            EXPECT_TRUE(guide.isAt(GuideStep::COLLECT));
            receive(Protocol::S_FINISH_QUEST, R"({"quest":{"2":0}})"); // other news
            run(100);
            EXPECT_TRUE(guide.isAt(GuideStep::COLLECT));
            tap(button("Collect", *App::stage));
            receive(Protocol::S_FINISH_QUEST, R"({"quest":{"1":1}})");
        }
        EXPECT_TRUE(guide.isAt(GuideStep::LEAVE_QUESTS)) << waits;
        // The guide is a single instance that outlives the round, and the screens would stay open,
        // so both are ended before the next round opens them anew.
        guide.over();
        managers.navManager->destoryNav();
        settle();
    }
}

TEST_F(Quests, TimedKindsOpenForThoseWhoMay)
{
    quests->openQuestWindow();
    settle();
    taken();
    // Returns with the first match, since the tap may change the stage and leave the remaining
    // pointers stale.
    const auto choose = [this](const char* row) {
        for (TextField* text : all<TextField>())
            if (text->text() == row)
                return tap(text);
    };
    choose("Alliance Quests");
    EXPECT_EQ(alert(), "你还没有加入联盟!");
    tap("OK");
    run(500);
    choose("VIP Quests");
    run(500);
    EXPECT_TRUE(reads("请激活VIP来解锁VIP任务"));
    EXPECT_TRUE(taken().empty());
    tap("Active VIP");
    settle();
    EXPECT_EQ(navigator->activeScreenID(), screen<UseItemScreen>().NAME);
}

TEST_F(Quests, TheListShowsWhatCanBeDoneNow)
{
    open(UIType::DAILY_QUEST, "Daily Quests");
    receive(Protocol::S_FINISH_QUEST, R"({"type":1,"isAutoDaily":1,"dailyQuestRemainTime":3600,"list":[
        {"id":"100","type":1,"quliy":1,"state":0,"remainTime":300,"food":100,"wood":5,"legion_loy":0},
        {"id":"5","type":1,"quliy":2,"state":0,"remainTime":300},{"id":"7","type":1,"quliy":1,"state":1,"remainTime":0},
        {"id":"12","type":1,"quliy":1,"state":1,"remainTime":0},{"id":"30","type":1,"quliy":1,"state":1,"remainTime":60}]})");
    run(2100);
    // 3600 seconds less the two that passed; one second of slack covers where the tick falls.
    EXPECT_TRUE(reads("00:59:58") || reads("00:59:59"));
    // 100 and 5 aren't started and show Auto while isAutoDaily is 1. 7 and 12 have no time left
    // and can be collected. 30 still runs and counts for neither.
    EXPECT_EQ(buttons("Auto"), 2);
    EXPECT_EQ(buttons("Collect"), 2);
    EXPECT_EQ(buttons("Start"), 0);

    // Refused: the quests have to be started, and nothing was collected.
    tap("Auto");
    // The tapped quest is remembered until the answer comes, and the refusal has to clear it as
    // well as turn Auto back into Start.
    EXPECT_FALSE(quests->lastQuest.isNull());
    receive(Protocol::S_AUTO_QUEST_ERROR, R"({"isActive":0})");
    run(500);
    EXPECT_EQ(alert(), "请激活VIP后再使用立刻完成功能");
    tap("Cancel");
    run(500);
    EXPECT_TRUE(quests->lastQuest.isNull());
    EXPECT_EQ(buttons("Start"), 2);

    receive(Protocol::S_FINISH_QUEST, R"({"dailyDuestCD":[{"type":1,"id":"30","remainTime":60,"ntime":300}]})");
    run(100);
    EXPECT_FALSE(button("Start", *App::stage)->enabled());
    EXPECT_TRUE(button("Speed Up", *App::stage)->visible());

    // A quest that ends under the finger takes no tap away.
    const Rect area = button("Collect", *App::stage)->bounds(App::stage);
    const Point middle{area.x + area.width / 2, area.y + area.height / 2};
    taken();
    Window::get().finger(0, TouchPhase::Began, middle);
    // One second more than the 60 that quest 30 has left, so it ends between press and release.
    run(61'000);
    Window::get().finger(0, TouchPhase::Ended, middle);
    run(50);
    const Texts asked = taken();
    // Counted instead of compared as a whole, because the end of quest 30 may add a request of its
    // own.
    EXPECT_EQ(std::ranges::count(asked, R"(203 {"id":"7","type":1,"removeloading":1})"), 1);
    EXPECT_LT(button("Collect", *App::stage)->bounds(App::stage).y, area.y) << "the rows close up afterwards";
    EXPECT_FALSE(button("Speed Up", *App::stage)->visible());
    // 7 and 12 as before, since no answer has come for them, and now 30 as well.
    EXPECT_EQ(buttons("Collect"), 3);
    EXPECT_TRUE(button("Start", *App::stage)->enabled());

    receive(Protocol::S_FINISH_QUEST, R"({"type":1,"dailyQuestRemainTime":1800,"list":[]})");
    EXPECT_TRUE(reads("No new Quests. Come back in:00:30:00"));
}

TEST_F(Quests, TheArrowPointsWhereTheRecommendedQuestIsDone)
{
    // Rewrites quest 1 in the table and resets the manager, so that this quest is the recommended
    // one again. The arrow is hidden before the click, so one that is found later comes from this
    // click.
    const auto recommend = [this](int type, int what) {
        setCell("quest", 1, "tar_type", type);
        setCell("quest", 1, "tar_param1", what);
        quests->reset();
        quests->updateRecommendQuest();
        quests->hideQuestGuideArrow();
        quests->clickRecommendQuestHandler();
    };
    App::sceneID = GameType::INNER_CITY;
    managers.cityManager->enterInnerCity();
    const auto& city = managers.cityManager->innerCity;
    addBuilding(Value::object({{"id", 4}, {"pos", 9}, {"lv", 3}}));
    // The second building of id 4. The arrow is expected at 7 and not at 9, so being added first
    // doesn't decide.
    addBuilding(Value::object({{"id", 4}, {"pos", 7}, {"lv", 3}}));
    addBuilding(Value::object({{"id", 14}, {"pos", 101}, {"lv", 0}}));

    recommend(11, 1);
    ASSERT_TRUE(arrow());
    EXPECT_EQ(arrow()->parent(), city->getBuildingGrid(7));
    recommend(2, 14);
    EXPECT_EQ(arrow()->parent(), city->getBuildingGrid(102));
    recommend(1, 14);
    EXPECT_FALSE(arrow()) << "not built yet";
    // Level 0 keeps the recommendation from pointing at 14, while a direct call still finds a
    // place for the arrow.
    quests->gotoBuilding(14);
    EXPECT_TRUE(arrow());
    for (const int nowhere : {0, 5, 99}) {
        recommend(nowhere, 0);
        EXPECT_FALSE(arrow()) << nowhere;
    }
    recommend(8, 0);
    EXPECT_EQ(arrow()->parent(), game->mainUI);

    App::sceneID = GameType::WORLD_MAP;
    recommend(9, 0);
    EXPECT_FALSE(arrow());
    // On the world map the quest that had no arrow in the city gets one on the main interface.
    recommend(1, 14);
    EXPECT_EQ(arrow()->parent(), game->mainUI);
    quests->hideQuestGuideArrow();
    EXPECT_FALSE(arrow());
}

} // namespace
