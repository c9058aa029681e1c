#pragma once

#include <string>

#include "client/core/BaseScreen.h"

namespace game {

/// A battle report that somebody has shared with the alliance. It is fetched once.
class BattleLogScene : public BaseScreen {
public:
    BattleLogScene();

    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;

private:
    void receive(const Value& report);
    void show(const Value& report);

    std::string battleLogMailId;
};

} // namespace game
