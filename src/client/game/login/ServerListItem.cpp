/*
 * One tappable line of a server list: it builds a label and a mark once, then fills both from its
 * row, and hands that row on when tapped.
 */
#include "client/game/login/ServerListItem.h"

#include "client/App.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {

constexpr double kHeight = 60;

ServerListItem::ServerListItem(Value row) : row_(std::move(row)) {}
void ServerListItem::made()
{
    Button::made();
    resize(App::NO_SCALE_WIDTH, kHeight);
    name_ = add(DisplayUtil::createLabel("", {.x = 40, .size = 24, .color = 0xFFFFFF}));
    mark_ = MapUIUtils::createImage("yes", this);
    mark_->moveTo(App::NO_SCALE_WIDTH - 40 - mark_->width(), (kHeight - mark_->height()) / 2);
    // The first fill has to come last, since it uses both the label and the mark.
    rowChanged();
}

void ServerListItem::rowChanged()
{
    name_->setText(row_["name"].toText());
    name_->setY((kHeight - name_->height()) / 2);
    mark_->setVisible(row_["selected"].toFlag());
}

void ServerListItem::trigger() { dispatchWith("selectedEvent", row_); }

} // namespace game
