/*
 * Shows the items that suit a building and turns a tap on a row into a purchase or a use. param
 * decides which items are fetched, what a row offers and whether success ends the screen with
 * "complete". items() and usableHere() are virtual, so a subclass can change the source and the
 * rule while the list, the taps and the buying stay shared.
 */
#include "client/game/window/screens/UseBuildingItemScreen.h"

#include "client/Manager/ItemManager.h"
#include "client/Manager/NetManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/item/ListContent.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {

// The declaration is enough, as the class serves only as a template argument of screen().
class UseItemScreen;

SCREEN(UseBuildingItemScreen, "useBuildingItemScreen")

namespace {

constexpr int kUsableHere = 38; // effect of the items that needn't be kept for the building

} // namespace

UseBuildingItemScreen::UseBuildingItemScreen() : BaseScreen(AssetsTagInXml::NUL) {}
void UseBuildingItemScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    list_ = addNew<List>();
    list_->resize(640, h());
    list_->setSelectable(false);
    list_->setRowContent([this](const Value& row) { return createRow(row); });
    updateView();
}

void UseBuildingItemScreen::updateView()
{
    setTitle($("Item"));
    list_->setDataProvider(items());
    list_->dataProvider()->updateAll();
}

Value UseBuildingItemScreen::items() const
{
    return _sceneManager.itemManager->getBuildingItemListByEffectType(param["itemEffectType"].toInt(), param["itemType"].toInt(),
                                                                      param["buildingType"].toInt());
}

bool UseBuildingItemScreen::usableHere(const Value& row) const { return row["effectType"].toInt() == kUsableHere; }

Ref<DisplayObject> UseBuildingItemScreen::createRow(const Value& row)
{
    using Action = ListContent::Action;
    const auto tapped = [this, row](Action action) {
        const bool done =
            action == Action::Get ? get(row) : _sceneManager.itemManager->UseItem(row, param, screen<UseItemScreen>());
        // When get() refuses for lack of oil, done is false and the screen stays open even with
        // useComplete set.
        if (done && param["useComplete"].toFlag())
            dispatchWith("complete", {}, true);
    };
    // For an item usable here, a count of 2 offers Use and 0 offers GetAndUse; other items offer
    // Get at every count. The second part of the offer is true with buyOnly or at a count of 0.
    const auto offer = [priced = param["buyOnly"].toFlag(), here = usableHere(row)](int num) {
        const Action action = !here ? Action::Get : num > 0 ? Action::Use : Action::GetAndUse;
        return ListContent::Offer{action, priced || num == 0};
    };
    return make<ListContent>(row, tapped, offer);
}

bool UseBuildingItemScreen::get(const Value& item)
{
    // The balance must cover one piece: at a cost of 60, 60 oil is enough, while 59 brings the
    // alert and sends nothing.
    if (_sceneManager.roleManager->oil() < item["costNum"].toInt()) {
        _sceneManager.itemManager->alertBuyDiamond();
        return false;
    }
    SendMessage::sendBuyItem(item["id"].toInt(), 1, 0);
    // True says that the request went out, not that the server has granted it.
    return true;
}

} // namespace game
