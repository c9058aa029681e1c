/*
 * Shows the VIP levels as pages to swipe through, with a row of dots below. A level can be set
 * before or after the controls exist: setLevel() stores it, and either scrolls at once or leaves
 * it to createPages(). List and dots drive each other, a tapped dot scrolling the list and a
 * scroll moving the dot. Player data from the server refreshes the pages in place.
 */
#include "client/game/vip/VipDetailScreen.h"

#include <algorithm>

#include "client/App.h"
#include "client/baseUI/TipBox.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/vip/core/SingleVip.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Login.h"
#include "runtime/controls/List.h"
#include "runtime/controls/PageIndicator.h"

namespace game {

SCREEN(VipDetailScreen, "vipDetailScreen")

namespace {

constexpr double kWidth = 640, kGap = 8, kDots = 30, kTurn = 0.5;
constexpr int kPages = 10;

} // namespace

VipDetailScreen::VipDetailScreen() : BaseScreen(AssetsTagInXml::VIP) { setTitle("VIP"); }

void VipDetailScreen::applyProperties(const Value& properties)
{
    if (properties.has("level"))
        setLevel(properties["level"].toInt());
}

void VipDetailScreen::setLevel(int level)
{
    level_ = level;
    if (ScreenItem* item = Game::instance ? Game::instance->navigator->getScreen(screen<VipDetailScreen>().NAME) : nullptr)
        item->properties = Value(); // shown again without a level, it keeps its page
    // Levels count from 1 and pages from 0, so level 3 is page 2; max() sends level 0 to the first
    // page too.
    if (pages_)
        pages_->scrollToPage(std::max(0, level_ - 1), kTurn);
}

void VipDetailScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    const auto tip = addNew<TipBox>($("Active VIP to receive the benefit below!"), 0xC9AB8F, kWidth - 20);
    tip->setX(10);
    const double top = tip->height() + kGap;
    // The pages get what the tip leaves, less 30 for the dots.
    createPages(top, h() - top - kDots);
    Conn::onReply(Protocol::S_PLAYER_DATA, this, &VipDetailScreen::onPlayerData);
}

void VipDetailScreen::createPages(double y, double height)
{
    pages_ = addNew<List>();
    pages_->resize(kWidth, height);
    pages_->setY(y);
    pages_->setLayout(Layout::horizontal());
    pages_->setScrollPolicy(ScrollPolicy::Auto, ScrollPolicy::Off);
    pages_->setSnapToPages(true);
    pages_->setShowScrollBars(false);
    pages_->setSelectable(false);
    pages_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
    // The height is captured by value, since rows can be made after createPages() has returned.
    pages_->setRowContent([height](const Value& row) { return make<SingleVip>(row["id"].toInt(), height); });
    pages_->setDataProvider(App::database["vip"]["records"]);

    dots_ = addNew<PageIndicator>();
    const auto dot = [](const char* name) { return [name] { return MapUIUtils::createImage(name); }; };
    dots_->setSymbols(dot("newMainUI/new_chatPageIndicatorNormal"), dot("newMainUI/new_chatPageIndicatorSelected"));
    dots_->setGap(10);
    dots_->setPageCount(kPages);
    // Brings the width up to date before it is used for centring.
    dots_->validate();
    dots_->moveTo((kWidth - dots_->width()) / 2, y + height + 6);
    dots_->on("change", this, [this](Event&) { pages_->scrollToPage(dots_->selectedIndex(), kTurn); });
    pages_->on("scroll", this, &VipDetailScreen::showPage);
    pages_->validate();
    // A duration of 0 jumps to the stored level without the half-second turn.
    pages_->scrollToPage(std::max(0, level_ - 1), 0);
    showPage();
}

// The quiet setter keeps a scroll from raising "change", which would scroll the list again. The
// clamp holds the dot within 0 to 9, whatever page the list reports.
void VipDetailScreen::showPage() { dots_->setSelectedIndexQuietly(std::clamp(pages_->page(), 0, kPages - 1)); }

void VipDetailScreen::onPlayerData(const Value& data)
{
    // Other player data does not concern the pages, so a reply with neither field is ignored.
    if (!data.has("vippoint") && !data.has("vipcd"))
        return;
    for (const Value& row : pages_->dataProvider()->rows().items())
        if (auto* page = dynamic_cast<SingleVip*>(pages_->contentOf(row)))
            page->refresh();
}

} // namespace game
