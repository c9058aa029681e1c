/*
 * Fills the paged alliance list with rows that offer to join, and tells the player when the server
 * has taken an application.
 */
#include "client/game/alliance/join/JoinSprite.h"

#include "client/net/Conn.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "protocol/Alliance.h"

namespace game {
namespace {

Ref<AllianceRow> createRow(const Value& alliance)
{
    const auto row = make<AllianceRow>(alliance, alliance["power"].toText());
    row->offerToJoin();
    return row;
}

} // namespace

JoinSprite::JoinSprite(double height) : AlliancePages(height, &createRow) {}

void JoinSprite::initialize()
{
    // The base class sets itself up before the reply handler is added.
    AlliancePages::initialize();
    Conn::onReply(Protocol::S_ADD_APPLICATION_OK, this, [](Event&) { Alerts::tell($("申请成功")); });
}

} // namespace game
