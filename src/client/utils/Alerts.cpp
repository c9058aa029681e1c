#include "client/utils/Alerts.h"

#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void Alerts::tell(const std::string& text) { Alert::show(text, $("Alert"), {{$("OK"), {}}}); }

void Alerts::ask(const std::string& text, std::function<void()> ok, std::function<void()> cancel)
{
    Alert::show(text, $("Alert"), {{$("OK"), std::move(ok)}, {$("Cancel"), std::move(cancel)}});
}

} // namespace game
