#pragma once

#include <string>

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
}

namespace game {

/// The bar at the bottom of a list: what explains it on the left, and what acts on all rows on the right.
class ActionBar : public Container {
public:
    static constexpr double HEIGHT = 104;

    ActionBar(const std::string& explain, const ButtonListener& explains, const std::string& act, const ButtonListener& acts,
              int color);

    Button& action() { return *action_; }

private:
    Ref<Button> addButton(const std::string& label, const ButtonListener& listener, int color, double x);

    Ref<Button> action_;
};

} // namespace game
