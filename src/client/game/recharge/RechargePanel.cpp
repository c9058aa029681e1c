/*
 * Shows the store as a full screen with a header, the player's oil and a scrolling list of
 * products. made() draws what needs no product data, and assetsLoaded() adds the list and listens
 * to the managers. Products reach the list through onProducts(), either at once, when the manager
 * has them already, or with its update event.
 */
#include "client/game/recharge/RechargePanel.h"

#include "client/App.h"
#include "client/Manager/IIAPManager.h"
#include "client/Manager/NavManager.h"
#include "client/Manager/RoleManager.h"
#include "client/baseUI/Loading.h"
#include "client/core/Navigator.h"
#include "client/core/SceneManager.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/recharge/BaseGoodsListItem.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(RechargePanel, "rechargePanel")

void RechargePanel::open()
{
    PopUpManager::removeWindows();                                                   // they would cover it
    if (Game::instance->navigator->activeScreenID() != screen<RechargePanel>().NAME) // it would lead back to itself
        SceneManager::getInstance().navManager->showScreen(screen<RechargePanel>());
}

RechargePanel::RechargePanel() : HScreen(AssetsTagInXml::RECHARGE), manager(SceneManager::getInstance().iapManager) {}

void RechargePanel::made()
{
    HScreen::made();
    setScale(App::getScaleX());
    resize(App::NO_SCALE_WIDTH, MainUI::sceneHeight());
    // The body comes first so that the header, with its shadow, lies over it.
    addBody();
    addHeader();
}

void RechargePanel::addHeader()
{
    const auto back = MapUIUtils::createImage("header-background-skin", this, "themes");
    // assetsLoaded() places the list by this height, so the header must exist before then.
    header_ = back->height();
    add(DisplayUtil::createLabel($("Recharge"), {.x = 170,
                                                 .y = 20,
                                                 .size = 36,
                                                 .color = ink::HEADING,
                                                 .bold = true,
                                                 .align = Align::Center,
                                                 .shrinks = true,
                                                 .width = 300}));
    const auto button = add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn", {.x = 570, .y = 12}));
    button->setName("close");
    button->onTriggered(this, &RechargePanel::close);
    const auto fuel = MapUIUtils::createImage("oil", this);
    fuel->setScale(0.5);
    fuel->moveTo(16, 22);
    diamond = add(DisplayUtil::createLabel("", {.x = 60, .y = 30, .size = 20, .color = 0xFFFFFF, .width = 110}));
    // The event only tells of later changes, so the present amount is filled in here.
    onOilChange();
}

void RechargePanel::addBody()
{
    const auto wall = MapUIUtils::createImage("panelBg", this);
    wall->setOpaque(true);
    // Stretches the picture in height only, until it fills the scene.
    wall->setScale(1, MainUI::sceneHeight() / wall->height());
}

void RechargePanel::assetsLoaded()
{
    RoleManager::instance->on(RoleManager::OIL_CHANGE, this, &RechargePanel::onOilChange);
    manager->on(IIAPManager::GOODS_UPDATE_EVENT, this, &RechargePanel::onProducts);
    list = addNew<List>();
    list->setY(header_ - 20); // the header's lower part is its shadow
    // The list ends at the scene's bottom edge: with a scene of 900 and y at 80 it is 820 high.
    list->resize(App::NO_SCALE_WIDTH, MainUI::sceneHeight() - list->y());
    list->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    list->setClipContent(true);
    list->setSelectable(false);
    list->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    list->setLayout(Layout::vertical(8));
    // Each row's value wraps the ProductData itself, and the product's goods type decides which
    // kind of item displays it.
    list->setRowContent([](const Value& row) -> Ref<DisplayObject> {
        const Ref<ProductData> product(row.native<ProductData>());
        return BaseGoodsListItem::factory(BaseGoodsListItem::getGoodsType(*product), product);
    });
    refreshProducts();
}

void RechargePanel::refreshProducts()
{
    // Products at hand are shown at once. Without them a request is started, unless
    // startRequestProductDetails is set; then the rows wait for GOODS_UPDATE_EVENT.
    if (manager->productDatas)
        onProducts();
    else if (!manager->startRequestProductDetails)
        manager->refreshProducts(true);
}

void RechargePanel::onProducts()
{
    Loading::hide();
    Value rows = Value::list();
    // productDatas is dereferenced here, so it must be set before this is called;
    // refreshProducts() checks that for its own call.
    for (const Ref<ProductData>& product : *manager->productDatas)
        rows.push(Value(product));
    list->setDataProvider(std::move(rows));
}

void RechargePanel::onOilChange() { diamond->setText(Utils::numFormat(RoleManager::instance->oil())); }

/// Closes the screen that it was opened from, too.
void RechargePanel::close()
{
    // Removing the screens may drop the last other reference to this panel, which still has to
    // dispatch its event afterwards.
    const Ref<RechargePanel> self(this);
    Game::instance->navigator->removeAllScreens();
    dispatchWith("complete");
}

} // namespace game
