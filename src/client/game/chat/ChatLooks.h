#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/TextField.h"

namespace game {

class ChatItemVO;

/// How lines look where there is room for one row of letters only.
namespace chatLooks {

/// "VIP3" in yellow, as markup.
std::string vip(const ChatItemVO& line);
/// " [TAG] Name: ", as plain text; without an alliance, or without `withTag`, only the name.
std::string speaker(const ChatItemVO& line, bool withTag = true);
/// A single row of text, which ends in dots where there is no more room.
Ref<TextField> row(double width, const TextFormat& format);

} // namespace chatLooks
} // namespace game
