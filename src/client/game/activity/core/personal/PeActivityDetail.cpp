/*
 * Fills the detail page of a personal event with the info, the prizes, the leaders' rewards and
 * the player's own rank. createSections() builds them from top to bottom with the helpers of
 * EventDetail, and the button among the leaders opens the full list of rewards.
 */
#include "client/game/activity/core/personal/PeActivityDetail.h"

#include "client/baseUI/Icon.h"
#include "client/core/ScreenClass.h"
#include "client/game/activity/core/personal/PeRankRewardsPop.h"
#include "client/game/hero/HeroIcon.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

// Only named as the type argument of screen<>(), so a declaration will do.
class PersonalActivityScreen;

std::string PeActivityDetail::pointTitle() const { return $("我的点数:"); }

void PeActivityDetail::createSections()
{
    createInfo();
    createPrizes();
    createLeaders();
    const auto portrait = make<Icon>();
    portrait->setSource(HeroIcon::getRoleIconPath(RoleData::icon));
    // The player is shown by roleName, but userName is passed beside it as the id of his entry,
    // where the alliance page passes the alliance's id.
    createOwnRank($("你可以查看你在此活动中的世界排名"), portrait, RoleData::roleName, RoleData::userName, "你未进入前{0}名",
                  screen<PersonalActivityScreen>());
}

void PeActivityDetail::createInfo()
{
    infoGroup = createGroup();
    addText(*infoGroup, $("这是一个全球单人活动！这意味着所有城市的每一位玩家都将相互竞争，在已激活的担任活动中，完成指定操作即可"
                          "获取点数。"));
    addText(*infoGroup, $("在单人活动中独领风骚，赢取排行榜巨奖！"));
    addBar(*infoGroup);
    addText(*infoGroup, $("如何获取点数"), true);
    addText(*infoGroup, $("进行以下任何操作，即可在本次活动中获得点数。获得足够的点数即可赢取奖品！"));
    addActions(*infoGroup);
}

void PeActivityDetail::createPrizes()
{
    prizeGroup = createGroup($("奖品"));
    addPrizes(*prizeGroup);
    addText(*prizeGroup, $("收到单人活动奖品后，你会在报告中收到一封电子邮件。"));
}

void PeActivityDetail::createLeaders()
{
    const auto group = createGroup($("活动引领者"));
    addText(*group,
            $("所有城市中，在活动中获得点数最多的玩家将得到排行榜奖品！下面是排行榜第一名奖品介绍。按下“查看所有奖品”，查看"
              "全部排行榜奖品。"));
    addLeaderRewards(*group);
    addText(*group, $("收到单人活动奖品后，你会在报告中收到一封电子邮件。"));
    // No RankRow is passed, so the pop-up lists every tier rather than a single one.
    addButton(*group, $("查看所有奖励"), {this, [this](Event&) { PopUpManager::addPopUp(make<PeRankRewardsPop>(data->id)); }});
}

// Uses refs that createSections() sets, so that has to run first.
void PeActivityDetail::removeSections()
{
    infoGroup->dispose();
    prizeGroup->dispose();
}

} // namespace game
