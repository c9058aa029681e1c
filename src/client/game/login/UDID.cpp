#include "client/game/login/UDID.h"

#include "client/App.h"
#include "client/game/login/AccountData.h"
#include "client/globals/LocalData.h"
#include "runtime/device/Device.h"

namespace game {

void UDID::getUDID(const std::function<void()>& done)
{
    std::string& udid = App::accountData->udid;
    udid = LocalData::data["udid"].toText();
    if (udid.empty() || !SecureStore::available()) {
        udid = Device::get().profile().deviceId;
        if (!udid.empty() && SecureStore::available()) {
            LocalData::data.set("udid", udid);
            LocalData::saveData();
        }
    }
    done();
}

} // namespace game
