/*
 * Shows the other members of the player's alliance, each in a row from which aid can be sent.
 * made() lays out the page with the note and the button hidden, then shows the member list already
 * held or asks the server for one. showMembers() builds the rows anew on each MEMBERS_UPDATE, so
 * the page follows changes while it is open.
 */
#include "client/game/city/buildingContent/NetworkContentInAlliance.h"

#include <algorithm>

#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/buildingContent/NetworkListItem.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {

void NetworkContentInAlliance::made()
{
    BuildingContent::made();
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto about = BuildingManager::addBuildingDes($("通过网络中心，你可以将资源运送给盟友！"), this);
    about->setX((640 - about->width()) / 2);
    // The line sits right under the description, and the list starts 8 below the line's upper
    // edge.
    const double top = about->height() + 8;
    MapUIUtils::createImage("tiao1", this)->setY(top - 8);

    list_ = addNew<List>();
    list_->setSelectable(false);
    list_->setRowHeight(NetworkListItem::HEIGHT);
    list_->setY(top);
    list_->resize(640, BuildingInfoScreen::contentHeight - top - FOOT);
    list_->setRowContent([](const Value& member) { return make<NetworkListItem>(member); });

    alone_ = add(DisplayUtil::createEmptyNote($("You have no allies yet."), top + 30));
    // Hidden until the members are known, so a player with allies doesn't read that there are none
    // while the request is on its way.
    alone_->setVisible(false);
    info_ = addButton("More Information", DisplayUtil::BUTTON_BLUE, 0, 1, {this, &NetworkContentInAlliance::showInfo});
    info_->setVisible(false);

    AllianceManager& alliance = *SceneManager::getInstance().allianceManager;
    // Listening starts before the request, so its answer is not missed.
    alliance.on(AllianceManager::MEMBERS_UPDATE, this, &NetworkContentInAlliance::showMembers);
    // Null means the list was never received; an empty list is shown as it is and asks for
    // nothing.
    if (alliance.memberList.isNull())
        SendMessage::sendGetMemberList(RoleData::allianceId);
    else
        showMembers();
}

void NetworkContentInAlliance::showMembers()
{
    // The rows go into a new list, so leaving out the player and sorting don't disturb the
    // manager's own order.
    Value others = Value::list();
    for (const Value& member : SceneManager::getInstance().allianceManager->memberList.items())
        if (member["username"].toText() != RoleData::userName)
            others.push(member);
    auto& rows = others.mutableItems();
    // Higher ranks come first, and a stable sort keeps members of equal rank in the order
    // received: ranks 2, 4, 2 become 4 and then the two 2s as they were.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Value& a, const Value& b) { return a["legionright"].toInt() > b["legionright"].toInt(); });
    // Must be asked before the next line moves `others` away.
    alone_->setVisible(others.empty());
    list_->setDataProvider(std::move(others));
    list_->dataProvider()->updateAll(); // ranks may be new
    info_->setVisible(true);
}

} // namespace game
