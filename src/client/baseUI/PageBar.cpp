#include "client/baseUI/PageBar.h"

#include <algorithm>

#include "client/utils/DisplayUtil.h"

namespace game {

void PageBar::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(0, 0, 640, HEIGHT, 0.8));
    last_ = add(DisplayUtil::createPageBtn(170, 8, "last"));
    last_->setName("lastPage");
    last_->onTriggered(this, [this](Event&) { turnTo(page_ - 1); });
    next_ = add(DisplayUtil::createPageBtn(406, 8, "next"));
    next_->setName("nextPage");
    next_->onTriggered(this, [this](Event&) { turnTo(page_ + 1); });
    text_ = add(DisplayUtil::createLabel("", {.x = 234, .y = 24, .size = 24, .color = 0xFFFFFF, .align = Align::Center, .width = 172}));
    show();
}

void PageBar::setTotal(int rows)
{
    pages_ = std::max(1, (rows + pageSize_ - 1) / pageSize_);
    show();
}

void PageBar::turnTo(int page)
{
    page_ = page;
    show();
    turn_(page);
}

void PageBar::show()
{
    last_->setEnabled(page_ > 1);
    next_->setEnabled(page_ < pages_);
    text_->setText(std::to_string(page_) + "/" + std::to_string(pages_));
}

} // namespace game
