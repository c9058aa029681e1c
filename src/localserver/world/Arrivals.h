#pragma once

namespace server {

class World;
struct March;

/// What happens when a march is where it was sent to. A letter says so if there was nothing to do: `why` is its key.
namespace arrivals {

void reach(World& world, March& march);
/// Its time there is over.
void finish(World& world, March& march);
/// The owner wants it back from where it stays, or on its way.
void callBack(World& world, March& march);

/// Sends it home with such a letter.
void turnBack(World& world, March& march, const char* why);
/// After stamina was paid for a fight with the dead whom others have beaten meanwhile.
void turnBackFromBoss(World& world, March& march);
/// Why the base that it was sent to can't be attacked now; null when it can.
const char* hindrance(const World& world, const March& march);

} // namespace arrivals
} // namespace server
