#pragma once

#include <string>

#include "runtime/device/Device.h"
#include "runtime/display/Stage.h"

namespace rt {

/// The window, its GL context and the hands on it: mouse, fingers, wheel and keys.
///
/// The wheel and dragging with Ctrl make two fingers mirrored about the pointer, so that pinching works
/// with a mouse. Without a display it draws in memory.
class Window : public Object {
public:
    static Window& get();
    /// False, with the reason in `error`, where no window or GL context can be had.
    static bool open(const Profile& profile, bool hidden, std::string& error);
    static void close();

    Stage& stage() { return *stage_; }
    /// A picture shown before the tree has any content; null removes it.
    void setSplash(Ref<Texture> picture);

    // What hands do; also used by the pilot.
    void finger(int id, TouchPhase phase, Point stage);
    void wheel(Point stage, double steps);
    void back();
    void setActive(bool active);

    Bitmap screenshot();

protected:
    void made() override;
    void onDispose() override;

private:
    template <class T, class... Args> friend Ref<T> make(Args&&... args);
    Window() = default;
    void pollInput();
    void drawFrame();

    Ref<Stage> stage_;
    void* window_ = nullptr;
    void* context_ = nullptr;
};

} // namespace rt
