/*
 * Gives the server tests a small set of game tables and a client that talks to the server through
 * a real socket. writeTables() turns the JSON below into the packed files of an application
 * folder. A Client connects as it is made, sends requests as frames and collects the replies until
 * the line falls quiet; find() and refusal() then pick out one reply by its head. The client's
 * socket moves on only while the loop is being settled, which is why the waiting loops alternate
 * between settling and short sleeps. stopAndCheck() ends a server and reports changes that were
 * not stored.
 */
#include "Fixture.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <thread>

#include "protocol/Login.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Amf3.h"
#include "runtime/data/Json.h"
#include "runtime/data/Zlib.h"

namespace test {

namespace {

// Each key is a table and each value the list of its records. Every record needs an id that is
// unique within its table, because writeTables() files its place under it. The ids may have gaps
// and come in any order, as in garbagePosition with 7, 8, 9 and 3. The raw string ends at the
// first closing bracket followed by a quotation mark, so no text inside may contain that pair.
constexpr const char* kTables = R"({
"buildings": [
  {"id": 1, "maxLv": 3, "maxNum": 1, "cityId": 1, "remove": 1, "costBase": "100;0;0;0;0;600", "cost_1": "1;1;1;1;1;1", "cost_2": "1.1;1;1;1;1;1"},
  {"id": 2, "maxLv": 3, "maxNum": 1, "cityId": 1, "remove": 2, "costBase": "100;0;0;0;0;60", "cost_1": "1;1;1;1;1;1"},
  {"id": 3, "maxLv": 3, "maxNum": 1, "cityId": 1, "remove": 2, "costBase": "0;0;0;0;0;0", "cost_1": "1;1;1;1;1;1"},
  {"id": 4, "maxLv": 3, "maxNum": 1, "cityId": 1, "remove": 2, "costBase": "100;200;0;0;0;100;900", "cost_1": "1.15;1;1;1;1;1;2"},
  {"id": 5, "maxLv": 3, "maxNum": 1, "cityId": 1, "remove": 1, "costBase": "0;0;0;0;0;0", "cost_1": "1;1;1;1;1;1"},
  {"id": 6, "maxLv": 3, "maxNum": 5, "cityId": 1, "remove": 2, "costBase": "0;0;0;0;0;10", "cost_1": "1;1;1;1;1;1"},
  {"id": 7, "maxLv": 3, "maxNum": 5, "cityId": 1, "remove": 2, "costBase": "0;0;0;0;0;0", "cost_1": "1;1;1;1;1;1"},
  {"id": 8, "maxLv": 3, "maxNum": 1, "cityId": 1, "remove": 1, "costBase": "0;0;0;0;0;0", "cost_1": "1;1;1;1;1;1"},
  {"id": 13, "maxLv": 3, "maxNum": 1, "cityId": 1, "remove": 2, "costBase": "0;0;0;0;0;0", "cost_1": "1;1;1;1;1;1"},
  {"id": 14, "maxLv": 3, "maxNum": 5, "cityId": 2, "remove": 2, "costBase": "0;0;100;0;0;1000", "cost_1": "1;1;1;1;1;1", "cost_2": "1;1;1;1;1;1"},
  {"id": 15, "maxLv": 3, "maxNum": 5, "cityId": 2, "remove": 2, "costBase": "0;0;0;0;0;10", "cost_1": "1;1;1;1;1;1"},
  {"id": 16, "maxLv": 3, "maxNum": 5, "cityId": 2, "remove": 2, "costBase": "0;0;0;0;0;10", "cost_1": "1;1;1;1;1;1"},
  {"id": 17, "maxLv": 3, "maxNum": 5, "cityId": 2, "remove": 2, "costBase": "0;0;0;0;0;10", "cost_1": "1;1;1;1;1;1"}],
"buildingcondition": [{"id": 4, "condition_1": "1;1"}, {"id": 1, "condition_3": "5;9"}],
"buildingsReward": [
  {"id": 1, "effect_1": "10;1;100", "effect_2": "30;1;200", "effect_3": "30;2;200"},
  {"id": 3, "effect_1": "5;0.3"},
  {"id": 4, "effect_1": "5;0.25"},
  {"id": 5, "effect_1": "5;20"},
  {"id": 10, "effect_1": "5;40"},
  {"id": 6, "effect_1": "1;10;1000000;0.2"},
  {"id": 7, "effect_1": "1;50;0.5"},
  {"id": 12, "effect_1": "1;400;0.2"},
  {"id": 13, "effect_1": "1;50"},
  {"id": 19, "effect_1": "5;90",
   "effect_2": "5;90", "effect_3": "5;90", "effect_4": "5;90", "effect_5": "5;90", "effect_6": "5;90", "effect_7": "5;90", "effect_8": "5;90", "effect_9": "5;90"},
  {"id": 14, "effect_1": "1;3600;20100", "effect_2": "2;7200;1000000"},
  {"id": 15, "effect_1": "1;10;1000000"}, {"id": 16, "effect_1": "1;10;1000000"}, {"id": 17, "effect_1": "1;10;1000000"}],
"garbage": [
  {"id": 1, "condition": [1, 1], "timecost": 400, "reward_resouce": [3, 50, 6, 7], "item_id": 900, "item_count": 2},
  {"id": 2, "condition": [1, 2], "timecost": 400, "reward_resouce": [], "item_id": 0, "item_count": 0}],
"garbagePosition": [{"id": 7, "garbageid": 1}, {"id": 8, "garbageid": 2}, {"id": 9, "garbageid": 1}, {"id": 3, "garbageid": 1}],
"instantTime": [{"id": 1, "num": 10, "diamond": 1}, {"id": 2, "num": 100, "diamond": 20}, {"id": 3, "num": 500, "diamond": 300}],
"instantFood": [{"id": 1, "num": 1000, "diamond": 3}],
"instantMoney": [{"id": 1, "num": 1000, "diamond": 5}],
"instantResource": [{"id": 1, "num": 50, "diamond": 1}, {"id": 2, "num": 200, "diamond": 4}, {"id": 3, "num": 500, "diamond": 9}],
"instantItem": [{"id": 1, "itemID": 900, "diamond": 11}],
"item": [
  {"id": 900, "itemType": 1, "effectType": 0, "effectNum": 0, "inShop": 0, "costNum": 0, "available": 1},
  {"id": 1012, "itemType": 1, "effectType": 2, "effectNum": 30, "inShop": 1, "costNum": 5, "available": 1},
  {"id": 1017, "itemType": 1, "effectType": 10, "effectNum": 0, "inShop": 1, "costNum": 30, "available": 1},
  {"id": 1018, "itemType": 1, "effectType": 12, "effectNum": 0, "inShop": 1, "costNum": 30, "available": 1},
  {"id": 1019, "itemType": 1, "effectType": 13, "effectNum": 0, "inShop": 1, "costNum": 30, "available": 1},
  {"id": 1101, "itemType": 3, "effectType": 28, "effectNum": 60, "inShop": 1, "costNum": 2, "available": 1},
  {"id": 1024, "itemType": 1, "effectType": 51, "effectNum": 1, "inShop": 1, "costNum": 5, "available": 1},
  {"id": 1031, "itemType": 1, "effectType": 101, "effectNum": 3600, "inShop": 1, "costNum": 5, "available": 1},
  {"id": 1021, "itemType": 1, "effectType": 9, "effectNum": 1, "inShop": 1, "costNum": 50, "available": 1},
  {"id": 1022, "itemType": 1, "effectType": 18, "effectNum": 5, "inShop": 1, "costNum": 200, "available": 1},
  {"id": 1042, "itemType": 1, "effectType": 55, "effectNum": 50, "inShop": 1, "costNum": 80, "available": 1},
  {"id": 1043, "itemType": 1, "effectType": 56, "effectNum": 1, "inShop": 1, "costNum": 30, "available": 1},
  {"id": 1161, "itemType": 3, "effectType": 29, "effectNum": 10, "inShop": 1, "costNum": 8, "available": 1},
  {"id": 1121, "itemType": 3, "effectType": 59, "effectNum": 300, "inShop": 1, "costNum": 4, "available": 1},
  {"id": 1201, "itemType": 2, "effectType": 22, "effectNum": 1000, "inShop": 1, "costNum": 10, "available": 1},
  {"id": 1501, "itemType": 5, "effectType": 0, "effectNum": 1, "inShop": 1, "costNum": 40, "available": 1, "containId": "1101,2;1201,3"}],
"discovery": [
  {"id": 1, "scenelevel": 1, "exp": 200, "reward_1": "", "reward_2": "", "reward_3": "", "reward_4": "1101,1"},
  {"id": 2, "scenelevel": 1000000, "exp": 400}],
"techUpdate": [
  {"id": 1, "lv_limit": 10, "cost": "1000;0;0;0;0;1000", "cost_1": "1.15;1;1;1;1;1", "cost_2": "1.15;1;1;1;1;1"},
  {"id": 2, "lv_limit": 10, "cost": "0;0;0;0;0;10", "cost_1": "1;1;1;1;1;1"}],
"techCondition": [{"id": 1, "condition_1": "4;1", "condition_2": "4;1"}, {"id": 2, "condition_1": "4;1;1;1"}],
"techReward": [{"id": 1, "effect_1": "3;0;0", "effect_2": "4;0;0"}, {"id": 2, "effect_1": "3;0.1;100"}],
"bulletData": [
  {"id": 1, "type": 1, "tier": 1, "upkeep": 0, "power": 2, "speed": 10, "load": 20},
  {"id": 2, "type": 2, "tier": 2, "upkeep": 0, "power": 3, "speed": 20, "load": 10}],
"masstime": [{"id": 1, "time": 5}],
"notification": [{"id": 1}, {"id": 2}],
"wildResource": [
  {"id": 1, "name": "Supermarket"}, {"id": 3, "name": "Furniture Store"}, {"id": 6, "name": "Gas Station", "needHero": 1},
  {"id": 7, "name": "Gun Store"}, {"id": 12, "name": "Zombie Boss", "needHero": 1}, {"id": 15, "name": "Horde", "needHero": 1}],
"boss": [
  {"id": 1201, "staminacost": 5, "needpower": 60, "drop_show": "1101"},
  {"id": 1202, "staminacost": 6, "needpower": 1000, "drop_show": "1101"},
  {"id": 1501, "staminacost": 10, "needpower": 100, "drop_show": "1101", "alliance_gift": "3"}],
"monster": [{"id": 4, "name": "Walker", "power": 3}],
"bulletcondition": [{"id": 1, "condition": "-1;-1", "cost1": "30;0;0;0;0;60"}, {"id": 2, "condition": "1;1", "cost1": "5;0;0;0;3;70"}],
"trap": [{"id": 1, "condition": "-1;-1", "cost": "0;10;0;0;0;5", "power": 1}],
"component": [{"id": 1}, {"id": 2}],
"equipment": [{"id": 5, "level": 1, "posType": 1, "stuff": [1, 1, 1, 2], "costMoney": 100, "returnTime": 130, "popId_1": 24}],
"equipment_pro": [{"id": 24, "isCitybuff": 1, "value_5": 0.5, "qualityRate_2": 0.5}],
"equipQuality": [{"id": 2, "quality2": 1}],
"baseLevel": [{"id": 1, "level": 1}, {"id": 2, "level": 2}],
"buff": [{"id": 21, "type": 5, "effect_num": 0.15, "effect_time": 500, "cost": ""}, {"id": 12, "type": 1, "effect_num": 0.25, "effect_time": 500, "cost": "1,1,2"}, {"id": 13, "type": 2, "effect_num": 0.1, "cost": ""}],
"instantMaterial": [{"id": 11, "diamond": 6}],
"herolevel": [{"id": 1, "exp": 0, "total_exp": 0, "skillpoint": 1, "load": 100, "leadship": 5, "power": 10, "hp": 100}, {"id": 2, "exp": 100, "total_exp": 100, "skillpoint": 2, "hp": 100}],
"quest": [
  {"id": 1, "type": 1, "tar_type": 1, "tar_param1": 1, "tar_param2": 2, "reward_item1": "1101,3", "reward_item2": "", "reward_XP": 100, "reward_food": 500, "reward_water": 0, "reward_wood": 0, "reward_iron": 0, "reward_glod": 0}],
"questquality": [{"id": 1}, {"id": 2}],
"vip": [{"id": 1, "need_point": 0, "build_time": 420, "food": 0}],
"flag": [{"id": 1, "icon": 1}, {"id": 2, "icon": 2}],
"language": [{"id": 1}, {"id": 2}],
"allianceGift": [
  {"id": 1, "exp_1": 60, "exp_2": 70, "level_1": "1201,1;1101,2", "level_2": "1201,5"}, {"id": 2, "exp_1": 10, "level_1": "1101,1"},
  {"id": 3, "exp_1": 10, "level_1": "1101,1"}],
"allianceGiftLevel": [{"id": 1, "LevelExp": 10}, {"id": 2, "LevelExp": 100}],
"alliancePower": [
  {"id": 1, "alliance_Exit": 1}, {"id": 2, "alliance_Exit": 1}, {"id": 3, "alliance_Exit": 1, "alliance_Approve": 1},
  {"id": 4, "alliance_Exit": 1, "alliance_Approve": 1, "alliance_Expel": 1, "alliance_Power": 1, "alliance_info": 1, "alliance_joinmode": 1, "alliance_mail": 1},
  {"id": 5, "alliance_Exit": 0, "alliance_Approve": 1, "alliance_Expel": 1, "alliance_Power": 1, "alliance_info": 1, "alliance_joinmode": 1,
   "alliance_mail": 1, "alliance_Dismiss": 1, "alliance_transfer": 1, "alliance_Shop": 1}],
"allianceShop": [
  {"id": 1, "itemId": 1101, "itemType": 1, "contribution": 0, "loyalty": 10},
  {"id": 2, "itemId": 1201, "itemType": 2, "contribution": 30, "loyalty": 40}]
})";

} // namespace

// Wraps each table as an object with its records and a recordHash that leads from an id to a place
// in the list. For garbagePosition the hash is 7 to 0, 8 to 1, 9 to 2 and 3 to 3. The two parts
// must agree, so the hash is worked out here and not written by hand in the JSON.
void writeTables(const std::string& application)
{
    const Value tables = rt::json::read(kTables).value();
    Value database = Value::object();
    for (const std::string& name : tables.keys()) {
        Value places = Value::object();
        // Ids are numbers in the JSON but keys in the hash, so they are turned into text; the
        // place remains a number counted from 0.
        for (std::size_t i = 0; i < tables[name].size(); ++i)
            places.set(tables[name][i]["id"].toText(), i);
        database.set(name, Value::object({{"records", tables[name]}, {"recordHash", places}}));
    }
    // Makes the application folder as well if need be, and does nothing where both exist.
    std::filesystem::create_directories(application + "/assets");
    // Encoded as AMF3 first and compressed afterwards, so a reader has to undo the steps in the
    // opposite order. The stream is a temporary that closes at the end of the statement, so the
    // file is complete when the next line runs.
    std::ofstream(application + "/assets/data.bytes", std::ios::binary) << rt::zlib::deflate(rt::amf3::write(database));
    std::ofstream(application + "/assets/hash.xml") << "<root><item name=\"data.bytes\" md5=\"7\"/></root>";
}

// Returns once the attempt has ended in any way, or after 1000 rounds of at least a millisecond
// each. A failed connection is not reported here; open() tells whether it stands.
Client::Client(int port) : socket_(rt::make<rt::TcpSocket>())
{
    bool heard = false;
    // Any of the three ends the waiting, so a refused connection doesn't use up all the rounds.
    for (const char* type : {"connect", "close", "ioError"})
        socket_->once(type, socket_.get(), [&heard](rt::Event&) { heard = true; });
    socket_->connect("127.0.0.1", port);
    for (int i = 0; i < 1000 && !heard; ++i) {
        // The events come out of the loop, so without this heard could never change; the sleep
        // leaves the other side time to answer.
        rt::Loop::get().settle();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // The listeners that haven't fired still refer to the local variable above, so they must go
    // before the constructor returns.
    socket_->off(socket_.get());
}

Client::~Client()
{
    socket_->close();
    socket_->dispose();
    // Lets the loop finish what closing has started before the next test goes on.
    rt::Loop::get().settle();
}

// A frame is the length, the head and the JSON text, uncompressed. The length counts the text
// alone: an empty object is 2 bytes long, so its frame says 2 and takes 4 + 4 + 2 = 10 bytes.
// Replies are built differently, see receive().
void Client::send(int head, const Value& body)
{
    const std::string text = rt::json::write(body);
    std::string frame;
    // The size in bytes, not in characters, so texts beyond ASCII count in full.
    rt::appendInt(frame, static_cast<std::int32_t>(text.size()));
    rt::appendInt(frame, head);
    socket_->write(frame + text);
}

// Collects every message that arrives until five rounds in a row bring none, which is a silence of
// about a millisecond or more. A reply has three numbers in front, the length, the head and one
// that isn't used here, and then the compressed JSON. The length is that of the compressed bytes.
std::vector<Message> Client::receive()
{
    std::vector<Message> messages;
    // A negative size means that the next thing to read is a header. Zero wouldn't do as the mark,
    // since it could be a length.
    int size = -1, head = 0;
    for (int quiet = 0; quiet < 5;) {
        rt::Loop::get().settle();
        // The header is taken in one go or not at all, so a part of it is never consumed.
        if (size < 0 && socket_->bytesAvailable() >= 12) {
            size = socket_->readInt();
            head = socket_->readInt();
            // Has to be read although it is dropped, or its four bytes would be taken for the
            // start of the body.
            socket_->readInt();
        }
        // Header and body are checked apart, so a body that arrives later is completed in a later
        // round with the size and head already read.
        if (size >= 0 && socket_->bytesAvailable() >= static_cast<std::size_t>(size)) {
            const auto text = rt::zlib::inflate(socket_->readBytes(static_cast<std::size_t>(size)));
            messages.push_back({head, rt::json::read(text.value()).value()});
            size = -1;
            quiet = 0;
            // Goes on without sleeping, as further messages may already wait in the buffer.
            continue;
        }
        ++quiet;
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    return messages;
}

// Replies aren't matched to the request: the list holds whatever arrives, including messages left
// from before and ones the server sends by itself. Pick the wanted one with find().
std::vector<Message> Client::ask(int head, const Value& body)
{
    send(head, body);
    return receive();
}

std::vector<Message> Client::login(const std::string& uid)
{
    return ask(Protocol::C_LOGIN, Value::object({{"username", uid}, {"dm", nullptr}}));
}

// A close by the server is noticed only when the loop runs, so this receives first. The messages
// that come in meanwhile are dropped; collect those that matter beforehand.
bool Client::open()
{
    receive();
    return socket_->connected();
}

// Gives the body of the earliest message with this head, even if several have it, or an empty
// Value if there is none.
Value find(const std::vector<Message>& messages, int head)
{
    for (const auto& message : messages)
        if (message.head == head)
            return message.body;
    return {};
}

// Each unstored change becomes a failure of its own. These failures don't leave the function, so
// the server is disposed of in any case.
void stopAndCheck(Ref<server::LocalServer>& server)
{
    server->step([] {});
    for (const std::string& change : server->unnoted())
        ADD_FAILURE() << change << " was changed and is not stored";
    server->dispose();
    // The parameter is a reference, so this empties the caller's own handle, and a disposed server
    // can't be used through it by mistake.
    server = nullptr;
}

// The key of the first error message in the list, to be compared with the expected reason. If the
// server sent several, the later ones are passed over.
std::string refusal(const std::vector<Message>& messages)
{
    return find(messages, Protocol::SYS_SEND_ERROR_MSG_TIP)["key"].toText();
}

} // namespace test
