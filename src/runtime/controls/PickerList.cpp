/*
 * Shows the chosen row on a button and opens a list over the same collection to choose another. A
 * change in that list closes it first and is then taken over through select(), which sets the
 * label and announces. The weak reference to the list also tells whether one is open.
 */
#include "runtime/controls/PickerList.h"

#include <algorithm>

#include "runtime/controls/Callout.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/StyleNames.h"
#include "runtime/display/Stage.h"

namespace rt {

void PickerList::made()
{
    Control::made();
    button_ = make<Button>();
    button_->addStyleName(style::kPickerButton);
    add(button_);
    button_->on("triggered", this, [this](Event& event) {
        event.stopPropagation();
        openList();
    });
}

void PickerList::setDataProvider(Ref<ListCollection> rows)
{
    rows_ = std::move(rows);
    select(rows_ && rows_->length() ? 0 : -1, false);
    // select() returns early when the index stays the same, yet row 0 of the new rows may read
    // differently.
    showLabel();
}

void PickerList::setEnabled(bool enabled)
{
    Control::setEnabled(enabled);
    button_->setEnabled(enabled);
}

void PickerList::select(int index, bool byHand)
{
    // An index past the end is ignored, while -1 passes and stands for no choice.
    if (index == selected_ || (rows_ && index >= rows_->length()))
        return;
    selected_ = index;
    showLabel();
    dispatchWith("change", byHand);
}

void PickerList::showLabel()
{
    const Value row = rows_ && selected_ >= 0 ? rows_->itemAt(selected_) : Value();
    button_->setLabel(row.isObject() ? row["label"].toText() : row.isNull() ? std::string() : row.toText());
}

void PickerList::openList()
{
    Stage* top = stage();
    if (list_ || !top || !rows_)
        return;
    auto list = make<List>();
    if (listStyle_)
        listStyle_(*list);
    list->setDataProvider(rows_);
    // Set before the listener is there, so that presetting the row can't pass for a choice.
    list->setSelectedIndex(selected_);
    list->on("change", this, [this](Event& event) {
        // Read before closing, since the list may be gone afterwards.
        const int chosen = list_ ? list_->selectedIndex() : -1;
        closeList();
        select(chosen, event.data.toFlag());
    });
    list_ = list;
    if (callout_) {
        Callout::show(list, button_);
        return;
    }
    // Layout sizes are in the list's own scale: a stage 960 high, a scale of 2 and a margin of 20
    // leave 440.
    const double room = top->stageHeight() / list->scaleY() - 2 * margin_;
    list->setLayoutWidth(top->stageWidth() / list->scaleX() - 2 * margin_);
    PopUpManager::addPopUp(list);
    // Only a list higher than the room gets a fixed height and scrolls; a shorter one stays as
    // high as its rows.
    if (list->layoutHeight() > room)
        list->setLayoutHeight(room);
    PopUpManager::centerPopUp(list);
    top->on("beforeTouch", this, &PickerList::beforeStageTouch);
}

void PickerList::beforeStageTouch(Event& event)
{
    // Only the start of a touch counts, so a finger that began inside the list may leave it while
    // scrolling.
    for (const Touch& touch : static_cast<TouchEvent&>(event).touches)
        if (touch.phase == TouchPhase::Began && list_ && !touch.target->isInside(list_.get()))
            return closeList();
}

void PickerList::closeList()
{
    if (stage())
        stage()->off(this);
    // Holds the list while it is taken from its parent.
    const Ref<List> list = list_.get();
    if (!list)
        return;
    if (auto* callout = dynamic_cast<Callout*>(list->parent()))
        callout->close();
    else
        PopUpManager::removePopUp(list, true);
}

void PickerList::leftStage()
{
    // The list hangs on the stage's side and not in this control, so it wouldn't go along by
    // itself.
    closeList();
    Control::leftStage();
}

void PickerList::layout()
{
    button_->resize(explicitWidth(), explicitHeight());
    const Point size = sizeFor(button_->layoutWidth(), button_->layoutHeight());
    button_->resize(size.x, size.y);
    setActualSize(size.x, size.y);
}

} // namespace rt
