#pragma once

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// Most of the game's requests, one function each. The connection drops repeated ones and shows the
/// busy indicator where an answer is waited for.
class SendMessage {
public:
    /// Goes out as text whatever it was, but null stays null.
    class Text {
    public:
        Text() = default;
        template <class T, class = std::enable_if_t<std::is_constructible_v<Value, const T&>>> Text(const T& text) : value_(text)
        {
            if (!value_.isNull() && !value_.isText())
                value_ = value_.toText();
        }
        operator const Value&() const { return value_; }

    private:
        Value value_;
    };

    // City and its queues.
    void sendBuild(int id, int pos);
    void sendInstantBuild(int id, int pos, int gold);
    void sendDeconStruct(int id, int pos);
    void sendBuildComplete(int id, int pos, int type); ///< type: the job's state as received
    void sendCanelQueue(int pos);
    void sendFreeBuilding(int pos);

    // Quests.
    void sendCollectQuest(int questId);
    void sendGetQuest();
    void sendGetQuestByType(int questType); ///< timed quests, 1 to 3
    void sendQuestStart(const Text& questId, int questType);
    void sendGetQuestReward(const Text& questId, int questType);
    void sendTimeQuestComplete();

    // Items and buffs.
    void sendBuyItem(int itemId, int itemNum, int useNow, const Text& param = {}); ///< useNow 1 also uses it
    void sendUseItem(int itemId, int itemNum, const Text& param = {});
    void sendStartBuff(int buffDetailId); ///< ends the buff that excludes it
    void sendInstantBuff(int id, int diamond);

    // Mail.
    void sendNewMail(const Text& subject, const Text& content, const Text& toUserName);
    void sendSaveMail(const Text& id);
    void sendDeleteMail(const Value& ids);
    void sendMarkMail(const Value& ids);
    void sendGetMailInfo(const Text& id);
    void sendGetMailListByType(int type);
    void sendGetMailNum();
    void sendAllMemberMail(const Text& subject, const Text& content);
    void sendGetMailReward(const Text& mailId);

    // Alliance.
    void sendAllianceName(const Text& allianceName);
    void sendAllianceTag(const Text& allianceTag);
    void sendCreateAlliance(const Text& name, const Text& tag, int symbolId, int languageId, int set); ///< set: who may join
    void sendAllianceList(int pageNum, int pageSize);
    void sendCommendAllianceList();
    void sendSearchAllianceList(int pageNum, int pageSize, const Text& name);
    void sendJoinAlliance(const Text& uid);
    void sendQuitAlliance(const Text& uid);
    void sendDisbandAlliance(const Text& uid);
    void sendGetAllianceInfo(const Text& uid);
    void sendGetMemberList(const Text& uid);
    void sendKickMember(const Text& userName);
    void sendTransfer(const Text& userName);
    void sendAddQueueHelp(const Value& id, int queueType); ///< id of the plot, research or treatment
    void sendQueueHelp(const Value& id, int queueType, const Text& username);
    void sendAllHelp();
    void sendChangeRight(const Text& name, int num);
    void sendChangeNotice(const Text& txt);
    void sendAddApplication(const Text& allianceUid);
    void sendApplicationList();
    void sendProcessApplication(const Value& names, int type = 0); ///< type 1 accepts, 0 refuses
    void sendAllianceGiftList();
    void sendOpenGiftBox(const Text& uid);
    void sendClearGiftBox();
    void sendClearSingleBox(const Text& uid);
    void sendChangeAllianceJoin(int lSet);

    // Wars and rallies.
    void sendSupport();
    void sendRallyCheck(unsigned c, unsigned x, unsigned y, int isBoss = 0);
    void sendWarRally(int type); ///< 1 rallies, 2 defences
    void sendWarDetailList(const Text& id);
    void sendMemeberHelpInfo(const Text& username);
    void sendNormalHelpList();
    void sendBackArmyList();

    // Heroes, training and prison.
    void sendUpHeroSkill(int skillId);
    void startExplore(int id, const Text& heroId, int sceneId);
    void endExplore(int id);
    void getExploreInfo(int id);
    void sendUnlockExplore();
    void sendGetPrisonHeroList(int curPage, int pagesize);
    void sendFreeHero(const Text& heroUid, int curPage, int pagesize);
    void sendOfferReward(const Text& heroUid, int mcount);
    void sendGetPrisonPostion(const Text& heroUid);
    void sendGetMapPrisonList(unsigned c, unsigned x, unsigned y);
    void sendKillHero(const Text& heroUid, int curPage, int pagesize);
    void sendGetCemeteryHeroList(int curPage, int pagesize);
    void sendFreeReceiveHero(const Text& heroUid);

    // Equipment, troops and traps.
    void sendDecomposeItems(const Value& uids);
    void sendInstandDecomposeItems(int id, int cost, const Value& stuff);
    void sendDecomposeQueueComplete(const Value& id);
    void sendDismissArmy(int id, int num);
    void sendDestoryTrap(int id, int num);

    // Friends and private chat.
    void sendGetFriendRequestList();
    void progressRequest(const Value& names, int type = 0); ///< type 1 accepts, 0 refuses
    void sendSearchPlayer(const Text& role);
    void sendAddFriend(const Value& names);
    void sendFriendList();
    void sendDeleteFriend(const Value& names);
    void sendAddBlack(const Text& name);
    void sendDeleteBlack(const Value& names);
    void sendGetBlackList();
    void sendGetPrivateChatList(const Text& name);
    void sendGetChatPlayerList();
    void sendDeleteChatPlayerList(const Value& names);
    void sendMarkChat(const Value& names);
    void sendTopChat(const Text& name);
    void sendTopPlayer(const Text& name);

    // Events, rewards and rankings.
    void sendActivityHistory(int id);
    void sendActivityDetail(int id);
    void sendGetAttendanceReward(int id);
    void sendPersonalRank();
    void sendAllianceRank();
    void sendGetOperationList(int type); ///< 1 buildings, 2 heroes, 3 VIP
    void sendGetOperationReward(int id, int type);
    void sendReg();

    // Names, announcement and payment.
    void sendPlayerName(const Text& playerName);
    void sendJudianName(const Text& value);
    void sendGetAnn();
    void sendTestPay(const Text& pid);
};

} // namespace game
