/*
 * Turns the bodies of three kinds of reports into sections: what scouts saw, who scouted the
 * player, and what a march gathered. ReportFrame calls createSections() once its list exists, and
 * each version starts with the header. Optional parts are tested first, so a report shows just the
 * sections its body has data for, in the order of the code. Names come from record tables, by the
 * ids in the body.
 */
#include "client/game/mail/ScoutMail.h"

#include <map>

#include "client/game/mail/BaseContentCell.h"
#include "client/game/mail/OneTitle.h"
#include "client/game/map/BaseTileType.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

// An id whose record has an empty name is shown as it came, so the figure still has a label.
template <class Record> std::string nameOf(const std::string& id)
{
    const std::string name = Record::get(num::parseDigits(id)).name();
    return name.empty() ? id : name;
}

/// Numbers by id; null without any.
template <class Record> Ref<BaseContentCell> createCounts(const char* title, const Value& total, const Value& counts)
{
    // The total in the heading is taken from the body as given; it is not added up from the
    // figures below.
    const auto cell = make<BaseContentCell>($(title), total.toText());
    for (const std::string& id : counts.keys())
        cell->addFigure(nameOf<Record>(id), counts[id]);
    return cell;
}

} // namespace

void ScoutMail::createSections()
{
    const Value& tile = body["tile"]; // what stands there has its name from a table, players have their own
    addHeader({.title = $("侦查成功"),
               .place = $("目标:") + (tile.toFlag() ? RWildResource::get(tile.toInt()).name() : body["name"].toText()) + " " +
                        place(body["tex_body"]["x"], body["tex_body"]["y"]),
               .picture = "scout"});
    addSection(DisplayUtil::createLabel($("提示:提高侦查科技等级可以获得更加详细的信息"),
                                        {.color = ink::QUIET, .align = Align::Center, .wordWrap = true, .width = 600}));
    if (!body["res"].empty())
        addSection(make<ResourceCell>(body["res"]));
    if (!body["npc"].empty())
        addSection(make<EnemyCell>(body["npc"]));
    // Unlike its neighbours this section has no test, so the army's total is shown even when no
    // kinds are listed.
    addTroops();
    if (body["build"].isList())
        addBuildings();
    // A total of zero, like a missing one, leaves the section out. The same goes for the next two.
    if (body["trapTotalNum"].toFlag())
        addSection(createCounts<RTrap>("城市陷阱", body["trapTotalNum"], body["traps"]));
    if (body["helpNum"].toFlag())
        addSection(createCounts<RBulletData>("增援部队", body["helpNum"], body["commonHelp"]));
    if (body["rallyNum"].toFlag())
        addSection(createCounts<RBulletData>("战争集结部队", body["rallyNum"], body["rallyHelp"]));
    if (body["heroId"].toFlag())
        addHero();
}

void ScoutMail::addTroops()
{
    // A kind comes either as one number or split into tiers. Without a tier list, type 2 with 500
    // gives one figure named by the text "bullet_2"; with a list, each tier gives its own figure
    // and the kind's `num` is not shown. An empty list therefore adds no figure.
    const auto cell = make<BaseContentCell>($("Army"), body["totalNum"].toText());
    for (const Value& kind : body["bullet"].items()) {
        if (!kind["tier"].isList())
            cell->addFigure($("bullet_" + kind["type"].toText()), kind["num"]);
        for (const Value& tier : kind["tier"].items())
            cell->addFigure(nameOf<RBulletData>(tier["id"].toText()), tier["num"]);
    }
    addSection(cell);
}

/// Those of one kind and level count together.
void ScoutMail::addBuildings()
{
    // `merged` keeps the order in which the pairs of id and level first appear, and `places`
    // remembers the index of each in it. Id 5 at level 3 with count 1, id 5 at level 4 with 1 and
    // id 5 at level 3 with 2 become two entries, with counts 3 and 1.
    Value merged = Value::list();
    std::map<std::pair<int, int>, std::size_t> places;
    for (const Value& building : body["build"].items()) {
        // merged.size() is the index a new entry is about to get. For a pair already known
        // try_emplace() changes nothing and returns the earlier index.
        const auto [found, isNew] = places.try_emplace({building["id"].toInt(), building["lv"].toInt()}, merged.size());
        if (isNew) {
            // The clone is what later counts are added to, so the report's own body stays as it
            // came.
            merged.push(building.clone());
            continue;
        }
        Value first = merged[found->second];
        first.set("count", first["count"].toNumber() + building["count"].toNumber());
    }
    const auto cell = make<BaseContentCell>($("建筑信息"));
    for (const Value& building : merged.items())
        cell->addFigure($("LV{0} {1}", building["lv"], nameOf<RBuildings>(building["id"].toText())), building["count"]);
    addSection(cell);
}

void ScoutMail::addHero()
{
    const auto title = make<OneTitle>();
    title->update(body["heroname"].toText());
    // setTotal() serves here for its place at the right edge; the text is a phrase, not a number.
    title->setTotal($("hero defending"));
    addSection(title);
}

void HasScountMail::createSections()
{
    // The coordinates lie directly in this body, while the other two reports have them under
    // "tex_body".
    addHeader({.title = $("你被侦查了"),
               .place = $("来自:") + body["landName"].toText() + " " + place(body["x"], body["y"]),
               .picture = body["win"].toFlag() ? "battleWin" : "battleLose"});
    addSection(DisplayUtil::createLabel(
        $("{0}: {1}", $("敌方"), body["roleName"]),
        {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .align = Align::Center, .wordWrap = true, .width = 600}));
}

void ResMail::createSections()
{
    addHeader({.title = $("资源采集成功"),
               .place = $("目标:") + BaseTileType::getStrByType(body["resType"].toInt()) + " " +
                        place(body["tex_body"]["x"], body["tex_body"]["y"]),
               .picture = "scout"});
    if (!body["atkRewardItem"].empty())
        addSection(make<StuffCell>($("攻击掉落道具"), body["atkRewardItem"]));
    if (!body["rewardItem"].empty())
        addSection(make<StuffCell>($("suppy can be found"), body["rewardItem"]));
    // Resources of zero are dropped before the cell is made: 1200 food and 0 wood show food alone,
    // and if nothing is above zero there is no cell.
    Value gathered = Value::object();
    for (const std::string& name : body["res"].keys())
        if (body["res"][name].toNumber() > 0)
            gathered.set(name, body["res"][name]);
    if (!gathered.empty())
        addSection(make<ResourceCell>(gathered));
}

} // namespace game
