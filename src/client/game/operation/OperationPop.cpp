/*
 * Puts three panels behind three tabs and shows one at a time. The panels are made together, but
 * each asks for its data only when first shown.
 */
#include "client/game/operation/OperationPop.h"

#include "client/baseUI/ScreenTabs.h"
#include "client/game/operation/core/MilestonePanels.h"
#include "client/game/operation/core/VipOperation.h"
#include "client/utils/Localization.h"

namespace game {
namespace {

constexpr double kHeight = 840, kEdge = 24;

} // namespace

OperationPop::OperationPop() : WidePop(kHeight, $("活动奖励")) {}

void OperationPop::initUI()
{
    const auto tabs = addNew<ScreenTabs>(std::vector{$("VIP"), $("Building"), $("英雄")}, [this](int index) { showTab(index); });
    tabs->setY(topHeight);
    tabs->setScale((WIDTH - 2 * kEdge) / WIDTH, 1);
    tabs->setX(kEdge);
    area_ = addNew<Container>();
    area_->moveTo(kEdge, topHeight + ScreenTabs::HEIGHT + 5);
    // What is left below the tabs, less the edge at the bottom. All three panels get this height.
    const double height = height_ - area_->y() - kEdge;
    panels_ = {make<VipOperation>(height, [this] { closePop(); }), make<BuildingOperation>(height), make<HeroOperation>(height)};
    showTab(0);
}

void OperationPop::showTab(int index)
{
    // The old panel only leaves the area; panels_ still holds it for the next visit.
    area_->removeChildren();
    area_->add(panels_[static_cast<std::size_t>(index)]);
}

/// The hidden panels go, too.
void OperationPop::onDispose()
{
    // Panels outside the area aren't its children, so they are disposed of here. The entries are
    // null if initUI() never ran.
    for (const auto& panel : panels_)
        if (panel)
            panel->dispose();
    WidePop::onDispose();
}

} // namespace game
