#include "localserver/HandlerTable.h"
#include "localserver/Player.h"
#include "localserver/Refusal.h"
#include "localserver/handlers/Handlers.h"

namespace server {

namespace {

/// Nobody else lives here: the lists are empty.
template <int Head> void emptyList(Player& player, const Value&) { player.send(Head, Value::object({{"list", Value::list()}})); }

void getRooms(Player& player, const Value&)
{
    player.send(Protocol::S_CHATROOM_DATA, Value::object({{"chatRoomList", Value::list()}}));
}

void getPrivateChat(Player& player, const Value&)
{
    player.send(Protocol::S_PRIVATE_CHAT, Value::object({{"Chatlist", Value::list()}}));
}

/// Help for a running job, asked once.
void askForHelp(Player& player, const Value& request)
{
    struct Kind {
        int queue;
        Job job;
        const char* key;
    };
    constexpr Kind kinds[] = {{1, Job::Build, "pos"}, {2, Job::Research, "id"}, {9, Job::Heal, "id"}};
    require(player.profile()["legion"].toFlag(), "condition_not_met");
    for (const Kind& kind : kinds) {
        if (kind.queue != request["type"].toInt())
            continue;
        require(player.jobs.running(kind.job) && player.jobs.subject(kind.job)[kind.key].equals(request["id"]), "not_possible");
        player.jobs.askedForHelp(kind.job);
        return player.jobs.report(kind.job);
    }
    throw Refusal{"not_possible"};
}

} // namespace

void socialHandlers(HandlerTable& table)
{
    table.on(Protocol::C_FRIEND_REQUESTLIST, &emptyList<Protocol::S_REQUEST_LIST>);
    table.on(Protocol::C_FRIEND_LIST, &emptyList<Protocol::S_FRIEND_LIST>);
    table.on(Protocol::C_BLACK_LIST, &emptyList<Protocol::S_BLACK_LIST>);
    table.on(Protocol::C_PRIVATECHAT_PLAYERLIST, &emptyList<Protocol::S_CHATPLAYER_LIST>);
    table.on(Protocol::C_SEARCH_FRIEND, &emptyList<Protocol::S_SEARCH_LIST>);
    table.on(Protocol::C_CHATROOM_DATA, &getRooms);
    table.on(Protocol::C_PRIVATECHAT_LIST, &getPrivateChat);
    table.on(Protocol::C_QUEUE_ADD_HELP, &askForHelp);
}

} // namespace server
