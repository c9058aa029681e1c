#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"
#include "runtime/data/Value.h"

namespace game {

/// What a timed job works on, and the requests that end it. One class for each kind of job.
class BaseQueueSubData : public Object {
public:
    Value id; ///< number or text, as the server names it

    /// The time is up.
    virtual void complete() {}
    /// The player gives it up.
    virtual void cancel() {}
};

class QueueBuildSubData : public BaseQueueSubData { ///< id: type of the building
public:
    std::int32_t pos = 0;
    std::int32_t state = 0;    ///< a `BuildingQueueState`
    std::int32_t isHelp = 0;   ///< the alliance was asked for help
    std::int32_t freeTime = 0; ///< as received; what is free follows from `VipManager::getBuildingFreeTime`

    void complete() override;

private:
    void leadGuideOn();
};

class QueueTechSubData : public BaseQueueSubData {
public:
    std::int32_t newlv = 0;
    std::int32_t isHelp = 0;

    void complete() override;
    void cancel() override;
};

class QueueBulletSubData : public BaseQueueSubData { ///< id: kind of troops
public:
    std::string name;
    std::int32_t num = 0;

    void complete() override;
    void cancel() override;
};

class QueueArmySubData : public BaseQueueSubData {
public:
    Value path; ///< the march as the server describes it
};

class QueueScoutSubData : public BaseQueueSubData {
public:
    void complete() override;
};

class QueueTrapSubData : public BaseQueueSubData { ///< id: kind of traps
public:
    std::string name;
    std::int32_t num = 0;

    void complete() override;
    void cancel() override;
};

class QueueQuestSubData : public BaseQueueSubData {
public:
    std::int32_t questType = 0; ///< 2 daily, 3 alliance, 4 VIP

    void complete() override;
};

class QueueTreatSubData : public BaseQueueSubData {
public:
    std::int32_t isHelp = 0;

    void complete() override;
    void cancel() override;
};

class QueuePlunderSubData : public BaseQueueSubData {
public:
    std::uint32_t x = 0, y = 0, k = 0;
    Value ammo;            ///< troops, each with its `count`
    double sTime = 0;      ///< start, in server seconds
    double speed = 0;      ///< resources a second
    double totalCount = 0; ///< what it will bring
};

class QueueWatchSubData : public BaseQueueSubData {
public:
    std::uint32_t x = 0, y = 0;
    std::uint32_t raidType = 0;
};

class QueueDecomposeData : public BaseQueueSubData {
public:
    void complete() override;
    void cancel() override;
};

class QueueDefenceSubData : public BaseQueueSubData {};

class QueueWarRallySubData : public BaseQueueSubData {
public:
    Value path; ///< the rally as the server describes it
};

class QueueGarbageSubData : public BaseQueueSubData { ///< id: the obstacle's plot
public:
    void complete() override;
    void cancel() override;
};

class QueueHeroStaminaSubData : public BaseQueueSubData {
public:
    void complete() override;
};

} // namespace game
