/*
 * Reads the command line, starts the server and runs the event loop that serves it. Options come
 * as pairs of a name and a value. An unknown name, a name without a value or a missing --app
 * prints the usage and ends with 2; a failed start ends with 1. The server object is held here for
 * as long as the loop runs.
 */
#include <cstdio>
#include <cstdlib>
#include <random>
#include <string>

#include "localserver/LocalServer.h"
#include "runtime/core/Loop.h"

namespace {

int usage()
{
    std::fputs("usage: localserver --app DIR [--state DIR] [--updates DIR] [--game-port N] [--service-port N]\n"
               "                   [--guide STEP-INDEX] [--announcement TEXT]\n"
               "                   [--marquee TEXT] [--raids on|off] [--fellows on|off]\n",
               stderr);
    return 2;
}

} // namespace

int main(int count, char** arguments)
{
    server::Options options;
    options.gamePort = server::kGamePort;
    options.servicePort = server::kServicePort;
    // A fresh seed for each start, so that the draws differ from run to run.
    options.seed = std::random_device{}();
    for (int i = 1; i < count; i += 2) {
        const std::string name = arguments[i];
        // Tested before the value is read, because the entry after the last argument is a null
        // pointer. With a count of 4, the name at index 3 has no partner and ends here.
        if (i + 1 >= count)
            return usage();
        const char* value = arguments[i + 1];
        // Later options override earlier ones of the same name. For the two switches any value
        // except "off" means on.
        if (name == "--app")
            options.application = value;
        else if (name == "--state")
            options.state = value;
        else if (name == "--updates")
            options.updates = value;
        else if (name == "--game-port")
            options.gamePort = std::atoi(value);
        else if (name == "--service-port")
            options.servicePort = std::atoi(value);
        else if (name == "--guide")
            options.guide = value;
        else if (name == "--announcement")
            options.announcement = value;
        else if (name == "--marquee")
            options.marquee = value;
        else if (name == "--raids")
            options.raids = std::string(value) != "off";
        else if (name == "--fellows")
            options.fellows = std::string(value) != "off";
        else
            return usage();
    }
    if (options.application.empty())
        return usage();

    auto server = server::LocalServer::start(options);
    if (!server) {
        std::fputs("localserver: no tables in the application directory, the port is taken, or the state cannot be used\n",
                   stderr);
        return 1;
    }
    std::printf("game server on port %d, account service at %s\n", server->gamePort(), server->serviceUrl().c_str());
    // Output to a pipe or file is buffered, and without this the line could stay unseen for as
    // long as the loop runs.
    std::fflush(stdout);
    // The rate is in frames a second, so this makes one frame an hour.
    rt::Loop::get().setFrameRate(1.0 / 3600); // there is nothing to draw: it only wakes for timers and sockets
    rt::Loop::get().run();
    return 0;
}
