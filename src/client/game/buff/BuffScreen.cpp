/*
 * Holds two screens that work in sequence: the list of buff categories and the list of buffs in
 * the chosen one. BuffScreen fills its rows from the RBaseLevel records and marks those that
 * BuffManager reports as locked. A choice is stored in BuffManager's g_selectBuffId, and an event
 * then asks for the detail screen. BuffDetailScreen reads that id as it loads, so the id must be
 * set before the screen is shown.
 */
#include "client/game/buff/BuffScreen.h"

#include "client/Manager/BuffManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/buff/DetailContent.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(BuffScreen, "buffListScreen")
SCREEN(BuffDetailScreen, "buffDetailScreen")

namespace {

bool isLocked(const Value& category) { return SceneManager::getInstance().buffManager->isLocked(category["id"].toInt()); }

Ref<DisplayObject> createRow(const Value& category)
{
    const bool locked = isLocked(category);
    const auto icon = make<Container>();
    icon->addNew<Icon>()->setSource(BuffManager::getMainBuffIcon(category["icon"].toInt()));
    if (locked) {
        const auto lock = MapUIUtils::createImage("bigLock", icon);
        // Centers the lock in a 100 by 100 area: a lock 40 wide goes to x 30.
        lock->moveTo((100 - lock->width()) / 2, (100 - lock->height()) / 2);
    }
    const std::string about = locked ? $("Unlock at Lv.{0}", category["level"]) : $(category["desc"].toText());
    const auto text = DisplayUtil::createLabel("", {.wordWrap = true});
    // Names and descriptions are escaped because the label parses markup; a "<" in a translation
    // would otherwise be read as a tag.
    text->setMarkup("<b><font size=\"24\" color=\"" + std::string(locked ? "#FFFFFF" : "#7BC043") + "\">" +
                    TextField::escape($(category["name"].toText())) + "</font></b><br/>" +
                    (locked ? "<font color=\"#FF3300\">" + TextField::escape(about) + "</font>" : TextField::escape(about)));
    const auto row = make<RowView>(640, Padding{15, 10, 20, 10}, 20);
    row->setIcon(icon);
    row->setBody(text);
    row->setSide(MapUIUtils::createImage("more"));
    return row;
}

} // namespace

BuffScreen::BuffScreen() : BaseScreen(AssetsTagInXml::NUL) {}
void BuffScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("Buff"));
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setRowContent(createRow);
    Value rows = Value::list();
    // One row for each record, locked ones included, so that players see what a higher level
    // opens.
    for (int i = 0, categories = RBaseLevel::recordsLength(); i < categories; ++i)
        rows.push(RBaseLevel::getAt(i).getData());
    list_->setDataProvider(std::move(rows));
    list_->on("change", this, &BuffScreen::choose);
}

void BuffScreen::choose()
{
    const Value category = list_->selectedItem();
    // Ends a call that finds no category selected, such as one that clearing the selection below
    // may cause.
    if (!category.isObject())
        return;
    // Must come before the event, since the detail screen takes its category from here. It is also
    // set for a locked category, which opens nothing.
    _sceneManager.buffManager->g_selectBuffId = category["id"].toInt();
    if (!isLocked(category)) {
        dispatchWith("showBuffDetail");
        return;
    }
    Alerts::tell($("在会议室达到{0}级时解锁", category["level"]));
    // Clears the selection so that a second tap on the same locked row counts as a new choice.
    list_->setSelectedIndex(-1);
}

BuffDetailScreen::BuffDetailScreen() : BaseScreen(AssetsTagInXml::NUL) {}
void BuffDetailScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    setTitle($("Buff"));
    const auto list = addNew<List>();
    // The rows themselves are not chosen; the button inside each one acts.
    list->setSelectable(false);
    list->resize(640, h());
    list->setRowContent([](const Value& buff) { return make<DetailContent>(buff); });
    list->setDataProvider(BuffManager::getDetailDataById(_sceneManager.buffManager->g_selectBuffId));
}

} // namespace game
