/*
 * Shows the captives held at one map tile, with the total of their bounties as the window's title.
 * initUI() prepares an empty list and asks the server about the tile; showCaptives() fills both
 * title and list when the reply comes. Each entry of the reply is turned into a row by row(),
 * which draws its last line with bounty().
 */
#include "client/game/hero/captive/CaptiveListPop.h"

#include "client/baseUI/RowView.h"
#include "client/game/hero/HeroIcon.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "protocol/Heroes.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/List.h"

namespace game {
namespace {

constexpr double kWidth = 510;

Ref<DisplayObject> bounty(const Value& captive)
{
    const auto line = make<Container>();
    const auto title = line->add(DisplayUtil::createLabel($("赏金:"), {.size = 18}));
    const auto icon = MapUIUtils::createImage("money-min", line);
    // Placed by the measured width of the title, so that a longer translation pushes the icon and
    // the amount along.
    icon->setX(title->width() + 4);
    line->add(DisplayUtil::createLabel(Utils::numFormat2String(captive["money"].toNumber()),
                                       {.x = icon->x() + 34, .size = 18, .color = 0xFFFFFF}));
    return line;
}

Ref<DisplayObject> row(const Value& captive)
{
    const auto view = make<RowView>(kWidth);
    const auto picture = make<Container>();
    picture->add(HeroIcon::ofCaptive(captive));
    // Added after the hero's icon, so the bars are drawn over it.
    const auto cage = picture->addNew<ImageLoader>();
    cage->resize(88, 88);
    cage->moveTo(6, 6);
    cage->setSource("assets/images/otherIcon/cage_3.png");
    view->setIcon(picture);

    const auto facts = make<Container>();
    facts->add(DisplayUtil::createLabel(captive["name"].toText() + "      " + $("LV{0}", captive["lv"]),
                                        {.size = 22, .color = 0xFFFFFF}));
    facts->add(DisplayUtil::createLabel($("所属玩家:") + captive["username"].toText(), {.y = 34, .size = 18}));
    facts->add(bounty(captive))->setY(62);
    view->setBody(facts);
    return view;
}

} // namespace

CaptiveListPop::CaptiveListPop(const WorldTileVO& tile) : BasePop(600), tile_(tile) {}

void CaptiveListPop::initUI()
{
    list_ = addNew<List>();
    list_->setSelectable(false);
    list_->setRowStyleName(Component::NO_SKIN_LIST_ITEMRENDERER);
    list_->moveTo((550 - kWidth) / 2, topHeight);
    list_->resize(kWidth, contentH);
    list_->setRowContent(row);
    // The handler is registered before the request goes out, and after list_ exists, because
    // showCaptives() uses the list.
    Conn::onReply(Protocol::S_PRISON_HERO_LIST, this, &CaptiveListPop::showCaptives);
    SendMessage::sendGetMapPrisonList(tile_.c, tile_.x, tile_.y);
}

void CaptiveListPop::showCaptives(const Value& data)
{
    // Adds up every captive in the reply: bounties of 300 and 200 give 500 in the title. With no
    // captives the title shows 0.
    double sum = 0;
    for (const Value& captive : data["captive"].items())
        sum += captive["money"].toNumber();
    setTitle($("赏金总额:") + Utils::numFormat2String(sum));
    // A reply whose captives are not a list clears the rows by way of an empty list.
    list_->setDataProvider(data["captive"].isList() ? data["captive"] : Value::list());
}

} // namespace game
