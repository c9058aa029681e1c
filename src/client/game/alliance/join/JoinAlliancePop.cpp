#include "client/game/alliance/join/JoinAlliancePop.h"

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/game/alliance/join/AllianceRow.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/net/SendMessage.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdges = 140, kListY = 118;

} // namespace

JoinAlliancePop::JoinAlliancePop() : height_(App::STAGE_HEIGHT / App::getScaleX()) { setScale(App::getScaleX()); }

void JoinAlliancePop::initialize()
{
    LayoutGroup::initialize();
    addNew<TileBackground>(height_, TileBackground::TYPE_1);
    createHead();
    createList();
    Conn::onReply(Protocol::S_ALLIANCE_LIST, this, &JoinAlliancePop::showAlliances);
    Conn::onReply(Protocol::S_ALLIANCE_CREATE_JOIN_SUCCESS, this, &JoinAlliancePop::closePop); // somebody has let him in
    SendMessage::sendCommendAllianceList();
}

void JoinAlliancePop::createHead()
{
    add(DisplayUtil::createLabel($("Join an Alliance"), {.x = 70,
                                                         .y = 9,
                                                         .size = type::LARGE,
                                                         .color = ink::BRIGHT,
                                                         .bold = true,
                                                         .align = Align::Center,
                                                         .shrinks = true,
                                                         .width = kWidth - 140}));
    add(DisplayUtil::createLabel($("加入联盟免费获得100燃料"),
                                 {.x = 40, .y = 62, .color = ink::GOOD, .align = Align::Center, .wordWrap = true, .width = 510}));
    const auto close = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn", 20, ink::BRIGHT, kWidth - 76, 16));
    close->setName("close");
    close->onTriggered(this, &JoinAlliancePop::closePop);
}

void JoinAlliancePop::createList()
{
    list_ = addNew<List>();
    list_->moveTo((kWidth - AllianceRow::WIDTH) / 2, kListY);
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
    list_->setDataProvider(alliances.isList() ? alliances : Value::list());
    if (alliances.size() == 0)
        empty_->setVisible(true);
}

void JoinAlliancePop::closePop() { PopUpManager::removePopUp(this, true); }

} // namespace game
