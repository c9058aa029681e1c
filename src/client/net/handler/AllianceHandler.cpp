#include "client/net/handler/AllianceHandler.h"

#include <utility>

#include "client/game/Game.h"
#include "client/game/alliance/RecommendBtn.h"
#include "client/game/mainUI/ActivityButtonSprite.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/mainUI/MainUIButtonID.h"
#include "client/net/Protocol.h"

namespace game {

AllianceHandler::AllianceHandler()
{
    ignore({Protocol::S_ALLIANCE_MEMBER_LIST, Protocol::S_ALLIACE_DISBAND, Protocol::S_ALLIANCE_HELP_LIST,
            Protocol::S_ALLIANCE_HELP_ALL, Protocol::S_ALLIANCE_ONE_HELP, Protocol::S_ALLIANCE_HELP_REQ,
            Protocol::S_ALLIANCE_BE_HELP, Protocol::S_APPLICATION_LIST, Protocol::S_ALLIANCE_GIFT_NOTICE,
            Protocol::S_CHANGEJOIN});
    listen(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, &AllianceHandler::joined);
}

/// Alliances are no longer recommended.
void AllianceHandler::joined(const Value&)
{
    MainUI* hud = Game::hud();
    if (hud && std::exchange(hud->recommednBtn, nullptr))
        hud->buttonSprite->removeButton(MainUIButtonID::gongHuiTuiJian);
}

} // namespace game
