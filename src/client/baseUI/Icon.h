#pragma once

#include <optional>
#include <string>

#include "client/Using.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/display/Image.h"

namespace game {

/// A picture in the middle of a frame.
class Icon : public Container {
public:
    /// An empty name means no frame. "complete" comes after each layout where that is asked for.
    explicit Icon(std::string bgTextureName = "100-100-0", bool needDispatchCompleteEvt = false);

    void setSource(const std::string& path);
    void setSource(Ref<Texture> texture);
    void setImgScale(double scaleX, double scaleY);
    /// In place of the middle.
    void setImgPosition(double x, double y);
    /// Another frame, or none.
    void resetBgTexture(const std::string& name);
    void setParent(Container* container, double x = 0, double y = 0);

    int iconWidth() const { return w_; } ///< 0 before the first picture

protected:
    void made() override;

private:
    void loaded();
    void layOut();

    std::string bgTextureName_;
    bool needDispatchCompleteEvt_;
    Ref<Image> bg_;
    Ref<ImageLoader> img_;
    std::optional<Point> imgPosition_;
    double scaleX_ = 1, scaleY_ = 1;
    bool stateChange_ = false;
    int w_ = 0, h_ = 0;
};

} // namespace game
