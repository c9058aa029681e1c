#include "client/game/hero/HeroProperty.h"

#include "client/Manager/HeroManager.h"
#include "client/Manager/NavManager.h"
#include "client/baseUI/NeedRow.h"
#include "client/baseUI/TipBox.h"
#include "client/core/SceneManager.h"
#include "client/game/hero/HeroIcon.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(HeroProperty)

HeroProperty::HeroProperty() : BaseScreen(AssetsTagInXml::HERO) { setTitle($("Survivor Property")); }

void HeroProperty::open(const std::string& back, const std::optional<Heroes>& others)
{
    Value properties = Value::object({{"isMe", !others}});
    if (others) {
        Value heroes = Value::list();
        for (const Ref<HeroVO>& hero : *others)
            heroes.push(Value(hero));
        properties.set("sourceHeros", heroes);
    }
    SceneManager::getInstance().navManager->showScreen(screen<HeroProperty>(), NAME, {{"complete", NavManager::backTo(back)}},
                                                       properties);
}

void HeroProperty::applyProperties(const Value& properties)
{
    isMe = !properties.has("isMe") || properties["isMe"].toFlag();
    sourceHeros.reset();
    if (!properties["sourceHeros"].isList())
        return;
    sourceHeros.emplace();
    for (const Value& hero : properties["sourceHeros"].items())
        sourceHeros->push_back(Ref<HeroVO>(hero.native<HeroVO>()));
}

void HeroProperty::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const Heroes& heroes = sourceHeros ? *sourceHeros : _sceneManager.heroManager->heros;
    if (heroes.empty()) {
        addNew<TipBox>($("None"))->moveTo(20, 20);
        return;
    }
    const auto list = addNew<List>();
    list->resize(640, h());
    list->setSelectable(false);
    list->setRowContent([](const Value& row) {
        const Ref<HeroVO> hero(row.native<HeroVO>());
        const auto view = make<RowView>(640);
        view->setIcon(make<HeroIcon>(hero, false));
        view->setBody(NeedRow::text(RowView::heading(hero->name, 24) + $("LV{0}", hero->lv)));
        return view;
    });
    Value rows = Value::list();
    for (const Ref<HeroVO>& hero : heroes)
        rows.push(Value(hero));
    list->setDataProvider(rows);
}

} // namespace game
