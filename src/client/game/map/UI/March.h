#pragma once

#include <map>
#include <string>

#include "client/core/BaseScreen.h"
#include "client/queue/QueueData.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

/// All that the player has out on the map: camps, marches, gatherings and rallies.
class March : public BaseScreen {
public:
    March();

    /// The player's marches that have arrived somewhere and stay, by their ids.
    static inline std::map<std::string, Ref<QueueData>> armyDic;

    void updateView() override { setListData(); }
    void setListData();

    /// One row for each, `{type, uid, x, y, ammo, hasHero}`; those that have a job also its `queue`.
    static Value rows();
    /// How many troops a list of `{id, count}` holds.
    static std::int64_t troopsIn(const Value& ammo);

protected:
    void assetsLoaded() override;

private:
    Ref<List> list_;
    Ref<Label> none_; ///< said while the list is empty
};

} // namespace game
