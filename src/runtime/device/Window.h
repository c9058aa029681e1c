#pragma once

#include <map>
#include <set>
#include <string>

#include "runtime/device/Device.h"
#include "runtime/display/Stage.h"

union SDL_Event;

namespace rt {

class AlertView;
class Canvas;
class Image;
class RenderTarget;
class TextTarget;

/// The window, what it shows and the hands on it: mouse, fingers, wheel and keys.
///
/// The wheel and dragging with Ctrl make two fingers mirrored about the pointer, so that pinching works
/// with a mouse; over something that scrolls the wheel scrolls. Escape is the back key, F9 sends the
/// application to the background and back.
/// A hidden window draws in memory, and only when a screenshot is asked for.
class Window : public Object {
public:
    static Window& get();
    /// False, with the reason in `error`, where no window or GL context can be had.
    static bool open(const Profile& profile, bool hidden, std::string& error);
    static void close();

    Stage& stage() { return *stage_; }
    /// What the device itself draws above everything: splash and alerts.
    Stage& deviceStage() { return *deviceStage_; }
    /// A picture shown before the tree has any content; null removes it.
    void setSplash(Ref<Texture> picture);

    // What hands do; also used by the pilot.
    void finger(int id, TouchPhase phase, Point stage);
    /// Sends "wheel" with the steps to what lies below, bubbling; unless somebody prevents its default, it pinches.
    void wheel(Point stage, double steps);
    void back();
    void setActive(bool active);

    Bitmap screenshot();
    /// Makes a new GL context in place of a lost one; everything is uploaded again.
    bool renewContext();

protected:
    void made() override;
    void onDispose() override;

private:
    template <class T, class... Args> friend Ref<T> make(Args&&... args);
    Window(const Profile& profile, bool hidden, std::unique_ptr<Canvas> canvas);

    void onFrame();
    void takeEvent(const SDL_Event& event);
    void takeWindowEvent(const SDL_Event& event);
    void cancelTouches();
    void takeMouse(const SDL_Event& event);
    void takeFinger(const SDL_Event& event);
    void takeKey(const SDL_Event& event);
    void updateKeyboard();
    void pinch(TouchPhase phase, Point center, double distance, bool cancelled = false);
    void drawFrame();
    /// The part of the window that shows the stage, in window units.
    Rect view() const;
    Point toStage(double x, double y) const;

    Ref<Stage> stage_;
    Ref<Stage> deviceStage_;
    Ref<Image> splash_;
    Ref<AlertView> alert_;
    std::unique_ptr<Canvas> canvas_;
    std::unique_ptr<RenderTarget> picture_; ///< what the window shows, kept so that changes alone need drawing
    bool hidden_;
    bool active_ = true;
    bool exposed_ = true;  ///< the window may have lost its picture
    bool outdated_ = true; ///< `picture_` isn't what the stage rendered last
    bool pinching_ = false;
    Point pinchCenter_;
    std::set<int> deviceFingers_;         ///< that began on the device's own stage
    std::map<std::int64_t, int> fingers_; ///< of a touch screen
    TextTarget* keyboardFor_ = nullptr;
};

} // namespace rt
