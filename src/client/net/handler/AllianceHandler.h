#pragma once

#include "client/net/AbstractHandler.h"

namespace game {

/// The player's alliance.
class AllianceHandler : public AbstractHandler {
public:
    AllianceHandler();

private:
    void takeMembership(const Value& data);
    void allianceHandler(const Value& message);
    void memberListHandler(const Value& message);
    void disbandHandler(const Value& message);
    void helpListHandler(const Value& message);
    void allHelpHandler(const Value& message);
    void helpNoticeHandler(const Value& message);
    void reqHelpNoticeHandler(const Value& message);
    void beHelpNoticeHandler(const Value& message);
    void applicationListHandler(const Value& message);
    void noticeHandler(const Value& message);
    void changeHandler(const Value& message);

    /// Tells the HUD how many wait for help, and what else has changed on the alliance's badge.
    void count(Value badge = Value::object());
};

} // namespace game
