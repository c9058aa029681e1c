#include <cstdio>
#include <exception>
#include <filesystem>
#include <functional>
#include <future>
#include <string>
#include <vector>

#include "Art.h"
#include "Database.h"
#include "Masks.h"
#include "Sounds.h"
#include "Terrain.h"

namespace {

void copyConfig(const std::string& content, const std::string& output)
{
    namespace fs = std::filesystem;
    fs::create_directories(output);
    fs::copy(content + "/config", output + "/config", fs::copy_options::recursive | fs::copy_options::overwrite_existing);
}

/// All parts of the content are packed side by side.
void packAll(const std::string& content, const std::string& output)
{
    std::vector<std::future<void>> running;
    for (auto* pack : {packDatabase, packMasks, packTerrain, packSounds, copyConfig, packArt})
        running.push_back(std::async(std::launch::async, pack, content, output));
    for (std::future<void>& part : running)
        part.get();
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
        std::fprintf(stderr, "usage: pack CONTENT OUTPUT\n");
    } catch (const std::exception& error) {
        std::fprintf(stderr, "pack: %s\n", error.what());
    }
    return 1;
}
