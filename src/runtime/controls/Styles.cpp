#include "runtime/controls/Styles.h"

#include <map>
#include <unordered_map>

namespace rt {
namespace {

using Style = std::function<void(Control&)>;
// Never freed: looks hold textures, which must not outlive the window on the way out.
auto& kinds = *new std::unordered_map<std::type_index, std::map<std::string, Style, std::less<>>>;
auto& watched = *new Weak<Container>;

/// False when the kind has nothing under this name.
bool run(Control& control, const std::string& name)
{
    const auto kind = kinds.find(typeid(control));
    if (kind == kinds.end())
        return false;
    const auto found = kind->second.find(name);
    if (found == kind->second.end())
        return false;
    const Style style = found->second; // it may register others
    style(control);
    return true;
}

} // namespace

void Styles::add(std::type_index kind, std::string name, Style style) { kinds[kind][std::move(name)] = std::move(style); }

void Styles::watch(Container* root) { watched = root; }

void Styles::apply(Control& control)
{
    if (watched && !control.isInside(watched.get()))
        return;
    bool styled = false;
    const auto names = control.styleNames();
    for (const std::string& name : names)
        styled |= run(control, name);
    if (!styled)
        run(control, {});
}

void Styles::apply(Control& control, const std::string& name) { run(control, name); }

void Styles::clear()
{
    kinds.clear();
    watched = {};
}

} // namespace rt
