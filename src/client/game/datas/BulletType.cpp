/*
 * Builds the localized table that the kind codes 1 to 4 index directly, once for all callers.
 */
#include "client/game/datas/BulletType.h"

#include "client/utils/Localization.h"

namespace game {

const std::array<std::string, 5>& BulletType::types()
{
    static const std::array<std::string, 5> labels{"", $("Light Unit"), $("Motor Unit"), $("Heavy Unit"), $("Siege Unit")};
    return labels;
}

} // namespace game
