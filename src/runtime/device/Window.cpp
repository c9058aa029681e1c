#include "runtime/device/Window.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "runtime/core/Loop.h"
#include "runtime/device/AlertView.h"
#include "runtime/display/Gpu.h"
#include "runtime/display/Image.h"
#include "runtime/display/TextTarget.h"

namespace rt {
namespace {

constexpr int kMouse = 0, kFirstFinger = 1, kPinchFinger = 1000;
constexpr double kPinchDistance = 40; ///< from the pointer to each of the two fingers
constexpr double kZoomPerStep = 1.1;

Ref<Window>& instance()
{
    static auto& window = *new Ref<Window>;
    return window;
}

/// Once for the whole run: drivers don't like to be loaded and unloaded.
bool startVideo(bool hidden, std::string& error)
{
    if (SDL_WasInit(SDL_INIT_VIDEO))
        return true;
    SDL_SetMainReady();
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    const bool chosen = std::getenv("SDL_VIDEODRIVER") != nullptr;
    if (hidden && !chosen)
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        error = std::string("No display: ") + SDL_GetError();
        return false;
    }
    if (!hidden && !chosen && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen") {
        error = "No display: nobody would see the window";
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    if (SDL_GL_LoadLibrary(nullptr) == 0)
        return true;
    error = std::string("No OpenGL: ") + SDL_GetError();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return false;
}

/// The stage's size, made smaller where the screen is.
SDL_Window* makeWindow(const Profile& profile, bool hidden)
{
    double scale = 1;
    SDL_Rect room;
    if (!hidden && SDL_GetDisplayUsableBounds(0, &room) == 0 && room.w > 0 && room.h > 0)
        scale = std::min({1.0, static_cast<double>(room.w) / profile.width, 0.95 * room.h / profile.height});
    const Uint32 look = hidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    return SDL_CreateWindow(profile.applicationName.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                            static_cast<int>(profile.width * scale), static_cast<int>(profile.height * scale),
                            SDL_WINDOW_OPENGL | look);
}

} // namespace

// ---------------------------------------------------------------- life

Window& Window::get() { return *instance(); }

bool Window::open(const Profile& profile, bool hidden, std::string& error)
{
    close();
    if (!startVideo(hidden, error))
        return false;
    SDL_Window* window = makeWindow(profile, hidden);
    if (window) {
        instance() = make<Window>(profile, hidden, window);
        if (instance()->context_)
            return true;
    }
    error = std::string("No window with OpenGL: ") + SDL_GetError();
    close();
    return false;
}

void Window::close()
{
    if (const Ref<Window> old = std::exchange(instance(), nullptr))
        old->dispose();
}

Window::Window(const Profile& profile, bool hidden, SDL_Window* window)
    : stage_(make<Stage>(profile.width, profile.height)), deviceStage_(make<Stage>(profile.width, profile.height)),
      splash_(make<Image>()), alert_(make<AlertView>(profile.width, profile.height)), window_(window), hidden_(hidden)
{
    deviceStage_->add(splash_);
    deviceStage_->add(alert_);
}

Window::~Window() = default;

void Window::made()
{
    renewContext();
    SDL_StopTextInput();
    Loop::get().onFrame(this, [this](double) { onFrame(); });
}

void Window::onDispose()
{
    stage_->dispose();
    deviceStage_->dispose();
    Gpu::contextGone();
    picture_ = nullptr;
    if (context_)
        SDL_GL_DeleteContext(context_);
    SDL_DestroyWindow(window_);
    Object::onDispose();
}

bool Window::renewContext()
{
    Gpu::contextGone();
    picture_ = nullptr;
    if (context_)
        SDL_GL_DeleteContext(context_);
    context_ = SDL_GL_CreateContext(window_);
    if (!context_)
        return false;
    SDL_GL_SetSwapInterval(0); // the loop alone sets the pace
    Gpu::contextMade();
    exposed_ = outdated_ = true;
    return true;
}

void Window::setActive(bool active)
{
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
    if (Device::get().dispatch(event))
        Device::get().exit();
}

// ---------------------------------------------------------------- frames

void Window::onFrame()
{
    SDL_Event event;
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
    const double scale = std::max(stage_->stageWidth() / size.width, stage_->stageHeight() / size.height);
    splash_->setScale(scale);
    splash_->moveTo((stage_->stageWidth() - size.width * scale) / 2, (stage_->stageHeight() - size.height * scale) / 2);
}

void Window::drawFrame()
{
    alert_->update();
    const bool same = !stage_->needsRender() && !deviceStage_->needsRender();
    if ((same && !exposed_) || SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED)
        return;
    exposed_ = false;

    int width = 0, windowWidth = 1, windowHeight = 1;
    SDL_GL_GetDrawableSize(window_, &width, nullptr);
    SDL_GetWindowSize(window_, &windowWidth, &windowHeight);
    const double density = static_cast<double>(width) / windowWidth;
    const Rect shown = view();
    const int pixelsWide = std::max(1, static_cast<int>(std::lround(shown.width * density)));
    const int pixelsHigh = std::max(1, static_cast<int>(std::lround(shown.height * density)));
    if (!picture_ || picture_->page().width() != pixelsWide || picture_->page().height() != pixelsHigh) {
        picture_ = std::make_unique<RenderTarget>(pixelsWide, pixelsHigh);
        outdated_ = true;
    }
    {
        const RenderTarget::Use use(*picture_);
        stage_->render(deviceStage_, !std::exchange(outdated_, false));
    }
    Gpu::show(picture_->page(), std::lround(shown.x * density), std::lround((windowHeight - shown.bottom()) * density));
    SDL_GL_SwapWindow(window_);
    if (Gpu::contextWasLost())
        renewContext();
}

Bitmap Window::screenshot()
{
    alert_->update();
    RenderTarget target(static_cast<int>(stage_->stageWidth()), static_cast<int>(stage_->stageHeight()));
    const RenderTarget::Use use(target);
    stage_->render(deviceStage_);
    if (stage_->needsRender()) // texts whose scale has just changed
        stage_->render(deviceStage_);
    exposed_ = outdated_ = true; // the window itself hasn't got this picture yet
    return target.read();
}

Rect Window::view() const
{
    int width = 0, height = 0;
    SDL_GetWindowSize(window_, &width, &height);
    const double scale = std::min(width / stage_->stageWidth(), height / stage_->stageHeight());
    const double shownWidth = stage_->stageWidth() * scale, shownHeight = stage_->stageHeight() * scale;
    return {std::floor((width - shownWidth) / 2), std::floor((height - shownHeight) / 2), shownWidth, shownHeight};
}

Point Window::toStage(double x, double y) const
{
    const Rect shown = view();
    return {(x - shown.x) * stage_->stageWidth() / shown.width, (y - shown.y) * stage_->stageHeight() / shown.height};
}

// ---------------------------------------------------------------- hands

void Window::finger(int id, TouchPhase phase, Point stage)
{
    if (phase == TouchPhase::Began && !Device::get().pendingAlerts().empty())
        deviceFingers_.insert(id);
    const bool onDevice = deviceFingers_.contains(id);
    (onDevice ? *deviceStage_ : *stage_).touchInput(id, phase, stage);
    if (phase == TouchPhase::Ended)
        deviceFingers_.erase(id);
}

void Window::wheel(Point stage, double steps)
{
    if (!Device::get().pendingAlerts().empty() || !stage_->touches().empty() || steps == 0)
        return;
    Event event("wheel", steps, true);
    if (!stage_->hitTest(stage)->dispatch(event))
        return;
    // Cancelled at the end, or the two short touches would count as taps.
    const double zoomed = kPinchDistance * std::pow(kZoomPerStep, std::clamp(steps, -5.0, 5.0));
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
        SDL_free(event.editExt.text);
        break;
    default: break;
    }
}

void Window::takeWindowEvent(const SDL_Event& event)
{
    switch (event.window.event) {
    case SDL_WINDOWEVENT_MINIMIZED: setActive(false); break;
    case SDL_WINDOWEVENT_RESTORED: setActive(true); [[fallthrough]];
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_EXPOSED:
    case SDL_WINDOWEVENT_SIZE_CHANGED: exposed_ = true; break;
    case SDL_WINDOWEVENT_FOCUS_LOST: Device::get().renewClipboard(); break;
    default: break;
    }
}

void Window::takeMouse(const SDL_Event& event)
{
    if (event.type == SDL_MOUSEMOTION) {
        const Point at = toStage(event.motion.x, event.motion.y);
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
    if (down && SDL_GetModState() & KMOD_CTRL) {
        pinching_ = true;
        pinchCenter_ = at;
        pinch(TouchPhase::Began, at, kPinchDistance);
    } else if (!down && std::exchange(pinching_, false)) {
        pinch(TouchPhase::Ended, pinchCenter_, kPinchDistance + at.x - pinchCenter_.x, true);
    } else {
        finger(kMouse, down ? TouchPhase::Began : TouchPhase::Ended, at);
    }
}

void Window::takeFinger(const SDL_Event& event)
{
    int width = 0, height = 0;
    SDL_GetWindowSize(window_, &width, &height);
    const Point at = toStage(event.tfinger.x * width, event.tfinger.y * height);
    if (event.type == SDL_FINGERDOWN) {
        int id = kFirstFinger;
        while (std::any_of(fingers_.begin(), fingers_.end(), [&](const auto& held) { return held.second == id; }))
            ++id;
        fingers_[event.tfinger.fingerId] = id;
        finger(id, TouchPhase::Began, at);
        return;
    }
    const auto held = fingers_.find(event.tfinger.fingerId);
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
    for (const Binding& binding : bindings)
        if (binding.code == key.sym && (!binding.ctrl || key.mod & KMOD_CTRL))
            return target->key(binding.key, key.mod & KMOD_SHIFT);
}

void Window::updateKeyboard()
{
    TextTarget* target = TextTarget::focused();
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
    const SDL_Rect place{static_cast<int>(shown.x + caret.x * scale), static_cast<int>(shown.y + caret.y * scale),
                         std::max(1, static_cast<int>(caret.width * scale)), static_cast<int>(caret.height * scale)};
    SDL_SetTextInputRect(&place);
}

} // namespace rt
