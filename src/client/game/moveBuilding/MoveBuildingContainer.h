#pragma once

#include "client/game/city/BaseCity.h"

namespace game {

/// The copy of the city in which buildings change places: a tap chooses a building, the next one where it
/// goes. The server moves it, and its messages redraw both plots.
class MoveBuildingContainer : public BaseCity {
public:
    void removeBuild(int pos) override;

protected:
    void made() override;
    Ref<BuildingGrid> createGrid(Ref<Texture> texture, int pos) override;
    Ref<BaseBuilding> createBuilding() override;

private:
    void clickGrid(Event& event);
    void clickBuilding(Event& event);
    void choose(const BuildingData& data);
    void moveBuilding(int pos);
    const char* refusal(int pos) const;
    void unchoose();

    int sPos_ = 0; ///< plot of the chosen building; 0 while none is
};

} // namespace game
