#pragma once

#include <memory>
#include <string>
#include <vector>

#include "runtime/display/Geometry.h"

struct SDL_Window;

namespace rt {

class RenderTarget;
struct Profile;

/// The window with the GL context that draws its picture.
///
/// A GPU puts the whole picture on the window. Where the processor draws, GL works behind a window that
/// nobody sees, and the shown one gets the pixels that have changed: copying them all costs more than
/// drawing a small animation.
class Canvas {
public:
    /// Null, with the reason in `error`, where no window or GL context can be had.
    static std::unique_ptr<Canvas> open(const Profile& profile, bool hidden, std::string& error);
    ~Canvas();
    Canvas(const Canvas&) = delete;

    SDL_Window* window() const { return shown_; }
    /// Makes a new GL context in place of a lost one; everything is uploaded again.
    bool renewContext();

    /// Puts the picture on the window, its left top corner at these pixels, and black around it.
    void show(const RenderTarget& picture, Point corner);
    /// The same where the window has the picture but for these boxes, in whole pixels of it.
    void showChanges(const RenderTarget& picture, Point corner, const std::vector<Rect>& boxes);

private:
    explicit Canvas(SDL_Window* window) : drawn_(window), shown_(window) {}
    bool copies() const { return shown_ != drawn_; }

    SDL_Window* drawn_; ///< has the GL context
    SDL_Window* shown_; ///< the same, or one of plain pixels
    void* context_ = nullptr;
};

} // namespace rt
