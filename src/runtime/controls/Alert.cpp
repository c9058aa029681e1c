/*
 * Shows a message box and reports the button tapped. show fills in the texts and buttons before
 * handing the alert to the pop-up manager, because initialize reads them to build the header, the
 * scrolling message and the button group. Tapping a button leads to close, which removes the alert
 * and then runs that button's callback.
 */
#include <algorithm>

#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/StyleNames.h"

namespace rt {
namespace {

constexpr double kColumnGap = 12;
constexpr double kBarRoom = 16; // beside the message

} // namespace

Ref<Alert> Alert::show(std::string message, std::string title, std::vector<Button> buttons, bool system)
{
    auto alert = make<Alert>();
    alert->message_ = std::move(message);
    alert->title_ = std::move(title);
    alert->buttons_ = std::move(buttons);
    if (system)
        PopUpManager::addSystemPopUp(alert);
    else
        PopUpManager::addPopUp(alert);
    return alert;
}

void Alert::close(int button)
{
    if (disposed())
        return;
    // Removal may drop the last other reference, so this one keeps the alert alive until the end.
    const Ref<Alert> hold(this);
    // Copied out first, as the callback runs after the removal. An index out of range, such as -1,
    // closes without calling anything.
    const auto call = button >= 0 && button < std::ssize(buttons_) ? buttons_[button].triggered : nullptr;
    PopUpManager::removePopUp(this, true);
    if (call)
        call();
}

void Alert::setBackground(Ref<DisplayObject> skin)
{
    background_ = std::move(skin);
    invalidate();
}

void Alert::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

void Alert::initialize()
{
    Control::initialize();
    header_ = make<Header>();
    header_->addStyleName(style::kAlertHeader);
    header_->setTitle(title_);
    add(header_);

    label_ = make<Label>(message_);
    label_->addStyleName(style::kAlertMessage);
    body_ = make<ScrollContainer>();
    body_->setLayout(Layout::vertical());
    body_->setKeepScrollBars(true);
    body_->add(label_);
    add(body_);

    group_ = make<ButtonGroup>();
    group_->addStyleName(style::kAlertButtonGroup);
    std::vector<ButtonGroup::Item> items;
    for (int i = 0; i < std::ssize(buttons_); ++i)
        items.push_back({buttons_[i].label, [this, i] { close(i); }});
    group_->setButtons(std::move(items));
    add(group_);
}

/// Title, message and buttons below one another. A long message scrolls once the alert is as high as it may be.
void Alert::layout()
{
    if (!header_)
        return;
    skin_.show(*this, background_);
    const Point skin = skin_.ownSize();
    // Sizes from an earlier pass are cleared first, or the widths measured below would not be the
    // natural ones.
    header_->resize(kNatural, kNatural);
    group_->resize(kNatural, kNatural);
    label_->resize(kNatural, kNatural);
    const double across = padding_.left + padding_.right;
    const double width =
        sizeFor(std::max({skin.x, header_->layoutWidth(), group_->layoutWidth(), label_->layoutWidth() + across}), 0).x;

    header_->setLayoutWidth(width);
    if (group_->layoutWidth() > width) { // long labels stand below one another
        group_->setVertical(true);
        group_->setGap(kColumnGap);
    }
    group_->setLayoutWidth(width);
    label_->setLayoutWidth(std::max(0.0, width - across));

    // Heights are read only now, since the message wraps to the width just set.
    const double others = header_->layoutHeight() + padding_.top + padding_.bottom + group_->layoutHeight();
    const Point size = sizeFor(width, std::max(skin.y, others + label_->layoutHeight()));
    // The scroll bar borrows from the right padding: at width 500 and paddings of 20, the label
    // gets 460 and the body 476.
    const double barRoom = std::min(padding_.right, kBarRoom);
    body_->resize(width - across + barRoom, std::max(0.0, size.y - others));
    body_->moveTo(padding_.left, header_->layoutHeight() + padding_.top);
    group_->moveTo(0, size.y - group_->layoutHeight());
    skin_.fit(size.x, size.y);
    setActualSize(size.x, size.y);
}

} // namespace rt
