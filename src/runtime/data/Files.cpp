/*
 * Reads, writes and lists files below two root directories. Relative paths pass through resolve,
 * which gives an empty string for a refused path or a root that isn't set, and callers take that
 * as failure; so setRoots has to come first. Writing goes through replace, which fills a new file
 * beside the target and renames it over the old one. File system errors are returned as false,
 * nullopt or a shorter list.
 */
#include "runtime/data/Files.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace rt {

namespace fs = std::filesystem;

namespace {

std::string roots[2];

// Compares whole parts between slashes: "a..b" passes, "a/../b" is refused although it would stay
// inside. A zero byte is refused because C functions would end the path there.
bool leadsOutside(std::string_view path)
{
    if (path.starts_with('/') || path.find('\0') != path.npos)
        return true;
    for (std::size_t start = 0; start <= path.size();) {
        const std::size_t end = std::min(path.find('/', start), path.size());
        if (path.substr(start, end - start) == "..")
            return true;
        start = end + 1;
    }
    return false;
}

bool writeNew(const std::string& path, std::string_view bytes, mode_t mode)
{
    ::unlink(path.c_str()); // a left-over would keep its own rights
    // O_EXCL insists on a new file, because `mode` has an effect only when the file is created.
    const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
    if (file < 0)
        return false;
    while (!bytes.empty()) {
        const ssize_t written = ::write(file, bytes.data(), bytes.size());
        // A write may take only part of the bytes, and the loop goes on with the rest. An error
        // leaves some over, which makes the result false.
        if (written <= 0)
            break;
        bytes.remove_prefix(static_cast<std::size_t>(written));
    }
    // The data must be on disk before the caller renames the file, or a crash could leave the
    // final name on incomplete content.
    const bool whole = bytes.empty() && ::fsync(file) == 0;
    // close stands first so that it runs even when the content isn't whole.
    return ::close(file) == 0 && whole;
}

} // namespace

void Files::setRoots(std::string application, std::string cache)
{
    roots[0] = std::move(application);
    roots[1] = std::move(cache);
}

std::string Files::resolve(Root root, std::string_view path)
{
    const std::string& base = roots[static_cast<int>(root)];
    if (base.empty() || leadsOutside(path))
        return {};
    // An empty path means the root itself, which list needs; write and remove refuse it on their
    // own.
    return path.empty() ? base : base + '/' + std::string(path);
}

bool Files::exists(Root root, std::string_view path)
{
    const std::string full = resolve(root, path);
    std::error_code error;
    return !full.empty() && fs::exists(full, error);
}

std::optional<std::string> Files::read(Root root, std::string_view path)
{
    const std::string full = resolve(root, path);
    std::error_code error;
    if (full.empty() || !fs::is_regular_file(full, error))
        return std::nullopt;
    std::ifstream file(full, std::ios::binary);
    const auto size = fs::file_size(full, error);
    if (!file || error)
        return std::nullopt;
    std::string bytes(size, '\0');
    // If the file has shrunk since its size was taken, the read falls short and gives nothing
    // rather than a text padded with zeros.
    if (!file.read(bytes.data(), static_cast<std::streamsize>(size)))
        return std::nullopt;
    return bytes;
}

bool Files::write(std::string_view path, std::string_view bytes, bool ownerOnly)
{
    const std::string full = resolve(Root::Cache, path);
    if (full.empty() || path.empty() || path.ends_with('/'))
        return false;
    std::error_code error;
    // A failure here needs no check, as opening the new file then fails too.
    fs::create_directories(fs::path(full).parent_path(), error);
    return replace(full, bytes, ownerOnly);
}

bool Files::replace(const std::string& file, std::string_view bytes, bool ownerOnly)
{
    const fs::path target(file);
    // In the same folder, since a rename replaces in one step only within one file system.
    // "a/b.json" is prepared as "a/.b.json.new", and the dot keeps a left-over out of list.
    const std::string fresh = target.parent_path() / ("." + target.filename().string() + ".new");
    if (writeNew(fresh, bytes, ownerOnly ? 0600 : 0644) && std::rename(fresh.c_str(), file.c_str()) == 0)
        return true;
    ::unlink(fresh.c_str());
    return false;
}

bool Files::remove(std::string_view path)
{
    const std::string full = resolve(Root::Cache, path);
    std::error_code error;
    // Takes a folder only when it is empty; a path that doesn't exist gives false.
    return !full.empty() && !path.empty() && fs::remove(full, error);
}

std::vector<Files::Entry> Files::list(Root root, std::string_view folder)
{
    std::vector<Entry> entries;
    const std::string full = resolve(root, folder);
    if (full.empty())
        return entries;
    std::error_code error;
    for (fs::directory_iterator at(full, error), end; !error && at != end; at.increment(error)) {
        std::string name = at->path().filename().string();
        // Separate from `error`, so that one entry that can't be examined doesn't end the listing;
        // it counts as no folder.
        std::error_code unknown;
        if (!name.starts_with('.'))
            entries.push_back({std::move(name), at->is_directory(unknown)});
    }
    std::sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) { return a.name < b.name; });
    return entries;
}

} // namespace rt
