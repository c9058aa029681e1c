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
    /// A letter to a member of the alliance, or to all. Leads back to `completeScreen`, or out of the window without one.
    void openAllianceWriteMailWindow(const std::string& toRoleName, const std::string& completeScreen, bool toAll = false);
};

} // namespace game
