#pragma once

#include <string>
#include <string_view>
#include <sys/types.h>

#include "Pilot.h"

namespace pilot {

/// Another player of the same server. The client knows one player, so this one is a pilot in a process of its own.
/// Both go by one clock: what time passes for one passes for the other, too.
class Second {
public:
    /// `server` is the HOST:PORT of the account service that both know.
    Second(const Options& first, const std::string& server);
    ~Second();
    Second(const Second&) = delete;
    Second& operator=(const Second&) = delete;

    /// Runs one command there. `pass` lets time pass here while it does.
    rt::Value command(std::string_view line, const std::function<void(double)>& pass);
    void pass(double ms);

    /// What runs in that process: takes commands from a first pilot until that one ends.
    static void serve(Options options, std::int64_t clock);

private:
    void write(const std::string& line);
    bool read(std::string& line);

    int socket_ = -1;
    pid_t process_ = -1;
    std::string unread_;
};

} // namespace pilot
