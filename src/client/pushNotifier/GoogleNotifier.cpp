/*
 * Asks the device for a push token and keeps it in memory and in the saved local data.
 */
#include "client/pushNotifier/GoogleNotifier.h"

#include "client/App.h"
#include "client/globals/BaseConfig.h"
#include "client/globals/LocalData.h"
#include "runtime/device/Device.h"

namespace game {

GoogleNotifier::GoogleNotifier()
{
    // The project number is read from the configuration, so nothing is registered before that is
    // loaded.
    if (Device::get().pushSupported() && App::gameConfig)
        Device::get().registerPush(App::gameConfig->gcm_projectNumber, &GoogleNotifier::keepToken);
}

void GoogleNotifier::keepToken(const std::string& token)
{
    App::notificationTokenId = token;
    LocalData::data.set("pushToken", token);
    LocalData::saveData();
}

} // namespace game
