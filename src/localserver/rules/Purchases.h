#pragma once

#include <map>
#include <string>

#include "localserver/Using.h"

namespace server {

class LocalServer;

/// Test purchases, in which nothing is paid: the shop signs a record, and its receipt brings the goods once.
namespace purchases {

using Form = std::map<std::string, std::string>;

/// Answers the shop's and the receipts' addresses; null for any other.
Value answer(LocalServer& server, const std::string& path, const Form& form);

} // namespace purchases
} // namespace server
