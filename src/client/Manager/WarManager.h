#pragma once

#include <string>

#include "client/core/BaseManager.h"

namespace game {

/// The wars of the player's alliance: rallies that members have called, and attacks on members. An entry is as the server
/// sends it and is known by its `pointId`.
class WarManager : public BaseManager {
public:
    static constexpr int ATK = 1;
    static constexpr int DEF = 2;

    Value rallyList = Value::list();
    Value defenseList = Value::list();
    int selectTabType = 0; ///< what the war screen opens with: 0 rallies, 1 defences

    void reset() override;
    /// For the badge, which forgets the wars with each of the alliance's other counters.
    int count() const { return static_cast<int>(rallyList.size() + defenseList.size()); }
    /// Applies a message about the lists.
    void update(const Value& data);

    /// With the moment at which its remaining time is over: it may be drawn long after it was received.
    static Value withArrival(Value march);
    /// The name of whom a war goes against. The dead have no user name; theirs is the game's own, in any language.
    static std::string targetOf(const Value& war);
    /// How many more units fit into a war or a base; never negative.
    static int roomIn(const Value& war);

    /// Who marches in a war. `type` says of which list it is. Leads back to the screen `returnId`, or out of the window.
    void openDetailScreen(const std::string& pointId, const std::string& returnId = {}, int type = ATK);
    /// Items that speed up a member's march. `param`: the screen's properties.
    void openWarSpeedUpScreen(const Value& param, const std::string& returnScreenId = {});
};

} // namespace game
