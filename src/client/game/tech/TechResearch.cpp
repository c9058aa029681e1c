/*
 * Runs the screen of one research: a fixed title strip above a scrolling column with the
 * description, the requirement and reward groups and an information button. The research comes in
 * through applyProperties() and the controls are made in assetsLoaded(); refresh() does its work
 * once both are there, whichever came first. showNeeds() passes the research to the strip and
 * describes the rows as plain values, which createRow() turns into display objects by their
 * "type". Updates from the managers and the server lead back into refresh() or showNeeds(), so the
 * rows are rebuilt from current data.
 */
#include "client/game/tech/TechResearch.h"

#include <cmath>

#include "client/Manager/BuildingManager.h"
#include "client/Manager/QueueManager.h"
#include "client/Manager/TechManager.h"
#include "client/baseUI/NeedRow.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/tech/TechMoreInfoPanel.h"
#include "client/game/tech/TechResearchTitle.h"
#include "client/game/tech/TechUtils.h"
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
#include "runtime/controls/Label.h"
#include "runtime/data/Numbers.h"

namespace game {

SCREEN(TechResearch, "techResearchPanel")

namespace {

/// A fraction as whole per cent, anything larger as it stands.
std::string shown(const std::string& value)
{
    const double number = num::parse(value);
    // Exactly 1 still counts as a fraction and shows as "+100%", while 0.05 shows as "+5%" and 250
    // gets a plus but no per cent sign.
    return number > 1 ? "+" + Utils::numFormat(number) : "+" + num::shortest(num::whole(number * 100)) + "%";
}

} // namespace

TechResearch::TechResearch() : BaseScreen(AssetsTagInXml::TECH) {}
void TechResearch::applyProperties(const Value& properties)
{
    techvo_ = properties["techvo"].native<TechVO>();
    // Before assetsLoaded() there is nothing to fill; that method ends with its own refresh(),
    // which picks up the research stored here.
    if (title_)
        refresh();
}

void TechResearch::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    title_ = addNew<TechResearchTitle>();
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->setY(TechResearchTitle::HEIGHT);
    // The column gets the height left under the strip, so the strip stays in place while the
    // column scrolls.
    column_->resize(640, h() - TechResearchTitle::HEIGHT);
    Layout layout = Layout::vertical(10, Align::Center);
    layout.padding.top = layout.padding.bottom = 10;
    column_->setLayout(layout);

    const auto box = column_->add(DisplayUtil::createTextBox());
    about_ = box->addNew<Label>();
    about_->addStyleName(Component::MY_CUSTOM_LABEL);
    about_->setWordWrap(true);
    about_->setLayoutWidth(600);
    rows_ = column_->addNew<GroupedList>();
    // The list does not scroll by itself; the surrounding column moves the description, rows and
    // button together.
    rows_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    rows_->setSelectable(false);
    rows_->setLayoutWidth(640);
    rows_->setRowStyleName(Component::NO_EX_GROUPEDLIST_ITEMRENDERER);
    rows_->setRowContent([this](const Value& row) { return createRow(row); });
    rows_->setHeaderContent([](const Value& group) { return MapUIUtils::createImage(group["picture"].toText()); });
    // The lambda reads techvo_ when tapped, so it follows a later change of the research.
    DisplayUtil::createBtn1($("Information"), column_, {this, [this](Event&) { TechMoreInfoPanel::open(*techvo_); }});

    // A tech update may change the level, so it runs the full refresh(), which also scrolls to the
    // top. The queue and stock updates below call showNeeds() alone and leave the player's scroll
    // position as it is.
    _sceneManager.techManager->on(TechManager::TECH_DATA_UPDATE, this, &TechResearch::refresh);
    _sceneManager.queueManager->on(QueueManager::ALL_QUEUE_CHANGE, this, &TechResearch::showNeeds);
    Conn::onReply(Protocol::S_BUILD_DATA, this, &TechResearch::showNeeds); // what is in stock
    refresh();
}

// Needs techvo_ to be set; showNeeds() checks that before asking.
bool TechResearch::isMaster() const { return techvo_->lv >= RTechUpdate::get(techvo_->id).lv_limit(); }

void TechResearch::refresh()
{
    if (!techvo_ || !title_)
        return;
    about_->setText(techvo_->desc);
    setTitle(techvo_->name);
    showNeeds();
    column_->setScrollPosition({0, 0});
}

// Does not check title_ or rows_: both exist before the subscriptions are made, and refresh()
// tests title_ before calling.
void TechResearch::showNeeds()
{
    if (!techvo_)
        return;
    title_->setTechvo(techvo_);
    // At the level limit the list stays empty, because the requirements and rewards are looked up
    // for a next level.
    Value groups = Value::list();
    if (!isMaster())
        groups = Value::list({
            Value::object({{"header", $("Requirements")}, {"picture", "requirement"}, {"children", requirements()}}),
            Value::object({{"header", $("Reward")}, {"picture", "reward"}, {"children", rewards()}}),
        });
    rows_->setGroups(std::move(groups));
}

Value TechResearch::requirements() const
{
    Value rows = Value::list();
    const auto needs = TechUtils::getCondition(techvo_->id, techvo_->lv);
    // The list is flat and read in pairs, the first being the building: {5, 3, 12, 2} means
    // building 5 at level 3 and research 12 at level 2. The bound i + 1 leaves out a last number
    // without a partner and copes with an empty list.
    for (std::size_t i = 0; i + 1 < needs.size(); i += 2)
        rows.push(Value::object({{"type", i == 0 ? "building" : "tech"}, {"id", needs[i]}, {"need", needs[i + 1]}}));
    // The row appears whichever research holds the queue, this one included.
    if (_sceneManager.queueManager->getFirst(QueueType::TECH))
        rows.push(Value::object({{"type", "queue"}}));
    const CostData cost = TechManager::getNeedResByLevel(techvo_->id, num::sum(techvo_->lv, 1));
    for (const auto& [key, needed] : {std::pair(CostData::COSTFOOD, cost.food), std::pair(CostData::COSTIRON, cost.iron),
                                      std::pair(CostData::COSTMONEY, cost.money), std::pair(CostData::COSTWATER, cost.water),
                                      std::pair(CostData::COSTWOOD, cost.wood)})
        if (needed > 0)
            rows.push(Value::object({{"type", "resource"}, {"id", key}, {"need", needed}}));
    return rows;
}

Value TechResearch::rewards() const
{
    const auto reward = RTechReward::get(techvo_->id);
    // The fields of effect_N are used by position: 0 is the power, 1 the bonus and 2 the
    // experience.
    const auto next = Utils::fields(reward.column("effect_" + std::to_string(num::sum(techvo_->lv, 1))));
    // The power field is treated as a running total, so the row shows the difference: 120 at level
    // 2 and 200 at level 3 give 80. Level 0 has nothing before it and counts as 0.
    const double before = techvo_->lv > 0 ? Utils::numberAt(reward.column("effect_" + std::to_string(techvo_->lv)), 0) : 0;
    // Keeps next[0] to next[2] in range; the reward group is then shown without rows.
    if (next.size() < 3)
        return Value::list();
    const auto row = [](const std::string& picture, const std::string& text) {
        return Value::object({{"type", "reward"}, {"picture", picture}, {"text", text}});
    };
    return Value::list({row("reward/add_power", $("Power: {0}", Utils::numFormat(num::parse(next[0]) - std::trunc(before)))),
                        row("techReward/" + std::to_string(reward.icon()), reward.trophy() + " " + shown(next[1])),
                        row("reward/add_exp", $("经验：{0}", Utils::numFormat(num::parse(next[2]))))});
}

Ref<DisplayObject> TechResearch::createRow(const Value& row)
{
    const std::string_view type = row["type"].text();
    // These two serve the building and tech rows. A resource row's id is a text key and is read
    // again in its own branch.
    const int id = row["id"].toInt(), level = row["need"].toInt();
    if (type == "building")
        return NeedRow::building(id, level, _sceneManager.buildingManager->isBuildingLvOK(id, level), {});
    if (type == "tech")
        return NeedRow::condition(MapUIUtils::createImage("reward/add_tech"),
                                  TextField::escape(RTechUpdate::get(id).name() + " " + $("LV{0}", level)),
                                  _sceneManager.techManager->isTechLvOK(id, level));
    if (type == "queue") {
        const Ref<QueueData> job = _sceneManager.queueManager->getFirst(QueueType::TECH);
        // The job may have ended since the row was described, in which case the time stays blank.
        const std::string time = job ? Utils::Int2Time(job->remainTime() / 1000) : "";
        return NeedRow::condition(MapUIUtils::createImage("reward/add_queue"),
                                  $("Tech queue full") + "<br/>" + $("Remain time:") + time, false);
    }
    if (type == "resource") {
        const std::string key = row["id"].toText();
        // The key is captured by value because the callback runs after this method has returned.
        return NeedRow::resource(key, row["need"].toNumber(),
                                 [this, key] { _sceneManager.buildingManager->openByResScreen(key, screen<TechResearch>()); });
    }
    const std::string picture = row["picture"].toText();
    // What is left are the reward rows; the prefix set in rewards() tells the research's own icon,
    // taken from "tech", from the pictures in "common".
    const bool own = picture.starts_with("techReward/");
    return NeedRow::reward(MapUIUtils::createImage(picture, nullptr, own ? "tech" : "common"), row["text"].toText());
}

} // namespace game
