#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace rt {
class ImageLoader;
}

namespace game {

class BaseBuilding;
class BuildingData;
class BuildingEffect;
class CityMovie;
class WallImage;

/// Draws a building or an obstacle: its picture, what moves on it, and the sign that it wants something.
/// All places are those of the plot.
class BuildingView : public Container {
public:
    explicit BuildingView(BaseBuilding* building);

    BaseBuilding* building; ///< outlives the view, or disposes it

    /// Looks at the data again.
    void setImgSource();
    void addEffect();
    void removeEffect();
    /// The one construction clip, or for an obstacle the clearing clip, comes here.
    void addMoview();
    void addInstandMovie();
    virtual void accurateTouchEvent();

    /// Nothing to do, or a reward that waits.
    bool isIdle() const { return isIdle_; }
    void setIsIdle(bool idle);

protected:
    void made() override;
    void sendClick();

private:
    void showPicture(const std::string& path);
    void showWall();
    void placePicture();
    void showMovie(CityMovie& movie, Point place);
    void refreshIdle();

    Ref<Container> imageLayer_;
    Ref<Container> effectLayer_;
    Ref<ImageLoader> buildImg_;
    Ref<WallImage> wallImg_;
    Ref<BuildingEffect> effect_;
    Ref<Image> stateIcon_;
    bool isIdle_ = false;
};

} // namespace game
