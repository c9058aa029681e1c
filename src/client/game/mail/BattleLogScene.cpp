/*
 * Shows a shared battle report by its id, from the chat manager's cache or from the server.
 * Replies go into that cache under their own uid, so opening the same report again needs no
 * request. The properties must be applied before the assets are loaded, because the id decides
 * what is looked up.
 */
#include "client/game/mail/BattleLogScene.h"

#include "client/Manager/ChatManager.h"
#include "client/core/SceneManager.h"
#include "client/game/mail/BattleMail.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "protocol/Chat.h"

namespace game {

SCREEN(BattleLogScene, "BattleLogScene")

BattleLogScene::BattleLogScene() : BaseScreen(AssetsTagInXml::MAIL) { setTitle($("战报日志")); }

void BattleLogScene::applyProperties(const Value& properties) { battleLogMailId = properties["battleLogMailId"].toText(); }

void BattleLogScene::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // The handler is registered before the request goes out, so the reply can't be missed.
    Conn::onReply(Protocol::S_SHARE_BATTLE_LOG_GET_INFO, this, &BattleLogScene::receive);
    const Value& known = _sceneManager.chatManager->shareBattleLogMailInfoManager[battleLogMailId];
    if (known.isObject())
        show(known);
    else
        Conn::send(Protocol::C_SHARE_BATTLE_LOG_GET_INFO, {{"uid", battleLogMailId}});
}

/// An answer to an earlier request is kept, too, but not shown.
void BattleLogScene::receive(const Value& report)
{
    const std::string uid = report["uid"].toText();
    Value& known = _sceneManager.chatManager->shareBattleLogMailInfoManager;
    // A report that is already cached stays as it is.
    if (!known[uid].isObject())
        known.set(uid, report);
    if (uid == battleLogMailId)
        show(report);
}

void BattleLogScene::show(const Value& report)
{
    // Clears what an earlier call has shown, so reports don't pile up.
    removeChildren(true);
    addNew<BattleMail>(Value::object({{"body", report}, {"date", report["time"]}, {"isShareBattleLog", true}}));
}

} // namespace game
