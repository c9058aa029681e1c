/*
 * Fills a screen with the alliance's members, grouped by rank under headers, from the member list
 * that the alliance manager holds. The list and the reply handlers are set up first; the member
 * list is requested if the manager has none yet. A reply either takes one member's row out of the
 * shown list or builds the groups anew. Each row but the player's own has a button, whose label
 * and effect depend on `eType`: it asks for reinforcement details or opens the management pop-up.
 */
#include "client/game/alliance/member/MemberScreen.h"

#include <algorithm>
#include <vector>

#include "client/Manager/AllianceManager.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/AlliancePower.h"
#include "client/game/alliance/RankIcon.h"
#include "client/game/alliance/member/ManagePop.h"
#include "client/game/alliance/war/HelpOthersPop.h"
#include "client/game/datas/UIType.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Alliance.h"
#include "protocol/War.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/Screen.h"

namespace game {

SCREEN(MemberScreen, "allianceMember")

namespace {

constexpr double kWidth = 640, kNameWidth = 330, kButtonWidth = 170, kButtonHeight = 56;

/// The members of one rank, the strongest first.
Value membersOf(const Value& all, int rank)
{
    // An empty result is a normal case, which showMembers uses to leave the rank out.
    Value members = Value::list();
    for (const Value& member : all.items())
        if (member["legionright"].toInt() == rank)
            members.push(member);
    auto& items = members.mutableItems();
    // Stable, so that members of equal power keep their order from the full list: powers 300, 500,
    // 300 become 500, then the first 300, then the second.
    std::stable_sort(items.begin(), items.end(),
                     [](const Value& a, const Value& b) { return a["power"].toNumber() > b["power"].toNumber(); });
    return members;
}

// Called by the list for each group that showMembers pushes; it reads the keys "rank" and "header"
// set there, so these names must agree.
Ref<DisplayObject> makeHeader(const Value& group)
{
    const auto header = make<Header>();
    header->addStyleName(Component::CUSTOM_HAADER);
    header->setLeftItems(
        {createRankIcon(group["rank"], 0.8),
         DisplayUtil::createLabel(group["header"].toText(), {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true})});
    return header;
}

} // namespace

MemberScreen::MemberScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void MemberScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createList();
    // Needs list_, so createList comes before it. With no member list yet it does nothing, and the
    // list stays empty until a reply comes.
    showMembers();
    Conn::onReply(Protocol::S_ALLIANCE_MEMBER_LIST, this, &MemberScreen::takeChange);
    Conn::onReply(Protocol::S_MEMBER_HELP_INFO, this,
                  [](Event& event) { PopUpManager::addPopUp(make<HelpOthersPop>(event.data)); });
    // Asked for after both handlers are in place, so that the answer finds takeChange waiting. A
    // list that the manager already has is shown without a request.
    if (_sceneManager.allianceManager->memberList.isNull())
        SendMessage::sendGetMemberList(RoleData::allianceId);
}

void MemberScreen::createList()
{
    list_ = addNew<GroupedList>();
    list_->resize(kWidth, h());
    list_->setSelectable(false);
    list_->setHeaderStyleName(Component::RED_BG_HEADER_RENDER);
    list_->setHeaderContent(&makeHeader);
    list_->setRowContent([this](const Value& member) { return makeRow(member); });
}

void MemberScreen::showMembers()
{
    const Value& members = _sceneManager.allianceManager->memberList;
    if (members.isNull())
        return;
    Value groups = Value::list();
    // Goes from the highest rank down to the lowest, both included. A rank without members gets no
    // group, so no header stands alone; a member whose rank lies outside this range isn't shown.
    for (int rank = AllianceRight::RIGHT_MAX; rank >= AllianceRight::RIGHT_MIN; --rank)
        if (const Value children = membersOf(members, rank); children.size() > 0)
            groups.push(Value::object({{"header", $("Rank {0}", rank)}, {"rank", rank}, {"children", children}}));
    list_->setGroups(groups);
    list_->dataProvider()->updateAll();
    setTitle($("Member"));
}

// A reply with a "del_member" object concerns a single departure, so just that row goes. Any other
// reply rebuilds the groups from the manager's list, not from the data passed in here.
void MemberScreen::takeChange(const Value& data)
{
    if (data["del_member"].isObject())
        removeMember(data["del_member"]["username"].toText());
    else
        showMembers();
}

// Searches the groups in display order for the first member with this user name. A name that isn't
// in the list changes nothing.
void MemberScreen::removeMember(const std::string& userName)
{
    const auto& groups = list_->groups().items();
    for (int g = 0; g < static_cast<int>(groups.size()); ++g) {
        const auto& members = groups[g]["children"].items();
        const auto found = std::find_if(members.begin(), members.end(),
                                        [&](const Value& member) { return member["username"].toText() == userName; });
        if (found == members.end())
            continue;
        // Removing the last member takes the whole group along, so that no header is left without
        // rows; in a group of three, a match at the third place removes row 2. The return matters:
        // `groups` and `members` refer to the list's own data, which must not be walked further
        // after the removal.
        return members.size() == 1 ? list_->removeGroup(g) : list_->removeRow(g, static_cast<int>(found - members.begin()));
    }
}

Ref<DisplayObject> MemberScreen::makeRow(const Value& member)
{
    const auto row = make<RowView>(kWidth);
    row->setIcon(MapUIUtils::createImage("alliance/a14"));

    const auto body = make<LayoutGroup>();
    body->setLayout(Layout::vertical(4));
    body->add(DisplayUtil::createLabel(
        member["role"].toText(),
        {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kNameWidth}));
    const auto power = body->add(DisplayUtil::createHorizontalLayoutGroup(6, Align::Left));
    MapUIUtils::createImage("alliance/power", power)->setScale(0.5);
    power->add(DisplayUtil::createLabel(Utils::numFormat(member["power"].toNumber())));
    row->setBody(body);

    // The player's own row is recognised by the role name and gets no button, as he can neither
    // manage nor reinforce himself here.
    if (member["role"].toText() != RoleData::roleName) {
        // The lambda captures `member` itself, since the parameter is a reference that need not
        // last until the button is pressed.
        const auto button = DisplayUtil::createBtn1($(eType == UIType::ALLIANCE_SUPPORT ? "增援" : "Manage"), nullptr,
                                                    {this, [this, member](Event&) { act(member); }},
                                                    {.width = kButtonWidth, .height = kButtonHeight});
        row->setSide(button);
    }
    return row;
}

void MemberScreen::act(const Value& member) const
{
    if (eType == UIType::ALLIANCE_SUPPORT)
        return SendMessage::sendMemeberHelpInfo(member["username"]);
    // Set before the pop-up is made, so that the manager already names the chosen member when
    // ManagePop is built.
    _sceneManager.allianceManager->activeMemeberRole = member["role"].toText();
    PopUpManager::addPopUp(make<ManagePop>(screen<MemberScreen>()));
}

} // namespace game
