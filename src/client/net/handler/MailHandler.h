#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The mail box.
class MailHandler : public AbstractHandler {
public:
    MailHandler();
};

} // namespace game
