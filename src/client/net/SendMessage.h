/*
 * Declares the client's outgoing requests as static functions, so a caller needs no object and the
 * class holds no data. They return nothing: a caller can't tell from the call whether the request
 * succeeded, and what the server sends reaches the client through message handlers. The parameter
 * type decides how an argument travels. Plain numbers are int, Text turns what it is given into
 * text before the function sees it, and const Value& lets a list or number through in its own
 * form.
 */
#pragma once

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// Most of the game's requests, one function each: `SendMessage::sendGetAnn()`. The connection drops repeated
/// ones and shows the busy indicator where an answer is waited for.
class SendMessage {
public:
    /// Goes out as text whatever it was, but null stays null.
    class Text {
    public:
        // Holds null. This is what an omitted param in sendBuyItem or sendUseItem amounts to,
        // since {} gives the template below nothing to deduce T from.
        Text() = default;
        // Not explicit on purpose of use: callers pass a literal, a number or a Value straight to
        // a const Text& parameter. The enable_if removes types that Value can't be built from, so
        // a wrong argument fails at the call and not inside this constructor.
        template <class T, class = std::enable_if_t<std::is_constructible_v<Value, const T&>>> Text(const T& text) : value_(text)
        {
            // Null is let through first, because toText would otherwise be asked to make text of
            // it. The number 42 becomes the text 42, while a text is kept as it is.
            if (!value_.isNull() && !value_.isText())
                value_ = value_.toText();
        }
        // Gives a reference into this object, not a copy. A Text made for an argument lives until
        // the end of the full call expression, so the reference must not be kept beyond that.
        operator const Value&() const { return value_; }

    private:
        // Either null or text once a constructor has run; there is no setter to break this.
        Value value_;
    };

    // City and its queues.
    static void sendBuild(int id, int pos);
    static void sendInstantBuild(int id, int pos, int gold);
    static void sendDeconStruct(int id, int pos);
    // BuildingHandler keeps the received value as the state of the job's QueueBuildSubData, taken
    // from the record's "type" field.
    static void sendBuildComplete(int id, int pos, int type); ///< type: the job's state as received
    static void sendCanelQueue(int pos);
    static void sendFreeBuilding(int pos);

    // Quests.
    static void sendCollectQuest(int questId);
    static void sendGetQuest();
    static void sendGetQuestByType(int questType); ///< timed quests, 1 to 3
    // The quest id is Text here and in sendGetQuestReward, but int in sendCollectQuest; a number
    // given here goes on as text.
    static void sendQuestStart(const Text& questId, int questType);
    static void sendGetQuestReward(const Text& questId, int questType);
    static void sendTimeQuestComplete();

    // Items and buffs.
    static void sendBuyItem(int itemId, int itemNum, int useNow, const Text& param = {}); ///< useNow 1 also uses it
    static void sendUseItem(int itemId, int itemNum, const Text& param = {});
    static void sendStartBuff(int buffDetailId); ///< ends the buff that excludes it
    static void sendInstantBuff(int id, int diamond);

    // Mail.
    static void sendNewMail(const Text& subject, const Text& content, const Text& toUserName);
    static void sendSaveMail(const Text& id);
    // Takes a Value so that a list of ids stays a list; as a Text it would be turned into one
    // single text. The same holds for the other functions with plural ids, uids or names.
    static void sendDeleteMail(const Value& ids);
    static void sendMarkMail(const Value& ids);
    static void sendGetMailInfo(const Text& id);
    static void sendGetMailListByType(int type);
    static void sendGetMailNum();
    static void sendAllMemberMail(const Text& subject, const Text& content);
    static void sendGetMailReward(const Text& mailId);

    // Alliance.
    static void sendAllianceName(const Text& allianceName);
    static void sendAllianceTag(const Text& allianceTag);
    static void sendCreateAlliance(const Text& name, const Text& tag, int symbolId, int languageId,
                                   int set); ///< set: who may join
    static void sendAllianceList(int pageNum, int pageSize);
    static void sendCommendAllianceList();
    static void sendSearchAllianceList(int pageNum, int pageSize, const Text& name);
    static void sendJoinAlliance(const Text& uid);
    static void sendQuitAlliance(const Text& uid);
    static void sendDisbandAlliance(const Text& uid);
    static void sendGetAllianceInfo(const Text& uid);
    static void sendGetMemberList(const Text& uid);
    static void sendKickMember(const Text& userName);
    static void sendTransfer(const Text& userName);
    // The id keeps the type the caller has it in, unlike the Text ids of most alliance requests,
    // so a number stays a number.
    static void sendAddQueueHelp(const Value& id, int queueType); ///< id of the plot, research or treatment
    static void sendQueueHelp(const Value& id, int queueType, const Text& username);
    static void sendAllHelp();
    static void sendChangeRight(const Text& name, int num);
    static void sendChangeNotice(const Text& txt);
    static void sendAddApplication(const Text& allianceUid);
    static void sendApplicationList();
    // Leaving out type refuses the applicants; accepting has to be asked for with an explicit 1.
    static void sendProcessApplication(const Value& names, int type = 0); ///< type 1 accepts, 0 refuses
    static void sendAllianceGiftList();
    static void sendOpenGiftBox(const Text& uid);
    static void sendClearGiftBox();
    static void sendClearSingleBox(const Text& uid);
    static void sendChangeAllianceJoin(int lSet);

    // Wars and rallies.
    static void sendSupport();
    // The coordinates are unsigned, so a negative int is converted without an error: with 32 bits,
    // -1 arrives as 4294967295. Check for "no position" values before calling.
    static void sendRallyCheck(unsigned c, unsigned x, unsigned y, int isBoss = 0);
    static void sendWarRally(int type); ///< 1 rallies, 2 defences
    static void sendWarDetailList(const Text& id);
    static void sendMemeberHelpInfo(const Text& username);
    static void sendNormalHelpList();
    static void sendBackArmyList();

    // Heroes, training and prison.
    static void sendUpHeroSkill(int skillId);
    static void startExplore(int id, const Text& heroId, int sceneId);
    static void endExplore(int id);
    static void getExploreInfo(int id);
    static void sendUnlockExplore();
    static void sendGetPrisonHeroList(int curPage, int pagesize);
    // Needs the page and its size besides the hero, in the same order as sendGetPrisonHeroList;
    // sendKillHero has the same form.
    static void sendFreeHero(const Text& heroUid, int curPage, int pagesize);
    static void sendOfferReward(const Text& heroUid, int mcount);
    static void sendGetPrisonPostion(const Text& heroUid);
    static void sendGetMapPrisonList(unsigned c, unsigned x, unsigned y);
    static void sendKillHero(const Text& heroUid, int curPage, int pagesize);
    static void sendGetCemeteryHeroList(int curPage, int pagesize);
    static void sendFreeReceiveHero(const Text& heroUid);

    // Equipment, troops and traps.
    static void sendDecomposeItems(const Value& uids);
    static void sendInstandDecomposeItems(int id, int cost, const Value& stuff);
    static void sendDecomposeQueueComplete(const Value& id);
    static void sendDismissArmy(int id, int num);
    static void sendDestoryTrap(int id, int num);

    // Friends and private chat.
    static void sendGetFriendRequestList();
    // As with sendProcessApplication, a call without type is a refusal.
    static void progressRequest(const Value& names, int type = 0); ///< type 1 accepts, 0 refuses
    static void sendSearchPlayer(const Text& role);
    static void sendAddFriend(const Value& names);
    static void sendFriendList();
    static void sendDeleteFriend(const Value& names);
    static void sendAddBlack(const Text& name);
    static void sendDeleteBlack(const Value& names);
    static void sendGetBlackList();
    static void sendGetPrivateChatList(const Text& name);
    static void sendGetChatPlayerList();
    static void sendDeleteChatPlayerList(const Value& names);
    static void sendMarkChat(const Value& names);
    static void sendTopChat(const Text& name);
    static void sendTopPlayer(const Text& name);

    // Events, rewards and rankings.
    static void sendActivityHistory(int id);
    static void sendActivityDetail(int id);
    static void sendGetAttendanceReward(int id);
    static void sendPersonalRank();
    static void sendAllianceRank();
    static void sendGetOperationList(int type); ///< 1 buildings, 2 heroes, 3 VIP
    static void sendGetOperationReward(int id, int type);
    static void sendReg();

    // Names, announcement and payment.
    static void sendPlayerName(const Text& playerName);
    static void sendJudianName(const Text& value);
    static void sendGetAnn();
    static void sendTestPay(const Text& pid);
};

} // namespace game
