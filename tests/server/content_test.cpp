/*
 * Plays the start of a new account on the packed content and checks that its tables and the
 * server's rules agree. A client logs in with the guide at "1-1", then builds two buildings over
 * the game port, while the checks read the same account straight from the server. Quests, power
 * and production are looked at last, and the whole test is skipped when the server can't start.
 */
#include <gtest/gtest.h>

#include "Fixture.h"
#include "Paths.h"
#include "localserver/rules/Bonuses.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Tables.h"
#include "protocol/City.h"
#include "protocol/Login.h"
#include "runtime/core/Loop.h"

using namespace test;

namespace {

/// The sample content and the rules have to make a game together.
TEST(Content, ANewPlayerCanFollowTheGuide)
{
    rt::Loop::reset(true);
    const auto server = server::LocalServer::start({.application = contentDir(), .guide = "1-1"});
    if (!server)
        GTEST_SKIP() << "the content is not packed";
    Client client(server->gamePort());
    const auto login = client.login("new");
    EXPECT_EQ(find(login, Protocol::S_PLAYER_DATA)["guide"].toText(), "1-1");
    server::Player& player = *server->player("new");
    for (const server::Building& building : player.city.buildings()) {
        const Value& row = server->tables().row("buildings", building.id);
        // The table says where a building belongs: 1 is the inner city and 2 the land outside, so
        // each starting building must stand on the matching side.
        EXPECT_EQ(row["cityId"].toInt(), server::City::isInner(building.pos) ? 1 : 2) << building.id;
        EXPECT_EQ(player.city.rubbleType(building.pos), 0) << building.pos;
    }

    // A field on plot 101, then the meeting hall on plot 3: affordable, and both finished free at once.
    const std::pair<int, int> steps[] = {{14, 101}, {server::MeetingHall, 3}};
    for (const auto& [id, pos] : steps) {
        const Value request = Value::object({{"id", id}, {"pos", pos}});
        const auto started = client.ask(Protocol::C_UPBUILD, request);
        ASSERT_EQ(refusal(started), "") << id;
        EXPECT_EQ(refusal(client.ask(Protocol::C_BUILDING_FREE, request)), "") << id;
        EXPECT_EQ(find(client.ask(Protocol::C_UPBUILD_DONE, request), Protocol::S_BUILD_UPDATE)["builds"].size(), 1u) << id;
    }
    const Value quests = player.part("mainQuests");
    EXPECT_GT(quests.size(), 0u) << "the guide goes on with a quest's reward";

    EXPECT_GT(player.profile()["power"].toInt(), 0);
    for (const server::Resource resource : {server::Food, server::Water, server::Wood, server::Iron, server::Money}) {
        const auto before = player.stock.amount(resource);
        Value stock = player.part("stock");
        stock.set(server::kResources[resource], 0);
        // Moving the time of the last accrual back by 3,600,000 ms makes the next accrue() add an
        // hour's production to the emptied stock. The old amount is put back afterwards.
        stock.set("at", stock["at"].toNumber() - 3'600'000);
        player.stock.accrue();
        EXPECT_GT(player.stock.amount(resource), 0) << server::kResources[resource];
        stock.set(server::kResources[resource], before);
    }
}

} // namespace
