#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "localserver/Using.h"

namespace server {

/// Keeps JSON values by name: one file each in a folder, or in memory only.
class Saves {
public:
    /// An empty folder name keeps everything in memory.
    explicit Saves(std::string folder);

    /// Null when there is none, or when its file cannot be read.
    Value load(const std::string& name) const;
    /// Replaces the file in one step, and only when something changed.
    void save(const std::string& name, const Value& value);
    std::vector<std::string> names() const;

    /// Names come from clients: letters, digits, "-" and "_" only.
    static bool validName(std::string_view name);

private:
    std::string folder_;
    std::map<std::string, std::string> texts_; ///< as last written
};

std::optional<std::string> readFile(const std::string& path);

} // namespace server
