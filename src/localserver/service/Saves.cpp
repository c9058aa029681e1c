/*
 * Keeps JSON texts in `texts_` and, when there is a folder, in one file for each name. `load` asks
 * the memory first and then the file. `save` writes the file first and notes the new text only
 * when that worked, so a later save of the same value tries again after a failure.
 */
#include "localserver/service/Saves.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "runtime/data/Json.h"

namespace server {

namespace fs = std::filesystem;

std::optional<std::string> readFile(const std::string& path)
{
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return std::nullopt;
    std::ostringstream bytes;
    bytes << file.rdbuf();
    return std::move(bytes).str();
}

Saves::Saves(std::string folder) : folder_(std::move(folder))
{
    if (folder_.empty())
        return;
    std::error_code error;
    // True only when the folder is new, so one that was there keeps its permissions.
    if (fs::create_directories(folder_, error))
        fs::permissions(folder_, fs::perms::owner_all, error);
}

bool Saves::validName(std::string_view name)
{
    // Neither a dot nor a slash is allowed, so no name leads out of the folder.
    constexpr std::string_view allowed = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-_";
    return !name.empty() && name.size() <= 64 && name.find_first_not_of(allowed) == name.npos;
}

Value Saves::load(const std::string& name) const
{
    if (!validName(name))
        return {};
    const auto held = texts_.find(name);
    if (held != texts_.end())
        return rt::json::read(held->second).value_or(Value());
    if (folder_.empty())
        return {};
    const std::string path = folder_ + "/" + name + ".json";
    const auto text = readFile(path);
    const auto value = text ? rt::json::read(*text) : std::nullopt;
    if (text && !value) // the next save must not replace what may still be mended
        std::rename(path.c_str(), (path + ".broken").c_str());
    return value.value_or(Value());
}

void Saves::save(const std::string& name, const Value& value)
{
    if (!validName(name))
        return;
    std::string text = rt::json::write(value);
    // What was only loaded isn't noted here, so its first save writes the file even if nothing
    // changed.
    std::string& written = texts_[name];
    if (text == written)
        return;
    if (!folder_.empty()) {
        const std::string path = folder_ + "/" + name + ".json";
        // Renaming replaces the old file as a whole, so a write that fails halfway leaves it
        // untouched. Closing comes before the check, as it may be what finds the disk full.
        std::ofstream file(path + ".new", std::ios::binary | std::ios::trunc);
        file << text;
        file.close();
        if (!file || std::rename((path + ".new").c_str(), path.c_str()) != 0) {
            std::fprintf(stderr, "localserver: %s cannot be written\n", path.c_str());
            return;
        }
    }
    written = std::move(text);
}

std::vector<std::string> Saves::names() const
{
    std::set<std::string> found;
    for (const auto& [name, text] : texts_)
        found.insert(name);
    std::error_code error;
    // The extension leaves out `.json.new` and `.json.broken`; the set drops names found in both
    // places and sorts them.
    if (!folder_.empty())
        for (const auto& entry : fs::directory_iterator(folder_, error))
            if (entry.path().extension() == ".json")
                found.insert(entry.path().stem().string());
    return {found.begin(), found.end()};
}

} // namespace server
