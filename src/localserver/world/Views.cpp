#include "localserver/world/Views.h"

#include <algorithm>

#include "localserver/LocalServer.h"
#include "localserver/rules/Player.h"
#include "localserver/world/Captives.h"
#include "localserver/world/World.h"
#include "protocol/Map.h"

namespace server {

bool Area::contains(const Place& place) const
{
    return place.x >= first.x && place.x <= last.x && place.y >= first.y && place.y <= last.y;
}

bool Area::isCrossed(const Place& from, const Place& to) const
{
    // The part of the way, from 0 to 1, that lies between the left and right sides and between top and bottom.
    double enter = 0, leave = 1;
    const auto cut = [&enter, &leave](double start, double step, double low, double high) {
        if (step == 0)
            return start >= low && start <= high;
        const double a = (low - start) / step, b = (high - start) / step;
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
        return enter <= leave;
    };
    return cut(from.x, to.x - from.x, first.x, last.x) && cut(from.y, to.y - from.y, first.y, last.y);
}

Value Views::tileFor(Player& player, const Place& place) const
{
    Value tile = world_.tile(place);
    if (!captives::heldAt(player, place).empty())
        tile.set("hasCaptive", true);
    return tile;
}

void Views::look(Player& player, const Area& area)
{
    View& view = views_[player.uid];
    view.area = area;
    Value tiles = Value::list();
    for (int y = std::max(0, area.first.y); y <= std::min(Place::kSize - 1, area.last.y); ++y)
        for (int x = std::max(0, area.first.x); x <= std::min(Place::kSize - 1, area.last.x); ++x)
            if (const Place place{x, y}; !world_.isFree(place) || world_.wasTouched(place))
                tiles.push(tileFor(player, place));
    player.send(Protocol::S_MAP_BUILDING_DATA, Value::object({{"map", tiles}}));
    for (const auto& [id, march] : world_.marches.all())
        if (march.isMoving() && !view.marches.contains(id))
            show(player, view, march);
}

void Views::recall()
{
    for (auto& [uid, view] : views_) {
        view.marches.clear();
        for (const auto& [id, march] : world_.marches.all())
            if (march.owner != uid && march.isMoving() && view.area.isCrossed(march.from, march.to))
                view.marches.insert(id);
    }
}

void Views::tileChanged(const Place& place)
{
    for (const auto& [uid, view] : views_)
        if (view.area.contains(place))
            if (const Ref<Player> player = world_.server.player(uid))
                player->send(Protocol::S_MAP_BUILDING_DATA, Value::object({{"map", Value::list({tileFor(*player, place)})}}));
}

void Views::marchChanged(const March& march)
{
    for (auto& [uid, view] : views_)
        if (const Ref<Player> player = world_.server.player(uid))
            show(*player, view, march);
}

void Views::show(Player& player, View& view, const March& march)
{
    if (march.owner == player.uid)
        return;
    const bool known = view.marches.contains(march.id);
    if (march.isMoving() ? !known && !view.area.isCrossed(march.from, march.to) : !known)
        return;
    player.send(Protocol::S_OTHER_PLAYER_ARMY, world_.marches.record(march, false));
    if (march.isMoving())
        view.marches.insert(march.id);
    else
        view.marches.erase(march.id);
}

} // namespace server
