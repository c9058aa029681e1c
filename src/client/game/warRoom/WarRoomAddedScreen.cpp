/*
 * Lists the figures behind one entry of the war room, with their sources in titled sections.
 * `open` passes only the type and the icon; `applyProperties` stores them, and `assetsLoaded` uses
 * them to ask `WarRoomModel` for the titles and rows. The properties must therefore arrive before
 * the assets are loaded. Everything goes into one scrolling column, from top to bottom in the
 * order it is added.
 */
#include "client/game/warRoom/WarRoomAddedScreen.h"

#include "client/Manager/NavManager.h"
#include "client/baseUI/TitleBar.h"
#include "client/core/SceneManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Scroller.h"

namespace game {

class BuildingInfoScreen;

SCREEN(WarRoomAddedScreen, "WarRoomAddedScreen_internal")

namespace {

constexpr double kWidth = 640, kEdge = 30, kHead = 90, kRowHeight = 38;

} // namespace

WarRoomAddedScreen::WarRoomAddedScreen() : BaseScreen(AssetsTagInXml::NUL) {}

// The detail's text is left behind, because the screen computes its own rows from the type.
// Completing leads back to the building's screen.
void WarRoomAddedScreen::open(const WarRoomModel::Detail& detail)
{
    SceneManager::getInstance().navManager->showScreen(screen<WarRoomAddedScreen>(),
                                                       {{"complete", NavManager::backTo(screen<BuildingInfoScreen>())}},
                                                       Value::object({{"type", detail.type}, {"icon", detail.icon}}));
}

void WarRoomAddedScreen::applyProperties(const Value& properties)
{
    type_ = properties["type"].toInt();
    icon_ = properties["icon"].toText();
}

void WarRoomAddedScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle(WarRoomModel::getAddedScreenTitle(type_));
    column_ = addNew<ScrollContainer>();
    column_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column_->resize(kWidth, h());
    column_->setLayout(Layout::vertical());

    const auto head = column_->addNew<Container>();
    head->addNew<Quad>(kWidth, kHead)->setAlpha(0);
    const auto icon = MapUIUtils::createImage(icon_, head);
    // Fits the longer side into 70 pixels but does not enlarge: a 140 by 70 icon is scaled by 0.5,
    // one of 50 by 50 keeps its size.
    icon->setScale(std::min(1.0, 70 / std::max(icon->width(), icon->height())));
    icon->moveTo(kEdge, (kHead - icon->height()) / 2);
    head->add(DisplayUtil::createLabel(WarRoomModel::getAddedTitle(type_),
                                       {.x = 120, .y = 30, .size = 24, .color = 0xFFFFFF, .bold = true}));

    const auto added = WarRoomModel::getAddedInfo(type_);
    // A type without added info, such as the city, leaves just the head.
    if (!added)
        return;
    for (const WarRoomModel::Row& row : added->addedList)
        addRow(row);
    for (const WarRoomModel::Section& section : added->concreteList) {
        column_->addNew<TitleBar>(section.title);
        for (const WarRoomModel::Row& row : section.list)
            addRow(row);
        // An empty section keeps its title and says so, which is why the model leaves out the
        // header row when a list has no entries.
        if (section.list.empty())
            column_->add(
                DisplayUtil::createLabel($("none"), {.size = 22, .bold = true, .align = Align::Center, .width = kWidth}));
    }
}

// Three texts share a line: the name from the left edge, the middle at 330, and the value in a
// label across the whole line, right aligned to end at 610. The invisible quad gives lines the
// same size whatever their texts.
void WarRoomAddedScreen::addRow(const WarRoomModel::Row& row)
{
    const auto line = column_->addNew<Container>();
    line->addNew<Quad>(kWidth, kRowHeight)->setAlpha(0);
    line->add(DisplayUtil::createLabel(row.name, {.x = kEdge, .y = 6}));
    if (!row.middle.empty())
        line->add(DisplayUtil::createLabel(row.middle, {.x = 330, .y = 6}));
    line->add(DisplayUtil::createLabel(
        row.value, {.x = kEdge, .y = 6, .color = 0xFFFFFF, .align = Align::Right, .width = kWidth - 2 * kEdge}));
}

} // namespace game
