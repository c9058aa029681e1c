#pragma once

#include <string>

/// Draws the tap masks of plots, wall and help board from city.txt.
void packMasks(const std::string& content, const std::string& output);
