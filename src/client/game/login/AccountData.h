#pragma once

#include <optional>
#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// The account and the game server that the account service named last.
class AccountData {
public:
    static constexpr const char* BINDING_TYPE_1 = "1"; ///< e-mail
    static constexpr const char* BINDING_TYPE_2 = "2"; ///< Facebook
    static constexpr const char* BINDING_TYPE_3 = "3";

    // Absent while not asked since the last login, empty when nothing is bound.
    std::optional<std::string> bindingEmail;
    std::optional<std::string> bindingFacebook;
    int bindingState = 0;

    std::string userName;
    std::string pwd;
    std::string udid; ///< this installation
    Value serverList; ///< null before the first answer
    bool hasNewVersion = false;

    std::string hotUpdateUrl; ///< ends in a slash
    bool canCheckHotupdate = false;
    bool isServerStop = false;
    std::string serverName;
    std::string serverIP;
    int serverPort = 0;
    std::string sid;
    std::string uid;
    std::string serverVersion;
};

} // namespace game
