#pragma once

#include "client/core/BaseScreen.h"
#include "client/game/city/BuildingData.h"

namespace game {

class InstandBtn;
class QueueData;

/// An obstacle: what clearing it needs and brings, and the buttons for it.
class GarbageScreen : public BaseScreen {
public:
    GarbageScreen();

    Ref<BuildingData> buildingData = make<BuildingData>(); ///< without an opener's choice no obstacle

    void applyProperties(const Value& properties) override;

protected:
    void assetsLoaded() override;

private:
    void createHead();
    void createDetails();
    void showButtons();
    void onButton(Event& event);

    void dismantle();
    void instantDismantle();
    void cancel();
    void speedUp();
    void finishFree();
    void close();

    bool conditionOK() const;
    Ref<QueueData> job() const; ///< of any obstacle, or null

    Ref<Button> btnL_, btnR_;
    Ref<InstandBtn> btnInstant_;
};

} // namespace game
