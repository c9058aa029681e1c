#include "client/Manager/BuffManager.h"

namespace game {

void BuffManager::spcialDelete(std::int32_t id)
{
    if (id != 17 && id != 18)
        return;
    const std::int32_t other = id == 17 ? 18 : 17;
    for (std::size_t i = 0; i < buffList.size(); ++i)
        if (buffList[i]["id"].toInt() == other) {
            buffList.removeAt(i);
            return;
        }
}

} // namespace game
