#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// The mail box.
class MailManager : public BaseManager {
public:
    void openMailWindow();
};

} // namespace game
