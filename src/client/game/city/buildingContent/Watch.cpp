/*
 * Lists the marches of the WATCH queue below a tip and opens a detail screen for the one that is
 * tapped. The rows are read from the queue manager once, in made; each holds a march's QueueData,
 * which the cell draws and showDetails hands on as `queue`.
 */
#include "client/game/city/buildingContent/Watch.h"

#include "client/Manager/NavManager.h"
#include "client/Manager/QueueManager.h"
#include "client/baseUI/TipBox.h"
#include "client/core/SceneManager.h"
#include "client/game/city/buildingContent/WatchCell.h"
#include "client/game/moreInfo/WatchTowerBuildingMoreInfoPanel.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

class WatchDetialScreen;

namespace {

constexpr double kTop = 10, kFoot = 80;

} // namespace

void Watch::made()
{
    BuildingContent::made();
    const auto tip = addNew<TipBox>($("Tips:Updrade your Watchtower for more information"));
    tip->moveTo(20, kTop);

    list_ = addNew<List>();
    list_->setY(tip->height() + 2 * kTop);
    list_->setRowHeight(WatchCell::HEIGHT);
    // The list takes what is left below the tip, less 80 for the button strip at the foot.
    list_->resize(640, BuildingInfoScreen::contentHeight - list_->y() - kFoot);
    list_->setRowContent([](const Value& row) { return make<WatchCell>(row.native<QueueData>()); });
    Value rows = Value::list();
    for (const Ref<QueueData>& march : SceneManager::getInstance().queueManager->getQueues(QueueType::WATCH))
        rows.push(Value(march));
    // Tested before the rows are moved into the list, after which `rows` can't be relied on.
    if (rows.items().empty())
        add(DisplayUtil::createEmptyNote($("No march is heading for your base."), list_->y() + 50))->setVisible(true);
    list_->setDataProvider(std::move(rows));
    list_->on("change", this, &Watch::showDetails);
    addButton("Information", DisplayUtil::BUTTON_BLUE, 0, 1, {this, &Watch::showHelp});
}

void Watch::showDetails()
{
    const Value march = list_->selectedItem();
    if (march.isNull())
        return;
    // Clears the selection so that the same march can be tapped again after coming back. `march`
    // was fetched before this, and the null check above ends the call should clearing raise
    // "change" itself.
    list_->setSelectedIndex(-1);
    SceneManager::getInstance().navManager->showScreen(screen<WatchDetialScreen>(),
                                                       {{"complete", NavManager::backTo(screen<BuildingInfoScreen>())}},
                                                       Value::object({{"queue", march}}));
}

void Watch::showHelp()
{
    const auto panel = make<WatchTowerBuildingMoreInfoPanel>();
    panel->updateByType(WatchMoreInfoType::WatchTower);
    PopUpManager::addPopUp(panel);
}

} // namespace game
