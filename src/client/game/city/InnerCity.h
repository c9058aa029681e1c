#pragma once

#include "client/game/city/BaseCity.h"

namespace game {

class HelpInfo;

/// The scene of the player's city. Its scale is the city's zoom.
class InnerCity : public BaseCity, public ICity {
public:
    InnerCity();
    ~InnerCity() override;

    Ref<HelpInfo> helpImg;

    /// Empties all plots and goes back to where the city begins.
    void reset();

    void addMoive(int pos) override;
    void removeMovie(bool isBuilding) override;
    void addInstandMovie(int pos) override;
    void setIdle(int buildingId, bool idle) override;
    void showTown(double seconds, std::function<void()> done) override;

protected:
    void addSights() override;
    void tapGround(Point global) override;
};

} // namespace game
