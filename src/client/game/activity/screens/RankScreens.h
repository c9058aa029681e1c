#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// The ranking of an event as it stands.
class ActivityRankScreen : public BaseScreen {
public:
    ActivityRankScreen();
    void applyProperties(const Value& properties) override { data = properties["data"]; }

protected:
    void assetsLoaded() override;

private:
    Value data; ///< the reply to `C_ACTIVITY_DETAIL`
};

/// The members who take part in an alliance event.
class AllianceJoinScreen : public BaseScreen {
public:
    AllianceJoinScreen();
    void applyProperties(const Value& properties) override { data = properties["data"]; }

protected:
    void assetsLoaded() override;

private:
    Value data; ///< the members, best first
};

} // namespace game
