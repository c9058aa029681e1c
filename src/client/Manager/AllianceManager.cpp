/*
 * Keeps the client's picture of the player's alliance and opens the windows that show it. Server
 * messages enter through update, updateHelp and updateApplications, which take a whole list first
 * and then apply single changes to it. Members and applications stay null until a whole list has
 * come, and changes that arrive before it are dropped, while the help list is an empty list from
 * init onwards. Leaving, disbanding and a change of player all pass through clear, which also
 * empties the war manager's rally and defense lists. Entries are matched by user name, and
 * requests for help by their type as well.
 */
#include "client/Manager/AllianceManager.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <utility>

#include "client/App.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/WarManager.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/alliance/AlliancePower.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Alerts.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

class AllianceInfoScreen;
class AppliacationScreen;
class ChangeJoinScreen;
class ChangeNoticeScreen;
class DisbandScreen;
class HelpScreen;
class LeaveScreen;
class NoAllianceScreen;
class SymbolScreen;

namespace {

/// Removes the first entry of a list that a test finds.
template <class Test> void removeFirst(Value& list, Test test)
{
    // The position is worked out from the iterators before the list is touched, since removing an
    // entry may invalidate them. A list without a match stays as it is, and of several matches the
    // first one goes.
    const auto& items = list.items();
    const auto found = std::find_if(items.begin(), items.end(), test);
    if (found != items.end())
        list.removeAt(static_cast<std::size_t>(found - items.begin()));
}

// Gives a null Value when nothing matches, so callers test isNull before they use it.
// updateOrAddMember and updateHelp write to the result, and this works because it stands for the
// entry in the list.
template <class Test> Value first(const Value& list, Test test)
{
    const auto& items = list.items();
    const auto found = std::find_if(items.begin(), items.end(), test);
    return found != items.end() ? *found : Value();
}

// The name is taken out as text and held by the returned test, which therefore doesn't depend on
// the argument living on.
auto isOf(const Value& userName)
{
    return [name = userName.toText()](const Value& entry) { return entry["username"].toText() == name; };
}

/// Requests for help are told apart by who asks for what kind of job.
auto isRequest(const Value& request)
{
    // Both parts have to agree: a player who asks for help with type 1 and type 2 has two separate
    // requests, and deleting one leaves the other.
    return [kind = request["type"].toInt(), mine = isOf(request["username"])](const Value& entry) {
        return entry["type"].toInt() == kind && mine(entry);
    };
}

} // namespace

// Another player on the same connection must not see the former one's alliance. A plain reset
// isn't enough for this, because init leaves the alliance, its members and its applications alone.
AllianceManager::AllianceManager()
{
    _sceneManager.netManager->on(NetManager::ANOTHER_PLAYER, this, &AllianceManager::forgetPlayer);
}

// Runs on each reset too, so it sets the founding form back to its defaults. helpList becomes an
// empty list and not null, because updateHelp pushes to it without a check.
void AllianceManager::init()
{
    symbolId = Utils::ranRange(1, 5);
    languageId = 1;
    activeBarType = 2;
    allianceJoinSet = 0;
    helpList = Value::list();
    initOptionsData();
}

void AllianceManager::initOptionsData()
{
    // The whole table is assigned, not appended to, so a repeated init doesn't double the rows.
    // The order here is also the order that getOptionsByRight returns.
    allianceOptions = {
        {AlliancePower::DISMISS, $("Disband Alliance"), &screen<DisbandScreen>(), "alliance/disband", 1},
        {AlliancePower::EXIT, $("Leave Alliance"), &screen<LeaveScreen>(), "alliance/quit", 2},
        {AlliancePower::APPROVE, $("联盟申请"), &screen<AppliacationScreen>(), "alliance/approve", 3},
        {AlliancePower::INFO, $("更改通知"), &screen<ChangeNoticeScreen>(), "alliance/notice", 4},
        {AlliancePower::JOIN, $("联盟加入模式"), &screen<ChangeJoinScreen>(), "alliance/a9", 5},
        {AlliancePower::MAIL, $("群发邮件"), nullptr, "alliance/a10", 6},
    };
}

// clear leaves applications, gift level, the typed name and tag, and the remembered id alone, so
// these are dropped here. With lastAlliance_ empty, the next belongTo with an id counts as a
// change.
void AllianceManager::forgetPlayer()
{
    clear();
    applicationList = {};
    giftLevel = 0;
    allianceName.clear();
    allianceTag.clear();
    lastAlliance_.clear();
}

void AllianceManager::belongTo(const std::string& allianceId)
{
    // exchange stores the new id and hands back the old one for the comparison. After "7", a
    // second "7" keeps both lists, while "9" drops them until whole lists come again. An empty id
    // changes nothing, not even the remembered one.
    if (!allianceId.empty() && std::exchange(lastAlliance_, allianceId) != allianceId) {
        memberList = {};
        applicationList = {};
    }
}

void AllianceManager::clear()
{
    allianceInfo = {};
    memberList = {};
    _sceneManager.warManager->rallyList.clear();
    _sceneManager.warManager->defenseList.clear();
    helpList = Value::list();
    activeMemeberRole.clear();
}

// A message may carry a whole list, changed members and a removal together. They are applied in
// that order, so the changes land in the new list. When the removed member is the player himself,
// left empties everything, and the event then goes out with a null list.
void AllianceManager::update(const Value& data)
{
    if (data["list_member"].isList())
        memberList = data["list_member"];
    updateOrAddMember(data["member"]);
    if (const Value& gone = data["del_member"]; gone.isObject()) {
        if (isOf(RoleData::userName)(gone))
            left();
        else
            deleteMember(gone);
    }
    dispatchWith(MEMBERS_UPDATE, memberList);
}

void AllianceManager::updateOrAddMember(const Value& members)
{
    // Without a whole list a few members would pass for the complete alliance, so news about
    // single ones is ignored until then.
    if (!memberList.isList())
        return;
    for (const Value& member : members.items()) {
        Value known = first(memberList, isOf(member["username"]));
        if (known.isNull()) {
            memberList.push(member);
            continue;
        }
        // For a known member these three fields are replaced and the others keep their values. A
        // new member is stored above with everything the message holds.
        for (const char* key : {"legionright", "power", "role"})
            known.set(key, member[key]);
    }
}

void AllianceManager::deleteMember(const Value& member)
{
    if (memberList.isList())
        removeFirst(memberList, isOf(member["username"]));
}

/// The player himself has left or was removed.
void AllianceManager::left()
{
    // Windows and pop-ups go before the alert is raised, so that the sweep can't take the alert
    // with it.
    closeScreens();
    Alerts::tell($("你已经离开联盟."));
    clear();
    RoleManager::instance->setMessageBall(Value::object({{"apply", 0}}));
}

// Gives the first member in list order whose role matches, or null. activeMember relies on the
// null to notice that the chosen member is gone.
Value AllianceManager::getMemberInfoByRole(const std::string& role) const
{
    return first(memberList, [&](const Value& member) { return member["role"].toText() == role; });
}

// The steps build on each other: a new list replaces the old one, then additions, removals and new
// counts are applied to it. A request that is both added and deleted in one message therefore ends
// up removed. An update for an unknown request is ignored, and for a known one it changes the
// count alone.
void AllianceManager::updateHelp(const Value& data)
{
    if (data["list"].isList())
        helpList = data["list"];
    for (const Value& request : data["list_add"].items())
        helpList.push(request);
    for (const Value& request : data["list_del"].items())
        removeFirst(helpList, isRequest(request));
    for (const Value& request : data["list_update"].items())
        if (Value known = first(helpList, isRequest(request)); !known.isNull())
            known.set("count", request["count"]);
}

void AllianceManager::helpedAll()
{
    auto& requests = helpList.mutableItems();
    // The test is negated, so everything that isn't the player's own goes. With requests by A, B
    // and the player, just the player's stay, and getHelpNum then gives 0.
    requests.erase(std::remove_if(requests.begin(), requests.end(), std::not_fn(isOf(RoleData::userName))), requests.end());
}

void AllianceManager::updateApplications(const Value& data)
{
    if (data["list"].isList())
        applicationList = data["list"];
    if (!applicationList.isList())
        return;
    if (data["add"].isObject())
        applicationList.push(data["add"]);
    // Entries of "del" are bare user names and not objects, which is why they go to isOf directly.
    // Removal comes after the addition, so a name in both ends up removed.
    for (const Value& userName : data["del"].items())
        removeFirst(applicationList, isOf(userName));
}

int AllianceManager::getHelpNum() const
{
    const auto& requests = helpList.items();
    return static_cast<int>(std::count_if(requests.begin(), requests.end(), std::not_fn(isOf(RoleData::userName))));
}

std::vector<AllianceManager::Option> AllianceManager::getOptionsByRight() const
{
    std::vector<Option> allowed;
    std::copy_if(allianceOptions.begin(), allianceOptions.end(), std::back_inserter(allowed),
                 [](const Option& option) { return mayRank(RoleData::allianceRight, option.power); });
    return allowed;
}

// The right is granted by exactly 1 in the rank's column; another number counts as a refusal.
bool AllianceManager::mayRank(int rank, const std::string& power) { return RAlliancePower::get(rank).column(power).toInt() == 1; }

bool AllianceManager::haveApproveRight() const { return mayRank(RoleData::allianceRight, AlliancePower::APPROVE); }

// Reads the level from the last row, so the table has to be sorted by level and must have at least
// one row.
int AllianceManager::maxGiftLv() const
{
    return RAllianceGiftLevel::getAt(RAllianceGiftLevel::recordsLength() - 1).AllianceGiftLevel();
}

int AllianceManager::getsymbolId() const
{
    for (int i = 0, languages = RLanguage::recordsLength(); i < languages; ++i)
        if (const RLanguage& language = RLanguage::getAt(i); language.languageTip() == App::lang)
            return language.id();
    return 1;
}

std::string AllianceManager::getAllianceIconPath(int icon)
{
    return "assets/images/alliance/icon_" + std::to_string(icon) + ".png";
}
std::string AllianceManager::getGiftIcon(int icon) { return "assets/images/gifticon/level" + std::to_string(icon) + ".png"; }

void AllianceManager::openHelpScreen() { _sceneManager.navManager->showScreen(screen<HelpScreen>()); }

void AllianceManager::openNoAllianceWindow()
{
    _sceneManager.navManager->initNavigator(
        {{screen<NoAllianceScreen>(), true, {{"showSymbol", screen<SymbolScreen>()}, {"complete", NavManager::closeNav}}}});
}

// When the alliance screen is already up, it is left untouched. Otherwise the old screens are
// cleared before the navigator is set up afresh.
void AllianceManager::openHasAllianceWindow()
{
    Navigator& navigator = *Game::instance->navigator;
    if (navigator.hasScreen(screen<AllianceInfoScreen>().NAME))
        return;
    navigator.finishTransition(); // it refuses to clear during one
    navigator.removeAllScreens();
    _sceneManager.navManager->initNavigator({{screen<AllianceInfoScreen>(), true, {{"complete", NavManager::closeNav}}}});
}

void AllianceManager::closeAllianceWindow()
{
    const Navigator& navigator = *Game::instance->navigator;
    // Screens are closed if one of the two alliance windows is open, so a player busy elsewhere
    // isn't thrown out of his window. The alert and the clearing happen in either case.
    if (navigator.hasScreen(screen<NoAllianceScreen>().NAME) || navigator.hasScreen(screen<AllianceInfoScreen>().NAME))
        closeScreens();
    Alerts::tell($("联盟已解散."));
    clear();
}

/// And the windows above them, which offer things to do in an alliance that is gone.
void AllianceManager::closeScreens()
{
    PopUpManager::removeAllPopUps();
    _sceneManager.navManager->destoryNav();
}

} // namespace game
