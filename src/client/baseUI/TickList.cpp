/*
 * Shows a list with tick boxes and a bar of actions that slides into its room while something is
 * ticked. The ids in chosen_ are the truth; each entry's "select" and the boxes are brought into
 * line with them. A single tick arrives through onTicked, while choosing all, taking or cancelling
 * changes chosen_ first and then redraws the boxes. New rows are marked from chosen_ before the
 * list gets them. showBar is the one place that shows or hides the bar and resizes the list. The
 * list and bar are built in made, which must come before these calls.
 */
#include "client/baseUI/TickList.h"

#include <algorithm>

#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "runtime/controls/List.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 640, kBox = 60, kBoxX = 15, kCloseX = 565, kGap = 20, kButtonWidth = 195, kButtonHeight = 60;

} // namespace

TickList::TickList(std::string id, double height, TickRow::Content content, double barHeight)
    : id_(std::move(id)), height_(height), barHeight_(barHeight), content_(std::move(content))
{
}

void TickList::made()
{
    Container::made();
    list_ = addNew<List>();
    list_->resize(kWidth, height_);
    list_->setSelectable(false);
    list_->setRowContent([this](const Value& entry) { return make<TickRow>(entry, content_); });
    // Gives the list a collection from the start, as the other methods use dataProvider() without
    // checking it.
    list_->setDataProvider(Value::list());
    list_->on(TickRow::TICKED, this, &TickList::onTicked);
    DisplayUtil::onRowTapped(*list_, [this](const Value& entry) {
        if (tapped_)
            tapped_(entry);
    });
    empty_ = add(DisplayUtil::createEmptyNote("", 60));

    bar_ = addNew<Container>();
    bar_->setY(height_ - barHeight_);
    bar_->setVisible(false);
    bar_->addNew<NineSlice>(LoadTexture::getTexture("down-black"), Component::DOWN_BLACK_RECT)->resize(kWidth, barHeight_);
    all_ = bar_->addNew<Check>();
    all_->setName("all");
    all_->addStyleName(Component::CUSTOM_CHECK);
    all_->resize(kBox, kBox);
    all_->moveTo(kBoxX, (barHeight_ - kBox) / 2);
    // Answers the player's taps only; the code itself sets this box quietly, so it doesn't come
    // back here.
    all_->on("change", this, [this](Event&) { all_->selected() ? selectAll() : cancel(); });
    buttons_ = bar_->addNew<Container>();
}

List& TickList::list() { return *list_; }

void TickList::setActions(const std::vector<Action>& actions, bool closable)
{
    buttons_->removeChildren(true);
    const double left = kBoxX + kBox + kGap, room = (closable ? kCloseX : kWidth) - kGap - left,
                 y = (barHeight_ - kButtonHeight) / 2;
    const auto count = static_cast<double>(actions.size());
    // Buttons are 195 wide, or narrower if they wouldn't fit. With a close button the room is 565
    // - 20 - 95 = 450: two actions keep 195 and start at x 115, three shrink to 470 / 3 - 20,
    // about 137. Without actions the division gives infinity, but nothing is then placed.
    const double width = std::min(kButtonWidth, (room + kGap) / count - kGap);
    double x = left + (room - count * (width + kGap) + kGap) / 2;
    for (const Action& action : actions) {
        // Copies the action into the listener, because the caller's vector may be gone by the time
        // of the tap.
        DisplayUtil::createBtn1(action.label, buttons_, {this, [act = action.act](Event&) { act(); }},
                                {.type = action.color, .x = x, .y = y, .width = width, .height = kButtonHeight});
        x += width + kGap;
    }
    if (!closable)
        return;
    const auto close = buttons_->add(DisplayUtil::createBtn("", "closeBtn", "closeclickBtn", {.x = kCloseX, .y = y}));
    close->setName("close");
    close->onTriggered(this, &TickList::cancel);
}

void TickList::setTapped(std::function<void(const Value& entry)> tapped)
{
    tapped_ = std::move(tapped);
    list_->setSelectable(tapped_ != nullptr);
}

void TickList::setEmptyNote(const std::string& text) { empty_->setText(text); }

void TickList::setRows(const Value& entries)
{
    Value rows = Value::list();
    // Starts from the box's present state, so new rows can clear the mark for all but never set
    // it. One unticked newcomer is enough to clear it.
    bool all = all_->selected();
    for (Value entry : entries.items()) {
        const bool select = isChosen(entry);
        entry.set("select", select);
        all &= select;
        rows.push(std::move(entry));
    }
    all_->setSelectedQuietly(all);
    // Null isn't a list, so the note stays hidden while the rows are still unknown.
    empty_->setVisible(entries.isList() && rows.empty());
    list_->dataProvider()->setRows(std::move(rows));
    list_->dataProvider()->updateAll();
    // Has to follow setRows, since it compares the ids with the rows now in the list.
    if (!remembers_)
        forgetMissing();
    // Only hides: ids that are still chosen don't bring the bar up here. With barStays_ an empty
    // choice leaves it alone as long as there are entries.
    if (chosen_.empty() && (!barStays_ || entries.empty()))
        showBar(false);
}

Value TickList::takeChosen()
{
    // Empties the choice before showTicks, which then finds no id and clears the boxes.
    const Value taken = std::exchange(chosen_, Value::list());
    showTicks();
    // Leaves the bar as it is; the call is for its side effect of clearing the box for all.
    showBar(bar_->visible());
    return taken;
}

bool TickList::isChosen(const Value& entry) const
{
    return std::ranges::any_of(chosen_.items(), [&](const Value& id) { return id.equals(entry[id_]); });
}

void TickList::forgetMissing()
{
    const auto& rows = list_->dataProvider()->rows().items();
    std::erase_if(chosen_.mutableItems(), [&](const Value& id) {
        return std::none_of(rows.begin(), rows.end(), [&](const Value& entry) { return id.equals(entry[id_]); });
    });
}

void TickList::tick(Value entry, bool select)
{
    entry.set("select", select);
    list_->dataProvider()->updateItem(entry);
    // Takes the same path as a tap on the box, so ids and bar follow.
    onTicked(entry);
}

void TickList::onTicked(const Value& entry)
{
    auto& ids = chosen_.mutableItems();
    // Removed first in either case, so an id can't be in the list twice, and one that is ticked
    // again moves to the end.
    std::erase_if(ids, [&](const Value& id) { return id.equals(entry[id_]); });
    // The entry may have gone or been sent anew while the finger lay on its row.
    ListCollection& rows = *list_->dataProvider();
    const auto& now = rows.rows().items();
    const auto same = std::ranges::find_if(now, [&](const Value& each) { return each[id_].equals(entry[id_]); });
    if (same != now.end()) {
        if (entry["select"].toFlag())
            chosen_.push(entry[id_]);
        // The row now holds another object with the same id, so the tick is carried over to it and
        // its row refreshed.
        if (Value there = *same; !there.is(entry)) {
            there.set("select", entry["select"]);
            rows.updateItem(there);
        }
    }
    showBar(!chosen_.empty());
}

void TickList::selectAll()
{
    // Starts afresh, so remembered ids whose rows have gone are dropped and the order becomes that
    // of the rows.
    chosen_ = Value::list();
    for (const Value& entry : list_->dataProvider()->rows().items())
        chosen_.push(entry[id_]);
    showTicks();
    showBar(!chosen_.empty());
}

void TickList::cancel()
{
    // The ids returned are not needed here; the call is for unticking. It leaves a visible bar up,
    // hence the next line.
    takeChosen();
    showBar(false);
}

/// Only the boxes: what the rows say hasn't changed.
void TickList::showTicks()
{
    for (Value entry : list_->dataProvider()->rows().items()) {
        const bool select = isChosen(entry);
        entry.set("select", select);
        // A row without content at the moment gives null; its entry has already been marked.
        if (auto* row = static_cast<TickRow*>(list_->contentOf(entry)))
            row->updateSelect(select);
    }
}

void TickList::showBar(bool visible)
{
    bar_->setVisible(visible);
    // The list ends where the bar begins: a height of 800 with a bar of 104 leaves it 696.
    list_->resize(kWidth, height_ - (visible ? barHeight_ : 0));
    if (chosen_.empty()) // or the next tap on the box for all would untick nobody
        all_->setSelectedQuietly(false);
}

} // namespace game
