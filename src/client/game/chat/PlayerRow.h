#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"
#include "runtime/display/DisplayObject.h"

namespace game {

/// Players, and what has their portraits, in the lists of chat and friends.
namespace playerRow {

/// A portrait in a frame of 68 by 68. Needs the atlas "chat".
Ref<DisplayObject> portrait(int icon);
/// Beside a portrait or another picture: a name, something below it, and something at the right end.
Ref<DisplayObject> create(const Ref<DisplayObject>& picture, const std::string& name, const Ref<DisplayObject>& below = nullptr,
                          const Ref<DisplayObject>& side = nullptr, double width = 640);
/// The content of a `TickRow`: portrait and "(TAG)Name" of an entry, a second line as markup, something at the right end.
Ref<DisplayObject> createTicked(const Value& entry, const std::string& below = {}, const Ref<DisplayObject>& side = nullptr);

/// Whether he is there, as markup.
std::string onlineState(const Value& entry);
/// Takes him to the top of his list.
Ref<DisplayObject> createStar(const Value& username, void (*pin)(const Value& username));

} // namespace playerRow
} // namespace game
