/*
 * Builds both alerts from label and callback pairs; tell() passes an empty callback, and so does
 * ask() for Cancel unless its caller gives one.
 */
#include "client/utils/Alerts.h"

#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void Alerts::tell(const std::string& text, const char* title) { Alert::show(text, $(title), {{$("OK"), {}}}); }

void Alerts::ask(const std::string& text, std::function<void()> ok, std::function<void()> cancel, const char* title)
{
    Alert::show(text, $(title), {{$("OK"), std::move(ok)}, {$("Cancel"), std::move(cancel)}});
}

} // namespace game
