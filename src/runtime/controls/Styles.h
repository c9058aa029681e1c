#pragma once

#include <functional>
#include <string>
#include <typeindex>

#include "runtime/controls/Control.h"

namespace rt {

/// Looks by name; `StyleNames.h` lists the toolkit's own. A control is styled once, as it first enters
/// the stage, after its creator set it up: every function registered for its exact kind and one of its
/// style names runs, else the kind's unnamed one. Registering again replaces.
class Styles {
public:
    template <class T> static void set(std::string name, std::function<void(T&)> style)
    {
        add(typeid(T), std::move(name), [style = std::move(style)](Control& c) { style(static_cast<T&>(c)); });
    }
    template <class T> static void setDefault(std::function<void(T&)> style) { set<T>({}, std::move(style)); }
    static void apply(Control& control);
    /// One more name for a control that has been styled already.
    static void apply(Control& control, const std::string& name);
    /// Styles only the controls inside this container; null, the default: all.
    static void watch(Container* root);
    static void clear();

private:
    using Style = std::function<void(Control&)>;
    static void add(std::type_index kind, std::string name, Style style);
};

} // namespace rt
