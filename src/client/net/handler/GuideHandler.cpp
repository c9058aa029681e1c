/*
 * Takes the guide progress from the shared player data. "first" holds JSON as text; if it can't be
 * read or isn't an object, an empty object is stored, and without the key the former value stays.
 */
#include "client/net/handler/GuideHandler.h"

#include "client/gameData/RoleData.h"
#include "client/net/handler/Fields.h"
#include "protocol/Login.h"
#include "runtime/data/Json.h"

namespace game {

GuideHandler::GuideHandler() { share(Protocol::S_PLAYER_DATA, &GuideHandler::takeGuides); }

void GuideHandler::takeGuides(const Value& data)
{
    take(data, "guide", RoleData::guideId);
    if (!data.has("first"))
        return;
    const auto first = json::read(data["first"].toText());
    RoleData::firstGuide = first && first->isObject() ? *first : Value::object();
}

} // namespace game
