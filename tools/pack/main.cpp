/*
 * Command line of the packer. Two paths pack a content folder into an output folder, while --check
 * with three paths prints the faults that findFaults returns. The exit code is 0 only if the
 * packing went through or no fault was found; a wrong call and an exception both end in 1.
 */
#include <cstdio>
#include <exception>
#include <filesystem>
#include <functional>
#include <future>
#include <string>
#include <vector>

#include "Art.h"
#include "Check.h"
#include "Database.h"
#include "Masks.h"
#include "Sounds.h"
#include "Terrain.h"

namespace {

void copyConfig(const std::string& content, const std::string& output)
{
    namespace fs = std::filesystem;
    // The recursive copy makes the folder "config" but not the folders above it, and packers that
    // run at the same time may not have made the output yet.
    fs::create_directories(output);
    fs::copy(content + "/config", output + "/config", fs::copy_options::recursive | fs::copy_options::overwrite_existing);
}

/// All parts of the content are packed side by side.
void packAll(const std::string& content, const std::string& output)
{
    std::vector<std::future<void>> running;
    // Each packer gets a thread of its own, so none may count on the output of another having been
    // written.
    for (auto* pack : {packDatabase, packMasks, packTerrain, packSounds, copyConfig, packArt})
        running.push_back(std::async(std::launch::async, pack, content, output));
    // get throws again what a packer has thrown. The other futures then wait for their threads as
    // they are destroyed, so none outlives this call.
    for (std::future<void>& part : running)
        part.get();
}

int report(const std::vector<std::string>& faults)
{
    // Faults are the result and go to stdout, while usage and errors go to stderr.
    for (const std::string& fault : faults)
        std::printf("%s\n", fault.c_str());
    return faults.empty() ? 0 : 1;
}

} // namespace

int main(int argc, char** argv)
{
    const std::vector<std::string> arguments(argv + 1, argv + argc);
    try {
        if (arguments.size() == 2) {
            packAll(arguments[0], arguments[1]);
            return 0;
        }
        if (arguments.size() == 4 && arguments[0] == "--check")
            return report(findFaults(arguments[1], arguments[2], arguments[3]));
        std::fprintf(stderr, "usage: pack CONTENT OUTPUT\n       pack --check CONTENT OUTPUT SOURCES\n");
    } catch (const std::exception& error) {
        std::fprintf(stderr, "pack: %s\n", error.what());
    }
    return 1;
}
