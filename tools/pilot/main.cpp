/*
 * Reads the arguments and runs the pilot in one of three ways: as the second player of another
 * pilot, through a script, or on commands from standard input. Without --folder the game gets a
 * new temporary folder, which is removed again unless a check fails. The exit status is 0 for
 * success, 1 for a failed check or folder, and 2 after the help text.
 */
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <string>

#include "Pilot.h"
#include "Script.h"
#include "Second.h"
#include "client/core/Log.h"
#include "runtime/core/Memory.h"
#include "runtime/data/Json.h"

namespace {

int usage()
{
    // Goes to standard error, as standard output is for the answers in JSON.
    std::cerr << "usage: pilot [--server HOST:PORT] [--app DIR] [--folder DIR] [--closed MS] [--guide STEP-INDEX] [--log]\n"
                 "             [--check SCRIPT] [options of the device, such as --width 1080 --height 2400,\n"
                 "             or --deviceId NAME for another player]\n"
                 "A game goes on in its --folder, --closed MS after it was left.\n"
                 "Reads a command a line and answers each with a line of JSON:\n"
                 "  tap X Y | tap \"TEXT\" [N | by \"TEXT\"] | tap #NAME | tap plot N\n"
                 "      waits until it has come and stands still; of equal texts the topmost, the Nth in reading order,\n"
                 "      or the one in the row of another text\n"
                 "  drag X Y X Y [MS] | pinch X Y FACTOR | type \"TEXT\" | key back|enter|backspace\n"
                 "  until idle | until text \"TEXT\" | until sent HEAD | run MS | away MS\n"
                 "  open SCREEN [JSON]   a screen by its class, with properties\n"
                 "  account [JSON]       tells the server's account, or changes what the JSON names; the game logs in again\n"
                 "  push HEAD JSON | sent | received | texts | tree | shot FILE\n"
                 "  server stop|start|raid [MIGHT]|apply|ask|help|send|give|rally|join|stock|buy|speak|befriend\n"
                 "  relogin              as after a lost connection\n"
                 "  second COMMAND       any of these, for a second player at the same server, who comes with the first one\n";
    return 2;
}

} // namespace

int main(int count, char** arguments)
{
    rt::memory::share();
    pilot::Options options{.profile = rt::Profile::fromArguments(count, arguments)};
    // The default lies beside the program as it was called: "build/pilot" gives "build/app". --app
    // replaces it below.
    options.application = std::filesystem::path(arguments[0]).parent_path() / "app";
    if (options.profile.deviceId.empty()) // another --deviceId is another player
        options.profile.deviceId = "pilot";
    std::string script;
    std::int64_t secondSince = 0; ///< this process is the second player of another pilot
    game::Log::printed = false;
    // Names unknown here are passed over without a word, since the profile has read the same
    // arguments for its own options.
    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        // An option that needs a value is ignored when it comes last: in "pilot --app" i is 1 and
        // count is 2, so nothing follows.
        const bool more = i + 1 < count;
        if (name == "--help")
            return usage();
        if (name == "--log")
            game::Log::printed = true;
        else if (name == "--server" && more)
            options.server = arguments[++i];
        else if (name == "--app" && more)
            options.application = arguments[++i];
        else if (name == "--folder" && more)
            options.folder = arguments[++i];
        else if (name == "--guide" && more)
            options.guide = arguments[++i];
        else if (name == "--closed" && more)
            options.closed = std::strtod(arguments[++i], nullptr);
        else if (name == "--check" && more)
            script = arguments[++i];
        else if (name == "--second" && more)
            secondSince = std::strtoll(arguments[++i], nullptr, 10);
    }
    // Comes before the temporary folder is made, because the first pilot hands over a --folder of
    // its own. 0 means that --second was not given.
    if (secondSince) {
        pilot::Second::serve(options, secondSince);
        return 0;
    }

    std::string own;
    if (options.folder.empty()) {
        // mkdtemp writes the unique name over the six X in place, so `own` holds the real path
        // afterwards. It stays empty for a folder given by the user, which is how the end knows to
        // keep that one.
        own = std::filesystem::temp_directory_path() / "pilot-XXXXXX";
        if (!mkdtemp(own.data()))
            return 1;
        options.folder = own;
    }

    int result = 0;
    if (!script.empty()) {
        // The number of failures can't be the exit status itself: only its low eight bits get
        // through, and 256 failures would look like 0.
        result = pilot::check(script, options) ? 1 : 0;
    } else {
        // Goes out of scope with this block, before the folder is removed.
        const auto pilot = rt::make<pilot::Pilot>(options);
        std::string line;
        while (std::getline(std::cin, line))
            std::cout << rt::json::write(pilot->command(line)) << std::endl;
    }
    // With an error code remove_all reports a failure there instead of throwing, so leftovers
    // don't change the result.
    std::error_code ignored;
    if (!own.empty() && result == 0)
        std::filesystem::remove_all(own, ignored);
    return result;
}
