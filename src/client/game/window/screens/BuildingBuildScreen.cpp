#include "client/game/window/screens/BuildingBuildScreen.h"

#include <cmath>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/ItemManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/QuestManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/datas/UIType.h"
#include "client/game/window/buildsprite/SubBuildSprite.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/data/Numbers.h"

namespace game {

SCREEN(BuildingBuildScreen)

namespace {

constexpr double kTextWidth = 350;
constexpr int kBlueprint = 1038, kBlueprintBuilding = 100; // its items are listed for a building of their own

Ref<BuildingData> onSelectedPlot()
{
    const BuildingManager& manager = *SceneManager::getInstance().buildingManager;
    return manager.getBuildingData(manager.clickPos);
}

Ref<Label> rowText(const std::string& markup)
{
    const auto label = DisplayUtil::createLabel("", 0, 0, 20, 0xC8AD90, false, Align::Left, true, kTextWidth);
    label->setMarkup(markup);
    return label;
}

/// "owned/needed", red where it isn't enough.
std::string amounts(double owned, double needed)
{
    const std::string number = Utils::numFormat(owned);
    return (owned < needed ? "<font color=\"#FF3300\">" + number + "</font>" : number) + "/" + Utils::numFormat(needed);
}

Ref<Image> picture(const std::string& name, double scale = 1)
{
    const auto image = MapUIUtils::createImage(name);
    image->setScale(scale);
    return image;
}

/// Smaller pictures stand in the middle of its box, so that the texts beside them line up.
Ref<DisplayObject> rewardPicture(const std::string& name)
{
    constexpr double kSize = 60;
    const auto box = make<Container>();
    box->addNew<Quad>(kSize, kSize)->setAlpha(0);
    const auto image = MapUIUtils::createImage(name, box);
    image->moveTo((kSize - image->width()) / 2, (kSize - image->height()) / 2);
    return box;
}

Ref<RowView> line(const Ref<DisplayObject>& icon, const std::string& markup, const Ref<DisplayObject>& side)
{
    const auto row = make<RowView>(640);
    row->setIcon(icon);
    row->setBody(rowText(markup));
    row->setSide(side);
    return row;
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
    resList_->setHeaderContent([](const Value& group) { return picture(group["picture"].toText()); });

    updateView();
    _sceneManager.queueManager->on(QueueManager::BUILD_QUEUE_UPDATE, this, &BuildingBuildScreen::showQueueTime);
}

int BuildingBuildScreen::targetLevel() const { return screenType_ == UIType::BUILDING_BUILD ? 1 : data_->lv + 1; }

void BuildingBuildScreen::updateView()
{
    if (screenType_ == UIType::BUILDING_UPGRADE) {
        data_ = onSelectedPlot();          // it may have risen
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

// What the level needs.

Value BuildingBuildScreen::requirements() const
{
    const BuildingManager& manager = *_sceneManager.buildingManager;
    Value rows = Value::list();
    if (_sceneManager.queueManager->getFirst(QueueType::BUILD))
        rows.push(Value::object({{"type", "queue"}, {"name", $("Building Queue full")}}));
    for (const auto& [type, level] : BuildingManager::getBuildingsCondition(manager.clickBuildingId, targetLevel()))
        rows.push(Value::object({{"type", "building"},
                                 {"name", RBuildings::get(type).name()},
                                 {"needBuildingId", type},
                                 {"needLevel", level},
                                 {"conditionOK", manager.isBuildingLvOK(type, level)}}));
    addResources(rows);
    addItems(rows);
    return rows;
}

void BuildingBuildScreen::addResources(Value& rows) const
{
    const CostData cost = BuildingManager::getNeedResByLevel(_sceneManager.buildingManager->clickBuildingId, targetLevel());
    const std::pair<const char*, int> needs[] = {{CostData::COSTFOOD, cost.food},
                                                 {CostData::COSTIRON, cost.iron},
                                                 {CostData::COSTMONEY, cost.money},
                                                 {CostData::COSTWATER, cost.water},
                                                 {CostData::COSTWOOD, cost.wood}};
    for (const auto& [key, needed] : needs)
        if (needed != 0)
            rows.push(Value::object({{"type", "resource"},
                                     {"iconName", key},
                                     {"roleResNum", _sceneManager.roleManager->getResource(key)},
                                     {"needResNum", needed}}));
}

void BuildingBuildScreen::addItems(Value& rows) const
{
    for (const auto& [id, needed] :
         BuildingManager::getNeedItems(_sceneManager.buildingManager->clickBuildingId, targetLevel())) {
        const auto item = RItem::get(id);
        rows.push(Value::object({{"type", "item"},
                                 {"itemID", id},
                                 {"icon", item.icon()},
                                 {"name", item.name()},
                                 {"myNum", _sceneManager.itemManager->getItemNumber(id)},
                                 {"needNum", needed}}));
    }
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
    if (type == "queue")
        return queueRow(row);
    if (type == "building")
        return buildingRow(row);
    if (type == "resource")
        return resourceRow(row);
    return type == "item" ? itemRow(row) : rewardRow(row);
}

Ref<DisplayObject> BuildingBuildScreen::metOr(bool met, const std::string& label, std::function<void()> action)
{
    if (met)
        return picture("yes");
    const auto button =
        DisplayUtil::createButton(110, 54, Component::NORMAL_BUTTON, {this, [action = std::move(action)](Event&) { action(); }});
    button->setLabel(label);
    return button;
}

Ref<DisplayObject> BuildingBuildScreen::queueRow(const Value& row)
{
    const auto text = rowText(TextField::escape(row["name"].toText()));
    queueTime_ = text.get();
    showQueueTime();
    const auto view = make<RowView>(640);
    view->setIcon(picture("reward/add_queue"));
    view->setBody(text);
    view->setSide(picture("no"));
    return view;
}

void BuildingBuildScreen::showQueueTime()
{
    const Ref<Label> label = queueTime_.get();
    const Ref<QueueData> job = _sceneManager.queueManager->getFirst(QueueType::BUILD);
    if (label && job)
        label->setText($("Building Queue full") + "\n" + $("Remain time:") + Utils::Int2Time(job->remainTime() / 1000));
}

Ref<DisplayObject> BuildingBuildScreen::buildingRow(const Value& row)
{
    Ref<DisplayObject> side = picture("yes");
    if (!row["conditionOK"].toFlag()) {
        const auto both = DisplayUtil::createHorizontalLayoutGroup(10);
        const int needed = row["needBuildingId"].toInt();
        const auto go = DisplayUtil::createBtn1($("goto"), both, {this, [this, needed](Event&) { goTo(needed); }},
                                                DisplayUtil::BUTTON_BLUE, {}, {}, 20);
        go->resize(110, 54);
        both->add(picture("no"));
        side = both;
    }
    return line(picture("reward/add_build"), TextField::escape(row["name"].toText() + " " + $("LV{0}", row["needLevel"])), side);
}

Ref<DisplayObject> BuildingBuildScreen::resourceRow(const Value& row)
{
    const std::string key = row["iconName"].toText();
    const double owned = row["roleResNum"].toNumber(), needed = row["needResNum"].toNumber();
    const auto getMore = [this, key] { _sceneManager.buildingManager->openByResScreen(key, UIType::BUILDING_BUILD); };
    return line(picture(key, 0.5), amounts(owned, needed), metOr(owned >= needed, $("Get More"), getMore));
}

Ref<DisplayObject> BuildingBuildScreen::itemRow(const Value& row)
{
    const auto icon = make<ImageLoader>();
    icon->resize(50, 50);
    icon->setSource(ItemManager::getItemIconPath(row["icon"].toInt()));
    const double owned = row["myNum"].toNumber(), needed = row["needNum"].toNumber();
    const auto getMore = [this, id = row["itemID"].toInt()] { getMoreItems(id); };
    return line(icon, TextField::escape(row["name"].toText()) + " " + amounts(owned, needed),
                metOr(owned >= needed, $("Get More"), getMore));
}

Ref<DisplayObject> BuildingBuildScreen::rewardRow(const Value& row)
{
    std::string text = row["name"].toText();
    if (row.has("num")) {
        const double value = row["num"].toNumber();
        text += ": " + (value < 1 ? std::to_string(static_cast<int>(std::floor(value * 100))) + "%"
                                  : Utils::numFormat(std::floor(value)));
    }
    return line(rewardPicture(row["iconName"].toText()), TextField::escape(text), nullptr);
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
    _sceneManager.itemManager->openUseBuildingItemScreen(item.itemType(), item.effectType(), UIType::BUILDING_BUILD, false, true,
                                                         itemId == kBlueprint ? kBlueprintBuilding : item.buildingType());
}

} // namespace game
