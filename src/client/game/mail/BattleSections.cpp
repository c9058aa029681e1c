/*
 * Fills the sections that set the two sides of a battle against each other. Each class passes its
 * two titles to `VersusSection` and writes one side's column in `fill()`, which also receives the
 * other side. Hero values, skills and technologies use that to mark where this side is ahead; the
 * other sections ignore it. Data is read straight from the report, while names of skills,
 * technologies and equipment come from the client's records.
 */
#include "client/game/mail/BattleSections.h"

#include <functional>

#include "client/baseUI/Icon.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/mail/BaseContentCell.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/data/Numbers.h"

namespace game {
namespace {

constexpr double kVersusY = 75; ///< beside the portraits

/// What one side has learnt. The arrow marks what the other side lacks or knows less of.
template <class Record>
void addLearnt(const Value& learnt, const Value& others, const std::function<void(const std::string&, bool)>& add)
{
    // Keys are record ids and values are levels. Level 3 against 2 is marked, 3 against 3 is not,
    // and any level is marked if the other side lacks the id.
    for (std::size_t i = 0; i < learnt.size(); ++i) {
        const std::string id(learnt.keyAt(i));
        const std::string name = Record::get(num::parseDigits(id)).name();
        // An id whose record gives no name is shown itself, so the line is never blank.
        add(name.empty() ? id : name, !others[id].toFlag() || learnt.valueAt(i).toNumber() > others[id].toNumber());
    }
}

} // namespace

PlayerCell::PlayerCell(const BattleSides& sides) : VersusSection(sides, $("玩家"), $("敌方")) {}

void PlayerCell::made()
{
    VersusSection::made();
    const auto versus = MapUIUtils::createImage("vs", this, AssetsTagInXml::MAIL);
    // Centres the picture in the section's width of 640, over the gap between the columns.
    versus->moveTo((640 - versus->width()) / 2, kVersusY);
}

void PlayerCell::fill(LayoutGroup& column, const Value& side, const Value&) const
{
    column.setLayoutWidth(COLUMN);
    Layout layout = Layout::vertical(4, Align::Center);
    column.setLayout(layout);
    const auto portrait = column.addNew<Container>();
    portrait->addNew<Icon>()->setSource(HeroIcon::getRoleIconPath(side["icon"].toInt()));
    if (side["captive"].toFlag()) {
        const auto cage = portrait->addNew<ImageLoader>();
        // The cage takes its size from the container, so the icon has to be in there first.
        cage->resize(portrait->width(), portrait->height());
        cage->setSource("assets/images/otherIcon/cage_3.png");
    }
    // Compares addresses, not contents: `side` must be the very object that `sides` holds, and a
    // copy would never match. The translated name is thus used only for the enemy; the reader's
    // own side keeps its role name.
    const bool isLocal = side["username"].text() == "Local Force" && &side == &sides.enemy();
    column.add(DisplayUtil::createLabel(
        isLocal ? $("Local Force") : side["roleName"].toText(),
        {.size = 24, .color = ink::BRIGHT, .bold = true, .align = Align::Center, .wordWrap = true, .width = COLUMN - 10}));
    column.add(DisplayUtil::createLabel($("X: {0}, Y: {1}", side["x"], side["y"])));
    const auto power = column.add(DisplayUtil::createHorizontalLayoutGroup(6));
    MapUIUtils::createImage("a2", power, AssetsTagInXml::MAIL);
    power->add(DisplayUtil::createLabel($("Power:") + BaseContentCell::plain(side["cutpower"])));
}

LossCell::LossCell(const BattleSides& sides) : VersusSection(sides, $("部队损失"), $("敌方部队损失")) {}

void LossCell::fill(LayoutGroup& column, const Value& side, const Value&) const
{
    column.add(DisplayUtil::createLabel(BaseContentCell::plain(side["die"]), {.size = 24, .color = ink::BAD, .bold = true}));
}

ArmyDetail::ArmyDetail(const BattleSides& sides) : VersusSection(sides, $("你的部队"), $("敌方部队")) {}

void ArmyDetail::fill(LayoutGroup& column, const Value& side, const Value&) const
{
    addFigure(column, $("Troop"), BaseContentCell::plain(side["troops"]));
    addFigure(column, $("Healing"), BaseContentCell::plain(side["repair"]));
    addFigure(column, $("被消灭"), BaseContentCell::plain(side["die"]));
    addFigure(column, $("存活"), BaseContentCell::plain(side["survival"]));
}

HeroProDetail::HeroProDetail(const BattleSides& sides) : VersusSection(sides, $("你的英雄"), $("对方英雄")) {}

void HeroProDetail::fill(LayoutGroup& column, const Value& side, const Value& other) const
{
    const Value &hero = side["hero"], &rival = other["hero"];
    // One side may have fought without a hero, as the section appears when either has one. Its
    // column then holds this single line.
    if (!hero.toFlag())
        return addLine(column, $("没有英雄"));
    column.add(DisplayUtil::createLabel(
        hero["heroName"].toText(),
        {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .wordWrap = true, .width = COLUMN - 10}));
    const auto addMark = [&column](const char* picture, const std::string& text) {
        const auto line = column.add(DisplayUtil::createHorizontalLayoutGroup(10));
        MapUIUtils::createImage(picture, line, AssetsTagInXml::MAIL);
        line->add(DisplayUtil::createLabel(text));
    };
    addMark("lvicon", $("LV{0}", hero["heroLv"]));
    addMark("add_exp", hero["addexp"].toText());
    const auto addPower = [&](const char* key, const char* name) {
        // A value is better if the rival has no hero, or if it exceeds the rival's: 120 against
        // 100 is marked, 100 against 100 is not. If the rival's hero lacks the value, nothing is
        // marked.
        const bool isBetter = !rival.toFlag() || (!rival[key].isNull() && hero[key].toNumber() > rival[key].toNumber());
        // "Damage" is shown without a mark even when it is higher. The `string_view` makes this
        // compare the text and not the pointers.
        addFigure(column, $(name), hero[key].toText(), isBetter && std::string_view(key) != "Damage");
    };
    addPower("DPS", "DPS");
    addPower("def", "Defense");
    addPower("Damage", "Damage");
    addPower("hp", "hp");
}

HeroEquipmentDetail::HeroEquipmentDetail(const BattleSides& sides) : VersusSection(sides, $("你的英雄装备"), $("敌方英雄装备")) {}

void HeroEquipmentDetail::fill(LayoutGroup& column, const Value& side, const Value&) const
{
    const Value& worn = side["hero"]["equips"];
    if (worn.empty())
        return addLine(column, $("没有装备"));
    for (const Value& entry : worn.items()) {
        const auto piece = make<EquipVO>();
        // Id and level must be set before `initData()`, and the name is read after it.
        piece->eid = entry["eid"].toInt();
        piece->qlv = entry["qlv"].toInt();
        piece->initData();
        const auto row = column.add(DisplayUtil::createHorizontalLayoutGroup(10));
        row->addNew<EquipmentIcon>(piece)->setTouchable(false);
        // Leaves room for the icon, the row's gap of 10 and another 10 at the edge.
        row->add(DisplayUtil::createLabel(piece->name, {.wordWrap = true, .width = COLUMN - EquipmentIcon::SIZE - 20}));
    }
}

HeroSkillDetail::HeroSkillDetail(const BattleSides& sides) : VersusSection(sides, $("你的英雄技能"), $("敌方英雄技能")) {}

void HeroSkillDetail::fill(LayoutGroup& column, const Value& side, const Value& other) const
{
    // Hands over both sides' skills, so that each column marks its own advantages.
    addLearnt<RSkillCondition>(side["skill"], other["skill"],
                               [&](const std::string& name, bool isBetter) { addLine(column, name, isBetter); });
}

TechDetail::TechDetail(const BattleSides& sides) : VersusSection(sides, $("你的科技奖励"), $("敌方科技奖励")) {}

void TechDetail::fill(LayoutGroup& column, const Value& side, const Value& other) const
{
    addLearnt<RTechUpdate>(side["tech"], other["tech"],
                           [&](const std::string& name, bool isBetter) { addLine(column, name, isBetter); });
}

} // namespace game
