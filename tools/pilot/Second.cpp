/*
 * Runs a second player in a child process and talks with it in lines over a socket pair, which the
 * child has as its standard input and output. `command` sends a line and waits for a line of JSON;
 * before that comes, the child may ask for time with "pass N", which the caller's function lets go
 * by here. `pass` asks the same of the child. Whoever asks waits for "passed" before going on, as
 * nothing in a line tells which request it answers.
 */
#include "Second.h"

#include <filesystem>
#include <iostream>
#include <poll.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include "runtime/core/Loop.h"
#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"

namespace pilot {
namespace {

using rt::Value;

// The space at the end keeps request and reply apart: "passed" does not start with "pass ".
const std::string kPass = "pass "; ///< either side tells the other how many milliseconds go by
const std::string kPassed = "passed";

} // namespace

Second::Second(const Options& first, const std::string& server)
{
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
        return;
    const std::string folder = first.folder + "/second";
    std::filesystem::create_directories(folder);
    std::vector<std::string> words{"pilot",
                                   "--second",
                                   std::to_string(rt::Loop::get().wallNow()),
                                   "--server",
                                   server,
                                   "--app",
                                   first.application,
                                   "--folder",
                                   folder,
                                   "--deviceId",
                                   first.profile.deviceId + "-second",
                                   "--width",
                                   std::to_string(first.profile.width),
                                   "--height",
                                   std::to_string(first.profile.height)};
    // These point into `words`, which must stay unchanged until the spawn is done. The null marks
    // the end of the list.
    std::vector<char*> arguments;
    for (std::string& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    // The copies made by dup2 stay open in the new program, while the pair itself is closed on
    // exec.
    posix_spawn_file_actions_adddup2(&files, ends[1], STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, ends[1], STDOUT_FILENO);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1); // the server's sockets are ours alone
    // After a failure the child's end is still closed below, so `read` meets the end of the stream
    // and `command` answers with an error.
    if (posix_spawn(&process_, "/proc/self/exe", &files, nullptr, arguments.data(), environ) != 0)
        process_ = -1;
    posix_spawn_file_actions_destroy(&files);
    ::close(ends[1]);
    socket_ = ends[0];
}

Second::~Second()
{
    ::close(socket_); // which ends it
    // The child's loop ends with its input, so the socket has to be closed before this wait. Given
    // -1, waitpid would wait for any child.
    if (process_ > 0)
        waitpid(process_, nullptr, 0);
}

void Second::write(const std::string& line)
{
    const std::string whole = line + "\n";
    // One send may take only a part of the line. MSG_NOSIGNAL makes a child that has ended an
    // error here, not a signal that kills this process.
    for (std::size_t sent = 0; sent < whole.size();) {
        const ssize_t more = ::send(socket_, whole.data() + sent, whole.size() - sent, MSG_NOSIGNAL);
        if (more <= 0)
            return;
        sent += static_cast<std::size_t>(more);
    }
}

bool Second::read(std::string& line)
{
    std::size_t end;
    // A read can bring half a line or several. Of "passed\n{" the line is "passed", and "{" stays
    // in `unread_` for the next call.
    while ((end = unread_.find('\n')) == unread_.npos) {
        pollfd waiting{socket_, POLLIN, 0};
        while (poll(&waiting, 1, 1) == 0)
            rt::Loop::get().settle(); // it may wait for what the server here has to say
        char bytes[65536];
        const ssize_t count = ::read(socket_, bytes, sizeof bytes);
        if (count <= 0)
            return false;
        unread_.append(bytes, static_cast<std::size_t>(count));
    }
    line = unread_.substr(0, end);
    unread_.erase(0, end + 1);
    return true;
}

Value Second::command(std::string_view line, const std::function<void(double)>& pass)
{
    write(std::string(line));
    std::string answer;
    while (read(answer)) {
        if (!answer.starts_with(kPass))
            return rt::json::read(answer).value_or(Value());
        pass(rt::num::parse(answer.substr(kPass.size())));
        write(kPassed);
    }
    return Value::object({{"error", "the second player's game has ended"}});
}

void Second::pass(double ms)
{
    // The reply's text is dropped; waiting for it keeps the caller from going on before the
    // child's time has passed.
    write(kPass + std::to_string(ms));
    std::string answer;
    read(answer);
}

void Second::serve(Options options, std::int64_t clock)
{
    std::string line;
    options.clock = clock;
    options.alongside = [&line](double ms) {
        std::cout << kPass << ms << std::endl;
        std::getline(std::cin, line);
    };
    const auto pilot = rt::make<Pilot>(options);
    while (std::getline(std::cin, line)) {
        if (line.starts_with(kPass)) {
            rt::Loop::get().advance(rt::num::parse(line.substr(kPass.size())));
            std::cout << kPassed << std::endl;
        } else {
            std::cout << rt::json::write(pilot->command(line)) << std::endl;
        }
    }
}

} // namespace pilot
