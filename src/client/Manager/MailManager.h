#pragma once

#include <string>

#include "client/core/BaseManager.h"

namespace game {

/// The mail box.
class MailManager : public BaseManager {
public:
    void openMailWindow();
    /// A new letter. Leads back to the screen that is open now.
    void openWriteMailWindow(const std::string& toRoleName);
};

} // namespace game
