#pragma once

#include <array>
#include <vector>

#include "localserver/rules/Cost.h"
#include "localserver/rules/Materials.h"
#include "rules/Crafting.h"

namespace server {

class Tables;

/// What comes of materials at the workbench.
namespace crafting {

using rules::kMostQuality;

/// The money and time that a row of `equipment` takes.
Cost cost(const Player& player, const Value& blueprint);
/// How often each quality, from 1, comes of these materials; the sum is 1. Every unit gives weight to the
/// results between the lowest and the highest quality in use.
std::array<double, kMostQuality> chances(const Tables& tables, const std::vector<Material>& units);
int drawQuality(Player& player, const std::vector<Material>& units);
/// A new piece in storage, which nobody has been told of.
Value piece(Player& player, int blueprint, int quality);

} // namespace crafting
} // namespace server
