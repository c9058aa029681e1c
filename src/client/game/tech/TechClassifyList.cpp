/*
 * Lays out the research of one category as a tree of icons joined by arrows. build() creates the
 * icons empty, and loadIcons() then fills them a few at a time, each finished picture making room
 * for the next. Later changes to the research only go through showState(), which updates the icons
 * in place.
 */
#include "client/game/tech/TechClassifyList.h"

#include <algorithm>

#include "client/App.h"
#include "client/Manager/TechManager.h"
#include "client/baseUI/TreeArrows.h"
#include "client/core/SceneManager.h"
#include "client/game/newbie/FirstGuideManager.h"
#include "client/game/tech/TechIcon.h"
#include "client/game/tech/TechPopup.h"
#include "client/game/tech/TechType.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Stage.h"

namespace game {

SCREEN(TechClassifyList, "techClassifyListPanel")

namespace {

constexpr double kLeft = 17, kTop = 16, kColumn = 218, kRow = 285, kSlideMs = 400;

std::string titleOf(int type)
{
    switch (type) {
    case TechType::TYPE_1: return $("Fight Tech");
    case TechType::TYPE_2: return $("Produce Tech");
    default: return $("Defend Tech");
    }
}

} // namespace

TechClassifyList::TechClassifyList() : BaseScreen(AssetsTagInXml::TECH) {}

void TechClassifyList::applyProperties(const Value& properties)
{
    if (properties.has("type"))
        setType(properties["type"].toInt());
}

void TechClassifyList::setType(int type)
{
    type_ = type;
    setTitle(titleOf(type));
    // The type and the assets may come in either order: whichever is last builds the tree. Before
    // loading there is no tree_ to build in.
    if (isLoaded())
        build();
}

void TechClassifyList::assetsLoaded()
{
    const bool guided = FirstGuideManager::isRunning(GuideStep::TECH); // what it points at has to stay in place
    setScrollPolicy(ScrollPolicy::Off, guided ? ScrollPolicy::Off : ScrollPolicy::Auto);
    tree_ = addNew<Container>();
    arrows_ = tree_->addNew<TreeArrows>();
    _sceneManager.techManager->on(TechManager::TECH_DATA_UPDATE, this, &TechClassifyList::onTechData);
    build();
}

void TechClassifyList::build()
{
    // Loaded without a type yet; setType() will build.
    if (type_ < 0)
        return;
    arrows_->show("techTree", type_, "tech");
    // A change of category builds again in the same container, so the old icons have to go first.
    for (const Ref<TechTreeIcon>& icon : icons)
        icon->removeFromParent(true);
    icons.clear();
    loading_.clear();
    for (const Ref<TechVO>& tech : _sceneManager.techManager->techsData) {
        if (tech->type != type_)
            continue;
        tech->isUnlock = _sceneManager.techManager->isUnlock(tech->id, tech->lv);
        const auto icon = tree_->addNew<TechTreeIcon>(tech);
        icon->setName("tech" + std::to_string(tech->id));
        // Columns and rows count from 0: x = 1, y = 2 gives 17 + 218 = 235 and 16 + 570 = 586.
        icon->moveTo(kLeft + kColumn * tech->x, kTop + kRow * tech->y);
        icon->on(TechIcon::TECH_TOUCHED, this, [](Event& event) {
            if (auto* touched = event.data.native<TechVO>())
                TechPopup::open(touched);
        });
        // loadIcons() counts on techIconCompleted being set by then, which TechTreeIcon's own
        // listener does.
        icon->on(TechIcon::TECH_ICON_LOADER_COMPLETED, this, &TechClassifyList::loadIcons);
        icons.push_back(icon);
    }
    waiting_ = icons;
    // Sorted backwards, because loadIcons() takes from the end: the top row loads first, from left
    // to right. `icons` keeps the manager's order.
    std::sort(waiting_.begin(), waiting_.end(), [](const Ref<TechTreeIcon>& a, const Ref<TechTreeIcon>& b) {
        return std::pair(a->y(), a->x()) > std::pair(b->y(), b->x());
    });
    setScrollPosition({0, 0});
    Loop::get().after(kSlideMs, this, [this] { // the screen slides in first
        loadIcons();
        leadGuideOn();
    });
}

void TechClassifyList::loadIcons()
{
    // Finished icons give up their places, so that the loop can start others up to the limit of
    // two.
    std::erase_if(loading_, [](const Ref<TechTreeIcon>& icon) { return icon->techIconCompleted; });
    while (!waiting_.empty() && loading_.size() < TECH_TREE_ICONS_LOADED_MAX_COUNT) {
        const Ref<TechTreeIcon> next = waiting_.back();
        waiting_.pop_back();
        // Listed before load(), so that it already counts towards the limit should its picture
        // complete at once.
        loading_.push_back(next);
        next->load();
    }
}

void TechClassifyList::onTechData(Event& event)
{
    const auto* changed = event.data.native<TechVO>();
    // Changes that come while the screen is off the stage are skipped, as enteredStage() brings
    // everything up to date.
    if (stage() && changed && changed->type == type_)
        showState();
}

void TechClassifyList::enteredStage()
{
    BaseScreen::enteredStage();
    showState(); // what has changed while another screen was open
}

void TechClassifyList::showState()
{
    for (const Ref<TechTreeIcon>& icon : icons) {
        // Asks by research(), not techVO(), which is null until the icon's turn to load; refresh()
        // does nothing for such an icon.
        const Ref<TechVO> tech = _sceneManager.techManager->getTechById(icon->research().id);
        if (!tech)
            continue;
        tech->isUnlock = _sceneManager.techManager->isUnlock(tech->id, tech->lv);
        icon->refresh();
    }
}

void TechClassifyList::leadGuideOn()
{
    FirstGuideManager& guide = FirstGuideManager::getInstance();
    // Runs from the timer in build(), when the screen may have left the stage again or the
    // category may have no icons to point at.
    if (!icons.empty() && stage() && FirstGuideManager::isFirst(GuideStep::TECH) && guide.isAt(GuideStep::RESEARCH_CATEGORY))
        guide.goNext(icons.front());
}

} // namespace game
