/*
 * Plays a script of pilot commands and compares each answer with the expected one. The script is
 * split into parts at its `restart` lines; each part runs in a forked child with a new Pilot, and
 * the parent waits for it before it starts the next. A child's memory ends with it, so only what
 * it wrote outside can reach a later part. Mismatches go to stderr, and the result is a count of
 * failures.
 */
#include "Script.h"

#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iostream>
#include <sys/wait.h>
#include <unistd.h>

#include "runtime/data/Json.h"

namespace pilot {
namespace {

using rt::Value;

struct Line {
    int number;
    std::string command;
    Value expected;
};

/// Lists hold at least the wanted items, in order; objects at least the wanted keys.
bool holds(const Value& answer, const Value& wanted)
{
    if (wanted.isObject()) {
        for (std::size_t i = 0; i < wanted.size(); ++i)
            if (!answer.has(wanted.keyAt(i)) || !holds(answer[wanted.keyAt(i)], wanted.valueAt(i)))
                return false;
        return answer.isObject();
    }
    if (wanted.isList()) {
        std::size_t next = 0;
        // One pass is enough: wanted [1, 3] against [1, 2, 3] moves `next` to 1, leaves it there
        // at the 2, and moves it to 2 at the end. An empty wanted list accepts any list.
        for (const Value& item : answer.items())
            if (next < wanted.size() && holds(item, wanted[next]))
                ++next;
        return answer.isList() && next == wanted.size();
    }
    return answer.kind() == wanted.kind() && answer.equals(wanted);
}

/// What is played from one start of the game to the next.
struct Part {
    double closed = 0; ///< milliseconds that nobody played before
    std::vector<Line> lines{};
};

std::vector<Part> readScript(const std::string& path, int& failures)
{
    std::vector<Part> parts(1);
    std::ifstream file(path);
    std::string text;
    if (!file)
        ++failures, std::cerr << path << ": can't be read\n";
    for (int number = 1; std::getline(file, text); ++number) {
        if (text.empty() || text[0] == '#') {
            continue;
        } else if (text.starts_with("restart")) {
            // `restart 5000` opens a part with 5000 ms gone by; without a number strtod gives 0.
            parts.push_back({std::strtod(text.c_str() + std::strlen("restart"), nullptr)});
        } else if (text[0] != '=') {
            parts.back().lines.push_back({number, text, Value::object({{"ok", true}})});
        } else if (const auto expected = rt::json::read(text.substr(1)); expected && !parts.back().lines.empty()) {
            // Replaces the default of "ok": true. The command must stand in the same part, so an
            // answer right after `restart` counts as a failure.
            parts.back().lines.back().expected = *expected;
        } else {
            ++failures, std::cerr << path << ":" << number << ": not an expected answer\n";
        }
    }
    return parts;
}

int play(const std::string& path, const Part& part, Options options)
{
    int failures = 0;
    options.closed = part.closed;
    const auto pilot = rt::make<Pilot>(options);
    for (const Line& line : part.lines) {
        const Value answer = pilot->command(line.command);
        if (holds(answer, line.expected))
            continue;
        ++failures;
        std::cerr << path << ":" << line.number << ": " << line.command << "\n  answered "
                  << rt::json::write(answer).substr(0, 2000) << "\n  expected " << rt::json::write(line.expected) << "\n";
        // An unexpected error ends the part, after a picture and the texts of the player
        // concerned; a mere mismatch lets play go on.
        if (answer.has("error") && !line.expected.has("error")) {
            const std::string whose = line.command.starts_with("second ") ? "second " : "";
            pilot->command(whose + "shot " + options.folder + "/failed.png");
            std::cerr << "  on the screen: " << rt::json::write(pilot->command(whose + "texts")["texts"]).substr(0, 4000) << "\n";
            break;
        }
    }
    for (const std::string& change : pilot->unstored())
        ++failures, std::cerr << path << ": " << change << " was changed and is not stored\n";
    return failures;
}

} // namespace

int check(const std::string& path, const Options& options)
{
    int failures = 0;
    for (const Part& part : readScript(path, failures)) {
        // Each start of the game is a process of its own, as it is for a player.
        const pid_t child = fork();
        if (child == 0)
            std::exit(play(path, part, options) == 0 ? 0 : 1);
        int status = 0;
        // The exit status tells only pass or fail, so a failed part adds one however many of its
        // lines failed. A child killed by a signal also leaves a nonzero status. Later parts are
        // then not played.
        if (child < 0 || waitpid(child, &status, 0) < 0 || status != 0)
            return failures + 1;
    }
    return failures;
}

} // namespace pilot
