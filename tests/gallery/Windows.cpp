/*
 * Shows whole game windows on one page at half size. town makes sure that the managers and tables
 * exist and sets the language; windowsPage then builds a building header, a list of buildings, a
 * detail panel and an alert. The chosen building is shared state on the manager, set just before
 * each window that concerns one.
 */
#include "Pages.h"

#include "client/App.h"
#include "client/Manager/BuildingManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/datas/UIType.h"
#include "client/game/moreInfo/BuildingMoreInfoPanel.h"
#include "client/game/window/buildsprite/SubBuildSprite.h"
#include "client/hotUpdate/Database.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/data/Files.h"

using namespace rt;
using namespace game;

namespace {

constexpr int kHall = 1, kBed = 6;

/// The managers and the tables, as after the start. Nobody is logged in: all buildings are still to be built.
BuildingManager& town(const std::string& language)
{
    SceneManager& managers = SceneManager::getInstance();
    // Loads and sets up once; later calls find the manager and merely change the language. The
    // tables are in place before preInit and reset run.
    if (!managers.buildingManager) {
        App::database = *database::decode(*Files::read(Files::Root::Application, "assets/data.bytes"));
        managers.preInit();
        managers.reset();
    }
    App::lang = language;
    return *managers.buildingManager;
}

Ref<DisplayObject> buildingRow(const Value& row)
{
    const auto icon = make<Icon>();
    icon->setSource(BuildingManager::getBuildingIconPath(row["id"].toInt(), 1));
    const auto text = DisplayUtil::createLabel("", {.color = ink::QUIET, .wordWrap = true, .width = 450});
    // The note is plain text, so it is escaped before it joins the markup.
    text->setMarkup(RowView::heading(row["name"].toText()) + TextField::escape(row["note"].toText()));
    const auto view = make<RowView>(Page::kWidth, Padding{12, 10, 12, 10}, 20);
    view->setIcon(icon);
    view->setBody(text);
    return view;
}

} // namespace

/// Whole windows side by side at half their size: they must look like one game.
void windowsPage(Page& page, const Words& words)
{
    BuildingManager& buildings = town(words.language);
    const auto put = [&](const Ref<DisplayObject>& window, double x, double y) {
        page.add(window)->moveTo(x, y);
        window->setScale(0.5);
    };

    buildings.clickBuildingId = kHall;
    const auto header = make<SubBuildSprite>();
    put(header, 0, 10);
    header->update(UIType::BUILDING_BUILD);

    auto rows = make<List>();
    Value buildingsShown = Value::list();
    for (int id : {2, 4, 8, 13, 17})
        buildingsShown.push(Value::object({{"id", id}, {"name", words.row}, {"note", words.note}}));
    rows->setRowContent(&buildingRow);
    rows->setDataProvider(buildingsShown);
    // At half size the list covers 320 by 320, from y 100 to 420, which leaves x 345 free for the
    // panel and y 450 for the alert.
    rows->resize(Page::kWidth, 640);
    put(rows, 0, 100);

    // Changed only after the hall's header has been updated, since both windows share this one
    // field.
    buildings.clickBuildingId = kBed;
    put(make<BuildingMoreInfoPanel>(), 345, 10);
    put(Alert::show(words.alertShort, words.alertTitle, {{words.yes, {}}, {words.no, {}}}), 20, 450);
}
