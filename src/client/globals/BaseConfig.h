#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace game {

/// What an edition is registered as at outside services, and where its players find help.
class BaseConfig {
public:
    virtual ~BaseConfig() = default;

    std::string facebook_id;             ///< 15 digits
    std::string appsFlyer_devKey;        ///< 22 letters and digits
    std::string chartboost_appID;        ///< 24 hexadecimal digits
    std::string chartboost_appSignature; ///< 40 hexadecimal digits
    std::string gcm_projectNumber;       ///< 12 digits
    std::string googlePlay_publicKey;    ///< 392 characters of Base64
    std::string support_email;

    /// The edition's configuration, or null for an unknown application id.
    static std::unique_ptr<BaseConfig> factory(std::string_view appID);
    /// Name in `config/loader_NAME.xml`; empty for an unknown application id.
    static std::string getNameByPackageName(std::string_view appID);
};

} // namespace game
