#pragma once

#include <string>
#include <vector>

/// Packs pairs of samples as MP3.
std::string encodeMp3(const std::vector<float>& samples, int rate, bool stereo);
