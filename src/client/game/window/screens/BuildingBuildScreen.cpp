#include "client/game/window/screens/BuildingBuildScreen.h"

#include <cmath>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/baseUI/NeedRow.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/datas/UIType.h"
#include "client/game/window/buildsprite/SubBuildSprite.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/City.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/data/Numbers.h"

namespace game {

SCREEN(BuildingBuildScreen, "buildingBuild")

namespace {

constexpr int kBlueprint = 1038, kBlueprintBuilding = 100; // its items are listed for a building of their own

Ref<BuildingData> onSelectedPlot()
{
    const BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    return manager.getBuildingData(manager.clickPos);
}

std::string rewardIcon(const std::string& code)
{
    static constexpr const char* icons[] = {"reward/add_power", "reward/add_bullet", "reward/add_alliance", "reward/add_build"};
    const int number = num::toInt(num::parse(code));
    return number >= 1 && number <= static_cast<int>(std::size(icons)) ? icons[number - 1] : "increaseIcon";
}

} // namespace

BuildingBuildScreen::BuildingBuildScreen()
    : BaseScreen(AssetsTagInXml::NUL), data_(onSelectedPlot()),
      screenType_(data_ && data_->isBuilding ? UIType::BUILDING_UPGRADE : UIType::BUILDING_BUILD)
{
}

void BuildingBuildScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    subSpirte_ = addNew<SubBuildSprite>();
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->setY(SubBuildSprite::HEIGHT);
    column_->resize(640, h() - SubBuildSprite::HEIGHT);
    Layout layout = Layout::vertical(10, Align::Center);
    layout.padding.top = 10;
    column_->setLayout(layout);

    const auto box = column_->add(DisplayUtil::createTextBox());
    desLabel_ = box->addNew<Label>();
    desLabel_->addStyleName(Component::MY_CUSTOM_LABEL);
    desLabel_->setWordWrap(true);
    desLabel_->setLayoutWidth(600);

    resList_ = column_->addNew<GroupedList>();
    resList_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    resList_->setSelectable(false);
    resList_->setLayoutWidth(640);
    resList_->setRowStyleName(Component::NO_EX_GROUPEDLIST_ITEMRENDERER);
    resList_->setRowContent([this](const Value& row) { return createRow(row); });
    resList_->setHeaderContent([](const Value& group) { return MapUIUtils::createImage(group["picture"].toText()); });

    updateView();
    _sceneManager.queueManager->on(QueueManager::BUILD_QUEUE_UPDATE, this, &BuildingBuildScreen::showQueueTime);
    Conn::onReply(Protocol::S_BUILD_DATA, this, &BuildingBuildScreen::updateView); // what is in stock
}

int BuildingBuildScreen::targetLevel() const { return screenType_ == UIType::BUILDING_BUILD ? 1 : num::sum(data_->lv, 1); }

void BuildingBuildScreen::updateView()
{
    if (screenType_ == UIType::BUILDING_UPGRADE) {
        data_ = onSelectedPlot();           // it may have risen
        if (!data_ || !data_->isBuilding) { // or gone
            dispatchWith(SubBuildSprite::CLOSE_NAV, {}, true);
            return;
        }
    }
    const auto building = RBuildings::get(_sceneManager.buildingManager->clickBuildingId);
    setTitle(building.name());
    resList_->setGroups(Value::list({
        Value::object({{"header", $("Requirements")}, {"picture", "requirement"}, {"children", requirements()}}),
        Value::object({{"header", $("Reward")}, {"picture", "reward"}, {"children", rewards()}}),
    }));
    desLabel_->setText(building.moreDes());
    subSpirte_->update(screenType_);
}

// What the level needs. The list holds what its rows are made from.

Value BuildingBuildScreen::requirements() const
{
    const BuildingManager& manager = *_sceneManager.buildingManager;
    Value rows = Value::list();
    if (_sceneManager.queueManager->getFirst(QueueType::BUILD))
        rows.push(Value::object({{"type", "queue"}}));
    for (const auto& [type, level] : BuildingManager::getBuildingsCondition(manager.clickBuildingId, targetLevel()))
        rows.push(Value::object({{"type", "building"}, {"id", type}, {"need", level}}));
    const CostData cost = BuildingManager::getNeedResByLevel(manager.clickBuildingId, targetLevel());
    for (const auto& [key, needed] : {std::pair(CostData::COSTFOOD, cost.food), std::pair(CostData::COSTIRON, cost.iron),
                                      std::pair(CostData::COSTMONEY, cost.money), std::pair(CostData::COSTWATER, cost.water),
                                      std::pair(CostData::COSTWOOD, cost.wood)})
        if (needed != 0)
            rows.push(Value::object({{"type", "resource"}, {"id", key}, {"need", needed}}));
    for (const auto& [id, needed] : BuildingManager::getNeedItems(manager.clickBuildingId, targetLevel()))
        rows.push(Value::object({{"type", "item"}, {"id", id}, {"need", needed}}));
    return rows;
}

// What it gives.

Value BuildingBuildScreen::rewards() const
{
    const int level = targetLevel();
    const auto reward = RBuildingsReward::get(_sceneManager.buildingManager->clickBuildingId);
    const auto names = Utils::fields(reward.rewardInfo()), icons = Utils::fields(reward.icon());
    const auto values = Utils::fields(reward.column("effect_" + std::to_string(level)));
    const auto before =
        level > 1 ? Utils::fields(reward.column("effect_" + std::to_string(level - 1))) : std::vector<std::string>();
    // The first value counts from the start: only what the level adds is shown.
    const double base = before.empty() ? 0 : num::toInt(num::parse(before[0]));

    Value rows = Value::list();
    for (std::size_t i = 0; i < names.size(); ++i) {
        Value row =
            Value::object({{"type", "reward"}, {"name", names[i]}, {"iconName", rewardIcon(i < icons.size() ? icons[i] : "")}});
        if (i < values.size() && !values[i].empty())
            row.set("num", num::parse(values[i]) - (i == 0 ? base : 0));
        rows.push(row);
    }
    return rows;
}

// Rows.

Ref<DisplayObject> BuildingBuildScreen::createRow(const Value& row)
{
    const std::string_view type = row["type"].text();
    const double needed = row["need"].toNumber();
    if (type == "queue")
        return queueRow();
    if (type == "building") {
        const int id = row["id"].toInt(), level = row["need"].toInt();
        return NeedRow::building(id, level, _sceneManager.buildingManager->isBuildingLvOK(id, level), [this, id] { goTo(id); });
    }
    if (type == "resource") {
        const std::string key = row["id"].toText();
        return NeedRow::resource(
            key, needed, [this, key] { _sceneManager.buildingManager->openByResScreen(key, screen<BuildingBuildScreen>()); });
    }
    if (type == "item")
        return NeedRow::item(row["id"].toInt(), needed, [this, id = row["id"].toInt()] { getMoreItems(id); });
    return rewardRow(row);
}

Ref<DisplayObject> BuildingBuildScreen::queueRow()
{
    const auto row = NeedRow::condition(MapUIUtils::createImage("reward/add_queue"), {}, false);
    const auto text = NeedRow::text({});
    row->setBody(text);
    queueTime_ = text.get();
    showQueueTime();
    return row;
}

void BuildingBuildScreen::showQueueTime()
{
    const Ref<Label> label = queueTime_.get();
    const Ref<QueueData> job = _sceneManager.queueManager->getFirst(QueueType::BUILD);
    if (label && job)
        label->setText($("Building Queue full") + "\n" + $("Remain time:") + Utils::Int2Time(job->remainTime() / 1000));
}

Ref<DisplayObject> BuildingBuildScreen::rewardRow(const Value& row)
{
    std::string value;
    if (row.has("num")) {
        const double number = row["num"].toNumber();
        value = number < 1 ? num::percent(number) : Utils::numFormat(num::whole(number));
    }
    return NeedRow::reward(row["iconName"].toText(), row["name"].toText(), value);
}

// Where what is missing can be had.

void BuildingBuildScreen::goTo(int buildingId)
{
    _sceneManager.navManager->destoryNav();
    _sceneManager.questManager->gotoBuilding(buildingId);
}

void BuildingBuildScreen::getMoreItems(int itemId)
{
    const auto item = RItem::get(itemId);
    _sceneManager.itemManager->openUseBuildingItemScreen(item.itemType(), item.effectType(), screen<BuildingBuildScreen>(), false,
                                                         true, itemId == kBlueprint ? kBlueprintBuilding : item.buildingType());
}

} // namespace game
