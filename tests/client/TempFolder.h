/*
 * Makes a folder with a unique name below the system's temporary directory and removes it with its
 * contents when the object is destroyed.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include <unistd.h>

/// A folder of the test's own that ends with it.
class TempFolder {
public:
    TempFolder()
    {
        std::string name = std::filesystem::temp_directory_path() / "client-XXXXXX";
        // mkdtemp replaces the X's in place, so it needs a writable buffer.
        path = mkdtemp(name.data());
    }
    ~TempFolder() { std::filesystem::remove_all(path); }
    // A copy would remove the folder while the other object still uses it.
    TempFolder(const TempFolder&) = delete;

    std::string at(const std::string& name) const { return path / name; }
    void write(const std::string& name, const std::string& bytes) const
    {
        std::filesystem::create_directories((path / name).parent_path());
        std::ofstream(path / name, std::ios::binary) << bytes;
    }

    std::filesystem::path path;
};
