/*
 * Settles the installation's id at the start: the saved one if secure storage is available,
 * otherwise the device's. `kept` remembers whether the id is in storage, so that `keep()` writes
 * only when it must.
 */
#include "client/game/login/UDID.h"

#include "client/App.h"
#include "client/core/Log.h"
#include "client/game/login/AccountData.h"
#include "client/globals/LocalData.h"
#include "runtime/device/Device.h"

namespace game {

void UDID::getUDID(const std::function<void()>& done)
{
    std::string& udid = App::accountData->udid;
    udid = LocalData::data["udid"].toText();
    kept = !udid.empty() && SecureStore::available();
    if (udid.empty() || !SecureStore::available()) {
        udid = Device::get().profile().deviceId;
        if (!udid.empty() && SecureStore::available()) {
            LocalData::data.set("udid", udid);
            kept = LocalData::saveData();
        }
    }
    if (udid.empty())
        Log::add("This device has no id, so the account service can't know it");
    done();
}

bool UDID::keep()
{
    // An id that the device itself preserves needs no saving.
    if (kept || Device::get().profile().lastingId)
        return true;
    LocalData::data.set("udid", App::accountData->udid);
    return kept = LocalData::saveData();
}

} // namespace game
