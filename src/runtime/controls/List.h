#pragma once

#include <functional>
#include <map>
#include <unordered_map>

#include "runtime/controls/ListRow.h"
#include "runtime/controls/Scroller.h"

namespace rt {

/// Rows shared between lists and their makers. Events: "add", "remove", "update" (data: index), "reset".
class ListCollection : public EventDispatcher {
public:
    explicit ListCollection(Value rows = Value::list()) : rows_(std::move(rows)) {}

    const Value& rows() const { return rows_; }
    int length() const { return static_cast<int>(rows_.size()); }
    const Value& itemAt(int index) const { return rows_[index]; }
    int indexOf(const Value& row) const;
    void push(Value row);
    void addItemAt(Value row, int index);
    void setItemAt(Value row, int index);
    void removeItemAt(int index);
    bool removeItem(const Value& row);
    void removeAll();
    void updateItemAt(int index); ///< the row has changed inside; its view is made again
    void setRows(Value rows);     ///< also the same list again after changes inside it

private:
    Value rows_;
};

/// A scrolling list that only makes views for the rows in sight.
///
/// A row's view is made once for each row object, found again by its identity, kept while it is
/// scrolled away and disposed when its object leaves the collection or the list ends. Rows that are
/// plain texts or numbers are known by their place. Heights may differ. A list without a height of
/// its own is as high as all its rows.
/// Event "change" when the selection changes, with data true when a hand did it; handlers may clear it
/// at once. A control in a row that reacts to touches keeps them; the rest of the row selects.
class List : public Scroller {
public:
    using RowView = std::function<Ref<DisplayObject>(const Value& row)>;
    using RowText = std::function<std::string(const Value& row)>;

    void setDataProvider(Ref<ListCollection> rows);
    void setDataProvider(Value rows) { setDataProvider(make<ListCollection>(std::move(rows))); }
    ListCollection* dataProvider() const { return rows_.get(); }

    /// The whole content of a row.
    void setRowContent(RowView content);
    /// Or the parts of a standard row, which looks as the theme says. Without any, the row's text or
    /// its "label" shows.
    void setRowLabel(RowText label);
    void setRowIcon(RowView icon);
    void setRowAccessory(RowView accessory);
    /// Names the look of the rows (kind `ListRow`).
    void setRowStyleName(std::string name);
    void setRowHeight(double height); ///< 0: each row's own
    /// Vertical, horizontal or tiled rows.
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
    void scrollToRow(int index, double seconds = 0);

protected:
    void made() override;
    void onDispose() override;
    Point layoutContent(double width, double height) override;
    void viewMoved() override;
    void childResized(Control& child) override;

    /// An empty frame of the kind that this place needs.
    virtual Ref<ListRow> makeFrame(int index);
    /// Fills a frame with what its row shows.
    virtual void fillFrame(ListRow& frame, int index);
    /// Frames are used again for places of the same kind.
    virtual int frameKind(int) const { return 0; }
    virtual bool selects(int) const { return selectable_; }
    const std::string& rowStyleName() const { return rowStyleName_; }

    /// The views of one row, made when it first came into sight.
    struct Parts {
        Value row;
        Ref<DisplayObject> content, icon, accessory;
        void dispose();
    };
    Parts& partsOf(int index);

private:
    friend class ListRow;
    struct Shown {
        Ref<ListRow> frame;
        int kind;
    };

    void onAdd(Event& event);
    void onRemove(Event& event);
    void onUpdate(Event& event);
    void onReset();
    void rowTapped(ListRow& frame);
    void select(int index, bool announce, bool byHand);
    void showSelection();
    void forgetParts(const Value& row, int index);
    void dropLostParts();
    void renewViews();

    bool horizontal() const { return layout_.kind == Layout::Kind::Horizontal; }
    int columnsFor(double width) const;
    void measurePlaces();
    void showRows();
    ListRow& showRow(int index);
    void hideRow(int index);
    bool measureRow(int index);

    Ref<ListCollection> rows_;
    RowView content_, icon_, accessory_;
    RowText label_;
    std::string rowStyleName_;
    Layout layout_ = Layout::vertical();
    double rowHeight_ = 0;
    bool selectable_ = true;
    int selected_ = -1;

    std::vector<Point> sizes_;  ///< of each row; negative while it isn't known
    std::vector<Point> places_; ///< where each row starts
    Point typical_{-1, -1};     ///< stands in for unknown sizes
    Point contentSize_;
    double acrossSize_ = 0;     ///< room for a row across the scrolling direction
    std::unordered_map<Value, Parts, ValueIdentity, ValueIdentity> byIdentity_;
    std::map<int, Parts> byPlace_;
    std::map<int, Shown> shown_;
    std::vector<Shown> spare_;
    bool showing_ = false;
};

} // namespace rt
