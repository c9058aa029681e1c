/*
 * Creates the profile of a new player and keeps the client's picture of it up to date. prepare()
 * fills in the profile when there is none, login() sends it together with values worked out for
 * the moment, and refreshPower() runs after requests to pass on a change of power. The remaining
 * handlers are small ones that write a single field of the profile or send a text from the
 * server's options.
 */
#include "localserver/rules/Player.h"

#include "localserver/LocalServer.h"
#include "localserver/events/Scores.h"
#include "localserver/handlers/Handlers.h"
#include "localserver/rules/MainQuests.h"
#include "localserver/rules/Power.h"
#include "localserver/rules/Refusal.h"
#include "localserver/rules/Renaming.h"
#include "localserver/rules/Vip.h"
#include "localserver/service/HandlerTable.h"
#include "localserver/social/Rooms.h"
#include "localserver/world/Land.h"
#include "protocol/City.h"
#include "protocol/Heroes.h"
#include "protocol/Login.h"
#include "runtime/data/Json.h"
#include "runtime/data/Numbers.h"
#include "runtime/data/Text.h"

namespace server {

namespace {

/// The guides that explain a feature once, as done.
constexpr const char* kFeaturesKnown = R"({"bullet":1,"tech":1,"chatRename":1,"march":1,"worldMap":1,"equip":1})";

/// Every key is there from the start, so that the client holds a value for each.
void prepare(Player& player)
{
    // Applies to players who return with the flag set; a new profile starts with it false.
    if (player.profile()["hasGrole"].toFlag())
        renaming::align(player);
    // An existing profile is left as it is. A key added below therefore reaches new players only,
    // and those with an older profile don't get it here.
    if (!player.profile().empty())
        return;
    std::string name = renaming::firstName(player);
    // Adds one random digit at a time until the name is free: "Ann" may become "Ann4" and, if that
    // is taken too, "Ann47".
    while (player.server.isNameTaken(name)) // letters find a player by his name
        name += std::to_string(player.server.random()() % 10);
    // Without the guide, the explanations of single features are marked as done as well, so that
    // none of them comes up.
    const bool guided = player.server.options().guide != kNoGuide;
    // The place follows from the digits in the uid, and goes into the profile as x and y.
    const Place base = land::newcomersBase(rt::num::parseDigits(player.uid));
    // Times are in seconds here while now() counts milliseconds: defendtime is now plus 3 * 86400
    // = 259200 seconds, three days of protection. "first" is JSON kept as text, the same form that
    // saveGuide() writes. The power starts at 0 and is put right by refreshPower().
    player.state.set("player", Value::object({{"username", player.uid},
                                              {"role", name},
                                              {"hasGrole", false},
                                              {"icon", 1},
                                              {"exp", 0},
                                              {"lv", 1},
                                              {"gm", false},
                                              {"guide", player.server.options().guide},
                                              {"first", guided ? "{}" : kFeaturesKnown},
                                              {"power", 0},
                                              {"legion", ""},
                                              {"leftlegion", 0},
                                              {"legionTap", ""},
                                              {"slegionTap", ""},
                                              {"legionright", 0},
                                              {"legionIcon", 0},
                                              {"gradeState", 0},
                                              {"c", 1},
                                              {"x", base.x},
                                              {"y", base.y},
                                              {"landmapname", name},
                                              {"diamond", 100},
                                              {"bonus", 100},
                                              {"vipLv", 1},
                                              {"vippoint", 0},
                                              {"loginday", 1},
                                              {"loginpoint", 20},
                                              {"max_health", 100},
                                              {"health", 100},
                                              {"defendtime", now() / 1000 + 3 * 86400},
                                              {"selfLoyalty", 0},
                                              {"selfContribution", 0},
                                              {"legionContribution", 0},
                                              {"rechargeRank", 0},
                                              {"holidayRank", 0},
                                              {"rcgRank1", 0},
                                              {"rcgRank2", 0},
                                              {"rcgRank3", 0},
                                              {"rcgRank4", 0}}));
}

void login(Player& player)
{
    scores::countPower(player, true);
    // A copy, because the fields added below are for this message only and would otherwise end up
    // in the stored profile.
    Value body = player.profile().clone();
    const double vipLeft = vip::end(player) - static_cast<double>(now());
    // The client gets the seconds that remain, not the time of the end: 90500 milliseconds give
    // 90. A VIP time that has run out gives 0 and never a negative number.
    body.set("vipcd", vipLeft > 0 ? static_cast<std::int64_t>(vipLeft / 1000) : 0);
    body.set("chatroom", rooms::of(player.server, player.uid));
    // Tells only whether there is an announcement. The text is sent by getAnnouncement() when the
    // client asks for it.
    body.set("gm_gg", player.server.options().announcement.empty() ? 0 : 1);
    body.set("mianquest", mainQuests::states(player));
    player.send(Protocol::S_PLAYER_DATA, body);
    // An empty text means that there is no marquee, and then nothing is sent. Otherwise it ends
    // one day after this login.
    if (const std::string& text = player.server.options().marquee; !text.empty())
        player.send(Protocol::S_TROTTING_HORSE_LAMP,
                    Value::object({{"con", text}, {"etime", now() / 1000 + 86400}, {"color", "FFD27A"}, {"freq", 300}}));
}

// Works the power out anew instead of having each handler report what it changed.
void refreshPower(Player& player)
{
    const double power = Power::of(player).sum();
    // Most requests don't touch the power; this saves the client a message after each of those.
    if (player.profile()["power"].toNumber() == power)
        return;
    player.profile().set("power", power);
    player.sendProfile({"power"});
}

void refreshResources(Player& player, const Value&) { player.stock.report(); }

/// Where the guide stands, or which feature guides are done.
void saveGuide(Player& player, const Value& request)
{
    // The two fields are independent, and a request may bring either or both. One of the wrong
    // type is passed over without a refusal.
    if (request["step"].isText())
        player.profile().set("guide", rt::text::sub(request["step"].text(), 0, 16));
    if (request["first"].isObject())
        player.profile().set("first", rt::json::write(request["first"]));
}

void getAnnouncement(Player& player, const Value&)
{
    player.send(Protocol::S_GAME_ANN, Value::object({{"con", player.server.options().announcement}}));
}

/// The rating reward is given once.
void rated(Player& player, const Value&)
{
    if (player.profile()["gradeState"].toInt() == 0) {
        // The flag is set before the gold is added. A second request finds it at 1 and gets the
        // same answer, but no gold.
        player.profile().set("gradeState", 1);
        player.stock.addGold(100);
    }
    player.send(Protocol::S_COMMENT_REWARD, 1);
}

// For requests that need neither work nor an answer but are known to the table.
void nothing(Player&, const Value&) {}

} // namespace

void playerHandlers(HandlerTable& table)
{
    table.prepare(&prepare);
    table.atLogin(&login);
    // Runs after the handlers, so the power it compares already includes what the request has
    // changed.
    table.afterRequest(&refreshPower);
    table.on(Protocol::C_REFRESH_RESOURCE, &refreshResources);
    table.on(Protocol::C_PLAYER_STEP, &saveGuide);
    table.on(Protocol::C_SEND_GET_ANN, &getAnnouncement);
    table.on(Protocol::C_COMMENT_REWARD, &rated);
    table.on(Protocol::C_Activate, &nothing);
    table.on(Protocol::C_SWITCH_CITY, &nothing);
}

} // namespace server
