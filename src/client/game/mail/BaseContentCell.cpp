/*
 * Builds the titled sections of a report. The base class sets up the vertical layout and the
 * title, and each derived `made()` calls it first and then appends a row for each entry of its
 * value. All numbers pass through `createNumber()` and `plain()`, so they look the same in every
 * section.
 */
#include "client/game/mail/BaseContentCell.h"

#include "client/baseUI/Icon.h"
#include "client/baseUI/RewardRow.h"
#include "client/game/mail/OneTitle.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kWidth = 640;

Ref<DisplayObject> createNumber(const Value& number)
{
    return DisplayUtil::createLabel(BaseContentCell::plain(number), {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true});
}

/// How a monster attacks or defends.
void addSign(Container& row, const char* folder, int kind)
{
    // The picture is chosen by number alone: kind 2 in folder "defType" loads
    // "monsterIcon/defType/2.png". A new kind therefore needs a picture of that name.
    const auto sign = row.addNew<ImageLoader>();
    sign->setMaxSize(40, 40);
    sign->setSource("assets/images/monsterIcon/" + std::string(folder) + "/" + std::to_string(kind) + ".png");
}

Ref<DisplayObject> createMonster(const RMonster& monster)
{
    const auto column = DisplayUtil::createVerticalLayoutGroup(6, Align::Left);
    column->add(DisplayUtil::createLabel(
        monster.name(), {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .wordWrap = true, .width = 360}));
    const auto signs = column->add(DisplayUtil::createHorizontalLayoutGroup(10));
    addSign(*signs, "attackType", monster.atkType());
    addSign(*signs, "defType", monster.defType());
    return column;
}

} // namespace

void BaseContentCell::made()
{
    LayoutGroup::made();
    setLayout(Layout::vertical(2));
    // The title has to be the first child, as the layout stacks children in the order they were
    // added.
    const auto title = addNew<OneTitle>();
    title->update(title_);
    title->setTotal(total_);
}

void BaseContentCell::addFigure(const std::string& name, const Value& number)
{
    const auto row = addNew<RowView>(kWidth, Padding{20, 6, 20, 6});
    // A long name wraps onto further lines instead of being cut.
    row->setBody(DisplayUtil::createLabel(name, {.wordWrap = true}));
    row->setSide(createNumber(number));
}

std::string BaseContentCell::plain(const Value& number) { return num::shortest(num::whole(number.toNumber())); }

ResourceCell::ResourceCell(Value amounts) : BaseContentCell($("掠得资源"), $("数量")), amounts_(std::move(amounts)) {}

void ResourceCell::made()
{
    BaseContentCell::made();
    for (const std::string& key : amounts_.keys()) {
        // The amount passed here is only a 0; the real one is set at the side by `createNumber()`,
        // which gives it the report's format.
        const auto row = add(RewardRow::resource(key, 0));
        row->setSide(createNumber(amounts_[key]));
    }
}

void StuffCell::made()
{
    BaseContentCell::made();
    for (const Value& item : stuff_.items()) {
        // As with resources, the count goes to the side and not into the row's own amount.
        const auto row = add(RewardRow::item(item["id"].toInt(), 0));
        row->setSide(createNumber(item["count"]));
    }
}

EnemyCell::EnemyCell(Value monsters) : BaseContentCell($("Enemy")), monsters_(std::move(monsters)) {}

void EnemyCell::made()
{
    BaseContentCell::made();
    for (const Value& entry : monsters_.items()) {
        // The report carries only id and count; name, icon and signs come from the client's own
        // record.
        const RMonster monster = RMonster::get(entry["id"].toInt());
        const auto row = addNew<RowView>(kWidth, Padding{20, 10, 20, 10}, 14);
        const auto icon = make<Icon>();
        icon->setSource("assets/images/monsterIcon/icon/" + std::to_string(monster.icon()) + ".png");
        row->setIcon(icon);
        row->setBody(createMonster(monster));
        row->setSide(createNumber(entry["count"]));
    }
}

} // namespace game
