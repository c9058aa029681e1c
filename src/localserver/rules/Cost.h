#pragma once

#include "rules/Cost.h"

namespace server {

using rules::Cost;
using rules::kResources;
using rules::Resource;
using enum rules::Resource;

} // namespace server
