/*
 * Asks for the list of one kind and passes the matching replies on to the derived panel.
 */
#include "client/game/operation/core/OperationPanel.h"

#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "protocol/Events.h"

namespace game {

void OperationPanel::initialize()
{
    LayoutGroup::initialize();
    resize(WIDTH, height_);
    // Listens before it asks, so the answer can't be missed.
    Conn::onReply(Protocol::S_OPERATION_LIST, this, &OperationPanel::takeReply);
    SendMessage::sendGetOperationList(kind_);
}

void OperationPanel::takeReply(const Value& data)
{
    if (data["type"].toInt() != kind_)
        return;
    if (data["list"].isList()) {
        hasList_ = true;
        takeList(data);
    }
    // Comes after the list, so a reply with both works; an update before any list is dropped.
    if (hasList_ && !data["update"].isNull())
        takeUpdate(data["update"].toInt(), data["status"].toInt());
}

} // namespace game
