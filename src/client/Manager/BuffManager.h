#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "client/core/BaseManager.h"
#include "client/core/ITimeCounter.h"
#include "client/game/buff/BuffData.h"

namespace game {

/// Timed bonuses that run for the whole base.
class BuffManager : public BaseManager, public ITimeCounter {
public:
    static constexpr const char* BUFF_LIST_CHANGE = "buffListChange";
    static constexpr const char* BUFF_TIME_UPDATE = "buffTimeUpdate"; ///< every second while one runs

    std::vector<Ref<BuffData>> buffList; ///< in the order of arrival
    std::int32_t g_selectBuffId = 0;     ///< category that was chosen last: a row of `baseLevel`

    /// Replaces the running buffs.
    void initBuffList(const Value& list);
    void addOrUpdateBuff(const Value& buff);
    Ref<BuffData> getBuffById(std::int32_t id) const; ///< null when it doesn't run
    void deleteBuff(std::int32_t id);
    /// Buffs 17 and 18 exclude each other: starting one ends the other here at once.
    void spcialDelete(std::int32_t id);
    /// The bonus of a running buff, as a fraction; 0 when it doesn't run.
    double getBuffEffectNumById(std::int32_t id) const;

    /// Whether the meeting hall is too low for a category.
    bool isLocked(std::int32_t category) const;
    /// The buffs of a category: rows of `buff`.
    static Value getDetailDataById(std::int32_t category);

    void openBuffWindow();
    static std::string getMainBuffIcon(int icon); ///< of a category
    static std::string getsubBuffIcon(int icon);  ///< of a buff

    /// What reaching a level of the meeting hall brings: a row of `levelupReward`, or null.
    static Value getLevelUpDataByLv(std::int32_t lv);
    /// Shows it.
    void openWarRoomPop(std::int32_t lv, const Value& reward);

    void updateTime() override;
};

} // namespace game
