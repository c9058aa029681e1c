#pragma once

#include <array>
#include <functional>
#include <optional>
#include <vector>

#include "client/Using.h"
#include "client/game/city/BuildingPosition.h"
#include "client/game/city/ICity.h"
#include "runtime/display/Container.h"
#include "runtime/display/Texture.h"
#include "runtime/display/Touch.h"

namespace game {

class BaseBuilding;
class BuildingGrid;
class DragZoomTweenGes;

/// A town on drawn ground with its plots: the city, and its copy while buildings are moved.
/// Only the scene itself takes touches; the masks of the plots decide whose a tap is.
class BaseCity : public Container, public virtual IPlots {
public:
    static constexpr int kPlots = BuildingPosition::LAST + 1; ///< plot numbers are below; some are none

    BaseCity();

    Ref<DragZoomTweenGes> gesture;

    int cityId() const { return _cityId; }
    void addOrUpdateBuild(const Ref<BuildingData>& data) override;
    void removeBuild(int pos) override;

    // Null for numbers that are no plot.
    BaseBuilding* getBuilding(int pos) const;
    BuildingGrid* getBuildingGrid(int pos) const;
    /// The finished ones of a type.
    std::vector<Ref<BaseBuilding>> getBuildingsById(int id) const;

    /// The top-left corner of a plot, in the town's own coordinates.
    static Point gridXY(int pos);
    /// Lets something that stands in a town be tapped. A finger that drags the town doesn't tap, and the plot
    /// behind it hears nothing.
    static void onTap(DisplayObject* sight, std::function<void()> tapped);
    /// The middle of the town under the upper part of the screen.
    Point startPlace() const;

protected:
    void made() override;
    /// What stands on the ground below the plots.
    virtual void addSights() {}
    virtual Ref<BuildingGrid> createGrid(Ref<Texture> texture, int pos);
    virtual Ref<BaseBuilding> createBuilding();
    /// A tap beside all plots.
    virtual void tapGround(Point) {}

    /// Empty plots, and the scene where it begins.
    void buildPlots();
    void clearPlots();

    int _cityId = 1;

private:
    void addBackground();
    void addGesture();
    void move2XY(double x, double y);
    void onTouch(Event& event);
    void tap(Point global);

    std::array<Ref<BuildingGrid>, kPlots> gridArray_;
    std::array<Ref<BaseBuilding>, kPlots> buildingArray_;
    std::optional<double> beginScale_;
};

} // namespace game
