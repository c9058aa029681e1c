#pragma once

#include <vector>

#include "localserver/alliances/Alliance.h"

namespace server {

class Tables;

/// The alliances with which the world was made: residents who live close together. The same in every run.
std::vector<Alliance> madeAlliances(const Tables& tables);

} // namespace server
