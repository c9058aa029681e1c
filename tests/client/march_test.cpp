/*
 * Feeds troop movements and watch reports to the client and checks the lists it builds from them.
 * A march is known by its uid: later messages with the same uid move it on to its next state, and
 * a remaining time of 0 means it has arrived. The rows of March, the troop total and the warning
 * flag of MainUI all follow from these messages.
 */
#include "TownFixture.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/QueueManager.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/March.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Utils.h"
#include "protocol/Map.h"

namespace game {
namespace {

class Marches : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        // Must equal the username in the messages below, which makes the marches the player's own.
        RoleData::userName = "me";
    }
    // The fixed part ends in a comma and the closing brace is added last, so more has to hold at
    // least one member. The default troops add up to 40 + 2 = 42.
    void march(const char* uid, int state, int remains,
               const char* more = R"("ammo":[{"id":101,"count":40},{"id":102,"count":2}])")
    {
        receive(Protocol::S_TROOP_MOVE,
                Utils::formatString(R"({"uid":"{0}","username":"me","state":{1},"remain_time":{2},"total_time":90,)", uid, state,
                                    remains) +
                    R"("path":{"fx":1,"fy":2,"tx":3,"ty":4},)" + more + "}");
    }
    static std::vector<int> types()
    {
        std::vector<int> found;
        for (const Value& row : March::rows().items())
            found.push_back(row["type"].toInt());
        return found;
    }
};

TEST_F(Marches, StayListedFromTheirDepartureToTheirReturn)
{
    using S = ArmyState;
    const auto total = [&] { return managers.bulletManager->getAllBulletNum(); };
    march("a", S::ATTACK_BLANK, 60);
    // The unary plus turns the constant into an int, so the vector is deduced as the type that
    // types() returns.
    EXPECT_EQ(types(), std::vector{+S::ATTACK_BLANK});
    EXPECT_EQ(total(), 42);
    march("a", S::ATTACK_BLANK, 0); // camps
    EXPECT_EQ(types(), std::vector{+S::IN_BLANK});
    EXPECT_EQ(March::rows()[0]["ammo"].toInt(), 42);
    EXPECT_EQ(total(), 42);
    march("a", S::RETURN, 60); // called back
    EXPECT_EQ(types(), std::vector{+S::RETURN});
    EXPECT_EQ(total(), 42);
    // No troops are at home in this test, so the total counts just those on the march, and it
    // drops to 0 together with the row.
    march("a", S::RETURN, 0);
    EXPECT_TRUE(types().empty());
    EXPECT_EQ(total(), 0);
}

TEST_F(Marches, WithoutTroopsAreCaravans)
{
    using S = ArmyState;
    march("a", S::TRANSPORT_RESOURCE, 60, R"("heroId":"")");
    march("b", S::RETURN, 60, R"("heroId":"")");
    march("c", S::NORMAL_HELP, 0);
    // A return without troops is listed as a caravan's return. March "c" has the default troops
    // and has arrived, so it counts as help abroad; it comes first though it was sent last.
    EXPECT_EQ(types(), (std::vector{+S::HELP_IN_OTHER, +S::TRANSPORT_RESOURCE, +S::TRANSPORT_RESOURCE_RETURN}));
    managers.reset(); // another login
    EXPECT_TRUE(types().empty());
}

TEST_F(Marches, TheWorstOfThoseThatComeColoursTheWarning)
{
    // The raid type doubles as the id, so each type is an entry of its own. Sending it again with
    // 0 seconds ends that entry and leaves the others.
    const auto comes = [&](int raidType, int seconds) {
        receive(Protocol::S_WATCH,
                Utils::formatString(R"([{"mid":"{0}","raidType":{0},"eTime":{1},"totalTime":90}])", raidType, seconds));
    };
    comes(ArmyState::TRANSPORT_RESOURCE, 50);
    EXPECT_TRUE(MainUI::IS_HAVE_WARNING);
    comes(ArmyState::ATTACK_PLAYER, 50);
    comes(ArmyState::NORMAL_HELP, 50);
    EXPECT_EQ(managers.queueManager->getQueues(QueueType::WATCH).size(), 3u);
    comes(ArmyState::TRANSPORT_RESOURCE, 0);
    comes(ArmyState::ATTACK_PLAYER, 0);
    EXPECT_TRUE(MainUI::IS_HAVE_WARNING);
    comes(ArmyState::NORMAL_HELP, 0);
    EXPECT_FALSE(MainUI::IS_HAVE_WARNING);
}

} // namespace
} // namespace game
