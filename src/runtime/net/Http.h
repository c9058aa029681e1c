#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace rt::http {

struct Answer {
    bool ok = false; ///< false for every failure: connection, certificate, status or size
    int status = 0;
    std::string body;
};
using Done = std::function<void(const Answer&)>;
using Form = std::vector<std::pair<std::string, std::string>>;

/// http and https only. The answer comes once, from the loop, never inside the call.
void get(const std::string& url, Done done, std::size_t limit = std::size_t{64} << 20);
/// Follows no redirection.
void post(const std::string& url, const Form& form, Done done, std::size_t limit = std::size_t{1} << 20);

} // namespace rt::http
