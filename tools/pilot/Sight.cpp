/*
 * Walks the display tree to tell what a player can see and touch. `walk` visits a parent before
 * its children and leaves out hidden branches; the lists of texts and names and the printed tree
 * are all built on it. Places are in the stage's coordinates. `reachable` asks the stage what a
 * touch hits, then judges by the tree whether that hit counts for the object.
 */
#include "Sight.h"

#include <cmath>
#include <cstdlib>
#include <cxxabi.h>
#include <functional>
#include <memory>

#include "runtime/controls/Control.h"
#include "runtime/display/Container.h"
#include "runtime/display/TextField.h"

namespace pilot {
namespace {

using rt::DisplayObject;

void walk(DisplayObject& object, int depth, const std::function<void(DisplayObject&, int)>& visit)
{
    // A hidden or fully transparent object takes its whole branch along, even children that are
    // visible themselves.
    if (!object.visible() || object.alpha() <= 0)
        return;
    visit(object, depth);
    if (auto* container = dynamic_cast<rt::Container*>(&object))
        for (const auto& child : container->children())
            walk(*child, depth + 1, visit);
}

std::string kindOf(const DisplayObject& object)
{
    int status = 0;
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(typeid(object).name(), nullptr, nullptr, &status), std::free);
    const std::string full = name ? name.get() : "?";
    // "rt::TextField" becomes "TextField". Without a colon rfind gives npos, and npos + 1 wraps to
    // 0, which keeps the whole name.
    return full.substr(full.rfind(':') + 1);
}

/// The control that an object is a part of, or the object itself.
const DisplayObject* ownerOf(const DisplayObject& object)
{
    // A control that takes no touches is passed over, and the search goes on above it.
    for (const DisplayObject* at = &object; at; at = at->parent())
        if (dynamic_cast<const rt::Control*>(at) && at->touchable())
            return at;
    return &object;
}

} // namespace

rt::Rect seenPart(const DisplayObject& object)
{
    const DisplayObject* stage = object.stage();
    rt::Rect seen = object.bounds(stage);
    // The object's own clip counts, too. A place from x 90 to 150 under a clip from 0 to 100 keeps
    // 90 to 100.
    for (const DisplayObject* at = &object; at; at = at->parent())
        if (at->clipRect())
            seen = seen.intersected(at->stageMatrix().apply(*at->clipRect()));
    return stage ? seen.intersected(stage->localBounds()) : rt::Rect{};
}

std::vector<SeenText> textsOn(rt::Stage& stage)
{
    std::vector<SeenText> texts;
    walk(stage, 0, [&](DisplayObject& object, int) {
        auto* field = dynamic_cast<rt::TextField*>(&object);
        if (!field || field->text().empty())
            return;
        const rt::Rect place = seenPart(object);
        if (!place.empty())
            texts.push_back({field->text(), place, &object});
    });
    return texts;
}

std::vector<SeenText> namedOn(rt::Stage& stage, const std::string& name)
{
    std::vector<SeenText> found;
    walk(stage, 0, [&](DisplayObject& object, int) {
        // Unlike in `textsOn`, an object that is wholly clipped away is still listed, with an
        // empty place.
        if (object.name() == name)
            found.push_back({name, seenPart(object), &object});
    });
    return found;
}

std::string treeOf(rt::Stage& stage)
{
    std::string tree;
    walk(stage, 0, [&](DisplayObject& object, int depth) {
        // The full bounds, not cut by clips or the stage.
        const rt::Rect place = object.bounds(&stage);
        tree += std::string(static_cast<std::size_t>(depth) * 2, ' ') + kindOf(object);
        if (!object.name().empty())
            tree += " #" + object.name();
        // lround has no defined result for infinity or NaN, so such a side is printed as 0.
        for (const double side : {place.x, place.y, place.width, place.height})
            tree += " " + std::to_string(std::lround(std::isfinite(side) ? side : 0));
        if (auto* field = dynamic_cast<rt::TextField*>(&object))
            tree += " \"" + field->text() + "\"";
        tree += "\n";
    });
    return tree;
}

bool reachable(rt::Stage& stage, const DisplayObject& object, rt::Point point)
{
    const DisplayObject* hit = stage.hitTest(point);
    const DisplayObject* owner = ownerOf(object);
    if (!hit)
        return false;
    // What takes no touches, a caption say, stands on the area that takes them.
    const DisplayObject* caption = &object;
    // Runs up to the root without a break, so the outermost object that takes no touches wins.
    for (const DisplayObject* at = &object; at; at = at->parent())
        if (!at->touchable())
            caption = at;
    const rt::Container* around = caption->parent();
    const DisplayObject* below = hit;
    while (below && below->parent() != around)
        below = below->parent();
    // `below` is the branch beside the caption that holds the hit, or null if there is none. With
    // the hit at index 0 and the caption at 2 the touch counts; a popup at 3 covers the caption.
    const bool standsOnIt = around && below && around->indexOf(below) < around->indexOf(caption);
    return hit->isInside(owner) || object.isInside(hit) || standsOnIt;
}

} // namespace pilot
