/*
 * Lists the player's heroes, followed by placeholders up to the number of hero records, and keeps
 * at most one of them chosen. The choice is stored as isSelect on the manager's heroes themselves,
 * not in the list, so it is shared with whatever else reads them. A tap on a row goes through
 * onRowSelected to select, which redraws the rows, and then HERO_CHOSEN is sent.
 */
#include "client/game/hero/HeroChoiceList.h"

#include "client/Manager/HeroManager.h"
#include "client/core/SceneManager.h"
#include "client/game/map/UI/DispatchHeroListItem.h"
#include "client/vo/HeroState.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

const std::vector<Ref<HeroVO>>& heros() { return SceneManager::getInstance().heroManager->heros; }

} // namespace

void HeroChoiceList::made()
{
    List::made();
    setSelectable(false);
    setRowHeight(DispatchHeroListItem::HEIGHT);
    setRowContent([this](const Value& hero) { return createRow(hero); });
}

bool HeroChoiceList::canGo(const HeroVO& hero) const
{
    // For exploring, a hero outside the city still qualifies unless in training, in prison or
    // killed; otherwise being in the city is required.
    if (isExplore_)
        return hero.isUnlocked && hero.isTraining != HeroState::IS_TRAINING && hero.state != HeroState::IN_PRISON &&
               hero.state != HeroState::HAS_KILLED;
    return hero.isUnlocked && hero.state == HeroState::IN_CITY;
}

void HeroChoiceList::showHeros()
{
    Value rows = Value::list();
    HeroVO* first = nullptr;
    for (const Ref<HeroVO>& hero : heros()) {
        rows.push(Value(hero));
        if (!first && canGo(*hero))
            first = hero;
    }
    // Places count from 1: with three heroes and five records, placeholders 4 and 5 are added.
    for (int place = static_cast<int>(rows.size()); place < RHeroType::recordsLength(); ++place)
        rows.push(Value(HeroVO::placeholder(place + 1)));
    setDataProvider(std::move(rows));
    // Has to follow setDataProvider, since select redraws through the provider. If nobody can go,
    // first is null and old marks are cleared.
    select(first);
    setScrollPosition({});
}

Ref<DisplayObject> HeroChoiceList::createRow(const Value& hero)
{
    const auto row = make<DispatchHeroListItem>(Ref<HeroVO>(hero.native<HeroVO>()), backScreen_, isExplore_);
    row->on(DispatchHeroListItem::DISPATCH_LIST_ITEM_SELECTED, this, &HeroChoiceList::onRowSelected);
    return row;
}

void HeroChoiceList::onRowSelected(const Value& row)
{
    auto* hero = row.native<HeroVO>();
    // A tap on the chosen hero takes the choice back, so listeners must expect selected() to be
    // null.
    select(hero->isSelect ? nullptr : hero);
    dispatchWith(HERO_CHOSEN);
}

void HeroChoiceList::select(HeroVO* chosen)
{
    for (const Ref<HeroVO>& hero : heros())
        hero->isSelect = hero.get() == chosen;
    dataProvider()->updateAll();
}

HeroVO* HeroChoiceList::selected() const
{
    for (const Ref<HeroVO>& hero : heros())
        if (hero->isSelect)
            return hero;
    return nullptr;
}

DispatchHeroListItem* HeroChoiceList::firstRow() const
{
    return static_cast<DispatchHeroListItem*>(contentOf(dataProvider()->itemAt(0)));
}

} // namespace game
