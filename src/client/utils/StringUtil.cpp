/*
 * Turns seconds into a clock text; hours may outgrow two digits: 360,000 gives "100:00:00".
 */
#include "client/utils/StringUtil.h"

namespace game {

std::string StringUtil::secondFormat(int seconds)
{
    const auto part = [](int n) {
        const std::string text = std::to_string(n);
        return text.size() == 1 ? "0" + text : text;
    };
    return part(seconds / 3600) + ":" + part(seconds % 3600 / 60) + ":" + part(seconds % 3600 % 60);
}

} // namespace game
