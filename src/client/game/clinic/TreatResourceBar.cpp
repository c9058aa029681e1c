/*
 * Lays out five resource figures side by side on a rounded strip and colours them by what the
 * player owns. The items are created in made(), so setResource() may be called only after that.
 */
#include "client/game/clinic/TreatResourceBar.h"

#include "client/Manager/RoleManager.h"
#include "client/game/city/CostData.h"
#include "client/game/mainUI/ResourceItem.h"
#include "client/utils/DisplayUtil.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdge = 10;

} // namespace

void TreatResourceBar::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(kEdge, 2, kWidth - 2 * kEdge, HEIGHT - 4, 0.5));
    // A place is (640 - 20) / 5 = 124 wide, so the third one starts at 10 + 2 * 124 = 258, and its
    // item is centred in it.
    const double place = (kWidth - 2 * kEdge) / items_.size();
    for (std::size_t i = 0; i < items_.size(); ++i) {
        items_[i] = addNew<ResourceItem>(static_cast<int>(i));
        items_[i]->moveTo(kEdge + i * place + (place - items_[i]->width()) / 2, (HEIGHT - items_[i]->height()) / 2);
    }
}

void TreatResourceBar::setResource(const CostData& cost)
{
    const RoleManager& stock = *RoleManager::instance;
    // Both arrays keep the order of items_, so one index means the same resource in all three.
    const std::array amounts{cost.food, cost.water, cost.wood, cost.iron, cost.money};
    const std::array owned{stock.food(), stock.water(), stock.wood(), stock.iron(), stock.money()};
    for (std::size_t i = 0; i < items_.size(); ++i) {
        items_[i]->setNum(amounts[i]);
        // Owning exactly the amount is enough and stays white.
        items_[i]->setColor(owned[i] < amounts[i] ? 0xFF0000 : 0xFFFFFF);
    }
}

} // namespace game
