#pragma once

#include "localserver/Using.h"

namespace server {

class Player;

/// A wheel of prizes: a draw a day is free. Some prizes are boxes, with one thing for whoever doesn't pay for all.
namespace dailyDraw {

/// The item that opens the advanced draw, once and for all.
bool isPass(const Value& item);
/// What draws cost, and whether the free one is gone.
Value terms(Player& player);
/// Whoever left before the box was opened has its prize all the same.
void unpackForgotten(Player& player);
void draw(Player& player, int level);
/// Opens the box that waits; `all` pays for everything in it. Returns what the client is shown.
Value openBox(Player& player, const Value& level, const Value& id, bool all);

} // namespace dailyDraw
} // namespace server
