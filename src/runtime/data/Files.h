#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace rt {

/// The two places where the application keeps files. Paths are relative, with "/" between folders;
/// absolute ones and ".." are refused, since many are made from downloaded data.
class Files {
public:
    enum class Root { Application, Cache };

    /// Set once at the start. The application directory is only read.
    static void setRoots(std::string application, std::string cache);

    static bool exists(Root root, std::string_view path);
    static std::optional<std::string> read(Root root, std::string_view path);
    /// Makes the folders it needs and replaces the file in one step, or leaves the old one. Cache only.
    static bool write(std::string_view path, std::string_view bytes, bool ownerOnly = false);
    static bool remove(std::string_view path);
    /// `write` for a file outside the two places, whose path comes from the application itself.
    static bool replace(const std::string& file, std::string_view bytes, bool ownerOnly);
    struct Entry {
        std::string name;
        bool folder;
    };
    /// Sorted by name, hidden entries left out.
    static std::vector<Entry> list(Root root, std::string_view folder);
    /// The path for libraries that open files themselves; empty when refused.
    static std::string resolve(Root root, std::string_view path);
};

} // namespace rt
