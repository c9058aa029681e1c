#pragma once

#include "client/Using.h"
#include "client/queue/QueueSubData.h"

namespace game {

/// One timed job. Set its type first: that makes the sub-data of the kind.
class QueueData : public Object {
public:
    /// A job of which so many seconds are left.
    static Ref<QueueData> of(int type, const Value& secondsLeft, const Value& totalSeconds);

    int type() const { return type_; }
    void setType(int type);
    bool show() const { return show_; } ///< the HUD's strip lists it

    // Milliseconds.
    double eTime() const { return eTime_; }
    void setETime(double left);                       ///< what is left from now on
    double beginTime() const { return beginTime_; }   ///< local clock when `eTime` was set
    double remainTime() const { return remainTime_; } ///< as of the last tick, never below 0
    void refreshRemainTime();
    double totalTime = 0;
    /// Share of the time that is over, 0 to 100.
    double progress() const;

    int state = 1; ///< 1 running, 2 finished; rallies have more

    Ref<BaseQueueSubData> data;
    // The sub-data by kind; null for a job of another kind.
    QueueBuildSubData* building() const { return as<QueueBuildSubData>(); }
    QueueTechSubData* tech() const { return as<QueueTechSubData>(); }
    QueueBulletSubData* bullet() const { return as<QueueBulletSubData>(); }
    QueueArmySubData* army() const { return as<QueueArmySubData>(); }
    QueueScoutSubData* scout() const { return as<QueueScoutSubData>(); }
    QueueTrapSubData* trap() const { return as<QueueTrapSubData>(); }
    QueueQuestSubData* quest() const { return as<QueueQuestSubData>(); }
    QueueTreatSubData* treat() const { return as<QueueTreatSubData>(); }
    QueuePlunderSubData* plunder() const { return as<QueuePlunderSubData>(); }
    QueueWatchSubData* watch() const { return as<QueueWatchSubData>(); }
    QueueDecomposeData* decompose() const { return as<QueueDecomposeData>(); }
    QueueDefenceSubData* defence() const { return as<QueueDefenceSubData>(); }
    QueueWarRallySubData* rally() const { return as<QueueWarRallySubData>(); }
    QueueGarbageSubData* garbage() const { return as<QueueGarbageSubData>(); }
    QueueHeroStaminaSubData* heroStamina() const { return as<QueueHeroStaminaSubData>(); }

private:
    friend class QueueManager;
    struct Place {
        std::uint64_t ticket = 0;
        std::string key;
    };
    template <class T> T* as() const { return dynamic_cast<T*>(data.get()); }

    int type_ = 1;
    bool show_ = false;
    double eTime_ = 0;
    double beginTime_ = 0;
    double remainTime_ = 0;
    Place place_; ///< where the `QueueManager` holds it
};

} // namespace game
