#pragma once

#include "runtime/controls/Control.h"
#include "runtime/display/Image.h"

namespace rt {

/// Shows a texture or a picture file of the application directory, in a box or at its own size.
/// Event "complete" when a file has been loaded, never from inside `setSource`; a new source cancels
/// the old one's. A missing file leaves it empty.
class ImageLoader : public Control {
public:
    void setSource(std::string path);
    void setSource(const char* path) { setSource(std::string(path ? path : "")); }
    void setSource(Ref<Texture> texture);
    void clearSource();
    const std::string& source() const { return path_; }
    bool isLoaded() const { return texture_.get() != nullptr; }
    Texture* texture() const { return texture_.get(); }
    void setTextureScale(double scale);
    void setMaintainAspectRatio(bool maintain);
    /// A new file takes the old picture's place when it is there, not before.
    void setKeepsPicture(bool keeps) { keepsPicture_ = keeps; }

protected:
    void made() override;
    void layout() override;

private:
    void show(Ref<Texture> texture);
    std::string path_;
    Ref<Texture> texture_;
    Ref<Image> image_;
    double textureScale_ = 1;
    bool maintainAspectRatio_ = true;
    bool keepsPicture_ = false;
    int request_ = 0;
};

} // namespace rt
