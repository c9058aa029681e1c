#pragma once

#include <string>

/// Packs the ground of the world map from terrain.txt.
void packTerrain(const std::string& content, const std::string& output);
