#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "runtime/core/Event.h"

namespace rt {

/// The facts of the device, from the command line or `--profile FILE` (lines of `name = value`).
struct Profile {
    std::string applicationId = "com.halvrek.bleakHarborZ";
    std::string applicationName = "Ashvale";
    std::string version = "1.0.0";
    std::string os = "Linux";
    std::vector<std::string> languages; ///< preferred first, as "en", "zh-CN", "pt-BR"
    std::string processor = "ARM";
    std::string capabilities;
    int width = 640;
    int height = 960;
    double dpi = 326;        ///< from the command line, without a value: that of a phone whose width this is
    std::string deviceId;    ///< what the device-id service says; may be empty
    bool lastingId = true;   ///< it will say the same at the next start
    std::string pushToken;   ///< empty: push is not supported
    std::string storeFolder; ///< of the secure store; empty: not available

    /// Five inches wide or more.
    bool tablet() const { return std::min(width, height) >= 5 * dpi; }
    static Profile fromArguments(int argc, char** argv);
};

/// What a phone gives an application. Answers come in a later turn of the loop.
///
/// Events: "activate", "deactivate", "back" (its default leaves the application), "orientationChange".
class Device : public EventDispatcher {
public:
    static Device& get();
    static void reset(Profile profile);

    const Profile& profile() const { return profile_; }

    void setKeepAwake(bool awake);
    void openBrowser(const std::string& url); ///< http and https only; tests only record it
    const std::vector<std::string>& openedPages() const { return pages_; }

    /// The text is produced when somebody reads the clipboard.
    void setClipboard(std::function<std::string()> text);
    std::string clipboard() const;
    /// Produces the text anew for other programs; the window calls it when it loses the focus.
    void renewClipboard();

    /// A message drawn by the device itself, above everything, before any theme exists.
    struct AlertButton {
        std::string label;
        std::function<void()> pressed;
    };
    struct Alert {
        std::string title, message;
        std::vector<AlertButton> buttons;
    };
    void nativeAlert(std::string title, std::string message, std::vector<AlertButton> buttons);
    /// The open ones, oldest first. The window draws the first above everything, takes all touches for it
    /// and hands a touched button to `pressAlert`.
    const std::vector<Alert>& pendingAlerts() const { return alerts_; }
    /// Closes the alert at once; the button's function comes in a later turn.
    void pressAlert(std::size_t alert, std::size_t button);

    /// Registers for push messages; the token comes once, or never where it isn't supported.
    bool pushSupported() const { return !profile_.pushToken.empty(); }
    void registerPush(const std::string& project, std::function<void(std::string token)> registered);

    void exit();

private:
    template <class T, class... Args> friend Ref<T> make(Args&&... args);
    explicit Device(Profile profile) : profile_(std::move(profile)) {}

    Profile profile_;
    std::vector<std::string> pages_;
    std::vector<Alert> alerts_;
    std::function<std::string()> clipboard_;
    std::string copied_; ///< what the system's clipboard got from us last
};

/// Bytes by item name, encrypted on disk for this user alone. An unreadable item counts as absent.
class SecureStore {
public:
    static bool available();
    static std::optional<std::string> get(const std::string& item);
    static bool set(const std::string& item, std::string_view bytes);
};

} // namespace rt
