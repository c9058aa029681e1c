/*
 * Builds a row with a title and switch in a head, and a description in a box below. The row shares
 * its record with the screen that made it: a press writes the new state there, recolours the title
 * and only then tells the listeners. The texts come from the notification's static record, found
 * by id.
 */
#include "client/game/more/NotificationItem.h"

#include "client/game/more/ToggleBtn.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/vo/record/Records.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

// The head and the box together make the row 140 high.
constexpr double kWidth = 640, kSide = 25, kHeadHeight = 64, kBoxHeight = 76;
constexpr Rect kBoxGrid{10, 10, 620, 129};

} // namespace

void NotificationItem::made()
{
    Container::made();
    title_ = add(DisplayUtil::createLabel("", {.x = kSide, .size = 24, .bold = true}));
    showTitle();
    toggle_ = addNew<ToggleBtn>(entry_["isSelected"].toFlag());
    // Set from the right edge by the switch's own width: one 100 wide would start at 640 - 25 -
    // 100 = 515.
    toggle_->moveTo(kWidth - kSide - toggle_->width(), (kHeadHeight - toggle_->height()) / 2);
    toggle_->on("change", this, &NotificationItem::onPress);

    const auto box = addNew<NineSlice>(LoadTexture::getTexture("yellowTiao"), kBoxGrid);
    box->moveTo(0, kHeadHeight);
    box->resize(kWidth, kBoxHeight);
    const auto text = add(DisplayUtil::createLabel(
        RNotification::get(entry_["id"].toInt()).desc(), {.x = kSide, .bold = true, .wordWrap = true, .width = kWidth - 2 * kSide}));
    // The description may wrap, so its height is known only once the label is made; then it is
    // centred in the box.
    text->setY(kHeadHeight + (kBoxHeight - text->height()) / 2);
}

void NotificationItem::showTitle()
{
    const char* color = entry_["isSelected"].toFlag() ? "#00ff42" : "#ffffff";
    // The name goes into markup, so it is escaped; otherwise a "<" or "&" in it would be read as
    // part of a tag or entity.
    title_->setMarkup("<b><font color=\"" + std::string(color) + "\">" +
                      TextField::escape(RNotification::get(entry_["id"].toInt()).name()) + "</font></b>");
    // Centred anew each time, as the height comes from the text just set.
    title_->setY((kHeadHeight - title_->height()) / 2);
}

void NotificationItem::onPress()
{
    // The state must be written before the event: the screen collects the selected entries from
    // the records while it handles "change".
    entry_.set("isSelected", toggle_->selected());
    showTitle();
    dispatchWith("change");
}

} // namespace game
