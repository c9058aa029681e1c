/*
 * Lists in a scrolling popup what each hero and troop of both sides destroyed and what became of
 * them. The popup adds a title and a `BattleDetailView` for the attacker and then for the
 * defender. Each view picks its lists by putting its side's prefix before the key, and adds
 * heroes, troops and totals in that order. Positions inside the rows are fixed numbers that have
 * to fit the width of 611.
 */
#include "client/game/mail/BattleMailDetailPop.h"

#include "client/App.h"
#include "client/baseUI/Icon.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/mail/BaseContentCell.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

// Names may take 470 - 110 - 10 = 350, which leaves a gap of 10 before the fate.
constexpr double kWidth = 611, kBarHeight = 40, kTextX = 110, kFateX = 470, kNameWidth = kFateX - kTextX - 10;
// Values of a hero's "deadNum", which is a state here and not a count.
constexpr int kInjured = 1, kCaptured = -1;
constexpr double kColumns[] = {130, 330, 515}; ///< their middles

Ref<DisplayObject> createTitle(const std::string& text)
{
    const auto title = make<Container>();
    const auto band = MapUIUtils::createImage("redTitleBg", title);
    band->scaleToWidth(kWidth);
    title->add(DisplayUtil::createLabel(
        text, {.x = 10, .y = 12, .color = ink::BRIGHT, .align = Align::Center, .shrinks = true, .width = kWidth - 20}));
    return title;
}

void addCells(Container& row, const std::string (&texts)[3], std::uint32_t color)
{
    // With middles 130, 330 and 515 the cells span 40 to 220, 240 to 420 and 425 to 605. They
    // don't overlap and stay within `kWidth`; a wider cell would run into its neighbour.
    constexpr double kCell = 180;
    for (std::size_t i = 0; i < 3; ++i)
        row.add(DisplayUtil::createLabel(
            texts[i],
            {.x = kColumns[i] - kCell / 2, .y = 8, .color = color, .align = Align::Center, .shrinks = true, .width = kCell}));
}

Ref<Container> addBar(Container& to)
{
    const auto bar = to.addNew<Container>();
    MapUIUtils::createImage("a4", bar, AssetsTagInXml::MAIL);
    return bar;
}

} // namespace

BattleMailDetailPop::BattleMailDetailPop(Value body)
    : WidePop(App::STAGE_HEIGHT / App::getScaleX(), $("战斗详情")), body_(std::move(body))
{
}

void BattleMailDetailPop::initUI()
{
    const auto sides = addNew<ScrollContainer>();
    sides->setLayout(Layout::vertical(10));
    sides->moveTo(14, topHeight);
    sides->resize(kWidth, height_ - 140);
    const Value &client = body_["client"], &detail = body_["detail"];
    sides->add(createTitle($("{0}: {1}", $("攻击方"), client["atk"]["roleName"])));
    sides->addNew<BattleDetailView>("atk", detail["atk"]);
    sides->add(createTitle($("{0}: {1}", $("防御方"), client["def"]["roleName"])));
    sides->addNew<BattleDetailView>("def", detail["def"]);
}

void BattleDetailView::initialize()
{
    LayoutGroup::initialize();
    setLayout(Layout::vertical(10));
    // The side is part of the key: "atk" reads "atkHeros" and "atkAmmo", "def" reads "defHeros"
    // and "defAmmo".
    for (const Value& hero : result_[side_ + "Heros"].items())
        addHero(hero);
    const Value& troops = result_[side_ + "Ammo"];
    // A side without troops gets no totals either, only its heroes.
    if (troops.empty())
        return;
    addTroops(troops);
    addTotals();
}

void BattleDetailView::addHero(const Value& hero)
{
    const int fate = hero["deadNum"].toInt();
    const auto row = addNew<Container>();
    MapUIUtils::createImage("a11", row, AssetsTagInXml::MAIL);
    const auto portrait = row->addNew<Icon>("80-80-0");
    portrait->moveTo(15, 15);
    portrait->setImgScale(0.77, 0.77);
    portrait->setSource(HeroIcon::getHeroPicPath(hero["pic"].toInt(), HeroPictureType::TYPE_4));
    // The cage has the portrait's place and is added after it, so that it is drawn on top.
    if (fate == kCaptured) {
        const auto cage = row->addNew<ImageLoader>();
        cage->resize(80, 80);
        cage->moveTo(15, 15);
        cage->setSource("assets/images/otherIcon/cage_2.png");
    }
    const auto add = [&](const std::string& text, double x, double y, double width, std::uint32_t color) {
        row->add(DisplayUtil::createLabel(
            text, {.x = x, .y = y, .size = 24, .color = color, .bold = true, .shrinks = true, .width = width}));
    };
    add(hero["name"].toText(), kTextX, 20, kNameWidth, ink::BRIGHT);
    add($("消灭敌人数量:{0}", hero["destroyNum"]), kTextX, 60, kNameWidth, 0xC8AD90);
    // Whatever is neither injured nor captured counts as survived, 0 as well as an unexpected 2.
    // The text gets the remaining 611 - 470 - 10 = 131.
    add($(fate == kInjured    ? "受伤"
          : fate == kCaptured ? "俘虏"
                              : "存活"),
        kFateX, 40, kWidth - kFateX - 10, fate == kInjured || fate == kCaptured ? ink::BAD : ink::GOOD);
}

void BattleDetailView::addTroops(const Value& troops)
{
    const auto table = addNew<Container>();
    addCells(*addBar(*table), {$("名称"), $("消灭"), $("损失")}, ink::BRIGHT);
    // Rows are placed by hand below the heading bar: the first at 42, the next at 82, then 122.
    double y = kBarHeight + 2;
    for (const Value& troop : troops.items()) {
        const auto row = table->addNew<Container>();
        row->setY(y);
        // Troop names go through the translation, while the heroes' names above are shown as they
        // come.
        addCells(
            *row,
            {$(troop["name"].toText()), BaseContentCell::plain(troop["destroyNum"]), BaseContentCell::plain(troop["deadNum"])},
            ink::TEXT);
        y += kBarHeight;
    }
}

void BattleDetailView::addTotals()
{
    const auto totals = addNew<Container>();
    const auto addTotal = [&](const std::string& text, double y) {
        const auto bar = addBar(*totals);
        bar->setY(y);
        bar->add(DisplayUtil::createLabel(
            text, {.x = 10, .y = 8, .color = ink::BRIGHT, .align = Align::Center, .shrinks = true, .width = kWidth - 20}));
    };
    addTotal($("消灭部队数量:") + BaseContentCell::plain(result_["totalNum"]), 0);
    // Only the attacker has a count of traps. The defender still gets the second bar, but empty,
    // so both sides end alike.
    addTotal(side_ == "atk" ? $("消灭陷阱数量:") + BaseContentCell::plain(result_["trapNum"]) : "", 45);
}

} // namespace game
