/*
 * Asks the server what scouting a tile costs, shows the answer and sends the scouts on
 * confirmation. initCustomUI builds the fields and requests the price, showPrice fills them, and
 * scout() checks research, running queue and money in that order before sending.
 */
#include "client/game/map/UI/ScoutUI.h"

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/Manager/TechManager.h"
#include "client/baseUI/TileBackground.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/clinic/HealAllBtn.h"
#include "client/game/map/UI/LabelItem.h"
#include "client/game/map/view/WorldView.h"
#include "client/net/Conn.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "protocol/Map.h"

namespace game {
namespace {

constexpr int kScouting = 1; // the research

} // namespace

// The height passed in is ignored in favour of a fixed 670, and the title below is replaced
// likewise.
void ScoutUI::initBg(int) { BasetTilePopup::initBg(670); }
void ScoutUI::initTitle(const std::string&) { BasetTilePopup::initTitle($("Scout")); }

void ScoutUI::initCustomUI()
{
    addKindPicture(184);
    const auto box = createLittleBg(120, 326);
    const auto owner = box->addNew<LabelItem>($("Owner:"), 210, 270);
    owner->setY(24);
    owner->setValue(tilevo.r);
    costTxt_ = box->addNew<LabelItem>($("侦察花费："), 210, 240);
    costTxt_->setY(70);
    add(DisplayUtil::createLabel($("Tip:Research higher levels of Scouting to receive more information in your scout report."),
                                 {.x = 60, .y = 466, .align = Align::Center, .wordWrap = true, .width = 520}));
    scoutBtn_ = addNew<HealAllBtn>($("Scout"));
    scoutBtn_->setName("scout");
    // The price stays blank until the answer arrives.
    scoutBtn_->setPrice("");
    scoutBtn_->moveTo((WIDTH - 195) / 2, 585);
    scoutBtn_->onTriggered(this, &ScoutUI::scout);

    // The handler is bound before the request goes out, so the answer finds it in place.
    Conn::onReply(Protocol::S_MAP_SCOUT, this, &ScoutUI::showPrice);
    Conn::send(Protocol::C_MAP_SCOUT, {{"c", tilevo.c}, {"x", tilevo.x}, {"y", tilevo.y}});
}

void ScoutUI::showPrice(const Value& price)
{
    // Kept as a number because scout() compares it with the player's money.
    cost_ = price["cost"].toUint();
    costTxt_->setIcon("money");
    costTxt_->setValue(Utils::numFormat(cost_));
    scoutBtn_->setNum(price["time"].toInt());
}

void ScoutUI::scout()
{
    const SceneManager& managers = SceneManager::getInstance();
    // The panel closes before the checks, so a refusal also means opening it again.
    close();
    if (!managers.techManager->isTechLvOK(kScouting, 1))
        return Alerts::tell($("侦查科技未开启"));
    if (managers.queueManager->getFirst(QueueType::SCOUT))
        return Alerts::tell($("现已有侦查队列"));
    // Negative money is raised to 0 first: cast directly, -1 would become 4294967295 and pass as
    // enough.
    if (cost_ > static_cast<std::uint32_t>(std::max(0, managers.roleManager->money()))) {
        managers.buildingManager->openByResScreen(CostData::COSTMONEY);
        return Alerts::tell($("钱不足不能侦查"));
    }
    // The target is remembered in the world view before the order is sent.
    WorldView::scoutX = WorldView::selectX;
    WorldView::scoutY = WorldView::selectY;
    Conn::send(Protocol::C_SURE_SCOUT, {{"c", WorldView::selectC}, {"x", WorldView::selectX}, {"y", WorldView::selectY}});
}

} // namespace game
