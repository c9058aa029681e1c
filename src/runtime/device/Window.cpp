/*
 * Turns SDL's events into touches, keys and device events, and draws two stages of equal size into
 * one window. Each frame first takes the waiting events, then lets the stages dispatch their
 * touches, moves the text input along with the focus, and queues the drawing for a later turn. The
 * picture is kept between frames, so normally only changed parts are drawn; two flags tell when
 * the window or the picture itself needs everything again. Touch points are in stage units, which
 * view() and toStage() relate to the window.
 */
#include "runtime/device/Window.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "runtime/core/Loop.h"
#include "runtime/device/AlertView.h"
#include "runtime/device/Canvas.h"
#include "runtime/display/Gpu.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextTarget.h"

namespace rt {
namespace {

// The ranges must not meet, as the stage tells touches apart by id: 0 is the mouse, touch screen
// fingers count up from 1, and a pinch uses 1000 and 1001.
constexpr int kMouse = 0, kFirstFinger = 1, kPinchFinger = 1000;
constexpr double kPinchDistance = 40; ///< from the pointer to each of the two fingers
constexpr double kZoomPerStep = 1.1;

Ref<Window>& instance()
{
    static auto& window = *new Ref<Window>;
    return window;
}

} // namespace

// ---------------------------------------------------------------- life

Window& Window::get() { return *instance(); }

// The former window goes first, so after a failure there is none at all and get() has nothing to
// return.
bool Window::open(const Profile& profile, bool hidden, std::string& error)
{
    close();
    std::unique_ptr<Canvas> canvas = Canvas::open(profile, hidden, error);
    if (!canvas)
        return false;
    instance() = make<Window>(profile, hidden, std::move(canvas));
    return true;
}

void Window::close()
{
    // The instance is emptied before dispose() runs, so a nested close() finds nothing to do.
    if (const Ref<Window> old = std::exchange(instance(), nullptr))
        old->dispose();
}

Window::Window(const Profile& profile, bool hidden, std::unique_ptr<Canvas> canvas)
    : stage_(make<Stage>(profile.width, profile.height)), deviceStage_(make<Stage>(profile.width, profile.height)),
      splash_(make<Image>()), alert_(make<AlertView>(profile.width, profile.height)), canvas_(std::move(canvas)), hidden_(hidden)
{
    deviceStage_->add(splash_);
    deviceStage_->add(alert_);
}

void Window::made()
{
    // SDL may start with text input on. It has to be off to agree with the null in `keyboardFor_`,
    // because updateKeyboard() acts only on a change of target.
    SDL_StopTextInput();
    Loop::get().onFrame(this, [this](double) { onFrame(); });
}

void Window::onDispose()
{
    stage_->dispose();
    deviceStage_->dispose();
    // The picture lives in the canvas's GL context and so has to go before it.
    picture_ = nullptr;
    canvas_ = nullptr;
    Object::onDispose();
}

bool Window::renewContext()
{
    // The picture belonged to the lost context. With both flags set, the next drawFrame() makes a
    // new one, renders it in full and shows all of it.
    picture_ = nullptr;
    exposed_ = outdated_ = true;
    return canvas_->renewContext();
}

void Window::setActive(bool active)
{
    // Several causes may report the same state, such as minimizing and F9; the application hears
    // of each change once.
    if (active == active_)
        return;
    active_ = active;
    Device::get().dispatchWith(active ? "activate" : "deactivate");
}

void Window::back()
{
    if (!Device::get().pendingAlerts().empty())
        return; // it waits for one of its buttons
    Event event("back");
    // True unless a listener prevented the default, which is to leave.
    if (Device::get().dispatch(event))
        Device::get().exit();
}

// ---------------------------------------------------------------- frames

void Window::onFrame()
{
    SDL_Event event;
    // A handler may close this window, so this is asked before every further event and once more
    // after the loop.
    while (!disposed() && SDL_PollEvent(&event))
        takeEvent(event);
    if (disposed())
        return;
    alert_->update();
    deviceStage_->dispatchTouches();
    stage_->dispatchTouches();
    updateKeyboard();
    // Later than everything that this frame moves and lays out.
    if (!hidden_)
        Loop::get().after(1, this, [this] { drawFrame(); });
}

void Window::setSplash(Ref<Texture> picture)
{
    splash_->setTexture(std::move(picture));
    const Rect size = splash_->localBounds();
    if (!splash_->texture() || size.empty())
        return;
    // The larger ratio makes the picture cover the stage, with the excess cut off evenly on both
    // sides. On a stage of 640 by 960 a picture of 1024 by 1024 is scaled by 0.9375 to 960 by 960
    // and placed at x = -160, y = 0.
    const double scale = std::max(stage_->stageWidth() / size.width, stage_->stageHeight() / size.height);
    splash_->setScale(scale);
    splash_->moveTo((stage_->stageWidth() - size.width * scale) / 2, (stage_->stageHeight() - size.height * scale) / 2);
}

void Window::drawFrame()
{
    // Again, since an alert may have been opened or closed between onFrame() and this turn.
    alert_->update();
    const bool same = !stage_->needsRender() && !deviceStage_->needsRender();
    SDL_Window* const window = canvas_->window();
    // A minimized window returns with its flags untouched, so what is due gets drawn once it is
    // back.
    if ((same && !exposed_) || SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED)
        return;

    int width = 0, windowWidth = 1;
    SDL_GetWindowSizeInPixels(window, &width, nullptr);
    SDL_GetWindowSize(window, &windowWidth, nullptr);
    // Pixels for each window unit, 2 where a window 640 units wide has 1280 pixels. The picture is
    // made in real pixels so that it isn't stretched when shown.
    const double density = static_cast<double>(width) / windowWidth;
    const Rect shown = view();
    const int pixelsWide = std::max(1, static_cast<int>(std::lround(shown.width * density)));
    const int pixelsHigh = std::max(1, static_cast<int>(std::lround(shown.height * density)));
    if (!picture_ || picture_->page().width() != pixelsWide || picture_->page().height() != pixelsHigh) {
        picture_ = std::make_unique<RenderTarget>(pixelsWide, pixelsHigh);
        outdated_ = true;
    }
    std::vector<Rect> changes;
    {
        const RenderTarget::Use use(*picture_);
        // The second argument allows rendering the changes alone. That holds only if the picture
        // already has the previous rendering, so a new or outdated one is drawn completely, and
        // the flag is cleared on the way.
        changes = stage_->render(deviceStage_, !std::exchange(outdated_, false));
    }
    const Point corner{std::round(shown.x * density), std::round(shown.y * density)};
    // An exposed window may have lost any part of its content and needs the whole picture, even
    // when the stage changed nothing.
    if (std::exchange(exposed_, false))
        canvas_->show(*picture_, corner);
    else if (!changes.empty())
        canvas_->showChanges(*picture_, corner, changes);
    // Asked after drawing; the new context starts without a picture, and the flags set by
    // renewContext() make the next frame draw it afresh.
    if (Gpu::contextWasLost())
        renewContext();
}

Bitmap Window::screenshot()
{
    alert_->update();
    // One pixel for each stage unit, whatever the size of the window, so screenshots of the same
    // profile have the same size.
    RenderTarget target(static_cast<int>(stage_->stageWidth()), static_cast<int>(stage_->stageHeight()));
    const RenderTarget::Use use(target);
    stage_->render(deviceStage_);
    if (stage_->needsRender()) // texts whose scale has just changed
        stage_->render(deviceStage_);
    exposed_ = outdated_ = true; // the window itself hasn't got this picture yet
    return target.read();
}

// Fits the stage into the window in its own proportions and centres it. A stage of 640 by 960 in a
// window of 1000 by 960 has scale 1 and starts at x = 180, with empty margins left and right.
Rect Window::view() const
{
    int width = 0, height = 0;
    SDL_GetWindowSize(canvas_->window(), &width, &height);
    const double scale = std::min(width / stage_->stageWidth(), height / stage_->stageHeight());
    const double shownWidth = stage_->stageWidth() * scale, shownHeight = stage_->stageHeight() * scale;
    return {std::floor((width - shownWidth) / 2), std::floor((height - shownHeight) / 2), shownWidth, shownHeight};
}

// The inverse of view(). Points in the margins fall outside the stage: with a margin of 180 at
// scale 1, window x = 0 becomes -180.
Point Window::toStage(double x, double y) const
{
    const Rect shown = view();
    return {(x - shown.x) * stage_->stageWidth() / shown.width, (y - shown.y) * stage_->stageHeight() / shown.height};
}

// ---------------------------------------------------------------- hands

void Window::finger(int id, TouchPhase phase, Point stage)
{
    // The stage is chosen when the finger goes down and kept until it is lifted. An alert that
    // opens or closes in between therefore can't leave one stage with a beginning and the other
    // with the end.
    if (phase == TouchPhase::Began && !Device::get().pendingAlerts().empty())
        deviceFingers_.insert(id);
    const bool onDevice = deviceFingers_.contains(id);
    (onDevice ? *deviceStage_ : *stage_).touchInput(id, phase, stage);
    if (phase == TouchPhase::Ended)
        deviceFingers_.erase(id);
}

void Window::wheel(Point stage, double steps)
{
    // While the stage holds other touches, the two invented fingers would mix with them into one
    // gesture.
    if (!Device::get().pendingAlerts().empty() || !stage_->touches().empty() || steps == 0)
        return;
    Event event("wheel", steps, true);
    if (!stage_->hitTest(stage)->dispatch(event))
        return;
    // Cancelled at the end, or the two short touches would count as taps.
    const double zoomed = kPinchDistance * std::pow(kZoomPerStep, std::clamp(steps, -5.0, 5.0));
    // The ratio of the distances is the zoom: one step spreads the fingers from 40 to 44, and five
    // or more to about 64.4.
    pinch(TouchPhase::Began, stage, kPinchDistance);
    pinch(TouchPhase::Moved, stage, zoomed);
    pinch(TouchPhase::Ended, stage, zoomed, true);
}

void Window::pinch(TouchPhase phase, Point center, double distance, bool cancelled)
{
    stage_->touchInput(kPinchFinger, phase, {center.x - distance, center.y}, cancelled);
    stage_->touchInput(kPinchFinger + 1, phase, {center.x + distance, center.y}, cancelled);
}

void Window::takeEvent(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_QUIT: Device::get().exit(); break;
    case SDL_WINDOWEVENT: takeWindowEvent(event); break;
    case SDL_APP_DIDENTERBACKGROUND: setActive(false); break;
    case SDL_APP_DIDENTERFOREGROUND: setActive(true); break;
    case SDL_RENDER_DEVICE_RESET: renewContext(); break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONUP: takeMouse(event); break;
    case SDL_MOUSEWHEEL: {
        int x = 0, y = 0;
        SDL_GetMouseState(&x, &y);
        // A flipped wheel reports its steps with the sign reversed; this undoes it, so that a turn
        // means the same on every system.
        wheel(toStage(x, y), event.wheel.preciseY * (event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1 : 1));
        break;
    }
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: takeFinger(event); break;
    case SDL_KEYDOWN: takeKey(event); break;
    case SDL_TEXTINPUT:
        if (TextTarget* target = TextTarget::focused())
            target->typed(event.text.text);
        break;
    case SDL_TEXTEDITING:
        if (TextTarget* target = TextTarget::focused())
            target->composing(event.edit.text);
        break;
    case SDL_TEXTEDITING_EXT:
        if (TextTarget* target = TextTarget::focused())
            target->composing(event.editExt.text ? event.editExt.text : "");
        // SDL hands over ownership of this long text, so it has to be freed even when nothing has
        // the focus.
        SDL_free(event.editExt.text);
        break;
    default: break;
    }
}

void Window::takeWindowEvent(const SDL_Event& event)
{
    switch (event.window.event) {
    case SDL_WINDOWEVENT_MINIMIZED: setActive(false); break;
    // A restored window also needs its picture again, hence the fall through.
    case SDL_WINDOWEVENT_RESTORED: setActive(true); [[fallthrough]];
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_EXPOSED:
    case SDL_WINDOWEVENT_SIZE_CHANGED: exposed_ = true; break;
    case SDL_WINDOWEVENT_CLOSE: Device::get().exit(); break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        Device::get().renewClipboard();
        cancelTouches();
        break;
    default: break;
    }
}

/// Whatever lies on the window now may leave it without a word.
void Window::cancelTouches()
{
    for (Stage* stage : {stage_.get(), deviceStage_.get()})
        for (const Touch& touch : stage->touches())
            stage->touchInput(touch.id, TouchPhase::Ended, touch.stage, true);
}

void Window::takeMouse(const SDL_Event& event)
{
    if (event.type == SDL_MOUSEMOTION) {
        const Point at = toStage(event.motion.x, event.motion.y);
        // Half the distance between the fingers follows the pointer sideways from where the drag
        // began: 40 units to the right make it 80, which doubles the spread.
        if (pinching_)
            pinch(TouchPhase::Moved, pinchCenter_, kPinchDistance + at.x - pinchCenter_.x);
        else
            finger(kMouse, event.motion.state & SDL_BUTTON_LMASK ? TouchPhase::Moved : TouchPhase::Hover, at);
        return;
    }
    if (event.button.button != SDL_BUTTON_LEFT)
        return;
    const Point at = toStage(event.button.x, event.button.y);
    const bool down = event.type == SDL_MOUSEBUTTONDOWN;
    // Ctrl counts only at the press. After that `pinching_` decides, so letting go of the key
    // halfway neither breaks the pinch nor turns its release into one of the plain mouse.
    if (down && SDL_GetModState() & KMOD_CTRL) {
        pinching_ = true;
        pinchCenter_ = at;
        pinch(TouchPhase::Began, at, kPinchDistance);
    } else if (!down && std::exchange(pinching_, false)) {
        // Cancelled, as with the wheel, so that a Ctrl click without movement doesn't end as two
        // taps.
        pinch(TouchPhase::Ended, pinchCenter_, kPinchDistance + at.x - pinchCenter_.x, true);
    } else {
        finger(kMouse, down ? TouchPhase::Began : TouchPhase::Ended, at);
    }
}

void Window::takeFinger(const SDL_Event& event)
{
    int width = 0, height = 0;
    SDL_GetWindowSize(canvas_->window(), &width, &height);
    // SDL gives finger positions as fractions of the window: 0.5 in a window 1000 wide is 500.
    const Point at = toStage(event.tfinger.x * width, event.tfinger.y * height);
    if (event.type == SDL_FINGERDOWN) {
        int id = kFirstFinger;
        // The smallest id not in use, since SDL's own finger ids may be any 64-bit number. With 1
        // and 2 held, lifting 1 frees it for the next finger.
        while (std::any_of(fingers_.begin(), fingers_.end(), [&](const auto& held) { return held.second == id; }))
            ++id;
        fingers_[event.tfinger.fingerId] = id;
        finger(id, TouchPhase::Began, at);
        return;
    }
    const auto held = fingers_.find(event.tfinger.fingerId);
    // A finger whose press was never seen here has no id and is ignored.
    if (held == fingers_.end())
        return;
    finger(held->second, event.type == SDL_FINGERUP ? TouchPhase::Ended : TouchPhase::Moved, at);
    if (event.type == SDL_FINGERUP)
        fingers_.erase(held);
}

// ---------------------------------------------------------------- keys

void Window::takeKey(const SDL_Event& event)
{
    const SDL_Keysym& key = event.key.keysym;
    if (key.sym == SDLK_ESCAPE || key.sym == SDLK_AC_BACK) {
        // Holding the key down repeats it, but goes back only once.
        if (!event.key.repeat)
            back();
        return;
    }
    if (key.sym == SDLK_F9)
        return setActive(!active_);

    TextTarget* target = TextTarget::focused();
    if (!target)
        return;
    using Key = TextTarget::Key;
    struct Binding {
        SDL_Keycode code;
        bool ctrl;
        Key key;
    };
    static constexpr Binding bindings[] = {
        {SDLK_LEFT, false, Key::Left},
        {SDLK_RIGHT, false, Key::Right},
        {SDLK_UP, false, Key::Up},
        {SDLK_DOWN, false, Key::Down},
        {SDLK_HOME, false, Key::Home},
        {SDLK_END, false, Key::End},
        {SDLK_BACKSPACE, false, Key::Backspace},
        {SDLK_DELETE, false, Key::Delete},
        {SDLK_RETURN, false, Key::Return},
        {SDLK_KP_ENTER, false, Key::Return},
        {SDLK_a, true, Key::SelectAll},
        {SDLK_c, true, Key::Copy},
        {SDLK_x, true, Key::Cut},
        {SDLK_v, true, Key::Paste},
    };
    // Bindings without Ctrl match whether or not it is held, so Ctrl+Shift+Left arrives as Left
    // with shift. A plain "a" matches nothing here and comes as SDL_TEXTINPUT instead.
    for (const Binding& binding : bindings)
        if (binding.code == key.sym && (!binding.ctrl || key.mod & KMOD_CTRL))
            return target->key(binding.key, key.mod & KMOD_SHIFT);
}

void Window::updateKeyboard()
{
    TextTarget* target = TextTarget::focused();
    // SDL is told only when the target changes; the caret's place below is passed on every frame,
    // because the text or the window may have moved.
    if (target != keyboardFor_) {
        keyboardFor_ = target;
        if (target)
            SDL_StartTextInput();
        else
            SDL_StopTextInput();
    }
    if (!target)
        return;
    const Rect caret = target->caretOnStage(), shown = view();
    const double scale = shown.width / stage_->stageWidth();
    // From stage to window units, for the system's input method to place its own windows by. With
    // the stage shown at half size from x = 10, a caret at 100 lands at 60. The width is at least
    // 1, as a thin caret would otherwise round down to nothing.
    const SDL_Rect place{static_cast<int>(shown.x + caret.x * scale), static_cast<int>(shown.y + caret.y * scale),
                         std::max(1, static_cast<int>(caret.width * scale)), static_cast<int>(caret.height * scale)};
    SDL_SetTextInputRect(&place);
}

} // namespace rt
