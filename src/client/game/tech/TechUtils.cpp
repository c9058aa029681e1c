/*
 * Reads the condition_N column of a research, N being the level after the given one, so level 0
 * reads condition_1, and returns its fields as integers.
 */
#include "client/game/tech/TechUtils.h"

#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {

std::vector<std::int32_t> TechUtils::getCondition(std::int32_t id, std::int32_t lv)
{
    const std::string column = "condition_" + std::to_string(num::sum(lv, 1));
    std::vector<std::int32_t> needs;
    for (const std::string& part : Utils::fields(RTechCondition::get(id).column(column)))
        needs.push_back(num::toInt(num::parse(part)));
    return needs;
}

} // namespace game
