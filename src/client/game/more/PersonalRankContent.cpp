/*
 * Supplies the players' side of a ranking tab: the message pair, the translated texts and the name
 * shown for an entry. RankContent decides when each is used.
 */
#include "client/game/more/PersonalRankContent.h"

#include "client/net/SendMessage.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "protocol/Events.h"

namespace game {

int PersonalRankContent::reply() const { return Protocol::S_SEND_RANK_PLAYER; }
void PersonalRankContent::request() const { SendMessage::sendPersonalRank(); }
std::string PersonalRankContent::hint() const { return $("提高个人实力可以提高个人排名"); }
std::string PersonalRankContent::total(const Value& number) const
{
    return $("玩家总数:{0}", Utils::numFormat(number.toNumber()));
}
std::string PersonalRankContent::ownRank(const Value& rank) const { return $("个人排名:{0}", Utils::numFormat(rank.toNumber())); }

std::string PersonalRankContent::nameOf(const Value& entry) const
{
    const std::string alliance = entry["lname"].toText();
    // The alliance may come as an empty text or as the word "null"; both mean none. Role "Ann" in
    // alliance "ABC" gives "[ABC]Ann", and without an alliance just "Ann".
    const std::string role = entry["role"].toText();
    return alliance.empty() || alliance == "null" ? role : "[" + alliance + "]" + role;
}

} // namespace game
