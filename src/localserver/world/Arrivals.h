#pragma once

namespace server {

class World;
struct March;

/// What happens when a march is where it was sent to.
namespace arrivals {

void reach(World& world, March& march);
/// Its time there is over.
void finish(World& world, March& march);
/// The owner wants it back from where it stays, or on its way.
void callBack(World& world, March& march);

} // namespace arrivals
} // namespace server
