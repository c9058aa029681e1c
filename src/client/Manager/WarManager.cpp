/*
 * Keeps the alliance's two war lists in line with the server's messages and opens the screens
 * about a war. A message can replace whole lists and also add, change or remove single entries,
 * which update handles in that order after working out arrival times. Entries are matched by
 * pointId; a change or removal that matches none leaves the list as it is.
 */
#include "client/Manager/WarManager.h"

#include <algorithm>

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/utils/Localization.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Numbers.h"

namespace game {

class WarDetailScreen;
class WarHelpDetailScreen;
class WarSpeedUpScreen;

void WarManager::reset()
{
    rallyList = Value::list();
    defenseList = Value::list();
}

Value WarManager::withArrival(Value march)
{
    // remain_time is in seconds and the loop's clock in milliseconds: 30 seconds received at 5000
    // give an arrival of 35000.
    march.set("arrival", static_cast<double>(Loop::get().now()) + march["remain_time"].toNumber() * 1000);
    return march;
}

static void replaceWar(Value& wars, const Value& war)
{
    for (std::size_t i = 0; i < wars.size(); ++i)
        if (wars[i]["pointId"].equals(war["pointId"]))
            wars.setAt(i, war);
}

static void removeWar(Value& wars, const Value& pointId)
{
    auto& all = wars.mutableItems();
    const auto found = std::find_if(all.begin(), all.end(), [&](const Value& war) { return war["pointId"].equals(pointId); });
    // Erasing the end iterator would be undefined behaviour, so an unknown pointId has to be
    // caught here.
    if (found != all.end())
        all.erase(found);
}

void WarManager::update(const Value& data)
{
    for (const char* list : {"attList", "defList"})
        for (const Value& war : data[list].items())
            withArrival(war);
    for (const char* changed : {"attList_add", "defList_add", "attList_update", "defList_update"})
        if (data[changed].isObject())
            withArrival(data[changed]);

    // Whole lists come first, so that the single changes of the same message act on the new list
    // instead of being overwritten by it. An absent list keeps the stored one, while an empty one
    // clears it.
    if (data["attList"].isList())
        rallyList = data["attList"];
    if (data["defList"].isList())
        defenseList = data["defList"];
    if (data["attList_add"].isObject())
        rallyList.push(data["attList_add"]);
    if (data["defList_add"].isObject())
        defenseList.push(data["defList_add"]);
    if (data["attList_update"].isObject())
        replaceWar(rallyList, data["attList_update"]);
    if (data["defList_update"].isObject())
        replaceWar(defenseList, data["defList_update"]);
    // Unlike the other keys, the _del ones carry the bare pointId and not an entry.
    if (data["attList_del"].toFlag())
        removeWar(rallyList, data["attList_del"]);
    if (data["defList_del"].toFlag())
        removeWar(defenseList, data["defList_del"]);
}

std::string WarManager::targetOf(const Value& war)
{
    const std::string name = war["trole"].toText();
    // tname only decides whether trole is looked up as a text key or returned as it stands.
    return war["tname"].toText().empty() ? $(name) : name;
}

int WarManager::roomIn(const Value& war)
{
    // An overfull war, say 120 of 100, gives 0 instead of -20.
    return std::max(0, num::saturate(war["maxNum"].toNumber() - war["curNum"].toNumber()));
}

void WarManager::openDetailScreen(const std::string& pointId, const std::string& returnId, int type)
{
    const Value properties = Value::object({{"pointId", pointId}});
    const ScreenEvents events{{"complete", NavManager::backTo(returnId)}};
    // Any type other than ATK opens the help screen.
    if (type == ATK)
        _sceneManager.navManager->showScreen(screen<WarDetailScreen>(), events, properties);
    else
        _sceneManager.navManager->showScreen(screen<WarHelpDetailScreen>(), events, properties);
}

void WarManager::openWarSpeedUpScreen(const Value& param, const std::string& returnScreenId)
{
    _sceneManager.navManager->showScreen(screen<WarSpeedUpScreen>(), {{"complete", NavManager::backTo(returnScreenId)}}, param);
}

} // namespace game
