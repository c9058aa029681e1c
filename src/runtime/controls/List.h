#pragma once

#include <functional>
#include <unordered_map>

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
    void updateItemAt(int index); ///< the row has changed inside
    void setRows(Value rows);     ///< also the same list again after changes inside it

private:
    Value rows_;
};

/// A scrolling list that only makes views for the rows in sight.
///
/// A row's view is made once for each row object, found again by its identity, kept while it is
/// scrolled away and disposed when its object leaves the collection or the list ends. Rows that are
/// plain texts or numbers are known by their place. Heights may differ.
/// Event "change" when the selection changes; handlers may clear it at once.
class List : public Scroller {
public:
    using RowView = std::function<Ref<DisplayObject>(const Value& row)>;
    using RowText = std::function<std::string(const Value& row)>;

    void setDataProvider(Ref<ListCollection> rows);
    void setDataProvider(Value rows) { setDataProvider(make<ListCollection>(std::move(rows))); }
    ListCollection* dataProvider() const { return rows_.get(); }

    /// The whole content of a row.
    void setRowContent(RowView content);
    /// Or the parts of a standard row, which looks as the theme says.
    void setRowLabel(RowText label);
    void setRowIcon(RowView icon);
    void setRowAccessory(RowView accessory);
    void setRowStyleName(std::string name) { rowStyleName_ = std::move(name); }
    void setRowHeight(double height); ///< 0: each row's own
    /// Free, vertical, horizontal or tiled rows.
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
    void remeasure(int index); ///< the row's view has changed its height
    void scrollToRow(int index, double seconds = 0);

protected:
    void made() override;
    void onDispose() override;
    Point layoutContent(double width, double height) override;
    void viewMoved() override;

private:
    friend class ListRow;
    void onRowsChanged(Event& event);
    void rowTapped(int index);
    void select(int index, bool announce, bool byHand);
    void showRows();

    Ref<ListCollection> rows_;
    RowView content_, icon_, accessory_;
    RowText label_;
    std::string rowStyleName_;
    Layout layout_ = Layout::vertical();
    double rowHeight_ = 0;
    bool selectable_ = true;
    int selected_ = -1;
    std::vector<Rect> places_;
    std::unordered_map<Value, Ref<DisplayObject>, ValueIdentity, ValueIdentity> contents_;
    std::unordered_map<int, Ref<DisplayObject>> frames_;
};



} // namespace rt
