#pragma once

#include <string>

/// Plays the effects and the music of sounds.txt into assets/music.
void packSounds(const std::string& content, const std::string& output);
