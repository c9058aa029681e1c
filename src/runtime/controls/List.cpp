#include "runtime/controls/List.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>

namespace rt {
namespace {

constexpr int kMostPasses = 10; // for rows whose heights are only learned as they come into sight

bool hasIdentity(const Value& row) { return row.isObject() || row.isList() || row.isNative(); }

} // namespace

void List::Parts::dispose()
{
    for (Ref<DisplayObject>* part : {&content, &icon, &accessory})
        if (const auto view = std::exchange(*part, nullptr))
            view->dispose();
}

// ---------------------------------------------------------------- what it shows

void List::setDataProvider(Ref<ListCollection> rows)
{
    if (rows_)
        rows_->off(this);
    rows_ = std::move(rows);
    if (rows_) {
        rows_->on("add", this, &List::onAdd);
        rows_->on("remove", this, &List::onRemove);
        rows_->on("update", this, &List::onUpdate);
        rows_->on("reset", this, &List::onReset);
    }
    onReset();
}

void List::setRowContent(RowView content)
{
    content_ = std::move(content);
    renewParts();
}

void List::setRowLabel(RowText label)
{
    label_ = std::move(label);
    renewFrames();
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
    rowStyleName_ = std::move(name);
    renewFrames();
}

void List::setRowHeight(double height)
{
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
    while (!frames_.empty())
        hideRow(frames_.begin()->first);
    for (const Frame& frame : std::exchange(spare_, {}))
        frame.view->dispose();
    for (Point& size : sizes_)
        size = {-1, -1};
    typical_ = {-1, -1};
    ++edits_;
    invalidate();
}

void List::renewParts()
{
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
    renewParts();
    Scroller::onDispose();
}

// ---------------------------------------------------------------- changes of the rows

void List::onAdd(Event& event)
{
    const int index = event.data.toInt();
    shiftPlaces(index, 1);
    sizes_.insert(sizes_.begin() + std::min<std::ptrdiff_t>(index, std::ssize(sizes_)), Point{-1, -1});
    if (selected_ >= index)
        ++selected_;
    invalidate();
}

void List::onRemove(Event& event)
{
    const int index = event.data.toInt();
    hideRow(index);
    if (const auto plain = byPlace_.find(index); plain != byPlace_.end()) {
        Parts parts = std::move(plain->second);
        byPlace_.erase(plain);
        parts.dispose();
    }
    shiftPlaces(index + 1, -1);
    if (index < std::ssize(sizes_))
        sizes_.erase(sizes_.begin() + index);
    if (selected_ == index)
        select(-1, false, false);
    else if (selected_ > index)
        --selected_;
    dropLostParts();
    invalidate();
}

void List::onUpdate(Event& event)
{
    const int index = event.data.toInt();
    forgetParts(index);
    if (index == selected_)
        selectedRow_ = rows_->itemAt(index);
    dropLostParts();
    invalidate();
}

/// Frames whose row still has its place stay, so that a refresh doesn't take their contents off the stage.
void List::onReset()
{
    ++edits_;
    const int count = rows_ ? rows_->length() : 0;
    const auto before = frames_;
    for (const auto& [index, frame] : before) {
        if (index < count && frame.row.is(rows_->itemAt(index)) && frame.kind == frameKind(index))
            fill(frames_[index], index);
        else
            hideRow(index);
    }
    dropLostParts();

    sizes_.assign(static_cast<std::size_t>(count), {-1, -1});
    for (int i = 0; i < count; ++i)
        if (const auto known = byIdentity_.find(rows_->itemAt(i)); known != byIdentity_.end())
            sizes_[i] = known->second.size;

    const int again = rows_ && hasIdentity(selectedRow_) ? rows_->indexOf(selectedRow_) : -1;
    select(again, false, false);
    invalidate();
}

/// Rows from this place on have moved.
void List::shiftPlaces(int from, int by)
{
    ++edits_;
    const auto shifted = [&](auto& places) {
        std::remove_reference_t<decltype(places)> moved;
        for (auto& [index, each] : places)
            moved.emplace(index >= from ? index + by : index, std::move(each));
        places = std::move(moved);
    };
    shifted(byPlace_);
    shifted(frames_);
    for (auto& [index, frame] : frames_)
        frame.view->setIndex(index);
}

void List::forgetParts(int index)
{
    ++edits_;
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

void List::dropLostParts()
{
    std::unordered_set<Value, ValueIdentity, ValueIdentity> present;
    if (rows_)
        for (const Value& row : rows_->rows().items())
            if (hasIdentity(row))
                present.insert(row);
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

Value List::selectedItem() const { return rows_ && selected_ >= 0 ? rows_->itemAt(selected_) : Value(); }
void List::setSelectedIndex(int index) { select(index, true, false); }
void List::setSelectedIndexQuietly(int index) { select(index, false, false); }

void List::rowTapped(int index)
{
    if (selects(index))
        select(index, true, true);
}

void List::select(int index, bool announce, bool byHand)
{
    if (!rows_ || index < 0 || index >= rows_->length())
        index = -1;
    const bool changes = index != selected_;
    selected_ = index;
    selectedRow_ = selectedItem();
    for (const auto& [place, frame] : frames_)
        frame.view->setSelectedQuietly(place == index);
    if (!changes || !announce || announcing_)
        return;
    const Ref<List> hold(this);
    announcing_ = true;
    dispatchWith("change", byHand);
    announcing_ = false;
}

// ---------------------------------------------------------------- views

DisplayObject* List::rowAt(int index) const
{
    validate();
    const auto frame = frames_.find(index);
    return frame == frames_.end() ? nullptr : frame->second.view.get();
}

DisplayObject* List::contentOf(const Value& row) const
{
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
    row->addStyleName(rowStyleName_);
    return row;
}

void List::makeParts(int, Parts& parts)
{
    const Value row = parts.row;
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
    if (label_)
        return label_(row);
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
    const Parts parts = partsOf(index);
    frame.row = parts.row;
    ListRow& view = *frame.view;
    view.setIndex(index);
    view.setContent(parts.content);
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

double List::viewStart() const { return -along({viewport().x(), viewport().y()}); }

Point List::layoutContent(double width, double height)
{
    const bool row = layout_.kind == Layout::Kind::Horizontal;
    const double across = row ? height : width, room = row ? width : height;
    const double edges = row ? padding().left + padding().right : padding().top + padding().bottom;
    window_ = std::isnan(room) ? std::numeric_limits<double>::infinity() : room + edges;
    if (across != across_) { // also when both are NaN
        across_ = across;
        for (Point& size : sizes_)
            size = {-1, -1};
    }
    showRows();
    if (std::isnan(across_) && layout_.kind != Layout::Kind::TiledRows && rows_ && rows_->length()) {
        across_ = row ? contentSize_.y : contentSize_.x; // all rows as wide as the widest
        showRows();
        across_ = Control::kNatural;
    }
    return contentSize_;
}

void List::viewMoved()
{
    showRows();
    setContentSize(contentSize_);
    if (goal_ < 0)
        return;
    if (isScrolling())
        aimAt(placeOf(goal_));
    else
        goal_ = -1;
}

/// Adds the sizes up, known or guessed.
void List::place()
{
    if (layout_.kind == Layout::Kind::TiledRows)
        return placeTiles();
    const bool row = layout_.kind == Layout::Kind::Horizontal;
    const Point guess{std::max(0.0, typical_.x), std::max(0.0, typical_.y)};
    places_.resize(sizes_.size());
    double at = row ? layout_.padding.left : layout_.padding.top, widest = 0;
    for (std::size_t i = 0; i < sizes_.size(); ++i) {
        const Point size = sizes_[i].x < 0 ? guess : sizes_[i];
        places_[i] = row ? Point{at, layout_.padding.top} : Point{layout_.padding.left, at};
        at += along(size) + layout_.gap;
        widest = std::max(widest, row ? size.y : size.x);
    }
    if (!sizes_.empty())
        at -= layout_.gap;
    contentSize_ = row ? Point{at + layout_.padding.right, layout_.padding.top + widest + layout_.padding.bottom}
                       : Point{layout_.padding.left + widest + layout_.padding.right, at + layout_.padding.bottom};
}

void List::placeTiles()
{
    const int count = static_cast<int>(sizes_.size());
    const Point tile{std::max(0.0, typical_.x), std::max(0.0, typical_.y)};
    const double room = across_ - layout_.padding.left - layout_.padding.right;
    int columns = layout_.columns;
    if (columns <= 0)
        columns = tile.x > 0 && !std::isnan(room)
                      ? static_cast<int>(std::clamp((room + layout_.gap) / (tile.x + layout_.gap), 1.0, 1000.0))
                      : 1;
    const double width = columns * (tile.x + layout_.gap) - layout_.gap;
    const double left = layout_.padding.left + (std::isnan(room) ? 0 : roomBefore(layout_.align, std::max(0.0, room - width)));
    places_.resize(sizes_.size());
    for (int i = 0; i < count; ++i)
        places_[i] = {left + i % columns * (tile.x + layout_.gap),
                      layout_.padding.top + i / columns * (tile.y + layout_.verticalGap)};
    const double bottom = count ? places_.back().y + tile.y : layout_.padding.top;
    contentSize_ = {layout_.padding.left + width + layout_.padding.right, bottom + layout_.padding.bottom};
}

Point List::placeOf(int index) const
{
    return index >= 0 && index < std::ssize(places_) ? alongBy(along(places_[index])) : Point{};
}

void List::showRows()
{
    if (showing_ || disposed())
        return;
    showing_ = true;
    for (int pass = 0; pass < kMostPasses && showWindow(); ++pass) {
    }
    showing_ = false;
}

/// Shows the rows in sight and hides the others. True when one of them turned out to be of another size.
bool List::showWindow()
{
    place();
    const double start = viewStart(), end = start + window_;
    int first = 0, last = 0;
    const int count = static_cast<int>(places_.size());
    const auto bottom = [&](int i) {
        return along(places_[i]) + along(sizes_[i].x < 0 || layout_.kind == Layout::Kind::TiledRows ? typical_ : sizes_[i]);
    };
    while (first < count && typical_.x >= 0 && bottom(first) <= start)
        ++first;
    for (last = first; last < count && (last == first || along(places_[last]) < end); ++last) {
    }
    if (typical_.x < 0)
        last = std::min(count, 1); // one row tells how many there may be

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
        changes |= measure(i, start);
    }
    return changes;
}

/// Reads the real size of a shown row and puts it in its place.
bool List::measure(int index, double start)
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
    view.moveTo(places_[index].x, places_[index].y);

    const Point size{view.layoutWidth(), view.layoutHeight()};
    const bool first = typical_.x < 0, unknown = sizes_[index].x < 0;
    const Point guess = first ? Point{} : unknown ? typical_ : sizes_[index];
    if (first)
        typical_ = size;
    sizes_[index] = size;
    if (const auto parts = byIdentity_.find(rows_->itemAt(index)); parts != byIdentity_.end())
        parts->second.size = size;
    if (tile || size == guess)
        return first;
    // A row that comes in from above must not push what is in sight.
    if (unknown && !first && along(places_[index]) < start)
        shiftContent(alongBy(along(size) - along(guess)));
    return true;
}

void List::scrollToRow(int index, double seconds)
{
    validate();
    if (index < 0 || index >= std::ssize(places_))
        return;
    if (seconds > 0) {
        scrollTo(placeOf(index), seconds);
        goal_ = isScrolling() ? index : -1;
        return;
    }
    for (int i = 0; i < kMostPasses && scrollPosition() != placeOf(index); ++i) {
        const Point before = scrollPosition();
        setScrollPosition(placeOf(index));
        if (before == scrollPosition())
            break;
    }
}

} // namespace rt
