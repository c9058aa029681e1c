#pragma once

#include "client/core/BaseScreen.h"

namespace game {

class CreateSprite;
class JoinSprite;
class ScreenTabs;

/// The alliance's place for players without one: found an alliance on one tab, join one on the other.
class NoAllianceScreen : public BaseScreen {
public:
    NoAllianceScreen();
    void updateView() override;

protected:
    void assetsLoaded() override;
    void onDispose() override;

private:
    void createGate(double height);
    void showGate();
    void tellBenefits();

    Ref<ScreenTabs> tabs_;
    Ref<Container> content_;
    Ref<CreateSprite> create_;
    Ref<JoinSprite> join_;
    Ref<Container> gate_; ///< covers the form until the meeting hall is large enough
};

} // namespace game
