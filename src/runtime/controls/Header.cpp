/*
 * Lays out a title bar and a scrolling screen that carries such a bar at its top and another part
 * at its bottom. In the bar, items stand at the left and right edges and the title takes the room
 * between them, shrunk if it has to be. The setters store a value and invalidate, and layout()
 * does all the placing. The screen sizes its two parts first, turns their heights into insets for
 * the scrolled content, and stretches them once its own width is known.
 */
#include <algorithm>

#include "runtime/controls/Screen.h"

namespace rt {

void Header::made()
{
    Control::made();
    // Setters and layout() use the field without a check, so it has to exist before any of them is
    // called.
    titleField_ = make<TextField>(0, 0);
    titleField_->setTouchable(false);
    add(titleField_);
}

void Header::setTitle(std::string title)
{
    title_ = std::move(title);
    titleField_->setText(title_);
    invalidate();
}

void Header::setLeftItems(std::vector<Ref<DisplayObject>> items) { replaceItems(left_, std::move(items)); }
void Header::setRightItems(std::vector<Ref<DisplayObject>> items) { replaceItems(right_, std::move(items)); }

/// The old ones belong to whoever made them.
void Header::replaceItems(std::vector<Ref<DisplayObject>>& old, std::vector<Ref<DisplayObject>> items)
{
    // An item that has since moved to another parent is left there. Removal comes before adding,
    // so an item in both lists is simply added again.
    for (const auto& item : std::exchange(old, {}))
        if (item->parent() == this)
            item->removeFromParent();
    // Null entries are dropped here because layout() dereferences each item.
    std::erase(items, nullptr);
    old = std::move(items);
    for (const auto& item : old)
        add(item);
    invalidate();
}

void Header::setBackground(Ref<DisplayObject> skin)
{
    background_ = std::move(skin);
    invalidate();
}

void Header::setTitleFormat(const TextFormat& format)
{
    titleField_->setFormat(format);
    invalidate();
}

void Header::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

void Header::setGap(double gap)
{
    gap_ = gap;
    invalidate();
}

void Header::setTitleGap(double gap)
{
    titleGap_ = gap;
    invalidate();
}

void Header::setVAlign(VAlign align)
{
    vAlign_ = align;
    invalidate();
}

void Header::layout()
{
    skin_.show(*this, background_);
    // An earlier layout may have shrunk the title; its natural size is needed for measuring.
    titleField_->setScale(1);
    double tallest = titleField_->height(), left = padding_.left, right = padding_.right;
    // Each item brings a gap with it, so `left` ends up as the padding plus all widths plus one
    // gap per item.
    for (const auto& item : left_)
        left += item->width() + gap_, tallest = std::max(tallest, item->height());
    for (const auto& item : right_)
        right += item->width() + gap_, tallest = std::max(tallest, item->height());

    const Point skin = skin_.ownSize();
    const Point size = sizeFor(std::max(left + titleField_->width() + right, skin.x),
                               std::max(padding_.top + tallest + padding_.bottom, skin.y));
    skin_.fit(size.x, size.y);

    // Everything is centred on one line, which lies at the top, in the middle or at the bottom.
    const double top = padding_.top + roomBefore(vAlign_, size.y - padding_.top - padding_.bottom - tallest);
    const auto place = [&](DisplayObject& item, double x) { placeAt(item, x, top + (tallest - item.height()) / 2); };
    double at = padding_.left;
    for (const auto& item : left_) {
        place(*item, at);
        at += item->width() + gap_;
    }
    // From the right edge backwards, so that the last item touches the padding and the list still
    // reads from left to right.
    at = size.x - padding_.right;
    for (auto item = right_.rbegin(); item != right_.rend(); ++item) {
        at -= (*item)->width();
        place(**item, at);
        at -= gap_;
    }

    // The gap after the innermost item gives way to the title's gap. Padding 10, an item of 40 and
    // gap 5 made 55; with a title gap of 12 it becomes 62.
    left += left_.empty() ? 0 : titleGap_ - gap_;
    right += right_.empty() ? 0 : titleGap_ - gap_;
    // At least 1, so that the scale below stays above zero even when the items use up the width.
    const double room = std::max(1.0, size.x - left - right);
    if (titleField_->width() > room)
        titleField_->setScale(room / titleField_->width());
    const double width = titleField_->width();
    // Centred in the whole header, then pushed clear of the items: in 300, a title of 100 would
    // start at 100, but with 120 taken on the left it starts at 120. The inner max keeps the upper
    // bound from falling below the lower one, which clamp does not allow.
    place(*titleField_, std::clamp((size.x - width) / 2, left, std::max(left, size.x - right - width)));
    setActualSize(size.x, size.y);
}

// ---------------------------------------------------------------- PanelScreen

void PanelScreen::setTitle(std::string title)
{
    title_ = std::move(title);
    // Before initialize() there is no header yet; the title waits in title_ and is passed on
    // there.
    if (header_)
        header_->setTitle(title_);
}

Ref<Header> PanelScreen::createHeaderFactory() { return make<Header>(); }

void PanelScreen::initialize()
{
    ScrollContainer::initialize();
    header_ = createHeaderFactory();
    // A subclass may return null to go without a header.
    if (header_) {
        if (!title_.empty())
            header_->setTitle(title_);
        addPart(header_);
    }
    footer_ = createFooterFactory();
    if (footer_)
        addPart(footer_);
}

void PanelScreen::layout()
{
    // First round, to learn the heights: they become the insets, which the base layout needs. With
    // a natural width the explicit width is NaN, and the parts take their natural one.
    for (Control* part : {static_cast<Control*>(header_.get()), footer_.get()})
        if (part)
            part->resize(explicitWidth(), kNatural);
    setInsets({0, header_ ? header_->height() : 0, 0, footer_ ? footer_->height() : 0});
    ScrollContainer::layout();
    // These calls start no second layout, as validate() returns at once while this one is running.
    const Point size{layoutWidth(), layoutHeight()}; // as just set
    if (header_)
        header_->setLayoutWidth(size.x);
    if (footer_) {
        footer_->setLayoutWidth(size.x);
        footer_->moveTo(0, size.y - footer_->height());
    }
}

} // namespace rt
