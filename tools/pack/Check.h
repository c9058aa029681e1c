#pragma once

#include <string>
#include <vector>

/// What is missing in the packed content or contradicts itself; empty when all is well.
/// `sources` is the folder of the game's code, whose texts and pictures must exist.
std::vector<std::string> findFaults(const std::string& content, const std::string& application, const std::string& sources);
