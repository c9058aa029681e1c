/*
 * Runs the screen on which a player sets an amount for each of five resources and sends them to
 * one member of the alliance. assetsLoaded() reads the load terms, lays out the stock, the slider
 * rows and the foot, and asks the server for the travel time. A changed row goes to makeRoomFor(),
 * which lowers the other rows where the total is too much and then has showLoad() refresh the
 * foot. The chosen amounts are kept nowhere but in the rows, and send() reads them from there once
 * more.
 */
#include "client/game/city/buildingContent/AllianceResourceHelp.h"

#include "client/Manager/NavManager.h"
#include "client/Manager/RoleManager.h"
#include "client/core/SceneManager.h"
#include "client/game/city/CostData.h"
#include "client/game/city/buildingContent/BottomSprite.h"
#include "client/game/city/buildingContent/ResourceSliderItem.h"
#include "client/game/clinic/TreatResourceBar.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Alliance.h"
#include "protocol/Map.h"
#include "runtime/controls/Scroller.h"

namespace game {

SCREEN(AllianceResourceHelp, "allianceResourceHelpScreen")

namespace {

constexpr double kWidth = 640, kNoteHeight = 50;
// In the order of AidLoad::Amounts: row i is made from entry i, and amounts() and send() rely on
// that.
constexpr const char* kResources[] = {CostData::COSTFOOD, CostData::COSTWATER, CostData::COSTWOOD, CostData::COSTIRON,
                                      CostData::COSTMONEY};

CostData stock()
{
    const RoleManager& role = *RoleManager::instance;
    CostData stock;
    stock.food = role.food();
    stock.water = role.water();
    stock.wood = role.wood();
    stock.iron = role.iron();
    stock.money = role.money();
    return stock;
}

} // namespace

AllianceResourceHelp::AllianceResourceHelp() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("Network Center")); }

void AllianceResourceHelp::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // Must come before createRows(), which hands load_.cap() to each row; until then the load is
    // 0.
    load_ = AidLoad::own();
    const auto owned = addNew<TreatResourceBar>();
    owned->setResource(stock());
    MapUIUtils::createImage("tiao1", this)->setY(TreatResourceBar::HEIGHT);
    add(DisplayUtil::createLabel($("网络中心等级越高，可运送的资源越多"), {.x = 20,
                                                                           .y = TreatResourceBar::HEIGHT + 18,
                                                                           .color = ink::QUIET,
                                                                           .align = Align::Center,
                                                                           .shrinks = true,
                                                                           .width = kWidth - 40}));
    createRows();
    bottom_ = addNew<BottomSprite>();
    bottom_->setY(h() - BottomSprite::HEIGHT);
    bottom_->on(BottomSprite::SEND_TO_SERVER_EVENT, this, &AllianceResourceHelp::send);
    // Reads the rows and writes to the foot, so both must have been made.
    showLoad();
    // The handler is set before the request goes out, so the reply finds it.
    Conn::onReply(Protocol::S_REQ_MARCH_TIME, this, &AllianceResourceHelp::showMarchTime);
    Conn::send(Protocol::C_REQ_MARCH_TIME, {{"username", data["username"]}});
}

void AllianceResourceHelp::createRows()
{
    const double top = TreatResourceBar::HEIGHT + kNoteHeight;
    const auto column = addNew<ScrollContainer>();
    column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column->setY(top);
    // The column takes what is left between the note and the foot, and scrolls where the rows need
    // more.
    column->resize(kWidth, h() - top - BottomSprite::HEIGHT);
    for (std::size_t i = 0; i < rows_.size(); ++i) {
        const double y = static_cast<double>(i) * ResourceSliderItem::HEIGHT;
        rows_[i] = column->addNew<ResourceSliderItem>(kResources[i], load_.cap());
        rows_[i]->setY(y);
        // The index is captured by value, so the handler knows which row the player moved and
        // which ones have to give way.
        rows_[i]->on(ResourceSliderItem::RESOURCE_CHANGE_EVENT, this, [this, i](Event&) { makeRoomFor(i); });
        // The line marks the upper edge of a row, and the first row has none above it.
        if (i == 0)
            continue;
        const auto line = MapUIUtils::createImage("line", column, LoadTexture::THEMES);
        line->scaleToWidth(kWidth);
        line->setY(y);
    }
}

AidLoad::Amounts AllianceResourceHelp::amounts() const
{
    AidLoad::Amounts amounts{};
    for (std::size_t i = 0; i < rows_.size(); ++i)
        amounts[i] = rows_[i]->num();
    return amounts;
}

void AllianceResourceHelp::makeRoomFor(std::size_t chosen)
{
    AidLoad::Amounts now = amounts();
    load_.makeRoom(now, chosen);
    // The chosen row isn't written back, so the slider the player holds stays put. With a cap of
    // 1000, 400 chosen and others of 600 and 300, those two are set to 400 and 200.
    for (std::size_t i = 0; i < rows_.size(); ++i)
        if (i != chosen)
            rows_[i]->setNum(now[i]);
    showLoad();
}

void AllianceResourceHelp::showLoad()
{
    // Both figures come from one reading of the rows, so before rounding the weight and the tax
    // add up to what leaves.
    const AidLoad::Amounts now = amounts();
    bottom_->setWeight(load_.arriving(now), load_.resWeight);
    bottom_->setTax(load_.tax(now), load_.taxRate);
}

void AllianceResourceHelp::showMarchTime(const Value& reply)
{
    // A reply without a user name is passed over, and the button keeps its label.
    if (!reply["username"].toText().empty())
        bottom_->setHelpBtnLabel(reply["time"].toNumber());
}

void AllianceResourceHelp::send()
{
    // The names follow the order of AidLoad::Amounts; a changed order there would silently swap
    // resources here.
    const auto [food, water, wood, iron, money] = amounts();
    // The message wants another order than the rows have: iron comes second, before water and
    // wood. The values carry no names, so their position alone tells them apart.
    Conn::send(Protocol::C_ALLIANCE_RESOURCE_HELP,
               {{"username", data["username"]}, {"res", Value::list({food, iron, water, wood, money})}});
    // Called right after sending, without waiting for an answer from the server.
    _sceneManager.navManager->destoryNav();
}

} // namespace game
