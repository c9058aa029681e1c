/*
 * Lets tests drive the city's managers without any drawing. CityFixture fills the tables, sets up
 * the managers on the clean state that ClientTest leaves, and puts a CityDiary where the building
 * manager expects its view. What the managers would show becomes lines of text, and what they
 * would send is gathered in sent, so that a test can compare both.
 */
#pragma once

#include <functional>
#include <string>
#include <vector>

#include <gtest/gtest.h>

#include "ClientTest.h"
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
#include "client/textures/HAssetsManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"

namespace game {

/// Writes down what the model lets it show.
class CityDiary : public ICity {
public:
    std::vector<std::string> lines;

    // Notes only the place: data with pos 12 gives "draw 12".
    void addOrUpdateBuild(const Ref<BuildingData>& data) override { add("draw", data->pos); }
    void removeBuild(int pos) override { add("clear", pos); }
    void addMoive(int pos) override { add("work", pos); }
    void removeMovie(bool isBuilding) override { lines.push_back(isBuilding ? "no building work" : "no clearing"); }
    void addInstandMovie(int pos) override { add("burst", pos); }
    // The number here is a building id, while the other numbered lines carry a place.
    void setIdle(int buildingId, bool idle) override { add(idle ? "idle" : "busy", buildingId); }
    // Calls done at once, so whatever waits for the town to appear goes on without the clock being
    // turned.
    void showTown(double, std::function<void()> done) override { done(); }

private:
    // The inner parentheses make a std::string first, since two plain character pointers cannot be
    // added.
    void add(const char* what, int pos) { lines.push_back(what + (" " + std::to_string(pos))); }
};

/// The managers without a display. Tables are given as `{"name":[{"id":1,...},...],...}`.
class CityFixture : public ClientTest {
protected:
    explicit CityFixture(const char* tables)
    {
        useTables(tables);
        App::sAssets = make<HAssetsManager>();
        managers.preInit();
        managers.itemManager->reset();
        buildings = managers.buildingManager;
        queues = managers.queueManager;
        role = managers.roleManager;
        buildings->city = &city;
        // Comes last, so requests made while the managers are set up do not appear in sent.
        watchRequests();
    }

    Ref<BuildingManager> buildings;
    Ref<QueueManager> queues;
    Ref<RoleManager> role;
    CityDiary city;
};

} // namespace game
