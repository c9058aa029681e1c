/*
 * Lists everything the player has under way: camps and reinforcements that have arrived, moving
 * armies and caravans, gathering troops, and rallies. The sources differ in shape, so four helpers
 * turn each into the same kind of row (type, uid, target, troop sum and mostly a queue), and
 * MarchCell draws it. rows collects them anew on each call, and setListData shows either the list
 * or the note that there is nothing.
 */
#include "client/game/map/UI/March.h"

#include "client/Manager/QueueManager.h"
#include "client/baseUI/TipBox.h"
#include "client/core/SceneManager.h"
#include "client/game/map/ArmyState.h"
#include "client/game/map/UI/MarchCell.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(March, "March")

namespace {

constexpr std::uint32_t kTextColor = 0xC0996E;
constexpr double kEdge = 20;

// For troops that have arrived and stay. There is no queue in this row, since no time is running.
// Reinforcements always count as having a hero, others only if heroId isn't empty.
Value camp(const std::string& uid, const Value& march)
{
    const bool reinforces = march["state"].toInt() == ArmyState::NORMAL_HELP;
    return Value::object({{"type", reinforces ? ArmyState::HELP_IN_OTHER : ArmyState::IN_BLANK},
                          {"uid", uid},
                          {"x", march["path"]["tx"]},
                          {"y", march["path"]["ty"]},
                          {"ammo", static_cast<double>(March::troopsIn(march["ammo"]))},
                          {"hasHero", reinforces || !march["heroId"].toText().empty()}});
}

/// What carries no troops is a caravan, on its way out or home.
int typeOf(const Value& march)
{
    const int state = march["state"].toInt();
    // A list under `ammo` marks troops, and their state can be used as it is.
    if (march["ammo"].isList())
        return state;
    if (state == ArmyState::TRANSPORT_RESOURCE)
        return state;
    // RETURN is shared with armies on their way home, so without troops it is mapped to the
    // caravan's own type. Any other state without troops gives 0.
    return state == ArmyState::RETURN ? ArmyState::TRANSPORT_RESOURCE_RETURN : 0;
}

Value moving(const Ref<QueueData>& queue)
{
    const Value& march = queue->army()->path;
    return Value::object({{"type", typeOf(march)},
                          {"uid", march["uid"]},
                          {"x", march["path"]["tx"]},
                          {"y", march["path"]["ty"]},
                          {"ammo", static_cast<double>(March::troopsIn(march["ammo"]))},
                          {"hasHero", march["ammo"].isList()},
                          {"queue", Value(queue)}});
}

// Here the queue's plunder data holds the target and the troops directly, with no path record in
// between.
Value gathering(const Ref<QueueData>& queue)
{
    const QueuePlunderSubData& plunder = *queue->plunder();
    return Value::object({{"type", ArmyState::PLUNDER_RESOURCE},
                          {"uid", plunder.id},
                          {"x", plunder.x},
                          {"y", plunder.y},
                          {"ammo", static_cast<double>(March::troopsIn(plunder.ammo))},
                          {"hasHero", true},
                          {"queue", Value(queue)}});
}

Value rally(const Ref<QueueData>& queue)
{
    const Value& record = queue->rally()->path;
    return Value::object({{"type", ArmyState::WAR_RALLY},
                          {"uid", record["uid"]},
                          {"x", record["x"]},
                          {"y", record["y"]},
                          {"ammo", record["num"]},
                          {"queue", Value(queue)}});
}

} // namespace

March::March() : BaseScreen(AssetsTagInXml::NUL) {}

void March::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("March"));
    const auto text = add(DisplayUtil::createLabel($("There are your current active marches"),
                                                   {.x = kEdge, .y = 10, .color = kTextColor, .wordWrap = true, .width = 600}));
    const auto tip = addNew<TipBox>($("Tips: Need more march slots? Go upgrade your War Room to unclock them !"), kTextColor);
    // Each part is placed below the measured height of the one before, because the wrapped texts
    // vary in height with the language.
    tip->moveTo(kEdge, text->y() + text->height() + 10);

    list_ = addNew<List>();
    list_->setSelectable(false);
    list_->setY(tip->y() + tip->height() + 10);
    list_->resize(640, h() - list_->y());
    list_->setRowContent([](const Value& row) { return make<MarchCell>(row); });
    none_ = add(DisplayUtil::createEmptyNote($("None of your troops are on the road. Choose a place on the map to send some."),
                                             list_->y() + 50));
    // Has to come last, as it needs both list_ and none_.
    setListData();
}

void March::setListData()
{
    const Value marches = rows();
    none_->setVisible(marches.items().empty());
    list_->setDataProvider(marches);
}

// Adds up the counts of all kinds in 64 bits: units of 100 and 250 give 350.
std::int64_t March::troopsIn(const Value& ammo)
{
    std::int64_t sum = 0;
    for (const Value& unit : ammo.items())
        sum += unit["count"].toInt();
    return sum;
}

// The order here is the order on screen: camps, armies, gathering, rallies.
Value March::rows()
{
    const QueueManager& queues = *SceneManager::getInstance().queueManager;
    Value rows = Value::list();
    for (const auto& [uid, queue] : armyDic) {
        const Value& march = queue->army()->path;
        const int state = march["state"].toInt();
        // Only marches whose time has run out and that stay at their target become camps. Those
        // still moving come from the ARMY queues below, so they would appear twice without the
        // time check.
        if (march["remain_time"].toNumber() <= 0 && (state == ArmyState::ATTACK_BLANK || state == ArmyState::NORMAL_HELP))
            rows.push(camp(uid, march));
    }
    for (const Ref<QueueData>& queue : queues.getQueues(QueueType::ARMY))
        rows.push(moving(queue));
    for (const Ref<QueueData>& queue : queues.getQueues(QueueType::PLUNDER))
        rows.push(gathering(queue));
    for (const Ref<QueueData>& queue : queues.getQueues(QueueType::WAR_RALLY))
        rows.push(rally(queue));
    return rows;
}

} // namespace game
