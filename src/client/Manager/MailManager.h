#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// The mail box.
class MailManager : public BaseManager {};

} // namespace game
