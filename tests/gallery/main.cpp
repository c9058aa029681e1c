/// Draws every style name of the theme in every state, on several screens and in several languages:
///
///     gallery FOLDER [PAGE]
///
/// saves FOLDER/WIDTH-LANGUAGE-PAGE.png. The pictures are for people to look at.

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "Pages.h"
#include "client/App.h"
#include "client/core/Log.h"
#include "client/textures/HAssetsManager.h"
#include "client/themes/GameTheme.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/device/Window.h"

using namespace rt;

namespace {

// The width alone stands for the screen in the file name, so two screens of the same width would
// overwrite each other's pictures.
constexpr struct {
    int width, height;
} kScreens[] = {{640, 960}, {720, 1280}, {1080, 2400}};

// The name is what PAGE is compared with and also the last part of the file name, so it has to be
// unique.
constexpr struct {
    const char* name;
    void (*build)(Page&, const Words&);
} kPages[] = {
    {"windows", windowsPage},  {"buttons", buttonsPage}, {"choices", choicesPage}, {"bars", barsPage},
    {"texts", textsPage},      {"rows", rowsPage},       {"groups", groupsPage},   {"others", othersPage},
    {"panel", panelPage},      {"headers", headersPage}, {"alert", alertPage},     {"long-alert", longAlertPage},
    {"callouts", calloutPage},
};

// Moves the loop on at 30 frames a second, about 33.3 ms each, so run(3) advances it by 100 ms.
void run(int frames)
{
    for (int i = 0; i < frames; ++i)
        Loop::get().advance(1000.0 / 30);
}

/// Loads the resident pictures and makes the theme.
bool start(const Profile& profile)
{
    std::string error;
    if (!Window::open(profile, true, error)) {
        std::cerr << error << "\n";
        return false;
    }
    game::App::init(&Window::get().stage());
    game::App::sAssets = make<game::HAssetsManager>();
    // The callback writes to this local, so start() may not return before the queue has reported a
    // part of 1; the loop below sees to that.
    bool loaded = false;
    game::App::sAssets->enqueue({"atlas/themes", "atlas/common", "atlas/city"});
    game::App::sAssets->loadQueue([&](double part) { loaded = part >= 1; });
    while (!loaded)
        run(1);
    return true;
}

void shoot(const std::filesystem::path& file, void (*build)(Page&, const Words&), const Words& words)
{
    Stage& stage = Window::get().stage();
    const auto page = stage.addNew<Page>();
    // Added after the page, so that pop-ups come later on the stage than the controls they cover.
    const auto popUps = stage.addNew<Container>();
    PopUpManager::setRoot(popUps);
    build(*page, words);
    run(2);
    // The fingers go down after two frames and stay down for the three before the screenshot, so
    // the picture shows the held state.
    page->holdFingers();
    run(3);
    std::ofstream(file, std::ios::binary) << Window::get().screenshot().encodePng();
    page->liftFingers();
    // All pictures of a screen share one stage, so whatever stayed behind here would show up in
    // the next one.
    PopUpManager::removeAllPopUps();
    popUps->removeFromParent(true);
    page->removeFromParent(true);
    run(1);
}

} // namespace

int main(int count, char** arguments)
{
    if (count < 2) {
        std::cerr << "usage: gallery FOLDER [PAGE]\n";
        return 2;
    }
    const std::filesystem::path folder = arguments[1];
    // Empty means that every page is drawn.
    const std::string only = count > 2 ? arguments[2] : "";
    std::filesystem::create_directories(folder);
    game::Log::printed = false;
    Loop::reset(true);
    Files::setRoots((std::filesystem::path(arguments[0]).parent_path() / "app").string(), folder.string());

    for (const auto& screen : kScreens) {
        Profile profile;
        profile.width = screen.width;
        profile.height = screen.height;
        Device::reset(profile);
        if (!start(profile))
            return 1;
        const auto theme = make<game::GameTheme>();
        for (const Words& words : allWords())
            for (const auto& page : kPages)
                if (only.empty() || only == page.name)
                    shoot(folder / (std::to_string(screen.width) + "-" + words.language + "-" + page.name + ".png"), page.build,
                          words);
        // Each screen opens the window anew and gets its own theme, made after start() has loaded
        // the pictures.
        theme->dispose();
    }
    game::App::sAssets = nullptr;
    game::App::stage = nullptr;
    Window::close();
}
