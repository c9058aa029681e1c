/*
 * Shows a tick box beside content made from the same entry; a change of the box is written into
 * the entry and sent up as an event.
 */
#include "client/baseUI/TickRow.h"

#include "client/themes/Component.h"
#include "runtime/controls/Button.h"

namespace game {
namespace {

constexpr double kWidth = 640, kBox = 60, kBoxX = 15;

} // namespace

void TickRow::made()
{
    Control::made();
    box_ = addNew<Check>();
    box_->setName("tick");
    box_->addStyleName(Component::CUSTOM_CHECK);
    box_->on("change", this, [this](Event&) {
        // The entry is updated before the dispatch, so listeners already find the new `select` in
        // it.
        entry_.set("select", box_->selected());
        dispatchWith(TICKED, entry_, true);
    });
    updateSelect(entry_["select"].toFlag());
    content_ = add(makeContent_(entry_));
}

void TickRow::updateSelect(bool select) { box_->setSelectedQuietly(select); }

void TickRow::layout()
{
    const double height = sizeFor(kWidth, std::max(kBox, content_->height())).y;
    box_->resize(kBox, height); // easy to hit
    box_->setX(kBoxX);
    // In a row 100 high, content 40 high starts at (100 - 40) / 2 = 30.
    placeAt(*content_, CONTENT_X, (height - content_->height()) / 2);
    setActualSize(kWidth, height);
}

} // namespace game
