/*
 * Opens an SDL window with an OpenGL ES 2 context and puts finished pictures on it. Opening starts
 * the video system if needed, makes window and context, and adds a second window of plain pixels
 * where GL runs on the processor and the driver takes them. Whether the two window pointers differ
 * then decides how pictures are shown: drawn through GL and swapped, or read back and copied to
 * the window's surface. Gpu is told before an old context is deleted and after a new one exists.
 */
#include "runtime/device/Canvas.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string_view>

#include "runtime/device/Device.h"
#include "runtime/display/Gpu.h"

namespace rt {
namespace {

/// Once for the whole run: drivers don't like to be loaded and unloaded.
bool startVideo(bool hidden, std::string& error)
{
    if (SDL_WasInit(SDL_INIT_VIDEO))
        return true;
    SDL_SetMainReady();
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // Touches and the mouse don't imitate each other, or one tap could arrive twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    // Where the processor draws: every picture would wake all threads, however little of it has changed, which costs more
    // than they hurry.
    setenv("LP_NUM_THREADS", "0", 0);
    // A driver named in the environment wins, even an offscreen one for a visible window.
    const bool chosen = std::getenv("SDL_VIDEODRIVER") != nullptr;
    if (hidden && !chosen)
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        error = std::string("No display: ") + SDL_GetError();
        return false;
    }
    // SDL may settle on the offscreen driver by itself; a window meant to be seen is refused then.
    // Quitting lets a later call start afresh instead of passing the check at the top.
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
SDL_Window* makeWindow(const Profile& profile, Uint32 look)
{
    double scale = 1;
    SDL_Rect room;
    const bool resizable = look & SDL_WINDOW_RESIZABLE;
    // A hidden window keeps the exact size. Otherwise a stage of 1000 by 2000 in a room of 1920 by
    // 1040 gets 0.95 * 1040 / 2000 = 0.494, so 494 by 988.
    if (resizable && SDL_GetDisplayUsableBounds(0, &room) == 0 && room.w > 0 && room.h > 0)
        scale = std::min({1.0, static_cast<double>(room.w) / profile.width, 0.95 * room.h / profile.height});
    return SDL_CreateWindow(profile.applicationName.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                            static_cast<int>(profile.width * scale), static_cast<int>(profile.height * scale), look);
}

/// Systems that take plain pixels as they are; on others SDL would send them through GL again.
bool takesPixels()
{
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return driver == "x11" || driver == "offscreen";
}

} // namespace

std::unique_ptr<Canvas> Canvas::open(const Profile& profile, bool hidden, std::string& error)
{
    if (!startVideo(hidden, error))
        return nullptr;
    constexpr Uint32 kShown = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    // Stays hidden until everything has worked, so a failure shows no window.
    SDL_Window* window = makeWindow(profile, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | (hidden ? 0 : kShown));
    std::unique_ptr<Canvas> canvas(window ? new Canvas(window) : nullptr);
    if (!canvas || !canvas->renewContext()) {
        error = std::string("No window with OpenGL: ") + SDL_GetError();
        return nullptr;
    }
    if (hidden)
        return canvas;
    // If the second window can't be made, the canvas goes on presenting through GL.
    if (Gpu::onProcessor() && takesPixels())
        if (SDL_Window* plain = makeWindow(profile, kShown))
            canvas->shown_ = plain;
    SDL_ShowWindow(canvas->shown_);
    return canvas;
}

Canvas::~Canvas()
{
    Gpu::contextGone();
    if (context_)
        SDL_GL_DeleteContext(context_);
    // With one window in both roles, destroying both pointers would free it twice.
    if (copies())
        SDL_DestroyWindow(shown_);
    SDL_DestroyWindow(drawn_);
}

bool Canvas::renewContext()
{
    Gpu::contextGone();
    if (context_)
        SDL_GL_DeleteContext(context_);
    context_ = SDL_GL_CreateContext(drawn_);
    if (!context_)
        return false;
    SDL_GL_SetSwapInterval(0); // the loop alone sets the pace
    Gpu::contextMade();
    return true;
}

void Canvas::show(const RenderTarget& picture, Point corner)
{
    const TexturePage& page = picture.page();
    if (copies()) {
        if (SDL_Surface* surface = SDL_GetWindowSurface(shown_))
            SDL_FillRect(surface, nullptr, 0);
        // This sends only the picture's own box; the black around it needs the full update below.
        showChanges(picture, corner, {{0, 0, static_cast<double>(page.width()), static_cast<double>(page.height())}});
        SDL_UpdateWindowSurface(shown_);
        return;
    }
    int height = 0;
    SDL_GL_GetDrawableSize(drawn_, nullptr, &height);
    // GL counts from the bottom: a picture 600 high at y 50 in a window of 800 starts at 800 - 50
    // - 600 = 150.
    Gpu::show(picture.page(), std::lround(corner.x), std::lround(height - corner.y - page.height()));
    SDL_GL_SwapWindow(drawn_);
}

void Canvas::showChanges(const RenderTarget& picture, Point corner, const std::vector<Rect>& boxes)
{
    // After a swap the back buffer's content can't be relied on, so GL draws the whole picture.
    if (!copies())
        return show(picture, corner);
    SDL_Surface* surface = SDL_GetWindowSurface(shown_);
    if (!surface)
        return;
    std::vector<SDL_Rect> changed;
    const SDL_Rect all{0, 0, surface->w, surface->h};
    for (const Rect& box : boxes) {
        const Bitmap pixels = picture.read(box);
        const SDL_Rect place{static_cast<int>(corner.x + box.x), static_cast<int>(corner.y + box.y), pixels.width, pixels.height};
        SDL_Rect seen;
        if (!SDL_IntersectRect(&place, &all, &seen))
            continue;
        // Bytes before the first visible pixel: a box 100 wide placed at -10, -5 skips (5 * 100 +
        // 10) * 4 = 2040.
        const std::size_t skipped = static_cast<std::size_t>((seen.y - place.y) * place.w + seen.x - place.x) * 4;
        auto* to =
            static_cast<std::uint8_t*>(surface->pixels) + seen.y * surface->pitch + seen.x * surface->format->BytesPerPixel;
        SDL_ConvertPixels(seen.w, seen.h, SDL_PIXELFORMAT_RGBA32, pixels.rgba.data() + skipped, place.w * 4,
                          surface->format->format, to, surface->pitch);
        changed.push_back(seen);
    }
    SDL_UpdateWindowSurfaceRects(shown_, changed.data(), static_cast<int>(changed.size()));
}

} // namespace rt
