#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// A captive and what he wears.
class PrisonerInfoScreen : public BaseScreen {
public:
    PrisonerInfoScreen();

    void applyProperties(const Value& properties) override { captive_ = properties["data"]; }

protected:
    void assetsLoaded() override;

private:
    void addEquips(double y);

    Value captive_;
};

} // namespace game
