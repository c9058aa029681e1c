#pragma once

#include <functional>
#include <string>
#include <vector>

#include <gtest/gtest.h>

#include "Tables.h"
#include "client/App.h"
#include "client/Manager/BodyLabManager.h"
#include "client/Manager/BuffManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/Manager/BulletManager.h"
#include "client/Manager/EquipManager.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/Manager/TreatManager.h"
#include "client/Manager/VipManager.h"
#include "client/Manager/WallManager.h"
#include "client/core/Log.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeCounter.h"
#include "client/game/city/ICity.h"
#include "client/net/Conn.h"
#include "client/net/ProcessMessage.h"
#include "client/net/Protocol.h"
#include "client/textures/HAssetsManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

namespace game {

using Texts = std::vector<std::string>;

/// Writes down what the model lets it show.
class CityDiary : public ICity {
public:
    Texts lines;

    void addOrUpdateBuild(const Ref<BuildingData>& data) override { add("draw", data->pos); }
    void removeBuild(int pos) override { add("clear", pos); }
    void addMoive(int pos) override { add("work", pos); }
    void removeMovie(bool isBuilding) override { lines.push_back(isBuilding ? "no building work" : "no clearing"); }
    void addInstandMovie(int pos) override { add("burst", pos); }
    void setIdle(int buildingId, bool idle) override { add(idle ? "idle" : "busy", buildingId); }
    void showTown(double, std::function<void()> done) override { done(); }

private:
    void add(const char* what, int pos) { lines.push_back(what + (" " + std::to_string(pos))); }
};

/// The managers of the city without a display, on a clock turned by hand.
class CityFixture : public testing::Test {
protected:
    /// Tables as `{"name":[{"id":1,...},...],...}`.
    explicit CityFixture(const char* tables)
    {
        TimeCounter::getInstance().stop(); // its timer belongs to the loop before
        Loop::reset(true);
        Log::printed = false;
        unbindTables();
        App::sAssets = make<HAssetsManager>();
        App::database = Value::object();
        const Value rows = *json::read(tables);
        for (std::size_t i = 0; i < rows.size(); ++i) {
            Value hash = Value::object();
            for (std::size_t row = 0; row < rows.valueAt(i).size(); ++row)
                hash.set(rows.valueAt(i)[row]["id"].toText(), row);
            App::database.set(rows.keyAt(i), Value::object({{"records", rows.valueAt(i)}, {"recordHash", hash}}));
        }
        managers.netManager = make<NetManager>();
        managers.buildingManager = buildings = make<BuildingManager>();
        managers.queueManager = queues = make<QueueManager>();
        managers.roleManager = role = make<RoleManager>();
        managers.heroManager = make<HeroManager>();
        managers.techManager = make<TechManager>();
        managers.bulletManager = make<BulletManager>();
        managers.wallManager = make<WallManager>();
        managers.questManager = make<QuestManager>();
        managers.itemManager = make<ItemManager>();
        managers.navManager = make<NavManager>();
        managers.equipManager = make<EquipManager>();
        managers.vipManager = make<VipManager>();
        managers.treatManager = make<TreatManager>();
        managers.buffManager = make<BuffManager>();
        managers.bodyLabManager = make<BodyLabManager>();
        managers.itemManager->reset();
        buildings->city = &city;
        Conn::onSent = [this](int head, const std::string& text) {
            if (head != Protocol::C_REFRESH_RESOURCE) // asked for by the clock
                sent.push_back(std::to_string(head) + " " + text);
        };
    }
    ~CityFixture() override
    {
        TimeCounter::getInstance().stop();
        Conn::onSent = nullptr;
        managers.netManager = nullptr;
        managers.buildingManager = nullptr;
        managers.queueManager = nullptr;
        managers.roleManager = nullptr;
        managers.heroManager = nullptr;
        managers.techManager = nullptr;
        managers.bulletManager = nullptr;
        managers.wallManager = nullptr;
        managers.questManager = nullptr;
        managers.itemManager = nullptr;
        managers.navManager = nullptr;
        managers.equipManager = nullptr;
        managers.vipManager = nullptr;
        managers.treatManager = nullptr;
        managers.buffManager = nullptr;
        managers.bodyLabManager = nullptr;
        unbindTables();
        App::sAssets = nullptr;
        App::database = {};
    }
    void receive(int head, const std::string& data)
    {
        managers.netManager->processMessage->execute(Value::object({{"head", head}, {"data", *json::read(data)}}));
    }
    /// What came since the last call.
    static Texts taken(Texts& lines) { return std::exchange(lines, {}); }

    SceneManager& managers = SceneManager::getInstance();
    Ref<BuildingManager> buildings;
    Ref<QueueManager> queues;
    Ref<RoleManager> role;
    CityDiary city;
    Texts sent; ///< "head text"
};

} // namespace game
