/*
 * Looks up a status code in the table of its operation and tells the player the text found there.
 * A code that isn't in the table, such as SUCCESS, shows nothing.
 */
#include "client/game/login/AccountAlerts.h"

#include <map>
#include <string_view>

#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"

namespace game {
namespace {

using Texts = std::map<std::string, const char*, std::less<>>;

const Texts kBinding = {
    {"103", "平台ID不存在"},
    {"104", "此账号已经被使用过"},
    {"107 ", "此角色已绑定过，不能重复绑定"}, // the service sends the blank
};
const Texts kUnbinding = {{"201", "邮箱解绑失败"}, {"202", "Facebook解绑失败"}, {"203", "没用绑定，无需解绑"}};
const Texts kSwitching = {{"106", "用户名或密码不正确"}};

void show(const Texts& texts, const std::string& status)
{
    // The tables hold the texts as keys, and they are translated here, when one is shown.
    if (const auto text = texts.find(status); text != texts.end())
        Alerts::tell($(text->second));
}

} // namespace

void AccountAlerts::binding(const std::string& status) { show(kBinding, status); }
void AccountAlerts::unbinding(const std::string& status) { show(kUnbinding, status); }
void AccountAlerts::switching(const std::string& status) { show(kSwitching, status); }

} // namespace game
