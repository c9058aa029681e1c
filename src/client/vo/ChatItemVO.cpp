/*
 * Turns the server's chat lines into items and the player's own input into the server's form.
 * `read` sorts and filters a batch and builds items through `of`; `dropBlocked` repeats the block
 * check on lines already held. For display, `ShowContent` picks between share notices, the
 * original text and the translation, and escapes what it returns.
 */
#include "client/vo/ChatItemVO.h"

#include <algorithm>

#include "client/Manager/FriendManager.h"
#include "client/Manager/OptionManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/gameData/RoleData.h"
#include "client/utils/Localization.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/TextField.h"

namespace game {
namespace {

/// A missing or senseless time is the oldest.
double timeOf(const Value& line)
{
    // NaN fails the comparison and becomes 0 as well. That matters to the sort in `read`, whose
    // order would be inconsistent with NaN in it.
    const double time = line["time"].toNumber();
    return time > 0 ? time : 0;
}

std::string underlined(const std::string& text) { return "<u>" + TextField::escape(text) + "</u>"; }

} // namespace

Ref<ChatItemVO> ChatItemVO::of(const Value& line, int shareType)
{
    const auto item = make<ChatItemVO>();
    item->channel = line["chinnal"].toInt();
    item->sender = line["sender"].toText();
    item->senderusername = line["senderusername"].toText();
    item->to = line["to"].toText();
    item->content = line["msg"].toText();
    item->vip = line["svip"].toInt();
    item->icon = line["sicon"].toInt();
    item->alliance = line["slegionTap"].toText();
    item->allianceID = line["legionID"].toText();
    item->time = line["time"].toInt();
    item->shareType = shareType;
    switch (shareType) {
    case SHARE_BATTLE_LOG:
        // Without a "role" field the sharer is taken to be the one who fought.
        item->fighter = line.has("role") ? line["role"].toText() : item->sender;
        item->vsRole = line["VsRole"].toText();
        item->battleLogX = line["x"].toInt();
        item->battleLogY = line["y"].toInt();
        item->battleLogMailId = line["sid"].toText();
        break;
    case SHARE_POSITION:
        item->sharePostionX = line["x"].toInt();
        item->sharePostionY = line["y"].toInt();
        break;
    // Only lines that aren't shares carry a translation; for shares `transContent` stays empty.
    default: item->transContent = line["trans"].toText();
    }
    return item;
}

ChatItemVO::Lines ChatItemVO::read(const Value& lines, bool own)
{
    std::vector<Value> sorted = lines.items();
    // A stable sort keeps lines of the same second in the order they came in.
    std::stable_sort(sorted.begin(), sorted.end(), [](const Value& a, const Value& b) { return timeOf(a) < timeOf(b); });
    const FriendManager& friends = *SceneManager::getInstance().friendManager;
    Lines taken;
    for (const Value& line : sorted)
        if ((own || line["senderusername"].toText() != RoleData::userName) && !friends.isBlocked(line["senderusername"].toText()))
            taken.push_back(of(line));
    return taken;
}

bool ChatItemVO::isBlocked() const { return SceneManager::getInstance().friendManager->isBlocked(senderusername); }

void ChatItemVO::dropBlocked(Lines& lines)
{
    std::erase_if(lines, [](const Ref<ChatItemVO>& line) { return line->isBlocked(); });
}

// Uses the same field names that `of` reads, so a line made here can be turned into an item
// directly.
Value ChatItemVO::mine(int channel, const std::string& text, const std::string& to)
{
    return Value::object({
        {"chinnal", channel},
        {"legionID", RoleData::allianceId},
        {"msg", text},
        {"sender", RoleData::roleName},
        {"senderusername", RoleData::userName},
        {"sicon", RoleData::icon},
        {"slegionTap", RoleData::allianceName_ab},
        {"svip", RoleData::vipLevel},
        {"time", num::whole(TimeSync::now() * 0.001)},
        {"to", to},
        {"trans", text},
    });
}

Ref<ChatItemVO> ChatItemVO::lastSpoken(const Lines& lines)
{
    // Searches from the back, so the lines must be sorted with the oldest first, as `read` leaves
    // them. Notices have no sender and are passed over.
    const auto found =
        std::find_if(lines.rbegin(), lines.rend(), [](const Ref<ChatItemVO>& line) { return !line->sender.empty(); });
    return found != lines.rend() ? *found : nullptr;
}

Value ChatItemVO::announced(const Lines& lines)
{
    Value list = Value::list();
    for (const Ref<ChatItemVO>& line : lines)
        list.push(line);
    return Value::object({{"msg", list}});
}

bool ChatItemVO::isTranslated() const
{
    // The player's own lines are never translated, and a translation equal to the original counts
    // as none. The player's option is asked last.
    return senderusername != RoleData::userName && !transContent.empty() && transContent != content &&
           SceneManager::getInstance().optionManager->IsTrans();
}

std::string ChatItemVO::ShowContent() const
{
    // Names go into the notice before it is escaped, so markup typed in a name shows as plain
    // text. The underline tags are added afterwards and keep their effect.
    if (shareType == SHARE_BATTLE_LOG)
        return underlined($("shareBattleLog", sender, fighter, vsRole, battleLogX, battleLogY));
    if (shareType == SHARE_POSITION)
        return underlined($("sharePosition", sender, sharePostionX, sharePostionY));
    return TextField::escape(isTranslated() ? transContent : content);
}

bool ChatItemVO::TransBtnIsvis() const { return isTranslated(); }

} // namespace game
