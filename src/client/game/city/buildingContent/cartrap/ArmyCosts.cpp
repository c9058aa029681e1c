/*
 * Lays out five columns, each a resource's picture over a label, and fills the labels with the
 * cost and the stock. made creates the labels, so it must have run before show.
 */
#include "client/game/city/buildingContent/cartrap/ArmyCosts.h"

#include <cstdint>

#include "client/Manager/RoleManager.h"
#include "client/game/city/CostData.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdge = 25;

struct Resource {
    const char* name;
    std::int32_t CostData::*amount;
};
// The name fetches picture and stock, the member pointer the price. `amounts_` has 5 places in the
// same order, so both sizes must change together.
constexpr std::array<Resource, 5> kResources{{{CostData::COSTFOOD, &CostData::food},
                                              {CostData::COSTWATER, &CostData::water},
                                              {CostData::COSTWOOD, &CostData::wood},
                                              {CostData::COSTIRON, &CostData::iron},
                                              {CostData::COSTMONEY, &CostData::money}}};

} // namespace

void ArmyCosts::made()
{
    Container::made();
    // (640 - 50) / 5 gives 118 for each column.
    constexpr double column = (kWidth - 2 * kEdge) / kResources.size();
    for (std::size_t i = 0; i < kResources.size(); ++i) {
        const double x = kEdge + static_cast<double>(i) * column;
        const auto picture = MapUIUtils::createImage(kResources[i].name, this);
        picture->setScale(0.55);
        picture->setX(x + (column - picture->width()) / 2);
        amounts_[i] = add(DisplayUtil::createLabel(
            "", {.x = x, .y = 46, .size = type::SMALL, .align = Align::Center, .shrinks = true, .width = column - 6}));
    }
}

void ArmyCosts::show(const CostData& one, int number)
{
    for (std::size_t i = 0; i < kResources.size(); ++i) {
        // Taken as double, so a large batch can't overflow: 50,000 pieces at 50,000 each make 2.5
        // billion, more than a 32-bit int holds.
        const double price = one.*kResources[i].amount, owned = RoleManager::instance->getResource(kResources[i].name);
        amounts_[i]->setText(Utils::numFormat2String(price * number) + "/" + Utils::numFormat2String(owned));
        // The colour looks at one piece, not at the batch: 10 pieces at 100 each with 500 owned
        // cost 1,000, yet the label stays bright.
        amounts_[i]->setFormat({.size = type::SMALL, .color = price > owned ? ink::BAD : ink::BRIGHT, .align = Align::Center});
    }
}

} // namespace game
