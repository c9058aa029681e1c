#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "runtime/display/DisplayObject.h"
#include "runtime/display/Stage.h"

namespace pilot {

/// What a player can see on one of the window's stages.
struct SeenText {
    std::string text;
    rt::Rect place; ///< on the stage, cut to what is shown
    rt::DisplayObject* object;
};

/// All texts in sight, bottom to top.
std::vector<SeenText> textsOn(rt::Stage& stage);
/// Everything of that name, in the same way.
std::vector<SeenText> namedOn(rt::Stage& stage, const std::string& name);
/// The visible tree, an object a line, indented.
std::string treeOf(rt::Stage& stage);
/// The part of an object that its clips and the stage leave in sight.
rt::Rect seenPart(const rt::DisplayObject& object);
/// Whether a finger at this point reaches the object or what it belongs to.
bool reachable(rt::Stage& stage, const rt::DisplayObject& object, rt::Point point);

} // namespace pilot
