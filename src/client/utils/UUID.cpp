/*
 * Hashes clock, device capabilities, a random number and a counter into an id in upper case.
 */
#include "client/utils/UUID.h"

#include <limits>

#include "client/utils/Utils.h"
#include "runtime/core/Loop.h"
#include "runtime/data/Hash.h"
#include "runtime/data/Numbers.h"
#include "runtime/device/Device.h"

namespace game {

std::string UUID::create()
{
    // Keeps the hashed text changing between calls within one clock reading.
    static std::uint32_t counter = 0;
    const double random = Utils::random() * std::numeric_limits<double>::max();
    std::string id = hash::sha1(std::to_string(Loop::get().wallNow()) + Device::get().profile().capabilities +
                                num::shortest(random) + std::to_string(counter++));
    id.resize(32);
    for (char& c : id) {
        if (c >= 'a')
            c -= 'a' - 'A';
    }
    // From the back, so that an insertion doesn't shift the places still to come.
    for (const std::size_t place : {20, 16, 12, 8})
        id.insert(place, 1, '-');
    return id;
}

} // namespace game
