#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <unordered_map>

#include "runtime/controls/ListRow.h"
#include "runtime/controls/RowSizes.h"
#include "runtime/controls/Scroller.h"

namespace rt {

/// What happened to the row at the index that is the event's data.
struct RowEvent : Event {
    RowEvent(const char* type, int index, Value lost = {}) : Event(type, index), lost(std::move(lost)) {}
    Value lost; ///< the row object that has left the collection with it
};

/// Rows shared between lists and their makers.
///
/// Lists know a row by its object and keep its view for as long as the object stays. So whoever changes
/// something inside a row object says so, with `updateItem` or `updateAll`.
///
/// Events: "add", "remove", "update" (each a `RowEvent`), "reset", and "changed" with the row object, or with
/// null for all rows.
class ListCollection : public EventDispatcher {
public:
    explicit ListCollection(Value rows = Value::list()) : rows_(std::move(rows)) {}

    const Value& rows() const { return rows_; }
    int length() const { return static_cast<int>(rows_.size()); }
    const Value& itemAt(int index) const { return rows_[index]; }
    int indexOf(const Value& row) const;
    void push(Value row);
    void addItemAt(Value row, int index);
    void removeItemAt(int index);
    void setRows(Value rows); ///< also the same list again after rows have come, gone or moved
    /// The row object has changed inside: it is drawn anew wherever it stands.
    void updateItem(const Value& row);
    void updateItemAt(int index);
    void updateAll();

private:
    Value leaving(const Value& row);
    void tell(RowEvent event) { dispatch(event); }

    Value rows_;
    /// How often each row object is there; filled by the first edit that asks.
    std::unordered_map<Value, int, ValueIdentity, ValueIdentity> uses_;
};

/// A scrolling list that only makes views for the rows in sight.
///
/// A row's view is made once for each row object, found again by its identity, kept while it is
/// scrolled away and disposed when its object leaves the collection or the list ends. Rows that are
/// plain texts or numbers are known by their place. Heights may differ. A list without a height of
/// its own is as high as all its rows, and makes them all.
///
/// While a finger lies on a row, all rows stay as they are, so that news can't take a button away from
/// below it: what has changed shows as the finger leaves. A `LiveRow` shows its own changes at once.
/// Rows that come or go above the ones in sight move nothing, so that one can read and scroll on.
///
/// Event "change" when the selection changes, with data true when a hand did it. Handlers may clear the
/// selection at once: what they set is not announced again. Changes of the rows never announce.
/// A control in a row that reacts to touches keeps them; the rest of the row selects.
class List : public Scroller {
public:
    using RowView = std::function<Ref<DisplayObject>(const Value& row)>;

    void setDataProvider(Ref<ListCollection> rows);
    void setDataProvider(Value rows) { setDataProvider(make<ListCollection>(std::move(rows))); }
    ListCollection* dataProvider() const { return rows_.get(); }

    /// The whole content of a row.
    void setRowContent(RowView content);
    /// Or the parts of a standard row, which looks as the theme says. Without any, the row's text or
    /// its "label" shows.
    void setRowIcon(RowView icon);
    void setRowAccessory(RowView accessory);
    /// Names the look of the rows (kind `ListRow`).
    void setRowStyleName(std::string name);
    void setRowHeight(double height); ///< 0: each row's own
    /// Vertical, horizontal or tiled rows. Tiles are as large as the first one.
    void setLayout(const Layout& layout);

    void setSelectable(bool selectable) { selectable_ = selectable; }
    int selectedIndex() const { return selected_; }
    Value selectedItem() const;
    void setSelectedIndex(int index);
    void setSelectedIndexQuietly(int index);

    /// The row's frame in sight, or null where it isn't made yet.
    DisplayObject* rowAt(int index) const;
    /// The cached content of a row object, or null.
    DisplayObject* contentOf(const Value& row) const;
    void remeasure(int index); ///< the row's plain view has changed its height; controls tell it themselves
    bool held() const;         ///< by a finger on a row

protected:
    /// The views of one row, made when it first came into sight.
    struct Parts {
        Value row;
        Ref<DisplayObject> content, icon, accessory;
        Point size{-1, -1}; ///< when last seen; negative while unknown
        void dispose();
    };

    void made() override;
    void enteredStage() override;
    void onDispose() override;
    Point layoutContent(double width, double height) override;
    void viewMoved() override;

    // For lists with several kinds of rows.
    virtual Ref<ListRow> makeFrame(int index);
    virtual int frameKind(int) const { return 0; } ///< frames are used again for rows of the same kind
    virtual void makeParts(int index, Parts& parts);
    virtual std::string labelOf(int index) const;
    virtual bool selects(int) const { return selectable_; }
    const std::string& rowStyleName() const { return rowStyleName_; }
    void renewFrames(); ///< after a change of their looks
    void forgetParts(int index);
    Parts& partsOf(int index); ///< made now if they aren't yet

private:
    friend class ListRow;
    struct Frame {
        Ref<ListRow> view;
        int kind;
        Value row;
    };
    using Ends = std::vector<std::pair<Value, Point>>; ///< rows with their places

    void onAdd(Event& event);
    void onRemove(Event& event);
    void onUpdate(Event& event);
    void onReset();
    void onChanged(Event& event);
    void drawAnew(const Value& row);
    void catchUp();
    bool comesLater();
    void showLate();
    void renewParts();
    void rowTapped(int index);
    void select(int index, bool announce, bool byHand);
    void choose(int index, Value row, bool announce, bool byHand);

    void dropParts(const Value& row);
    void dropLostParts();
    void shiftPlaces(int from, int by);

    double along(Point p) const { return layout_.kind == Layout::Kind::Horizontal ? p.x : p.y; }
    Point alongBy(double distance) const;
    double viewStart() const;
    int firstInSight() const;
    Ends endsOfSight() const;
    void followSight(Point before, Point now);
    void followSight(const Ends& ends);
    void place();
    void placeTiles();
    Point guess() const { return {std::max(0.0, typical_.x), std::max(0.0, typical_.y)}; }
    Point cornerOf(int index) const;
    int firstBeyond(double start) const;
    void showRows();
    bool showWindow();
    Frame& showRow(int index);
    void fill(Frame& frame, int index);
    void hideRow(int index);
    bool measure(int index, Point place, double start);

    Ref<ListCollection> rows_;
    RowView content_, icon_, accessory_;
    std::string rowStyleName_;
    Layout layout_ = Layout::vertical();
    double rowHeight_ = 0;
    bool selectable_ = true;
    int selected_ = -1;
    Value selectedRow_;

    RowSizes sizes_;
    Point typical_{-1, -1}; ///< stands in for unknown sizes
    Point contentSize_;
    int columns_ = 1; ///< of tiles
    double firstColumn_ = 0;
    double across_ = 0; ///< room for a row across the scrolling direction; NaN: its own
    double window_ = 0; ///< how much is in sight
    std::unordered_map<Value, Parts, ValueIdentity, ValueIdentity> byIdentity_;
    std::map<int, Parts> byPlace_;
    std::map<int, Frame> frames_;
    std::vector<Frame> spare_;
    int edits_ = 0; ///< grows with every change of the rows
    bool showing_ = false, announcing_ = false;
    bool late_ = false;           ///< rows have come, gone or moved below a finger
    std::vector<Value> lateRows_; ///< to draw anew once it has left
};

} // namespace rt
