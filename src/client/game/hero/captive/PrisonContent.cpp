/*
 * Shows the prison's captives page by page and counts down the time until each may be executed.
 * Replies pass through showCaptives(), which rewrites the times for the countdown and attaches
 * this object to the time counter. updateTime() then refreshes the entries and detaches again once
 * nothing is left to count.
 */
#include "client/game/hero/captive/PrisonContent.h"

#include <cmath>

#include "client/baseUI/PageBar.h"
#include "client/core/TimeCounter.h"
#include "client/game/hero/captive/PrisonHeroItem.h"
#include "client/game/window/screens/BuildingInfoScreen.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Heroes.h"
#include "runtime/core/Loop.h"

namespace game {

void PrisonContent::made()
{
    BuildingContent::made();
    const double bottom = BuildingInfoScreen::contentHeight - PageBar::HEIGHT;
    const auto column = addNew<ScrollContainer>();
    column->setLayout(Layout::vertical(10, Align::Center));
    column->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    column->resize(640, bottom);
    none_ = column->add(DisplayUtil::createLabel($("暂无英雄"), {.size = 24, .align = Align::Center, .width = 640}));
    list_ = column->addNew<List>(); // as high as its rows
    list_->setLayoutWidth(640);
    list_->setSelectable(false);
    list_->setRowHeight(PrisonHeroItem::HEIGHT);
    // Each row is given the page shown when it is made, which it sends along when its captive is
    // freed or executed.
    list_->setRowContent([this](const Value& captive) { return make<PrisonHeroItem>(captive, pages_->page()); });

    DisplayUtil::createBtn1($("More Information"), column, {this, &PrisonContent::showInfo}, {.width = 250});
    const auto ask = [](int page) { SendMessage::sendGetPrisonHeroList(page, MAX_PAGE_SIZE); };
    pages_ = addNew<PageBar>(MAX_PAGE_SIZE, ask);
    pages_->setY(bottom);

    Conn::onReply(Protocol::S_PRISON_HERO_LIST, this, &PrisonContent::showCaptives);
    ask(1);
}

void PrisonContent::showCaptives(const Value& data)
{
    Value captives = Value::list();
    const auto now = static_cast<double>(Loop::get().now());
    // The server's seconds are kept in etime, and remainTime becomes milliseconds: 90 gives etime
    // 90 and remainTime 90000. A value of -1 becomes -1000 and stays negative.
    for (Value captive : data["captive"].items()) {
        const double seconds = captive["remainTime"].toNumber();
        captive.set("etime", seconds);
        captive.set("startTime", now);
        captive.set("remainTime", seconds * 1000);
        captives.push(captive);
    }
    none_->setVisible(captives.empty());
    if (!captives.empty())
        TimeCounter::getInstance().attach(this);
    list_->setDataProvider(std::move(captives));
    pages_->setTotal(data["total"].toInt());
    // A page can vanish when its last captive goes: on page 3 with two pages left, this turns to
    // page 2.
    if (pages_->page() > pages_->pages())
        pages_->turnTo(pages_->page() - 1);
}

void PrisonContent::updateTime()
{
    const auto now = static_cast<double>(Loop::get().now());
    bool counts = false;
    ListCollection& captives = *list_->dataProvider();
    for (int i = 0; i < captives.length(); ++i) {
        Value captive = captives.itemAt(i);
        // Reckoned from the start time, so late or missed ticks add no error: 30000 ms after a
        // start at 90 seconds, 60000 remain. Negative times are left alone, both those of captives
        // who can't be executed and those that have run out.
        if (captive["remainTime"].toNumber() >= 0)
            captive.set("remainTime", captive["etime"].toNumber() * 1000 - (now - captive["startTime"].toNumber()));
        counts = counts || captive["remainTime"].toNumber() > 0;
    }
    captives.updateAll();
    // Detaches after the rows were updated, so they still get to show the end of the countdown.
    if (!counts)
        TimeCounter::getInstance().detach(this);
}

} // namespace game
