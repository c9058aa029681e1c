/*
 * Gives a test one player twice, as a Player of a local server and as the contents of the client's
 * managers, so that the rules of the two can be compared. A test hands one state to know, reads
 * the limits the client would offer, and passes the returned player to ask, which tells whether
 * the server accepts a request. The server lasts from SetUp to TearDown, while the client's
 * managers start anew with each know, so states can be tried in a loop.
 */
#pragma once

#include <string>

#include "TownFixture.h"
#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/VipManager.h"
#include "client/gameData/RoleData.h"
#include "localserver/LocalServer.h"
#include "localserver/rules/Counts.h"
#include "localserver/rules/Player.h"
#include "localserver/rules/Refusal.h"
#include "localserver/service/HandlerTable.h"

namespace game {

/// The client beside a server in which the same player has the same, to compare their rules.
class ServerFixture : public TownFixture {
protected:
    void SetUp() override
    {
        TownFixture::SetUp();
        server = server::LocalServer::start({.application = contentDir(), .raids = false});
        ASSERT_TRUE(server);
    }
    void TearDown() override
    {
        // The server is disposed of before the base fixture ends, in the reverse order of SetUp.
        server->dispose();
        server = nullptr;
        TownFixture::TearDown();
    }
    /// Both sides know the same of a player.
    Ref<server::Player> know(const Value& state)
    {
        // Without this, buildings, techs and heroes of an earlier state would stay beside the new
        // ones.
        managers.reset();
        Value kept = state.clone();
        // The state holds the seconds left, the server's record an end on the wall clock in
        // milliseconds: a vip of 60 becomes now + 60000. The client gets the plain seconds further
        // down.
        kept.set("vipEnd", static_cast<double>(Loop::get().wallNow()) + state["vip"].toInt() * 1000.0);
        Value buffs = Value::object();
        // The state lists only ids. Each buff gets sixty seconds on both sides: an end time here,
        // an etime of 60 for the client.
        for (const Value& id : state["buffs"].items())
            buffs.set(id.toText(), static_cast<double>(Loop::get().wallNow()) + 60'000.0);
        kept.set("buffs", buffs);
        // A state may give a single "hero" instead of a list; it then takes precedence over
        // "heroes".
        const Value heroes = state["hero"].isNull() ? state["heroes"] : Value::list({state["hero"]});
        kept.set("heroes", heroes.clone());
        kept.set("labEnd", static_cast<double>(Loop::get().wallNow()) + state["lab"].toInt() * 1000.0);
        // The name is fixed, so a test that prepares the server beforehand, for example by joining
        // an alliance, must use "u" too.
        const auto player = make<server::Player>(*server, "u", kept);

        // Only the values are read here; the position is taken from the record, not from its key.
        for (std::size_t i = 0; i < state["builds"].size(); ++i)
            addBuilding(state["builds"].valueAt(i));
        // The techs map an id to a level, so a pair 100: 3 becomes {"id": "100", "lv": 3}.
        for (std::size_t i = 0; i < state["techs"].size(); ++i)
            managers.techManager->setTechData(
                Value::object({{"id", state["techs"].keyAt(i)}, {"lv", state["techs"].valueAt(i)}}));
        if (const Value& stock = state["stock"]; !stock.isNull()) {
            managers.roleManager->setFood(stock["food"].toInt());
            managers.roleManager->setWater(stock["water"].toInt());
            managers.roleManager->setWood(stock["wood"].toInt());
            managers.roleManager->setIron(stock["iron"].toInt());
            managers.roleManager->setMoney(stock["money"].toInt());
        }
        managers.heroManager->initSkillData(state["skills"]);
        Value running = Value::list();
        for (const Value& id : state["buffs"].items())
            running.push(Value::object({{"id", id}, {"etime", 60}}));
        managers.buffManager->initBuffList(running);
        managers.vipManager->setVipRemainTime(state["vip"].toUint());
        RoleData::vipLevel = state["player"]["vipLv"].toInt();
        RoleData::x = state["player"]["x"].toUint();
        RoleData::y = state["player"]["y"].toUint();
        for (const Value& hero : heroes.items())
            managers.heroManager->setHero(hero);
        // The client's troops come from the server's own count instead of the state, so the player
        // has to be complete by now.
        managers.bulletManager->setBullets(server::Counts(*player, server::Counts::Troops).list());
        managers.bodyLabManager->isActivie = false;
        if (const int seconds = state["lab"].toInt(); seconds > 0)
            managers.bodyLabManager->initBuff(seconds);
        return player;
    }
    /// What the server answers to a request: "" or why it refuses.
    std::string ask(server::Player& player, int head, const Value& request) const
    {
        // Only a Refusal counts as an answer. Any other exception leaves the method and fails the
        // test, so a broken handler can't pass for a refusal.
        try {
            server->handlers().find(head)(player, request);
            return {};
        } catch (const server::Refusal& refusal) {
            return refusal.key;
        }
    }

    Ref<server::LocalServer> server;
};

} // namespace game
