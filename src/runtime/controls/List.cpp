/*
 * Shows the rows of a collection as a scrolling list, with views for the rows in sight instead of
 * one for every row. Events from the collection move or drop what is cached by place and then
 * invalidate, while layout and scrolling both lead to `showRows`, whose passes place, hide, show
 * and measure rows until the sizes settle. Views are reused frames. The pictures inside them are
 * cached apart, by the row itself where it has an identity and otherwise by its place. While a
 * finger lies on a row, edits are put off, then caught up with by a full reset.
 */
#include "runtime/controls/List.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>

#include "runtime/controls/LiveRow.h"
#include "runtime/display/Stage.h"

namespace rt {
namespace {

// Bounds the loop in `showRows`, which runs on while a pass reports a new size. Rows that change
// size each time they are measured would otherwise keep it going for ever.
constexpr int kMostPasses = 10; // for rows whose heights are only learned as they come into sight

// Objects, lists and natives can be found again after they have moved, so their parts are cached
// by row. Two equal plain values can't be told apart, so theirs are cached by place.
bool hasIdentity(const Value& row) { return row.isObject() || row.isList() || row.isNative(); }

} // namespace

void List::Parts::dispose()
{
    // Each field is emptied before its picture is disposed, so a second call finds nothing left to
    // do.
    for (Ref<DisplayObject>* part : {&content, &icon, &accessory})
        if (const auto view = std::exchange(*part, nullptr))
            view->dispose();
}

// ---------------------------------------------------------------- what it shows

void List::made()
{
    Scroller::made();
    // The end of a touch is what frees edits that were put off. For other touches `showLate`
    // returns at once.
    on(TouchEvent::kType, this, &List::showLate);
}

void List::enteredStage()
{
    Scroller::enteredStage();
    if (late_ || !lateRows_.empty())
        invalidate(); // the finger has left while the list was away
}

void List::setDataProvider(Ref<ListCollection> rows)
{
    // The old collection must be left first, or its later edits would be applied to the places of
    // the new rows.
    if (rows_)
        rows_->off(this);
    rows_ = std::move(rows);
    if (rows_) {
        rows_->on("add", this, &List::onAdd);
        rows_->on("remove", this, &List::onRemove);
        rows_->on("update", this, &List::onUpdate);
        rows_->on("reset", this, &List::onReset);
        rows_->on("changed", this, &List::onChanged);
    }
    // With null rows this counts zero rows, hides the frames and clears the selection.
    onReset();
}

void List::setRowContent(RowView content)
{
    // Parts already made came from the former function, so they are thrown away together with the
    // frames.
    content_ = std::move(content);
    renewParts();
}

void List::setRowIcon(RowView icon)
{
    icon_ = std::move(icon);
    renewParts();
}

void List::setRowAccessory(RowView accessory)
{
    accessory_ = std::move(accessory);
    renewParts();
}

void List::setRowStyleName(std::string name)
{
    // A frame gets its style name in `makeFrame` only, so frames already made, spare ones
    // included, can't be kept.
    rowStyleName_ = std::move(name);
    renewFrames();
}

void List::setRowHeight(double height)
{
    // Zero or less leaves the height to the row, as `measure` then passes `kNatural`.
    rowHeight_ = height;
    renewFrames();
}

void List::setLayout(const Layout& layout)
{
    layout_ = layout;
    renewFrames();
}

/// Frames take their look once, so that another one needs new frames. The rows' contents stay.
void List::renewFrames()
{
    // `hideRow` erases from `frames_`, hence the fresh `begin()` each time. It also moves the
    // frame to `spare_`, so the next loop disposes the shown and the spare ones alike.
    while (!frames_.empty())
        hideRow(frames_.begin()->first);
    for (const Frame& frame : std::exchange(spare_, {}))
        frame.view->dispose();
    sizes_.reset(sizes_.count());
    // A negative size means that no row has been measured yet, and the next pass starts with a
    // single row to learn from.
    typical_ = {-1, -1};
    // `showWindow` compares this count after showing a row and gives up its pass when it has
    // moved. Without that it would go on to measure frames that are gone.
    ++edits_;
    invalidate();
}

void List::renewParts()
{
    // Frames go first, because hiding them takes the parts out of the views before those parts are
    // disposed.
    renewFrames();
    for (auto& [row, parts] : std::exchange(byIdentity_, {}))
        parts.dispose();
    for (auto& [place, parts] : std::exchange(byPlace_, {}))
        parts.dispose();
}

void List::onDispose()
{
    if (rows_)
        rows_->off(this);
    // Spare frames have no parent, and the parts of rows out of sight sit in no frame, so both are
    // disposed from the caches here.
    renewParts();
    Scroller::onDispose();
}

// ---------------------------------------------------------------- a finger on a row

/// Whether a finger lies on a row, and not on the list as a whole to scroll it. The very picture that it touched
/// may have given way to that of a pressed button.
bool List::held() const
{
    // The viewport itself doesn't count, so a finger in the gap between two rows doesn't hold the
    // list.
    const auto isInRow = [this](const Ref<DisplayObject>& object) {
        return object != &viewport() && object->isInside(&viewport());
    };
    const Stage* top = stage();
    return top && std::ranges::any_of(top->touches(), [&](const Touch& touch) {
               return touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Hover &&
                      std::ranges::any_of(*touch.road, isInRow);
           });
}

/// Whether rows that have come, gone or moved show later, or have just been shown with others before them.
bool List::comesLater()
{
    // The handlers ask this first and stop on true. With no finger down and edits waiting,
    // `showLate` resets the whole list, which already covers the edit at hand. With nothing
    // waiting the answer is false and the handler makes its own small change.
    if (!held()) {
        // Has to be read before `showLate`, which clears the flag.
        const bool shown = late_;
        showLate();
        return shown;
    }
    late_ = true;
    // The frames keep their old places for now, but the selected index follows its row in the
    // collection, or becomes -1 when the row has gone.
    selected_ = rows_ && selected_ >= 0 ? rows_->indexOf(selectedRow_) : -1;
    return true;
}

void List::showLate()
{
    if ((!late_ && lateRows_.empty()) || held())
        return;
    // Both marks are cleared before the work starts, since `onReset` comes back here through
    // `comesLater` and must find nothing waiting.
    const auto changed = std::exchange(lateRows_, {});
    if (std::exchange(late_, false)) {
        // Places weren't shifted while edits were put off, so parts cached by place may belong to
        // other rows now. Those cached by identity still fit.
        for (auto& [place, parts] : std::exchange(byPlace_, {}))
            parts.dispose();
        onReset();
    }
    for (const Value& row : changed)
        drawAnew(row);
    invalidate();
}

// ---------------------------------------------------------------- changes of the rows

void List::onAdd(Event& event)
{
    if (comesLater())
        return;
    const int index = event.data.toInt();
    // Read before the places and sizes shift, as it has to be compared with the index in the old
    // order.
    const int inSight = firstInSight();
    shiftPlaces(index, 1);
    sizes_.insert(index);
    // With rows of 100, no gap and the view starting at 250, row 2 is the first in sight. A row
    // added at 0 and guessed at 100 moves the others by 100, and the view follows by as much. At
    // the top `inSight` is -1 and nothing follows.
    if (index <= inSight)
        followSight(cornerOf(index), cornerOf(index + 1));
    // A row added at the selected place pushes the selected one on: 3 becomes 4 for an add at 3.
    if (selected_ >= index)
        ++selected_;
    catchUp();
    invalidate();
}

void List::onRemove(Event& event)
{
    if (comesLater())
        return;
    const int index = event.data.toInt();
    // Hiding and forgetting come before the shift, while the index still means the removed row.
    // The place must be empty by then, because a map refuses a node whose key is taken.
    hideRow(index);
    if (const auto plain = byPlace_.find(index); plain != byPlace_.end()) {
        Parts parts = std::move(plain->second);
        byPlace_.erase(plain);
        parts.dispose();
    }
    // Both corners need the sizes from before the erase. Removing the first row in sight itself
    // moves nothing, and the next one takes its place.
    if (index < firstInSight())
        followSight(cornerOf(index + 1), cornerOf(index));
    shiftPlaces(index + 1, -1);
    sizes_.erase(index);
    if (selected_ == index)
        select(-1, false, false);
    else if (selected_ > index)
        --selected_;
    dropParts(static_cast<RowEvent&>(event).lost);
    catchUp();
    invalidate();
}

/// Another listener may have edited the rows before this list heard of the first edit.
void List::catchUp()
{
    // Sizes move one step per event. When their count differs from the collection's, single steps
    // no longer describe it, so everything is read again.
    if (sizes_.count() != rows_->length())
        onReset();
}

void List::onUpdate(Event& event)
{
    if (comesLater())
        return;
    const int index = event.data.toInt();
    // This drops the parts of the row that stands here now, for a row changed in itself.
    // `dropParts` below sees to the one that the event reports as lost.
    forgetParts(index);
    // The selection stays at its place and takes over the new row without a "change" event.
    if (index == selected_)
        selectedRow_ = rows_->itemAt(index);
    dropParts(static_cast<RowEvent&>(event).lost);
    invalidate();
}

/// Frames whose row still has its place stay, so that a refresh doesn't take their contents off the stage.
void List::onReset()
{
    if (comesLater())
        return;
    ++edits_;
    const int count = rows_ ? rows_->length() : 0;
    // A copy, since `hideRow` erases from `frames_` during the loop.
    const auto before = frames_;
    // Taken before the sizes are reset, because the old corners are worked out from them.
    const auto ends = endsOfSight();
    for (const auto& [index, frame] : before) {
        if (index < count && frame.row.is(rows_->itemAt(index)) && frame.kind == frameKind(index))
            fill(frames_[index], index);
        else
            hideRow(index);
    }
    dropLostParts();

    sizes_.reset(count);
    // Sizes measured earlier are kept with the parts of a row, so rows that have only moved
    // needn't be guessed again and the view can be put back where it was.
    for (int i = 0; i < count; ++i)
        if (const auto known = byIdentity_.find(rows_->itemAt(i)); known != byIdentity_.end())
            sizes_.set(i, known->second.size);
    followSight(ends);

    // Only a row with an identity stays selected. A plain value might be another row that looks
    // the same, so its selection is dropped, without an event.
    const int again = rows_ && hasIdentity(selectedRow_) ? rows_->indexOf(selectedRow_) : -1;
    select(again, false, false);
    invalidate();
}

void List::onChanged(Event& event)
{
    std::vector<Value> changed;
    // Null stands for all rows. Their keys are collected first, since `drawAnew` may erase from
    // `byIdentity_`.
    if (!event.data.isNull())
        changed.push_back(event.data);
    else
        for (const auto& [row, parts] : byIdentity_)
            changed.push_back(row);
    for (const Value& row : changed)
        drawAnew(row);
    invalidate();
}

// ---------------------------------------------------------------- what is in sight

/// The first row in sight, or -1 while the list stands at its top, where what is new may push it aside.
int List::firstInSight() const
{
    // Sight is kept neither for tiled rows nor before a row has been measured.
    const bool keeps = typical_.x >= 0 && layout_.kind != Layout::Kind::TiledRows && viewStart() > 0;
    return keeps ? firstBeyond(viewStart()) : -1;
}

/// A row in sight has moved because others before it have come or gone: the view goes with it.
void List::followSight(Point before, Point now) { shiftContent(alongBy(along(now) - along(before))); }

/// The first and the last row in sight, and where they stand.
List::Ends List::endsOfSight() const
{
    if (frames_.empty() || firstInSight() < 0)
        return {};
    const auto end = [this](const auto& shown) { return std::pair(shown.second.row, cornerOf(shown.first)); };
    return {end(*frames_.begin()), end(*frames_.rbegin())};
}

/// Both ends have moved alike when the rows before them changed. Otherwise the rows have another order.
void List::followSight(const Ends& ends)
{
    std::vector<Point> now;
    for (const auto& [row, before] : ends)
        if (const int index = rows_ && hasIdentity(row) ? rows_->indexOf(row) : -1; index >= 0)
            now.push_back(cornerOf(index));
    // Ends at 200 and 500 that are now at 240 and 540 are still 300 apart, so the view follows by
    // 40. At 240 and 500 the distance has changed and the view stays. A single row in sight counts
    // as both ends.
    if (now.size() == 2 && std::abs(along(now[1]) - along(now[0]) - along(ends[1].second) + along(ends[0].second)) < 1)
        followSight(ends[0].second, now[0]);
}

/// Rows without a view are made from what they hold once they come into sight.
void List::drawAnew(const Value& row)
{
    const auto known = byIdentity_.find(row);
    if (known == byIdentity_.end())
        return;
    const Ref<DisplayObject> content = known->second.content;
    auto* live = dynamic_cast<LiveRow*>(content.get());
    // Making the content anew would take the picture from under the finger, so the row waits for
    // `showLate`. A `LiveRow` updates itself in place and needn't wait.
    if (!live && held())
        return lateRows_.push_back(row);
    if (live)
        live->rowChanged();
    ++edits_;
    const auto shown = frames_;
    for (const auto& [index, frame] : shown) {
        if (!frame.row.is(row))
            continue;
        if (live)
            frame.view->invalidate();
        else
            hideRow(index);
    }
    if (!live)
        dropParts(row);
}

/// Rows from this place on have moved.
void List::shiftPlaces(int from, int by)
{
    ++edits_;
    const auto shifted = [&](auto& places) {
        // All nodes are taken out before any goes back. Moving 5 to 6 while 6 is still there would
        // fail, as the map holds each key once.
        std::vector<typename std::remove_reference_t<decltype(places)>::node_type> moved;
        for (auto next = places.lower_bound(from); next != places.end();)
            moved.push_back(places.extract(next++));
        for (auto& each : moved) {
            each.key() += by;
            places.insert(std::move(each));
        }
    };
    shifted(byPlace_);
    shifted(frames_);
    for (auto& [index, frame] : frames_)
        frame.view->setIndex(index);
}

void List::forgetParts(int index)
{
    ++edits_;
    // The frame lets go of the parts before they are disposed.
    hideRow(index);
    Parts old;
    if (const auto known = byIdentity_.find(rows_->itemAt(index)); known != byIdentity_.end()) {
        old = std::move(known->second);
        byIdentity_.erase(known);
    } else if (const auto plain = byPlace_.find(index); plain != byPlace_.end()) {
        old = std::move(plain->second);
        byPlace_.erase(plain);
    }
    old.dispose();
}

void List::dropParts(const Value& row)
{
    // Frames aren't touched here, so callers hide the row first.
    const auto known = byIdentity_.find(row);
    if (known == byIdentity_.end())
        return;
    Parts lost = std::move(known->second);
    byIdentity_.erase(known);
    lost.dispose();
}

void List::dropLostParts()
{
    std::unordered_set<Value, ValueIdentity, ValueIdentity> present;
    if (rows_)
        for (const Value& row : rows_->rows().items())
            if (hasIdentity(row))
                present.insert(row);
    // Disposal waits until `erase_if` is through, so that whatever it sets off finds the map
    // whole.
    std::vector<Parts> lost;
    std::erase_if(byIdentity_, [&](auto& each) {
        if (present.contains(each.first))
            return false;
        lost.push_back(std::move(each.second));
        return true;
    });
    for (Parts& parts : lost)
        parts.dispose();
}

// ---------------------------------------------------------------- selection

Value List::selectedItem() const { return selected_ >= 0 ? selectedRow_ : Value(); }
void List::setSelectedIndex(int index) { select(index, true, false); }
void List::setSelectedIndexQuietly(int index) { select(index, false, false); }

void List::rowTapped(int index)
{
    if (!late_) {
        if (selects(index))
            select(index, true, true);
        return;
    }
    const Value row = frames_[index].row; // the one that was pressed counts, wherever it is now
    // While edits are put off, `index` is the place on the screen, so the collection is asked
    // where the row stands now. A row that has gone keeps the old index.
    const int now = rows_ ? rows_->indexOf(row) : -1;
    choose(now < 0 ? index : now, row, true, true);
}

void List::select(int index, bool announce, bool byHand)
{
    // Without rows, or out of range, the selection is cleared.
    if (!rows_ || index < 0 || index >= rows_->length())
        index = -1;
    choose(index, index < 0 ? Value() : rows_->itemAt(index), announce, byHand);
}

void List::choose(int index, Value row, bool announce, bool byHand)
{
    // While edits are put off, an index may change though the row is the same, so the rows are
    // compared instead.
    const bool changes = late_ ? !row.is(selectedRow_) : index != selected_;
    selected_ = index;
    selectedRow_ = std::move(row);
    for (const auto& [place, frame] : frames_)
        frame.view->setSelectedQuietly(place == index);
    // A listener that selects another row during "change" does change the selection, but sets off
    // no second event.
    if (!changes || !announce || announcing_)
        return;
    // A listener may drop the last reference to the list, and `announcing_` is still written
    // afterwards.
    const Ref<List> hold(this);
    announcing_ = true;
    dispatchWith("change", byHand);
    announcing_ = false;
}

// ---------------------------------------------------------------- views

DisplayObject* List::rowAt(int index) const
{
    // Brings a pending layout up to date first. A row out of sight has no frame and gives null.
    validate();
    const auto frame = frames_.find(index);
    return frame == frames_.end() ? nullptr : frame->second.view.get();
}

DisplayObject* List::contentOf(const Value& row) const
{
    // Finds rows with an identity whose parts have been made, and makes none itself.
    const auto known = byIdentity_.find(row);
    return known == byIdentity_.end() ? nullptr : known->second.content.get();
}

void List::remeasure(int index)
{
    if (const auto frame = frames_.find(index); frame != frames_.end())
        frame->second.view->invalidate();
    invalidate();
}

Ref<ListRow> List::makeFrame(int)
{
    auto row = make<ListRow>(this);
    // A frame later serves other rows of the same kind, so what belongs to one row is put in by
    // `fill`.
    row->addStyleName(rowStyleName_);
    return row;
}

void List::makeParts(int, Parts& parts)
{
    const Value row = parts.row;
    // These functions may edit the collection while a row is being shown, which `showWindow`
    // notices by `edits_`.
    if (content_)
        parts.content = content_(row);
    if (icon_)
        parts.icon = icon_(row);
    if (accessory_)
        parts.accessory = accessory_(row);
}

std::string List::labelOf(int index) const
{
    const Value& row = rows_->itemAt(index);
    // An object shows its "label", a plain value such as 7 its own text, and a list or native
    // nothing.
    return row.isObject() ? row["label"].toText() : hasIdentity(row) ? std::string() : row.toText();
}

List::Parts& List::partsOf(int index)
{
    const Value row = rows_->itemAt(index);
    const bool own = hasIdentity(row);
    if (own) {
        if (const auto known = byIdentity_.find(row); known != byIdentity_.end())
            return known->second;
    } else if (const auto plain = byPlace_.find(index); plain != byPlace_.end()) {
        // Another value may have come to this place, and then the old parts are disposed and the
        // entry is filled anew.
        if (plain->second.row.is(row))
            return plain->second;
        plain->second.dispose();
    }
    Parts made;
    made.row = row;
    makeParts(index, made);
    return own ? byIdentity_[row] = std::move(made) : byPlace_[index] = std::move(made);
}

List::Frame& List::showRow(int index)
{
    if (const auto shown = frames_.find(index); shown != frames_.end())
        return shown->second;
    const int kind = frameKind(index);
    // A spare frame fits only rows of its own kind, since `makeFrame` may build each kind
    // differently.
    const auto spare = std::find_if(spare_.begin(), spare_.end(), [&](const Frame& frame) { return frame.kind == kind; });
    Frame frame;
    if (spare != spare_.end()) {
        frame = std::move(*spare);
        spare_.erase(spare);
    } else {
        frame = {makeFrame(index), kind, {}};
    }
    fill(frame, index);
    viewport().add(frame.view);
    return frames_[index] = std::move(frame);
}

void List::fill(Frame& frame, int index)
{
    // A copy, which holds the pictures even if the cached entry goes while they are being set.
    const Parts parts = partsOf(index);
    frame.row = parts.row;
    ListRow& view = *frame.view;
    view.setIndex(index);
    view.setContent(parts.content);
    // Content takes the place of the label.
    view.setLabel(parts.content ? std::string() : labelOf(index));
    view.setIcon(parts.icon);
    view.setAccessory(parts.accessory);
    view.setSelectedQuietly(index == selected_);
}

void List::hideRow(int index)
{
    const auto shown = frames_.find(index);
    if (shown == frames_.end())
        return;
    // The frame leaves the map before its view leaves the stage. The view then gives up its
    // pictures, which stay cached for the row, and waits in `spare_`.
    Frame frame = std::move(shown->second);
    frames_.erase(shown);
    frame.view->removeFromParent();
    frame.view->setContent(nullptr);
    frame.view->setAccessory(nullptr);
    frame.view->setIcon(nullptr);
    frame.row = {};
    spare_.push_back(std::move(frame));
}

// ---------------------------------------------------------------- places

Point List::alongBy(double distance) const
{
    return layout_.kind == Layout::Kind::Horizontal ? Point{distance, 0} : Point{0, distance};
}

// The viewport moves backwards as the list scrolls: at y = -120 the view starts at 120.
double List::viewStart() const { return -along({viewport().x(), viewport().y()}); }

Point List::layoutContent(double width, double height)
{
    const bool row = layout_.kind == Layout::Kind::Horizontal;
    const double across = row ? height : width, room = row ? width : height;
    const double edges = row ? padding().left + padding().right : padding().top + padding().bottom;
    // Without a fixed room every row is in sight. Otherwise the padding belongs to the window too:
    // a room of 300 with edges of 10 and 10 makes 320.
    window_ = std::isnan(room) ? std::numeric_limits<double>::infinity() : room + edges;
    if (across != across_) { // also when both are NaN
        across_ = across;
        sizes_.reset(sizes_.count());
    }
    showRows();
    if (std::isnan(across_) && layout_.kind != Layout::Kind::TiledRows && rows_ && rows_->length()) {
        // The first round measures rows at their natural size, the second gives them all the
        // largest. `contentSize_` includes the padding, which `measure` takes off again: a widest
        // row of 120 with 10 on each side gives 140, then 120.
        across_ = row ? contentSize_.y : contentSize_.x; // all rows as wide as the widest
        showRows();
        across_ = Control::kNatural;
    }
    return contentSize_;
}

void List::viewMoved()
{
    showRows();
    // Rows measured on the way may have changed the total from what was guessed.
    setContentSize(contentSize_);
}

/// How large all rows are together, known or guessed.
void List::place()
{
    if (layout_.kind == Layout::Kind::TiledRows)
        return placeTiles();
    const bool row = layout_.kind == Layout::Kind::Horizontal;
    const Point sum = sizes_.before(sizes_.count(), guess()), largest = sizes_.largest(guess());
    // Three rows have two gaps. The `max` keeps an empty list from getting a negative one.
    const double gaps = std::max(0, sizes_.count() - 1) * layout_.gap;
    contentSize_ = {(row ? sum.x + gaps : largest.x) + layout_.padding.left + layout_.padding.right,
                    (row ? largest.y : sum.y + gaps) + layout_.padding.top + layout_.padding.bottom};
}

void List::placeTiles()
{
    const Point tile = guess();
    const double room = across_ - layout_.padding.left - layout_.padding.right;
    columns_ = layout_.columns;
    if (columns_ <= 0)
        columns_ = tile.x > 0 && !std::isnan(room)
                       ? static_cast<int>(std::clamp((room + layout_.gap) / (tile.x + layout_.gap), 1.0, 1000.0))
                       : 1;
    const double width = columns_ * (tile.x + layout_.gap) - layout_.gap;
    firstColumn_ = layout_.padding.left + (std::isnan(room) ? 0 : roomBefore(layout_.align, std::max(0.0, room - width)));
    // `cornerOf` uses `columns_` and `firstColumn_`, so both must be set by now.
    const double bottom = sizes_.count() ? cornerOf(sizes_.count() - 1).y + tile.y : layout_.padding.top;
    contentSize_ = {layout_.padding.left + width + layout_.padding.right, bottom + layout_.padding.bottom};
}

Point List::cornerOf(int index) const
{
    const Point first{layout_.padding.left, layout_.padding.top}, tile = guess();
    // With 3 columns, index 7 lies in column 1 of row 2, both counted from 0.
    if (layout_.kind == Layout::Kind::TiledRows)
        return {firstColumn_ + index % columns_ * (tile.x + layout_.gap),
                first.y + index / columns_ * (tile.y + layout_.verticalGap)};
    const Point way = alongBy(along(sizes_.before(index, tile)) + index * layout_.gap);
    return {first.x + way.x, first.y + way.y};
}

/// The first row that reaches into what is in sight.
int List::firstBeyond(double start) const
{
    if (layout_.kind == Layout::Kind::Horizontal)
        return sizes_.firstBeyond(start - layout_.padding.left, layout_.gap, &Point::x, guess());
    if (layout_.kind == Layout::Kind::Vertical)
        return sizes_.firstBeyond(start - layout_.padding.top, layout_.gap, &Point::y, guess());
    const double step = guess().y + layout_.verticalGap;
    // The gap is counted with the row above it. With tiles of 100, a gap of 10, no padding and a
    // start of 215, 225 / 110 gives 2, as row 1 ended at 210. Three columns make that index 6.
    const double above = step > 0 ? std::floor((start - layout_.padding.top + layout_.verticalGap) / step) : 0;
    return static_cast<int>(std::clamp(above * columns_, 0.0, static_cast<double>(sizes_.count())));
}

void List::showRows()
{
    // Showing or shifting rows can move the view and lead back here through `viewMoved`, so a
    // nested call does nothing.
    if (showing_ || disposed())
        return;
    showLate();
    // The finger is still down and the frames don't match the collection, so they stay as they
    // are.
    if (late_)
        return;
    showing_ = true;
    for (int pass = 0; pass < kMostPasses && showWindow(); ++pass) {
    }
    showing_ = false;
}

/// Shows the rows in sight and hides the others. True when one of them turned out to be of another size.
bool List::showWindow()
{
    // Corners of tiles depend on the columns found here, so this comes before any of them is asked
    // for.
    place();
    const double start = viewStart(), end = start + window_;
    const int count = sizes_.count();
    const int first = typical_.x < 0 ? 0 : firstBeyond(start);
    // Worked out before measuring starts, so the whole pass uses one set of places. A size that
    // differs is put right by the next pass.
    std::vector<Point> places; // of the rows in sight
    for (int i = first; i < count; ++i) {
        const Point place = cornerOf(i);
        if (i > first && (typical_.x < 0 || along(place) >= end)) // one row tells how many there may be
            break;
        places.push_back(place);
    }
    const int last = first + static_cast<int>(places.size());

    // Hiding comes first, so that the frames set free can serve the rows coming into sight.
    const auto shown = frames_;
    for (const auto& [index, frame] : shown)
        if (index < first || index >= last)
            hideRow(index);

    bool changes = false;
    const int edits = edits_;
    for (int i = first; i < last; ++i) {
        showRow(i);
        if (edits != edits_) // making the row has changed the rows
            return true;
        changes |= measure(i, places[static_cast<std::size_t>(i - first)], start);
    }
    return changes;
}

/// Reads the real size of a shown row and puts it in its place.
bool List::measure(int index, Point place, double start)
{
    const bool row = layout_.kind == Layout::Kind::Horizontal, tile = layout_.kind == Layout::Kind::TiledRows;
    ListRow& view = *frames_[index].view;
    const double fixed = rowHeight_ > 0 ? rowHeight_ : kNatural;
    const double room =
        across_ - (row ? layout_.padding.top + layout_.padding.bottom : layout_.padding.left + layout_.padding.right);
    if (tile)
        view.resize(kNatural, fixed);
    else
        view.resize(row ? fixed : room, row ? room : fixed);
    view.moveTo(place.x, place.y);

    const Point size{view.layoutWidth(), view.layoutHeight()};
    const bool first = typical_.x < 0, unknown = sizes_.at(index).x < 0;
    // The size that the places of this pass were reckoned with, to be compared with the real one.
    const Point guess = first ? Point{} : unknown ? typical_ : sizes_.at(index);
    if (first)
        typical_ = size;
    sizes_.set(index, size);
    // Kept with the parts as well, where `onReset` finds it after the sizes have been cleared.
    if (const auto parts = byIdentity_.find(rows_->itemAt(index)); parts != byIdentity_.end())
        parts->second.size = size;
    // Tiles are placed by the common guess and not by their own size, so only the very first
    // measurement calls for another pass.
    if (tile || size == guess)
        return first;
    // A row that comes in from above must not push what is in sight.
    if (unknown && !first && along(place) < start)
        shiftContent(alongBy(along(size) - along(guess)));
    return true;
}

} // namespace rt
