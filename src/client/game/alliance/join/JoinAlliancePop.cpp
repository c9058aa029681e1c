/*
 * Asks the server for alliances to recommend and shows its answer as a list in a popup. The
 * widgets are built first, then the reply handlers are registered, and the request goes out last,
 * so an answer finds everything it needs. Joining is left to the rows. The popup closes when a row
 * calls back or when the server reports that the player has been let in.
 */
#include "client/game/alliance/join/JoinAlliancePop.h"

#include "client/App.h"
#include "client/game/alliance/join/AllianceRow.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Alliance.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

// The list starts 118 down and is 140 shorter than height_, which leaves 22 below it.
constexpr double kEdges = 140, kListY = 118;

} // namespace

/// As high as the screen.
JoinAlliancePop::JoinAlliancePop() : WidePop(App::STAGE_HEIGHT / App::getScaleX(), $("Join an Alliance")) {}

void JoinAlliancePop::initUI()
{
    addText($("加入联盟免费获得100燃料"), 62, 510)->setFormat({.size = 20, .color = ink::GOOD, .align = Align::Center});
    createList();
    Conn::onReply(Protocol::S_ALLIANCE_LIST, this, &JoinAlliancePop::showAlliances);
    Conn::onReply(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, this, &JoinAlliancePop::closePop); // somebody has let him in
    SendMessage::sendCommendAllianceList();
}

void JoinAlliancePop::createList()
{
    list_ = addNew<List>();
    list_->moveTo((WIDTH - AllianceRow::WIDTH) / 2, kListY);
    list_->resize(AllianceRow::WIDTH, height_ - kEdges);
    list_->setSelectable(false);
    list_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    list_->setRowHeight(AllianceRow::HEIGHT);
    list_->setRowContent([this](const Value& alliance) {
        const auto row = make<AllianceRow>(alliance, alliance["power"].toText());
        row->offerToJoin([this] { closePop(); });
        return row;
    });
    empty_ = add(DisplayUtil::createEmptyNote($("当前没有可加入的联盟，当会议室等级到达5级后。你可以建立一个联盟，领取奖励"),
                                              kListY + 60));
}

void JoinAlliancePop::showAlliances(const Value& data)
{
    const Value& alliances = data["legions"];
    // A reply without a proper list still gives the widget an empty one, never a null provider.
    list_->setDataProvider(alliances.isList() ? alliances : Value::list());
    if (alliances.size() == 0)
        empty_->setVisible(true);
}

} // namespace game
