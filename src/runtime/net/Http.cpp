/*
 * Runs HTTP requests on workers and hands the answers back through the loop. Both entry points end
 * in start, which prepares libcurl once, lets fetch do a blocking transfer on a worker and then
 * calls the caller's function with the result. fetch collects the reply through keep in a bounded
 * Body, and encoded turns form pairs into the request body. A flag set at exit is polled by
 * running transfers, which then give up.
 */
#include "runtime/net/Http.h"

#include <curl/curl.h>

#include <atomic>
#include <cstdlib>
#include <memory>

#include "runtime/core/Loop.h"

namespace rt::http {
namespace {

using Request = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;

std::atomic<bool> leaving = false; // the application ends: no transfer may hold it up

bool begin()
{
    std::atexit([] { leaving = true; });
    return curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
}

struct Body {
    std::string bytes;
    std::size_t limit;
};

std::size_t keep(char* data, std::size_t, std::size_t count, void* target)
{
    auto& body = *static_cast<Body*>(target);
    constexpr std::size_t kEndTransfer = 0;
    // bytes never grows past limit, so the subtraction cannot wrap. With a limit of 10 and 8 bytes
    // held, a chunk of 3 exceeds the 2 left; returning a count other than the one offered makes
    // curl fail the transfer.
    if (count > body.limit - body.bytes.size())
        return kEndTransfer;
    try {
        body.bytes.append(data, count);
    } catch (const std::exception&) { // must not pass through the library
        return kEndTransfer;
    }
    return count;
}

std::string encoded(CURL* request, const Form& form)
{
    std::string text;
    const auto escape = [&](const std::string& part) {
        char* safe = curl_easy_escape(request, part.c_str(), static_cast<int>(part.size()));
        text += safe ? safe : "";
        curl_free(safe);
    };
    for (const auto& [name, value] : form) {
        if (!text.empty())
            text += '&';
        escape(name);
        text += '=';
        escape(value);
    }
    return text;
}

/// Runs on a worker.
Answer fetch(const std::string& url, const Form* form, std::size_t limit)
{
    Answer answer;
    const Request request(curl_easy_init(), curl_easy_cleanup);
    if (!request)
        return answer;
    CURL* curl = request.get();
    Body body{{}, limit};
    const char* direct = std::getenv("no_proxy");
    // CURLOPT_NOPROXY replaces what curl would read from the environment, so the user's own list
    // is carried over before the local names are added.
    const std::string noProxy = std::string(direct ? direct : "") + ",localhost,127.0.0.1";

    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, form ? 0L : 1L); // a form may hold a password
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(curl, CURLOPT_NOPROXY, noProxy.c_str());
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, 15L);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
    // Gives up after 30 seconds below 1 byte per second. No limit is set on the total time, so a
    // slow but steady download can finish.
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, 30L);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, keep);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &body);
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(
        curl, CURLOPT_XFERINFOFUNCTION, +[](void*, curl_off_t, curl_off_t, curl_off_t, curl_off_t) { return leaving ? 1 : 0; });
    // curl keeps only a pointer to the POSTFIELDS data, so this string must outlive the perform
    // call.
    std::string fields;
    if (form) {
        fields = encoded(curl, *form);
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(fields.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, fields.c_str());
    }

    const bool arrived = curl_easy_perform(curl) == CURLE_OK;
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    answer.status = static_cast<int>(status);
    // A reply cut off at the limit can still carry status 200, hence both conditions. The status
    // stays 0 when no response came.
    answer.ok = arrived && status >= 200 && status < 300;
    answer.body = std::move(body.bytes);
    return answer;
}

void start(const std::string& url, std::shared_ptr<Form> form, Done done, std::size_t limit)
{
    Loop& loop = Loop::get(); // first, so that its end waits for ours
    // A failed initialisation is remembered: later calls skip the transfer and deliver the default
    // Answer, whose ok is false.
    static const bool ready = begin();
    const auto answer = std::make_shared<Answer>();
    loop.background(
        [=] {
            if (ready)
                *answer = fetch(url, form.get(), limit);
        },
        [answer, done = std::move(done)] {
            if (done)
                done(*answer);
        });
}

} // namespace

void get(const std::string& url, Done done, std::size_t limit) { start(url, nullptr, std::move(done), limit); }

void post(const std::string& url, const Form& form, Done done, std::size_t limit)
{
    start(url, std::make_shared<Form>(form), std::move(done), limit);
}

} // namespace rt::http
