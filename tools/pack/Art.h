#pragma once

#include <string>

/// Draws the pictures of the game and packs them into its atlases: from SOURCE/art to the
/// picture folders of OUTPUT. Does nothing where neither sources nor tool have changed.
void packArt(const std::string& source, const std::string& output);
