/*
 * Compares what the client offers a player of a given alliance rank with what a local server
 * accepts from that rank. The fixture enters two players, and for each question it puts them into
 * a new alliance with the ranks asked about and calls one request handler directly. A refusal
 * thrown by the handler is a no, a normal return a yes. The tests walk over the ranks, read the
 * client's offer from the menu options or from a member's pop-up, and expect both sides to agree.
 * The client takes its rank from the static RoleData, so it is set before the offer is read.
 */
#include <set>

#include "TownFixture.h"
#include "client/Manager/AllianceManager.h"
#include "client/game/activity/core/alliance/ChangeRightPop.h"
#include "client/game/alliance/AlliancePower.h"
#include "client/game/alliance/member/ManagePop.h"
#include "client/gameData/RoleData.h"
#include "localserver/LocalServer.h"
#include "localserver/alliances/Alliances.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "protocol/Alliance.h"

namespace game {
namespace {

/// What a rank is offered, against what the server lets it do.
class AllianceRights : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        server = server::LocalServer::start({.application = contentDir(), .raids = false});
        ASSERT_TRUE(server);
        me = server->enter("me");
        server->enter("bob")->city.put({3, server::MeetingHall, 5}); // or he may not lead
        RoleData::userName = RoleData::roleName = "me";
    }
    void TearDown() override
    {
        // The player is let go first and the server disposed next, while the town it was started
        // beside still stands.
        me = nullptr;
        server->dispose();
        server = nullptr;
        TownFixture::TearDown();
    }

    /// Whether the server does what somebody of this rank asks, in an alliance that is new each time.
    bool allows(int own, int other, int head, const Value& request)
    {
        // The alliance is looked up for each player separately, because the request before may
        // have parted them, as a kick or a quit does.
        server::Alliances& all = server->alliances();
        if (server::Alliance* last = all.of("me"))
            all.remove(*last);
        if (server::Alliance* last = all.of("bob"))
            all.remove(*last);
        server::Alliance& alliance = all.add({});
        all.join(alliance, "me", own);
        all.join(alliance, "bob", other);
        try {
            // The handler runs in place, so its refusal arrives here as an exception. Anything
            // else that is thrown passes through and fails the test instead of counting as a no.
            server->handlers().find(head)(*me, request);
            return true;
        } catch (const server::Refusal&) {
            return false;
        }
    }

    Ref<server::LocalServer> server;
    Ref<server::Player> me;
};

TEST_F(AllianceRights, TheMenuOffersWhatTheServerAllows)
{
    // Each row ties a power of the menu to a request that needs it. APPROVE stands twice, since it
    // covers both seeing the applications and deciding on them.
    const struct {
        const char* power;
        int head;
        Value request;
    } actions[] = {
        {AlliancePower::DISMISS, Protocol::C_DISBAND_ALLIANCE, Value::object()},
        {AlliancePower::EXIT, Protocol::C_QUIT_ALLIANCE, Value::object()},
        {AlliancePower::APPROVE, Protocol::C_APPLICATION_LIST, Value::object()},
        {AlliancePower::APPROVE, Protocol::C_PROCESS_APPLICATION, Value::object({{"usernames", Value::list()}, {"type", 1}})},
        {AlliancePower::INFO, Protocol::C_CHANGE_NOTICE, Value::object({{"notice", "Hello"}})},
        {AlliancePower::JOIN, Protocol::C_SEND_CHANGEALLIANCE_JOIN, Value::object({{"lSet", 1}})},
    };
    for (int rank = AllianceRight::RIGHT_MIN; rank <= AllianceRight::RIGHT_MAX; ++rank) {
        RoleData::allianceRight = rank;
        std::set<std::string> offered;
        for (const AllianceManager::Option& option : managers.allianceManager->getOptionsByRight())
            offered.insert(option.power);
        // Equality fails both ways: for an option the server would refuse and for a permitted
        // request that the menu leaves out.
        for (const auto& action : actions)
            EXPECT_EQ(allows(rank, 1, action.head, action.request), offered.contains(action.power))
                << "rank " << rank << ", request " << action.head;
    }
}

TEST_F(AllianceRights, OnlyWhatTheServerAllowsCanBeDoneToAMember)
{
    // The own rank runs up to the highest, the other one stops below it, so Bob is never a second
    // leader. Equal ranks and a Bob above the player are among the pairs.
    for (int own = AllianceRight::RIGHT_MIN; own <= AllianceRight::RIGHT_MAX; ++own)
        for (int other = AllianceRight::RIGHT_MIN; other < AllianceRight::RIGHT_MAX; ++other) {
            RoleData::allianceRight = own;
            // The member and the selected role are in place before the pop-up is made for them.
            managers.allianceManager->memberList =
                Value::list({Value::object({{"username", "bob"}, {"role", "Bob"}, {"legionright", other}})});
            managers.allianceManager->activeMemeberRole = "Bob";
            const auto pop = make<ManagePop>("");
            PopUpManager::addPopUp(pop);
            run(40);
            // A button counts as offered once it exists in this pop-up; whether it is enabled is
            // not looked at.
            const auto offers = [&pop](const char* label) { return button(label, *pop) != nullptr; };

            const std::string who = "rank " + std::to_string(own) + " to rank " + std::to_string(other);
            EXPECT_EQ(offers("Kick"), allows(own, other, Protocol::C_KICK_MEMEBER, Value::object({{"userName", "bob"}}))) << who;
            EXPECT_EQ(offers("转让盟主"), allows(own, other, Protocol::C_TRANSFER, Value::object({{"userName", "bob"}}))) << who;
            // The ranks on offer are worked out from the player's own rank alone. A change to the
            // rank Bob already has is skipped, so the two sides need not agree on it.
            const std::vector<int> ranks = ChangeRightPop::ranksFrom(own);
            for (int rank = AllianceRight::RIGHT_MIN; rank <= AllianceRight::RIGHT_MAX; ++rank)
                if (rank != other) {
                    EXPECT_EQ(offers("更改级别") && std::find(ranks.begin(), ranks.end(), rank) != ranks.end(),
                              allows(own, other, Protocol::C_CHANGE_RIGHT, Value::object({{"userName", "bob"}, {"right", rank}})))
                        << who << ", new rank " << rank;
                }
            pop->closePop();
        }
}

} // namespace
} // namespace game
