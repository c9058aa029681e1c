/*
 * Checks the numbers a hero gets from level, equipment and quality, and then the screens that show
 * him. The first tests build heroes from JSON against small tables made here, so the expected sums
 * can be worked out by hand. The later ones open the hero screen in a town, tap through it and
 * look at what is shown. They clear the navigation between openings, because the screen remembers
 * which hero was chosen.
 */
#include <algorithm>

#include "ClientTest.h"
#include "TownFixture.h"
#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/game/equip/EquipmentIcon.h"
#include "client/game/hero/HeroProperty.h"
#include "client/utils/Utils.h"
#include "client/vo/HeroVO.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/data/Json.h"

using namespace game;

namespace {

struct Hero : ClientTest {
    Hero()
    {
        // Type 0 from the server finds row 1 of heroType, so rows are one ahead of types. Both
        // qualityAddition lists multiply by 1 at quality 1 and by 2 at quality 2.
        useTables(R"({
            "herolevel":[{"id":2,"atk":100,"def":50,"load":7,"range":3,"dmg_min":10,"dmg_max":20,"hp":200,"speed":5}],
            "heroType":[{"id":1,"unlock":4,"icon":8}],
            "equipment":[
                {"id":1,"name":"Axe","level":3,"posType":1,"both_hand":0,"atkPower":10,"dmg_min":100,"dmg_max":200,"range":2,"hp":50,
                 "load":1,"baseCarry":0.05,"qualityAddition":[1,2]},
                {"id":2,"name":"Lance","level":5,"posType":1,"both_hand":1,"dmg_min":100,"dmg_max":200,"range":1,"qualityAddition":[1,2]}]})");
    }
    static Ref<HeroVO> wearing(const std::string& equips)
    {
        return HeroVO::fromServer(*json::read(R"({"uid":"h","type":0,"lv":2,"equips":)" + equips + "}"));
    }
};

TEST_F(Hero, StatsOfLevelAndPieces)
{
    const auto bare = wearing("[]");
    // An empty list still gives six slots.
    EXPECT_EQ(bare->equips.size(), 6u);
    EXPECT_FALSE(bare->hasAnyEquip());
    EXPECT_EQ(bare->unlockLevel, 4);
    EXPECT_EQ(bare->getAttack(), 100);
    // The load of 7 in the level row does not count here; troop load comes from baseCarry of the
    // pieces.
    EXPECT_EQ(bare->getTroopLoad(), 0);
    EXPECT_EQ(bare->getHp(), 200);

    // Two axes, of quality 2 and 1. Attack is 100 for the level, 10 * 2 and 10 * 1 for the axes
    // and 5 from property 1, whose second entry of 9 is ignored.
    const auto armed =
        wearing(R"([{"pos":1,"eid":1,"qlv":2,"pop":[[1,5],[1,9],[39,0.1],[31,4]]},{"pos":3,"eid":1,"qlv":1,"pop":[[39,0.1]]}])");
    EXPECT_EQ(armed->getAttack(), 100 + 20 + 5 + 10); // only the first property of a kind counts
    EXPECT_EQ(armed->getShotRange(), 3 + 2 + 4 + 2);  // quality adds no range
    // Axe hp of 50 counts as 100 and 50. Property 39 is a share: the one on each axe counts,
    // giving 1 + 0.1 + 0.1.
    EXPECT_DOUBLE_EQ(armed->getHp(), (200 + 100 + 50) * 1.2);
    // 0.05 * 2 + 0.05 * 1.
    EXPECT_DOUBLE_EQ(armed->getTroopLoad(), 0.15);
    EXPECT_TRUE(armed->testEquipByType(1));
    EXPECT_EQ(armed->getEquipByPos(1)->name, "Axe");
}

TEST_F(Hero, TwoOneHandedWeaponsWeakenEachOther)
{
    const struct {
        const char* equips;
        double minDamage;
    } cases[] = {
        {R"([{"pos":1,"eid":1,"qlv":1}])", 110},
        {R"([{"pos":1,"eid":2,"qlv":1}])", 110},
        {R"([{"pos":1,"eid":1,"qlv":1},{"pos":2,"eid":2,"qlv":1}])", 210},
        {R"([{"pos":1,"eid":1,"qlv":1,"pop":[[33,5]]},{"pos":2,"eid":1,"qlv":1}])", 10 + 5 + 160},
    };
    for (const auto& c : cases)
        EXPECT_DOUBLE_EQ(wearing(c.equips)->getMinDmg(), c.minDamage) << c.equips;
}

TEST_F(Hero, UpdatesKeepObjectsAndWhatIsNotSent)
{
    const auto hero = wearing(R"([{"pos":1,"eid":1,"qlv":1,"hid":"h"}])");
    // A plain pointer, kept across the updates to show that slots are changed in place and never
    // replaced.
    EquipVO* const slot = hero->getEquipByPos(1);
    // A fraction is cut off for state, and text is read as a number for money. Without an "equips"
    // list the slots stay as they are.
    hero->update(*json::read(R"({"state":2.7,"money":"12.5","equip":9,"rEquip":{}})"));
    EXPECT_EQ(hero->state, 2);
    EXPECT_EQ(hero->money, 12.5);
    EXPECT_EQ(slot->eid, 1);
    // A list that is sent counts as complete: position 1 is missing from it, so that slot is
    // emptied but keeps its position and type.
    hero->update(*json::read(R"({"equips":[{"pos":2,"eid":2,"qlv":1}]})"));
    EXPECT_EQ(hero->getEquipByPos(1), slot);
    EXPECT_EQ(slot->eid, 0);
    EXPECT_EQ(slot->pos, 1);
    EXPECT_EQ(slot->posType, 1);
    EXPECT_EQ(hero->getMinDmg(), 110); // the cleared slot adds nothing
}

TEST_F(Hero, MissingRowsAndQualitiesAddNothing)
{
    // No row fits the level or piece 77, and quality 0 has no multiplier, so the axe adds nothing
    // either. The type is the largest int, where adding one to find its row would overflow.
    const auto odd = HeroVO::fromServer(
        *json::read(R"({"type":2147483647,"lv":99,"equips":[{"pos":1,"eid":77,"qlv":1},{"pos":2,"eid":1,"qlv":0}]})"));
    EXPECT_EQ(odd->getAttack(), 0);
    EXPECT_EQ(odd->getMaxDmg(), 0);
    // A hero never filled from server data has no slots, and asking for one gives null.
    EXPECT_EQ(make<HeroVO>()->getEquipByPos(1), nullptr);
}

struct HeroScreen : TownFixture {};

TEST_F(HeroScreen, WhatServesAHeroLeadsBackToHim)
{
    for (const int type : {0, 1})
        managers.heroManager->setHero(Value::object(
            {{"uid", "h" + std::to_string(type)}, {"type", type}, {"lv", 2 + type}, {"name", "N"}, {"equips", Value::list()}}));
    HeroProperty::open();
    settle();
    const auto buttons = all<Button>();
    tap(*std::find_if(buttons.begin(), buttons.end(), [](const Button* each) { return each->name() == "right"; }));
    settle();
    EXPECT_TRUE(reads("N  LV3"));
    // Opens a screen in place of the hero's; going back must show the second hero again and not
    // the first.
    tap(first<EquipmentIcon>());
    settle();
    EXPECT_EQ(first<HeroProperty>(), nullptr);
    first<BaseScreen>()->onBackButton();
    settle();
    EXPECT_TRUE(reads("N  LV3"));
    // Clearing the navigation also forgets the choice, so the next opening starts with the first
    // hero.
    managers.navManager->destoryNav();
    HeroProperty::open();
    settle();
    EXPECT_TRUE(reads("N  LV2"));
}

TEST_F(HeroScreen, EquipmentCoversNoButtonOnAnyScreen)
{
    const int sizes[][2] = {{1080, 1440}, {640, 960}, {1080, 2400}};
    for (const auto& size : sizes) {
        useScreen(size[0], size[1]);
        managers.heroManager->setHero(*json::read(R"({"uid":"h","type":0,"lv":2,"equips":[]})"));
        HeroProperty::open();
        settle();
        const auto buttons = all<Button>();
        const auto skills =
            std::find_if(buttons.begin(), buttons.end(), [](const Button* each) { return each->name() == "skills"; });
        // Both have to exist before their bounds are taken below.
        ASSERT_TRUE(skills != buttons.end() && first<EquipmentIcon>());
        const Rect button = (*skills)->bounds(App::stage), slot = first<EquipmentIcon>()->bounds(App::stage);
        // y grows downwards: the button's lower edge may touch the top of the slot but not pass
        // it.
        EXPECT_LE(button.y + button.height, slot.y) << size[0] << "x" << size[1];
    }
}

TEST_F(HeroScreen, SurvivorsOfOthersAreOnlyLookedAt)
{
    const std::vector<Ref<HeroVO>> heroes{HeroVO::fromServer(*json::read(R"({"uid":"h","type":0,"lv":2,"equips":[]})"))};
    for (const bool own : {true, false}) {
        // Set in both rounds, so the difference comes from passing a list to open() and not from
        // owning no heroes.
        managers.heroManager->heros = heroes;
        own ? HeroProperty::open() : HeroProperty::open("", heroes);
        settle();
        const auto& screen = *first<HeroProperty>();
        tap(screen.find("help"));
        EXPECT_EQ(PopUpManager::topPopUp() != nullptr, own);
        PopUpManager::removeAllPopUps();
        const auto* dots = first<PageIndicator>(screen);
        tap(dots->childAt(2));
        settle();
        // For others' heroes the tap on the third dot changes nothing, so the first stays
        // selected.
        EXPECT_EQ(dots->selectedIndex(), own ? 2 : 0);
        managers.navManager->destoryNav();
    }
}

} // namespace
