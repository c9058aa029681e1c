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
    ~BuildingView() override;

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
    bool isIdle() const { return _isIdle; }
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

    Ref<Container> imageLayer;
    Ref<Container> effectLayer;
    Ref<ImageLoader> buildImg;
    Ref<WallImage> wallImg;
    Ref<BuildingEffect> effect;
    Ref<Image> stateIcon;
    bool _isIdle = false;
};

} // namespace game
