/*
 * Starts the game from the command line: it fills the launch options, settles which device id and
 * folders this run uses, launches the game and runs the event loop until that returns, then quits
 * the game. A failed launch ends with exit code 1.
 */
#include <algorithm>
#include <cctype>
#include <cstdio>
#include <random>
#include <string>
#include <string_view>

#include "client/Main.h"
#include "client/core/Log.h"
#include "runtime/core/Loop.h"
#include "runtime/core/Memory.h"

namespace {

/// A stand-in for the id that phones have. The settings record keeps the first one.
std::string newDeviceId()
{
    std::random_device random;
    std::string id;
    // Eight hex digits and the closing zero; four such parts make an id of 32 characters.
    char part[9];
    for (int i = 0; i < 4; ++i) {
        std::snprintf(part, sizeof part, "%08x", random());
        id += part;
    }
    return id;
}

std::string argument(int argc, char** argv, std::string_view name, std::string value)
{
    // Stops before the last argument, so a name with nothing behind it keeps the default. When a
    // name comes twice, the later value wins.
    for (int i = 1; i + 1 < argc; ++i)
        if (argv[i] == name)
            value = argv[i + 1];
    return value;
}

std::string fileName(std::string text)
{
    std::erase_if(text, [](unsigned char letter) { return !std::isalnum(letter) && letter != '-' && letter != '_'; });
    return text;
}

} // namespace

int main(int argc, char** argv)
{
    rt::memory::share();
    game::StartOptions options{.profile = rt::Profile::fromArguments(argc, argv)};
    options.application = argument(argc, argv, "--app", "app");
    options.cache = argument(argc, argv, "--cache", "cache");
    options.account = argument(argc, argv, "--account", "127.0.0.1:9880");
    game::Log::printed = std::find(argv, argv + argc, std::string_view("--log")) != argv + argc;
    // Only the folder names use the filtered id. One like `../` is empty after filtering and
    // counts as none.
    if (const std::string id = fileName(options.profile.deviceId); !id.empty()) { // another player on this machine
        options.profile.storeFolder += "-" + id;
        options.cache += "-" + id;
    } else {
        options.profile.deviceId = newDeviceId();
        options.profile.lastingId = false;
    }

    std::string error;
    const auto game = game::Main::launch(options, error);
    if (!game) {
        std::fprintf(stderr, "The game can't start: %s\n", error.c_str());
        return 1;
    }
    rt::Loop::get().run();
    game->quit();
    return 0;
}
