#pragma once

#include "client/core/BaseScreen.h"
#include "client/net/SendMessage.h"

namespace game {

/// One button that ends something, after a question.
class FarewellScreen : public BaseScreen {
public:
    using Send = void (*)(const SendMessage::Text& allianceId);

    FarewellScreen(const char* label, const char* question, Send send);

protected:
    void assetsLoaded() override;

private:
    void ask();

    const char* label_;
    const char* question_;
    Send send_;
};

/// Leaves the alliance.
class LeaveScreen : public FarewellScreen {
public:
    LeaveScreen();
};

/// Disbands the alliance.
class DisbandScreen : public FarewellScreen {
public:
    DisbandScreen();
};

} // namespace game
