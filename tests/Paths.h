#pragma once

#include <string>

// Kept out of the tests' own files, so that another clone takes those from the compiler cache.

std::string contentDir(); ///< as packed for the game
std::string sourceDir();  ///< of the project
