/*
 * Keeps the one device object and passes what the application asks of it on to SDL and the loop.
 * get() makes a device with default facts if none has been set by reset(). Without a visible
 * display, calls that would touch the desktop are skipped or answered from the object's own state.
 * Callbacks of alerts and push go through the loop instead of running inside the call.
 */
#include "runtime/device/Device.h"

#include <SDL.h>
#include <algorithm>

#include "runtime/core/Loop.h"

namespace rt {
namespace {

Ref<Device>& instance()
{
    // Allocated and never freed, so no destructor runs on the device while the program's statics
    // are torn down.
    static auto& device = *new Ref<Device>;
    return device;
}

bool isWebPage(std::string_view url)
{
    if (!url.starts_with("http://") && !url.starts_with("https://"))
        return false;
    return std::none_of(url.begin(), url.end(), [](unsigned char c) { return c <= ' ' || c == 0x7f; });
}

/// False without a display, where nobody could see a browser either.
bool hasDisplay()
{
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "offscreen" && std::string_view(driver) != "dummy";
}

} // namespace

Device& Device::get()
{
    if (!instance())
        reset({});
    return *instance();
}

void Device::reset(Profile profile)
{
    // Held until the new device is in place, so that code run by the old one's dispose() already
    // gets the new one from get().
    const Ref<Device> old = instance();
    instance() = make<Device>(std::move(profile));
    if (old)
        old->dispose();
}

void Device::setKeepAwake(bool awake)
{
    if (!hasDisplay())
        return;
    if (awake)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}

void Device::openBrowser(const std::string& url)
{
    if (!isWebPage(url))
        return;
    pages_.push_back(url);
    if (hasDisplay())
        SDL_OpenURL(url.c_str());
}

void Device::setClipboard(std::function<std::string()> text)
{
    clipboard_ = std::move(text);
    // Empty means nothing of ours is out there yet, so the renewal below writes without comparing
    // first.
    copied_.clear();
    renewClipboard();
}

void Device::renewClipboard()
{
    // Another program may have copied something since.
    if (!clipboard_ || !hasDisplay() || (!copied_.empty() && clipboard() != copied_))
        return;
    copied_ = clipboard_();
    SDL_SetClipboardText(copied_.c_str());
}

std::string Device::clipboard() const
{
    if (!hasDisplay())
        return clipboard_ ? clipboard_() : std::string();
    char* text = SDL_GetClipboardText();
    std::string current = text ? text : "";
    SDL_free(text);
    return current;
}

void Device::nativeAlert(std::string title, std::string message, std::vector<AlertButton> buttons)
{
    alerts_.push_back({std::move(title), std::move(message), std::move(buttons)});
}

void Device::pressAlert(std::size_t alert, std::size_t button)
{
    // An alert without buttons still accepts button 0, which closes it and calls nothing. Closing
    // an alert moves the later ones down: after alert 0 goes, alert 1 is alert 0.
    if (alert >= alerts_.size() || button >= std::max<std::size_t>(alerts_[alert].buttons.size(), 1))
        return;
    const Alert closed = std::move(alerts_[alert]);
    alerts_.erase(alerts_.begin() + static_cast<std::ptrdiff_t>(alert));
    if (button < closed.buttons.size() && closed.buttons[button].pressed)
        Loop::get().after(1, nullptr, closed.buttons[button].pressed);
}

void Device::registerPush(const std::string&, std::function<void(std::string)> registered)
{
    if (pushSupported() && registered)
        Loop::get().after(1, nullptr, [token = profile_.pushToken, registered = std::move(registered)] { registered(token); });
}

void Device::exit() { Loop::get().quit(); }

} // namespace rt
