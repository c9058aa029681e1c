#pragma once

#include "client/Using.h"
#include "client/game/city/HitHelper.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace game {

class BuildingData;
class BuildingLevel;

/// One plot of the city. What stands on it lies in it, below its level badge. Taps reach it through the
/// city, by its mask.
class BuildingGrid : public Container {
public:
    static inline int GRID_WIDTH = 0; ///< of every plot
    static inline int GRID_HEIGHT = 0;

    BuildingGrid(Ref<Texture> texture, int index);

    int index() const { return index_; }
    int cityType() const { return cityType_; }
    bool hasBuilding = false; ///< or an obstacle
    HitHelper hitHelp;

    bool accurateHittest(Point global) const;
    DisplayObject* ground() const { return bg_.get(); } ///< the place of what can be tapped, without the air above
    /// A tap on the plot; nothing where something stands.
    virtual void accurateTouchEvent();

    void updateLevelView(const BuildingData& data);
    void removeLevelView();

protected:
    void made() override;
    virtual Ref<BuildingLevel> createLevel(const BuildingData& data) const;
    void setLit(bool lit);
    void sendClick();

private:
    int index_;
    int cityType_;
    Ref<Image> bg_;
    Ref<BuildingLevel> buildingLevel_;
};

} // namespace game
