/*
 * Shows the current page between two arrows and reports the page that an arrow leads to. An arrow
 * goes through turnTo, which stores the page and then calls the callback, whereas setPage only
 * stores and redraws. The arrows are enabled only where there is a page to go to, which is what
 * keeps taps in range.
 */
#include "client/baseUI/PageBar.h"

#include <algorithm>

#include "client/utils/DisplayUtil.h"

namespace game {
namespace {

constexpr double kButton = 64;

} // namespace

void PageBar::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(0, 0, 640, height_, 0.8));
    last_ = add(DisplayUtil::createPageBtn(170, (height_ - kButton) / 2, "last"));
    last_->setName("lastPage");
    last_->onTriggered(this, [this](Event&) { turnTo(page_ - 1); });
    next_ = add(DisplayUtil::createPageBtn(406, (height_ - kButton) / 2, "next"));
    next_->setName("nextPage");
    next_->onTriggered(this, [this](Event&) { turnTo(page_ + 1); });
    label_ = add(DisplayUtil::createLabel(
        "",
        {.x = 234, .y = height_ / 2 - 16, .size = 24, .color = 0xFFFFFF, .align = Align::Center, .shrinks = true, .width = 172}));
    show();
}

void PageBar::setTotal(int rows)
{
    // Rounds up: with 10 rows to a page, 20 rows give 19 / 10 + 1 = 2 pages and 21 give 3.
    pages_ = rows > 0 ? (rows - 1) / pageSize_ + 1 : 1;
    show();
}

void PageBar::turnTo(int page)
{
    setPage(page);
    turn_(page);
}

void PageBar::setPage(int page)
{
    page_ = page;
    show();
}

std::string PageBar::text() const { return std::to_string(page_) + "/" + std::to_string(std::max(pages_, 1)); }

void PageBar::show()
{
    last_->setEnabled(page_ > 1);
    next_->setEnabled(page_ < pages_);
    label_->setText(text());
}

} // namespace game
