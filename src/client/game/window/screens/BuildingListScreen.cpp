/*
 * Lists the buildings that the manager offers and passes the player's choice on. assetsLoaded()
 * sets up the list and fills it through updateView(). Choosing a row stores its building id in the
 * building manager and dispatches an event whose name comes from the row itself, so the data
 * decides where the choice leads. During one guide step the list is held still and its first row
 * becomes the guide's target.
 */
#include "client/game/window/screens/BuildingListScreen.h"

#include "client/Manager/BuildingManager.h"
#include "client/baseUI/Icon.h"
#include "client/baseUI/RowView.h"
#include "client/core/SceneManager.h"
#include "client/game/newbie/GuideManager.h"
#include "client/game/newbie/GuideTarget.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(BuildingListScreen, "buildingList")

BuildingListScreen::BuildingListScreen() : BaseScreen(AssetsTagInXml::NUL) {}
void BuildingListScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    list_->setRowContent(&BuildingListScreen::createRow);
    list_->on("change", this, &BuildingListScreen::choose);
    // Must come after the list is made, because updateView() uses list_ without a check.
    updateView();
}

void BuildingListScreen::updateView()
{
    setTitle($("Building List"));
    list_->setDataProvider(_sceneManager.buildingManager->getBuildingListData());
    leadGuideOn();
}

Ref<DisplayObject> BuildingListScreen::createRow(const Value& row)
{
    const auto icon = make<Icon>(row["thumbnail"].toText());
    icon->setSource(BuildingManager::getBuildingIconPath(row["buildingId"].toInt(), 1));

    // The description is escaped because the label reads this text as markup, where a plain "<"
    // could be taken for a tag.
    std::string text = RowView::heading(row["label"].toText(), 20) + "<font color=\"#A69079\" size=\"24\">" +
                       TextField::escape(row["desText"].toText()) + "</font>";
    // A row whose condition is not met is still listed, with a red line added. choose() does not
    // look at the condition, so such a row can be picked too.
    if (!row["condition"].toFlag())
        text += "<br/><font color=\"#FF3300\" size=\"18\">" + TextField::escape($("Requiments Not Met")) + "</font>";
    const auto label = DisplayUtil::createLabel("", {.color = 0xA69079, .wordWrap = true, .width = 450});
    label->setMarkup(text);

    const auto view = make<RowView>(640, Padding{12, 10, 12, 10}, 20);
    view->setIcon(icon);
    view->setBody(label);
    return view;
}

void BuildingListScreen::choose()
{
    const Value row = list_->selectedItem();
    if (!row.isObject())
        return;
    // The id is stored before the event goes out, so a handler of the event already finds the new
    // clickBuildingId.
    _sceneManager.buildingManager->clickBuildingId = row["buildingId"].toInt();
    dispatchWith(row["event"].text());
}

/// The guide points at the first row, as soon as there is one.
void BuildingListScreen::leadGuideOn()
{
    if (!GuideManager::getInstance().isAt(GuideStep::EMPTY_PLOT))
        return;
    // Without scrolling, the first row keeps its place while the guide points at it.
    list_->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    GuideTarget::await(*this, [this] { return list_->rowAt(0); });
}

} // namespace game
