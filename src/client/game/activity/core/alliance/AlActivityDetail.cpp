/*
 * Fills the detail page of an alliance event with its sections: info, prizes, leaders, taking part
 * and the alliance's own rank. createSections() builds them in that order, and the groups it
 * stores are what removeSections() disposes of later. The section on taking part and the screen
 * behind its button both draw on sortedMembers(), so they agree on the order of the members.
 */
#include "client/game/activity/core/alliance/AlActivityDetail.h"

#include <algorithm>

#include "client/Manager/ActivityManager.h"
#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/activity/core/alliance/AlRankRewardsPop.h"
#include "client/game/activity/core/alliance/JoinAccssory.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/utils/Localization.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

// A declaration is enough here, since the screens serve only as type arguments of screen<>().
class AllianceActivityScreen;
class AllianceJoinScreen;

std::string AlActivityDetail::pointTitle() const { return $("联盟点数:"); }

// Sets the four group refs that removeSections() needs. The member list is requested last, and
// only while the manager has none, so building the page again doesn't repeat the request once a
// list is there.
void AlActivityDetail::createSections()
{
    createInfo();
    createPrizes();
    createLeaders();
    createJoin();
    const auto symbol = make<ImageLoader>();
    symbol->resize(100, 100);
    symbol->setSource(AllianceManager::getAllianceIconPath(RoleData::allianceIcon));
    // An alliance's entry bears its id.
    createOwnRank($("你可以查看你的联盟在此活动中的世界排名"), symbol,
                  "[" + RoleData::allianceName_ab + "]" + RoleData::allianceName, RoleData::allianceId, "你的联盟未进入前{0}名",
                  screen<AllianceActivityScreen>());
    // Whoever manages members from the list of those who take part needs their records.
    if (SceneManager::getInstance().allianceManager->memberList.isNull())
        SendMessage::sendGetMemberList(RoleData::allianceId);
}

void AlActivityDetail::createInfo()
{
    infoGroup = createGroup();
    addText(*infoGroup, $("这是一个全球联盟活动！这意味着所有城市的每个联盟都将相互竞争。全球联盟活动提供排行榜巨奖！"));
    addText(*infoGroup,
            $("联盟活动仅适用于联盟。和你的联盟合作，赢取活动点数！当你的联盟拿到一个奖品时，每个至少贡献了1点的人都能以"
              "联盟礼物的形式收到该奖品！"));
    addBar(*infoGroup);
    addText(*infoGroup, $("如何获取点数"), true);
    addText(*infoGroup, $("进行以下任何操作，即可在本次活动中获得点数。获得足够的点数即可赢取奖品！"));
    addActions(*infoGroup);
}

void AlActivityDetail::createPrizes()
{
    prizeGroup = createGroup($("奖品"));
    addText(*prizeGroup, $("注意：你必须至少获得1个点数才能获得联盟奖品。"));
    addText(*prizeGroup, $("执行以上操作即可获得点数。获取足够点数，即可获得一下奖品。你会以联盟礼物的形式获得所有奖品。"));
    addPrizes(*prizeGroup);
    addText(*prizeGroup, $("收到联盟活动奖励品后，你会在报告中收到一封电子邮件。"));
}

void AlActivityDetail::createLeaders()
{
    leaderGroup = createGroup($("活动引领者"));
    addText(*leaderGroup,
            $("活动得分最高的联盟将获得下列排行榜奖品。按下“查看所有奖品”，查看你的联盟可赢取的排行榜奖品完整列表！"));
    addLeaderRewards(*leaderGroup);
    addText(*leaderGroup, $("收到联盟活动奖励品后，你会在报告中收到一封电子邮件。"));
    // The id is read when the button is pressed, so the pop-up shows the event that data holds at
    // that moment.
    addButton(*leaderGroup, $("查看所有奖励"),
              {this, [this](Event&) { PopUpManager::addPopUp(make<AlRankRewardsPop>(data->id)); }});
}

void AlActivityDetail::createJoin()
{
    constexpr std::size_t kShown = 3;
    joinGroup = createGroup($("联盟参与"));
    addText(*joinGroup, $("你可以在这里跟踪参与活动的联盟成员"));
    const Value members = sortedMembers();
    // Shows at most three members: of ten, the three with the most points; of two, both; of none,
    // just the texts and the button. The rows are made without canManage, so they bear no Manage
    // button.
    for (std::size_t i = 0; i < std::min(kShown, members.size()); ++i)
        joinGroup->addNew<JoinAccssory>(members[i]);
    addButton(*joinGroup, $("查看全部"), {this, [this](Event&) { allHandler(); }});
}

// Sorts a new list, so the one in activityDetail keeps its order. The sort is stable: members A, B
// and C with 5, 9 and 5 points come out as B, A, C, so equal members don't swap places between
// calls.
Value AlActivityDetail::sortedMembers() const
{
    Value members = Value::list();
    for (const Value& member : activityDetail["list"].items())
        members.push(member);
    auto& items = members.mutableItems();
    std::stable_sort(items.begin(), items.end(),
                     [](const Value& a, const Value& b) { return a["point"].toNumber() > b["point"].toNumber(); });
    return members;
}

// Without members the button does nothing. Otherwise the whole sorted list goes to the next screen
// as its data, and "complete" names this event's screen.
void AlActivityDetail::allHandler()
{
    if (const Value members = sortedMembers(); members.size() > 0)
        SceneManager::getInstance().activityManager->openScreen(
            screen<AllianceJoinScreen>(), {{"complete", screen<AllianceActivityScreen>()}}, Value::object({{"data", members}}));
}

// Dereferences each ref without a test, so createSections() has to run first. A group added to the
// page as a member needs an entry here, too.
void AlActivityDetail::removeSections()
{
    for (const auto& group : {infoGroup, prizeGroup, leaderGroup, joinGroup})
        group->dispose();
}

} // namespace game
