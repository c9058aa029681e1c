#pragma once

#include "runtime/controls/List.h"
#include "runtime/controls/StyleNames.h"

namespace rt {

/// A row of a grouped list. Themes give it looks of its own.
class GroupedListRow : public ListRow {
public:
    using ListRow::ListRow;
};

/// The head or the foot of a group: a text, or any view, on a background.
class GroupHeader : public ListRow {
public:
    using ListRow::ListRow;
};

/// A list in groups: `[{header, children: [...], footer}, ...]`. A header is a text or number, a native view,
/// or what `setHeaderContent` makes of the group. A footer, if there is one, is a text or number or a native
/// view. Neither can be selected.
class GroupedList : public List {
public:
    void setGroups(Value groups);
    const Value& groups() const { return groups_; }
    /// Makes the head of a group, once for each group object. Null from it: the header's text.
    void setHeaderContent(RowView content);
    void setHeaderStyleName(std::string name);
    void setFooterStyleName(std::string name);
    /// Looks of rows at the ends of their group, and of those that are alone in it.
    void setEndStyleNames(std::string first, std::string last, std::string single);

    void removeGroup(int group);
    void removeRow(int group, int row);

    int selectedGroup() const;
    int selectedRow() const; ///< within its group
    DisplayObject* headerAt(int group) const { return rowAt(headerIndex(group)); }
    DisplayObject* rowAt(int group, int row) const { return List::rowAt(headerIndex(group) + 1 + row); }
    using List::rowAt;

protected:
    Ref<ListRow> makeFrame(int index) override;
    int frameKind(int index) const override;
    void makeParts(int index, Parts& parts) override;
    std::string labelOf(int index) const override;
    bool selects(int index) const override;

private:
    enum Kind { Row, Head, Foot, First, Last, Single };
    Kind kindOf(int index) const;
    bool isHeader(int index) const;
    int groupOf(int index) const;
    int headerIndex(int group) const; ///< in the flat list; far below 0 when missing
    void flatten();

    Value groups_ = Value::list();
    std::vector<int> heads_, feet_; ///< places of the headers and footers in the flat list
    RowView headerContent_;
    std::string headerStyleName_, footerStyleName_ = style::kGroupFooter;
    std::string firstStyleName_, lastStyleName_, singleStyleName_;
};

} // namespace rt
