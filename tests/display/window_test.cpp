// What hands and keys do, as the window hears it from the system.
#include <SDL.h>

#include "Screen.h"

#include "runtime/display/Gpu.h"
#include "runtime/display/Image.h"
#include "runtime/display/Painter.h"
#include "runtime/display/TextField.h"
#include "runtime/display/TextTarget.h"

using namespace rt;

namespace {

// Gives each test a kWidth by kHeight quad and counts what its touch listener hears. Mouse and key
// events made here wait in SDL's queue, so nothing is recorded until the next frame().
class Hands : public Screen {
protected:
    void SetUp() override
    {
        Screen::SetUp();
        scene->on("touch", scene.get(), [this](Event& event) {
            const auto touches = static_cast<TouchEvent&>(event).on(scene);
            fingers.push_back(touches.size());
            if (touches.size() == 2 && touches[0]->phase == TouchPhase::Moved && touches[1]->phase == TouchPhase::Moved) {
                const auto apart = [](Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); };
                // Multiplying the ratios of successive moves gives the last distance over the
                // first: 40 to 60 to 80 apart makes 1.5 * 1.333 = 2. The two previous points must
                // differ, or this divides by zero.
                zoom *= apart(touches[0]->stage, touches[1]->stage) / apart(touches[0]->previousStage, touches[1]->previousStage);
            }
            // A touch that ended by being cancelled adds 0, so taps counts real releases.
            for (const Touch* touch : touches)
                taps += touch->phase == TouchPhase::Ended && !touch->cancelled;
        });
    }
    static void mouse(Uint32 type, int x, int y)
    {
        SDL_Event event{};
        event.type = type;
        if (type == SDL_MOUSEMOTION) {
            event.motion.x = x;
            event.motion.y = y;
            event.motion.state = SDL_BUTTON_LMASK;
        } else {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
            event.button.y = y;
        }
        // SDL_PushEvent copies the event, so the local one may go out of scope.
        SDL_PushEvent(&event);
    }
    // Queues a key press without its release. The modifiers travel inside the event and leave
    // SDL's global modifier state alone.
    static void key(SDL_Keycode code, Uint16 modifiers = 0)
    {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = code;
        event.key.keysym.mod = modifiers;
        SDL_PushEvent(&event);
    }

    Ref<Quad> scene = make<Quad>(kWidth, kHeight);
    std::vector<std::size_t> fingers;
    double zoom = 1;
    int taps = 0;
};

TEST_F(Hands, theMouseIsAFinger)
{
    stage().add(scene);
    mouse(SDL_MOUSEBUTTONDOWN, 20, 20);
    mouse(SDL_MOUSEMOTION, 40, 20);
    frame();
    ASSERT_EQ(stage().touches().size(), 1u);
    EXPECT_EQ(stage().touches()[0].stage, (Point{40, 20}));
    mouse(SDL_MOUSEBUTTONUP, 40, 20);
    frame();
    EXPECT_EQ(taps, 1);
}

TEST_F(Hands, whoeverLeavesTheWindowWhilePressingTapsNothing)
{
    stage().add(scene);
    mouse(SDL_MOUSEBUTTONDOWN, 20, 20);
    frame();
    // Losing the focus drops the touch, so the later button release has nothing to end and is no
    // tap.
    SDL_Event away{};
    away.type = SDL_WINDOWEVENT;
    away.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    SDL_PushEvent(&away);
    frame();
    EXPECT_TRUE(stage().touches().empty());
    mouse(SDL_MOUSEBUTTONUP, 20, 20);
    frame();
    EXPECT_EQ(taps, 0);
    mouse(SDL_MOUSEBUTTONDOWN, 20, 20);
    mouse(SDL_MOUSEBUTTONUP, 20, 20);
    frame();
    EXPECT_EQ(taps, 1);
}

TEST_F(Hands, theWheelPinchesUnlessSomethingScrolls)
{
    stage().add(scene);
    Window::get().wheel({100, 80}, 1);
    frame();
    // A notch up multiplies by 1.1 and a notch down divides by it: 1.1 after the first turn, then
    // 1.1 / 1.21 = 0.909 after two notches back.
    EXPECT_NEAR(zoom, 1.1, 1e-9);
    Window::get().wheel({100, 80}, -2);
    frame();
    EXPECT_NEAR(zoom, 1 / 1.1, 1e-9);
    EXPECT_EQ(taps, 0);
    EXPECT_TRUE(stage().touches().empty());

    double scrolled = 0;
    stage().on("wheel", &stage(), [&](Event& event) {
        scrolled += event.data.toNumber();
        // Preventing the default withholds the pinch, so zoom keeps its value although 3 notches
        // arrived.
        event.preventDefault();
    });
    Window::get().wheel({100, 80}, 3);
    frame();
    EXPECT_EQ(scrolled, 3);
    EXPECT_NEAR(zoom, 1 / 1.1, 1e-9);
}

TEST_F(Hands, ctrlMakesTwoFingers)
{
    stage().add(scene);
    // The mouse event has no field for modifiers, so Ctrl is set in SDL's global state. It is
    // cleared before the motion, which shows that the pair of fingers lasts without it until the
    // button is released.
    SDL_SetModState(KMOD_LCTRL);
    mouse(SDL_MOUSEBUTTONDOWN, 100, 80);
    frame();
    SDL_SetModState(KMOD_NONE);
    mouse(SDL_MOUSEMOTION, 140, 80);
    frame();
    EXPECT_NEAR(zoom, 2, 1e-9);
    mouse(SDL_MOUSEBUTTONUP, 140, 80);
    frame();
    EXPECT_EQ(taps, 0);
    EXPECT_TRUE(stage().touches().empty());
}

TEST_F(Hands, alertsTakeAllTouchesInTheirTurn)
{
    stage().add(scene);
    std::vector<std::string> pressed;
    const auto button = [&](const char* label) {
        // The label pointer is captured by value because the handler runs after this lambda has
        // returned; the literals it points to live on.
        return Device::AlertButton{label, [&pressed, label] { pressed.push_back(label); }};
    };
    Device::get().nativeAlert("First", "Same text", {button("No"), button("Yes")});
    Device::get().nativeAlert("Second", "Same text", {button("Fine")});
    frame();
    const auto tap = [&](double x, double y) {
        Window::get().finger(0, TouchPhase::Began, {x, y});
        Window::get().finger(0, TouchPhase::Ended, {x, y});
        frame();
        frame();
    };
    tap(5, 5); // beside it
    EXPECT_TRUE(pressed.empty());
    // Searches the device stage depth first for a field with exactly this text. The walk doesn't
    // stop at a match, so the last one wins, and an empty Rect means there was none.
    const auto texts = [](const char* text) {
        Rect found;
        const std::function<void(const Container&)> search = [&](const Container& in) {
            for (const auto& child : in.children()) {
                if (const auto* field = dynamic_cast<const TextField*>(child.get()); field && field->text() == text)
                    found = child->bounds(nullptr);
                if (const Container* inner = child->asContainer())
                    search(*inner);
            }
        };
        search(Window::get().deviceStage());
        return found;
    };
    for (const char* label : {"Yes", "Fine"}) {
        const Rect place = texts(label);
        ASSERT_FALSE(place.empty()) << label;
        tap(place.x + place.width / 2, place.y + place.height / 2);
    }
    EXPECT_EQ(pressed, (std::vector<std::string>{"Yes", "Fine"}));
    // The scene heard none of the taps while alerts were open, not even the one beside them. With
    // both answered, the same spot reaches it.
    EXPECT_TRUE(fingers.empty());
    tap(5, 5);
    EXPECT_EQ(taps, 1);
}

TEST_F(Hands, keysGoToTheFocusedText)
{
    struct Target : TextTarget {
        void typed(std::string_view text) override { log += text; }
        void composing(std::string_view text) override { log += "(" + std::string(text) + ")"; }
        void key(Key key, bool shift) override
        {
            log += key == Key::Left && shift ? "[shift left]" : key == Key::Paste ? "[paste]" : "[other]";
        }
        Rect caretOnStage() const override { return {10, 10, 1, 20}; }
        std::string log;
    } target;
    // Nothing has the focus yet, so this press must leave no trace in the log.
    key(SDLK_BACKSPACE);
    frame();
    TextTarget::focus(&target);
    frame();
    EXPECT_TRUE(SDL_IsTextInputActive());

    const auto text = [](Uint32 type, const char* bytes) {
        SDL_Event event{};
        event.type = type;
        SDL_strlcpy(type == SDL_TEXTINPUT ? event.text.text : event.edit.text, bytes, sizeof(event.text.text));
        SDL_PushEvent(&event);
    };
    text(SDL_TEXTEDITING, "ni");
    text(SDL_TEXTEDITING, "");
    text(SDL_TEXTINPUT, "你");
    key(SDLK_LEFT, KMOD_LSHIFT);
    key(SDLK_v, KMOD_LCTRL);
    // A plain letter key logs nothing, since letters come as text events.
    key(SDLK_v);
    frame();
    EXPECT_EQ(target.log, "(ni)()你[shift left][paste]");
    // The target is a local, so the focus is taken from it before it goes out of scope.
    TextTarget::focus(nullptr);
    frame();
    EXPECT_FALSE(SDL_IsTextInputActive());
}

TEST_F(Hands, theShownWindowFollowsEveryChange)
{
    // Reading back the window's surface is done for the software path on SDL's offscreen driver;
    // elsewhere the test is skipped.
    if (!Gpu::onProcessor() || std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen")
        GTEST_SKIP() << "the GPU keeps what it shows";
    std::string error;
    ASSERT_TRUE(Window::open(Device::get().profile(), false, error)) << error;
    const auto text = stage().addNew<TextField>(0, 0, "10", TextFormat{30});
    const auto quad = stage().addNew<Quad>(30, 30, 0xC04040);
    // The empty first entry checks the untouched picture. The others run in order and build on
    // each other.
    const std::function<void()> changes[] = {
        [] {},
        [&] { text->setText("11"); },
        [&] { quad->moveTo(170, 140); },
        [&] { quad->moveTo(190, -10); },
        [&] { stage().setColor(0x101010); },
        [&] { quad->removeFromParent(); },
    };
    // The window is found by trying ids 0 to 99 and passing over OpenGL windows; SDL returns null
    // for an unknown id.
    SDL_Window* window = nullptr;
    for (Uint32 id = 0; id < 100; ++id)
        if (SDL_Window* found = SDL_GetWindowFromID(id); found && !(SDL_GetWindowFlags(found) & SDL_WINDOW_OPENGL))
            window = found;
    ASSERT_TRUE(window);
    for (std::size_t i = 0; i < std::size(changes); ++i) {
        SCOPED_TRACE(i);
        changes[i]();
        frame();
        frame();
        const SDL_Surface* shown = SDL_GetWindowSurface(window);
        Bitmap seen{shown->w, shown->h, std::vector<std::uint8_t>(static_cast<std::size_t>(shown->w * shown->h) * 4)};
        // The surface may pad its rows, so its own pitch is used for reading, while the bitmap is
        // packed at 4 bytes a pixel.
        SDL_ConvertPixels(shown->w, shown->h, shown->format->format, shown->pixels, shown->pitch, SDL_PIXELFORMAT_RGBA32,
                          seen.rgba.data(), shown->w * 4);
        // The stage is painted afresh as a reference, and a single stale byte in the window fails
        // the comparison.
        RenderTarget whole(kWidth, kHeight);
        {
            const RenderTarget::Use use(whole);
            Painter painter;
            // Entry 4 sets the stage colour, so entries 0 to 3 are painted on black.
            painter.begin(kWidth, kHeight, i < 4 ? 0 : 0x101010);
            painter.paint(stage());
            painter.end();
        }
        EXPECT_TRUE(seen.rgba == whole.read().rgba);
    }
}

TEST_F(Hands, theDeviceHearsOfTheRest)
{
    std::string log;
    const Ref<Quad> listener = make<Quad>(1, 1);
    for (const char* type : {"activate", "deactivate", "back"})
        Device::get().on(type, listener.get(), [&log, type](Event& event) {
            log += std::string(type) + " ";
            event.preventDefault();
        });
    key(SDLK_ESCAPE);
    key(SDLK_F9);
    // The first F9 deactivates, the second activates again.
    key(SDLK_F9);
    frame();
    Window::get().setActive(true); // it is
    EXPECT_EQ(log, "back deactivate activate ");

    log.clear();
    Device::get().nativeAlert("Leave?", "", {});
    key(SDLK_ESCAPE);
    frame();
    EXPECT_EQ(log, "") << "the open alert keeps the key";
}

} // namespace
