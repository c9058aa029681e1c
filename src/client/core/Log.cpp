/*
 * Collects log lines in a bounded list and hands them out as one text, to a file or to the
 * clipboard. Each line passes through addLine, which prints it in full before shortening and
 * storing it, so the debug output can show more than a saved log.
 */
#include "client/core/Log.h"

#include <cstdio>
#include <ctime>

#include "runtime/core/Loop.h"
#include "runtime/data/Files.h"
#include "runtime/data/Text.h"
#include "runtime/device/Device.h"

namespace game {
namespace {

constexpr std::size_t kMostLines = 150;
constexpr std::ptrdiff_t kCut = 30;

/// Month from 0 and no leading zeros: support tools know the files by these names.
std::string fileName()
{
    const std::time_t seconds = Loop::get().wallNow() / 1000;
    std::tm local = {};
    localtime_r(&seconds, &local);
    char name[80];
    std::snprintf(name, sizeof(name), "assets/log %d-%d-%d %d.%d.%d.txt", local.tm_year + 1900, local.tm_mon, local.tm_mday,
                  local.tm_hour, local.tm_min, local.tm_sec);
    return name;
}

} // namespace

void Log::addLine(std::string line)
{
    print(line);
    if (line.size() > LONGEST) {
        // The cut counts bytes and may split a character, hence the repair before the dots are
        // added.
        line.resize(LONGEST);
        line = text::repair(line) + "...";
    }
    content_.push_back(std::move(line));
    // The 151st line pushes out the oldest 30 and leaves 121, so the front is trimmed once in 30
    // lines and not on every one.
    if (content_.size() > kMostLines)
        content_.erase(content_.begin(), content_.begin() + kCut);
}

std::string Log::toString(int len)
{
    const std::size_t lines = len <= 0 ? content_.size() : std::min<std::size_t>(len, content_.size());
    std::string text;
    for (std::size_t i = 0; i < lines; ++i)
        text += content_[i] + '\n';
    return text;
}

std::string Log::saveLog()
{
    const std::string name = fileName();
    print(name);
    const bool ownerOnly = true; // the frames in it tell who plays here
    if (!Files::write(name, toString(), ownerOnly)) {
        print("The log could not be written");
        return {};
    }
    print("--------日志已保存在:cache/assets目录中--------");
    return Files::resolve(Files::Root::Cache, name);
}

void Log::copy()
{
    Device::get().setClipboard([] { return toString(); });
}

void Log::print(std::string_view line)
{
    // A string_view need not end in a zero byte, so its length is passed as the precision.
    if (printed)
        std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

} // namespace game
