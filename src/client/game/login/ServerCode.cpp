/*
 * Finds the account service's code for the running edition by searching a small constant table
 * that pairs application ids with the codes of `ServerCode`.
 */
#include "client/game/login/ServerCode.h"

#include "client/App.h"
#include "client/globals/AppID.h"

namespace game {

std::string ServerCode::getCode()
{
    static constexpr struct {
        const char* appID;
        const char* code;
    } codes[] = {
        {AppID::APP_Marrowgate, Marrowgate}, {AppID::APP_Ashvale, Ashvale},
        {AppID::APP_Grimhollow, Grimhollow}, {AppID::APP_Test, test},
        {AppID::APP_Kestrelle, Kestrelle},
    };
    for (const auto& edition : codes)
        if (App::appID == edition.appID)
            return edition.code;
    return {};
}

} // namespace game
