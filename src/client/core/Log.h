#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <type_traits>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// The client's diary: every line goes to the debug output, the latest are kept for a problem report.
class Log {
public:
    /// The debug output; tests and benchmarks turn it off.
    static inline bool printed = true;
    static constexpr std::size_t LONGEST = 8 << 10; ///< of a line, which ends there

    /// One line of the values' texts, each followed by a blank.
    template <class... Values> static void add(const Values&... values)
    {
        std::string line;
        (append(line, values), ...);
        addLine(std::move(line));
    }

    static void add(std::string line) { addLine(std::move(line += ' ')); }

    static const std::deque<std::string>& content() { return content_; } ///< oldest first
    static void clear() { content_.clear(); }
    /// The first `len` lines; all of them for 0.
    static std::string toString(int len = 0);
    /// Writes the kept lines to a new file in the cache directory. Returns its path, empty if the device refuses.
    static std::string saveLog();
    /// Offers the log to the clipboard, as it is when somebody pastes it.
    static void copy();

private:
    template <class T> static void append(std::string& line, const T& value)
    {
        if constexpr (std::is_convertible_v<const T&, std::string_view>)
            line += std::string_view(value);
        else
            line += Value(value).toText();
        line += ' ';
    }
    static void addLine(std::string line);
    static void print(std::string_view line);

    static inline std::deque<std::string> content_;
};

} // namespace game
