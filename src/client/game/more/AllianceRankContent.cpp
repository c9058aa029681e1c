/*
 * Supplies the alliance ranking's own parts: which message to send, which reply to expect, and the
 * texts for its entries and totals.
 */
#include "client/game/more/AllianceRankContent.h"

#include "client/net/SendMessage.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "protocol/Events.h"

namespace game {

int AllianceRankContent::reply() const { return Protocol::S_SEND_RANK_LEGION; }
void AllianceRankContent::request() const { SendMessage::sendAllianceRank(); }
std::string AllianceRankContent::hint() const { return $("提高联盟实力可以提高联盟排名"); }
std::string AllianceRankContent::total(const Value& number) const
{
    return $("联盟总数:{0}", Utils::numFormat(number.toNumber()));
}
std::string AllianceRankContent::nameOf(const Value& entry) const { return entry["name"].toText(); }

std::string AllianceRankContent::ownRank(const Value& rank) const
{
    // Rank 0 stands for a player without an alliance and gets a sentence instead of a number.
    return rank.toInt() == 0 ? $("未加入联盟") : $("联盟排名:{0}", Utils::numFormat(rank.toNumber()));
}

} // namespace game
