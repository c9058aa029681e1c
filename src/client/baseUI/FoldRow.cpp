/*
 * Shows or hides a block of content below a head when the head is tapped, and turns the head's
 * arrow to match. Taps and outside callers both go through setOpen, which makes the content at the
 * first opening and keeps it for later ones. The static troops builds one kind of such content
 * from a march's data.
 */
#include "client/baseUI/FoldRow.h"

#include <algorithm>
#include <numbers>

#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/display/Touch.h"

namespace game {
namespace {

constexpr double kWidth = 640, kEdge = 40, kLine = 34, kGap = 10;

} // namespace

void FoldArrow::made()
{
    Container::made();
    image_ = MapUIUtils::createImage("more");
    const double side = std::max(image_->width(), image_->height());
    // An invisible square with the picture's longer side, in which the picture fits both upright
    // and after a quarter turn.
    addNew<Quad>(side, side)->setAlpha(0);
    // The pivot in the middle lets the picture turn on the spot.
    image_->setPivot(image_->width() / 2, image_->height() / 2);
    image_->moveTo(side / 2, side / 2);
    add(image_);
}

void FoldArrow::setOpen(bool open) { image_->setRotation(open ? std::numbers::pi / 2 : 0); }

FoldRow::FoldRow(Ref<DisplayObject> head, Ref<FoldArrow> arrow, Content content)
    : head_(std::move(head)), arrow_(std::move(arrow)), makeContent_(std::move(content))
{
}

void FoldRow::made()
{
    LayoutGroup::made();
    setLayout(Layout::vertical());
    add(head_);
    head_->on(TouchEvent::kType, this, &FoldRow::onTouch);
}

void FoldRow::onTouch(Event& event)
{
    // A touch that ends elsewhere, such as a drag off the head, doesn't toggle the row.
    const Touch* touch = static_cast<TouchEvent&>(event).first(head_, TouchPhase::Ended);
    if (!touch || !touch->endedOn(head_))
        return;
    // Walks from the touched object up to the head; a button on the way means that the tap was
    // meant for it.
    for (const DisplayObject* object = touch->target; object && object != head_.get(); object = object->parent())
        if (dynamic_cast<const Button*>(object))
            return;
    setOpen(!isOpen_);
}

void FoldRow::setOpen(bool open)
{
    if (open == isOpen_)
        return;
    isOpen_ = open;
    arrow_->setOpen(open);
    // Closing needs no null check of the maker's work: the row starts closed, so an opening has
    // gone before. The block is only taken off, and the next opening shows it as it was made.
    if (!open)
        return content_->removeFromParent();
    if (!content_)
        content_ = makeContent_();
    add(content_);
}

Ref<DisplayObject> FoldRow::troops(const Value& bullets)
{
    const auto block = make<Container>();
    // One line more than there are troops, for the title: two troops give 34 * 3 + 20 = 122.
    const double height = kLine * static_cast<double>(bullets.size() + 1) + 2 * kGap;
    block->addNew<Quad>(kWidth, height + kGap)->setAlpha(0); // room before the next row
    block->add(DisplayUtil::createRoundRect(kEdge / 2, 0, kWidth - kEdge, height, 0.6));
    block->add(DisplayUtil::createLabel($("部队信息"), {.x = kEdge, .y = kGap, .color = ink::HEADING, .bold = true}));
    // Each troop moves down before it is drawn, so the first stands at 14 + 34 = 48, below the
    // title.
    double y = kGap + 4;
    for (const Value& troop : bullets.items()) {
        y += kLine;
        const std::string name = RBulletData::get(troop["id"].toInt()).name();
        block->add(DisplayUtil::createLabel(name, {.x = kEdge, .y = y, .shrinks = true, .width = 380}));
        block->add(DisplayUtil::createLabel(Utils::numFormat(troop["count"].toNumber()),
                                            {.x = 430, .y = y, .color = ink::BRIGHT, .align = Align::Right, .width = 170}));
    }
    return block;
}

} // namespace game
