#pragma once

#include "localserver/Using.h"

namespace server {

class Player;
enum class LetterKind;

/// What became of marches, scouts and trainings, as letters.
namespace reports {

/// The body is that of the report's kind; what lists show of it follows from it.
void add(Player& player, LetterKind kind, const Value& body);

/// The two sides in the body of a battle report, as its reader sees them. He may have been a helper on his.
const Value& fighterOf(const Value& body);
const Value& enemyOf(const Value& body);

/// {id, count} for each pair of a list of numbers.
Value pairs(const Value& list);
/// Amounts by resource name, for a list of codes and amounts.
Value resources(const Value& list);

} // namespace reports
} // namespace server
