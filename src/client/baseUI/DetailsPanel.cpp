/*
 * Ties the talk with the server to the panel's time on the stage: entering it empties the texts
 * and asks for the details of id, which must be set by then, and leaving it ends the listening.
 */
#include "client/baseUI/DetailsPanel.h"

#include "client/App.h"
#include "client/core/AppEvent.h"
#include "client/net/Conn.h"
#include "protocol/Map.h"
#include "runtime/net/TcpSocket.h"

namespace game {

void DetailsPanel::made()
{
    BasePanel::made();
    on("addedToStage", this, &DetailsPanel::addStageHandler);
    on("removedFromStage", this, &DetailsPanel::removeStageHandler);
}

void DetailsPanel::addStageHandler()
{
    clearTxt();
    // Listening starts before the request goes out.
    App::socket->on(AppEvent::CONN_ECHO, this, &DetailsPanel::onConnEchoHandler);
    Conn::send(Protocol::C_MAP_BUILDING_INFO_DATA, {{"id", id}});
}

void DetailsPanel::removeStageHandler() { App::socket->off(AppEvent::CONN_ECHO, this, &DetailsPanel::onConnEchoHandler); }

} // namespace game
