/*
 * Gives a test a fresh directory under the system's temporary one and removes it with its contents
 * at the end.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include <stdlib.h>

/// A folder of the test's own that ends with it.
class TempFolder {
public:
    TempFolder() = default;
    ~TempFolder() { std::filesystem::remove_all(path); }
    TempFolder(const TempFolder&) = delete;

    std::string at(const std::string& name) const { return path + "/" + name; }
    void write(const std::string& name, const std::string& bytes) const
    {
        std::filesystem::create_directories(std::filesystem::path(at(name)).parent_path());
        std::ofstream(at(name), std::ios::binary) << bytes;
    }

    // mkdtemp fills in the six X in place and creates the folder, so tests running side by side
    // get different ones.
    const std::string path = [] {
        std::string name = std::filesystem::temp_directory_path() / "test-XXXXXX";
        return std::string(mkdtemp(name.data()));
    }();
};
