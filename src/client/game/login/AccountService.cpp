/*
 * Posts account calls to the service as HTTP forms and hands the answer's text to `onStatus`. The
 * base address is settled once, on construction.
 */
#include "client/game/login/AccountService.h"

#include "runtime/net/Http.h"

namespace game {
namespace {

bool isLocal(std::string_view host) { return host == "127.0.0.1" || host == "localhost" || host == "[::1]"; }

std::string baseAddress(const std::string& address)
{
    if (address.starts_with("https://"))
        return address;
    const std::string host = address.starts_with("http://") ? address.substr(7) : address;
    return (isLocal(std::string_view(host).substr(0, host.rfind(':'))) ? "http://" : "https://") + host;
}

} // namespace

AccountService::AccountService(const std::string& address) : base_(baseAddress(address)) {}

void AccountService::call(const std::string& name, const std::vector<std::string>& arguments)
{
    // Attribution and the ad network have no service here, and their calls no answer.
    if (name.starts_with("ad_"))
        return;
    http::Form form;
    for (std::size_t i = 0; i < arguments.size(); ++i)
        form.emplace_back("a" + std::to_string(i), arguments[i]);
    // The `Ref` keeps the service alive until the answer comes. `onStatus` is tested only then,
    // since its owner may have cleared it meanwhile. A failed post reports an empty text.
    http::post(base_ + "/account/" + name, form, [self = Ref<AccountService>(this), name](const http::Answer& answer) {
        if (self->onStatus)
            self->onStatus("halvrek_" + name, answer.ok ? answer.body : std::string());
    });
}

} // namespace game
