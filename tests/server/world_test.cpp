#include <gtest/gtest.h>

#include "Fixture.h"
#include "localserver/Counts.h"
#include "localserver/Player.h"
#include "localserver/world/Army.h"
#include "localserver/world/World.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

using namespace test;
using server::Place;

namespace {

class World : public testing::Test {
protected:
    void SetUp() override
    {
        rt::Loop::reset(true);
        writeTables(folder.path);
        start();
        client->login("1");
        server::Counts(player(), "bullets").add(1, 60);
    }
    void TearDown() override { stop(); }

    void start()
    {
        server = server::LocalServer::start({.application = folder.path, .state = folder.path + "/state"});
        client = std::make_unique<Client>(server->gamePort());
    }
    void stop()
    {
        client.reset();
        server->dispose();
        server = nullptr;
    }
    void pass(double seconds) { rt::Loop::get().advance(seconds * 1000); }
    server::Player& player(const char* uid = "1") { return *server->player(uid); }
    server::World& world() { return server->world(); }
    Place home(const char* uid = "1") { return server::Resident::of(player(uid)).base; }

    /// The nearest tile with such a thing.
    Place nearest(int kind, int level = 0)
    {
        Place best{-1, -1};
        for (int y = 5; y < 507; ++y)
            for (int x = 5; x < 507; ++x) {
                const auto thing = world().at({x, y});
                if (thing.kind == kind && (level == 0 || thing.level == level) && !(Place{x, y} == home()) &&
                    (!best.inside() || distance({x, y}, home()) < distance(best, home())))
                    best = {x, y};
            }
        return best;
    }
    std::vector<server::Message> march(int head, const Place& to, int troops, bool withHero = true, Client* from = nullptr)
    {
        const Value units = troops > 0 ? Value::list({Value::object({{"id", 1}, {"count", troops}})}) : Value::list();
        return (from ? *from : *client)
            .ask(head, Value::object({{"c", 1}, {"x", to.x}, {"y", to.y}, {"heroId", withHero ? "1h0" : ""}, {"bullet", units}}));
    }

    TempFolder folder;
    Ref<server::LocalServer> server;
    std::unique_ptr<Client> client;
};

TEST_F(World, GatheringBringsResourcesHome)
{
    const Place point = nearest(server::FurnitureStore);
    const Value sent = find(march(Protocol::C_HERO_MISSION, point, 50), Protocol::S_TROOP_MOVE);
    EXPECT_EQ(sent["state"].toInt(), 4);
    EXPECT_EQ(sent["remain_time"].toInt(), std::ceil(15 * distance(home(), point) / 1.5));
    const int way = sent["remain_time"].toInt();
    pass(way);
    const auto arrived = client->receive();
    const Value gathering = find(arrived, Protocol::S_RESOURCE_PERCENT);
    EXPECT_EQ(find(arrived, Protocol::S_TROOP_MOVE)["remain_time"].toInt(), 0);
    EXPECT_GT(gathering["resTotal"].toInt(), 0);
    const double wood = player().stock.amount(server::Wood);
    pass(gathering["eTime"].toNumber() - gathering["sTime"].toNumber());
    EXPECT_EQ(find(client->receive(), Protocol::S_TROOP_MOVE)["state"].toInt(), 1);
    pass(way);
    const auto home = client->receive();
    EXPECT_GE(player().stock.amount(server::Wood) - wood, gathering["resTotal"].toNumber());
    EXPECT_EQ(server::Counts(player(), "bullets").of(1), 60);
}

} // namespace
