#include "Art.h"

void packArt(const std::string&, const std::string&) {}
