/*
 * Shows nested groups through a flat list. flatten() writes headers, rows and footers one after
 * the other into the list's data and records where the headers and footers landed; everything else
 * works from a flat index and finds its group and kind by searching those two records. The kind
 * then decides on the frame, the content, the label and whether the row can be selected. A change
 * to the groups made through the methods here ends in flatten(), which keeps the records in step
 * with the rows.
 */
#include "runtime/controls/GroupedList.h"

#include <algorithm>

#include "runtime/display/Image.h"

namespace rt {
namespace {

constexpr int kMissing = -1'000'000; // stays below 0 when a row's place is added

} // namespace

void GroupedList::setGroups(Value groups)
{
    // Anything but a list counts as no groups at all.
    groups_ = groups.isList() ? std::move(groups) : Value::list();
    flatten();
}

void GroupedList::setHeaderContent(RowView content)
{
    headerContent_ = std::move(content);
    // Only the headers' parts are dropped, so that makeParts() asks the new function for them; the
    // rows keep theirs.
    for (const int head : heads_)
        forgetParts(head);
    invalidate();
}

void GroupedList::setHeaderStyleName(std::string name)
{
    // The style names are read only when a frame is made, hence the new frames here and in the
    // setters below.
    headerStyleName_ = std::move(name);
    renewFrames();
}

void GroupedList::setFooterStyleName(std::string name)
{
    footerStyleName_ = std::move(name);
    renewFrames();
}

void GroupedList::setEndStyleNames(std::string first, std::string last, std::string single)
{
    firstStyleName_ = std::move(first);
    lastStyleName_ = std::move(last);
    singleStyleName_ = std::move(single);
    renewFrames();
}

void GroupedList::removeGroup(int group)
{
    if (group < 0 || group >= static_cast<int>(groups_.size()))
        return;
    groups_.removeAt(static_cast<std::size_t>(group));
    flatten();
}

void GroupedList::removeRow(int group, int row)
{
    // This counts on `children` sharing its list with the group, as flatten() reads the group's
    // own children again.
    Value children = groups_[group]["children"];
    if (row < 0 || row >= static_cast<int>(children.size()))
        return;
    children.removeAt(static_cast<std::size_t>(row));
    flatten();
}

/// One list for all: each group object stands for its header, its rows and its footer follow.
void GroupedList::flatten()
{
    // Two rows and a footer in the first group and one row in the second give header 0, rows 1 and
    // 2, footer 3, header 4, row 5: heads_ is {0, 4} and feet_ is {3}. Both rise by construction,
    // which the binary searches need. They must be complete before the rows are handed over, since
    // kindOf() depends on them.
    Value rows = Value::list();
    heads_.clear();
    feet_.clear();
    for (const Value& group : groups_.items()) {
        heads_.push_back(static_cast<int>(rows.size()));
        rows.push(group);
        for (const Value& row : group["children"].items())
            rows.push(row);
        if (const Value& footer = group["footer"]; !footer.isNull()) {
            feet_.push_back(static_cast<int>(rows.size()));
            rows.push(footer);
        }
    }
    if (dataProvider())
        dataProvider()->setRows(std::move(rows));
    else
        setDataProvider(std::move(rows));
}

bool GroupedList::isHeader(int index) const { return std::binary_search(heads_.begin(), heads_.end(), index); }

int GroupedList::groupOf(int index) const
{
    // Counts the headers at or before the index, less one. With heads_ {0, 4}, index 3 gives group
    // 0 and index 5 gives group 1; an index before the first header gives -1.
    return static_cast<int>(std::upper_bound(heads_.begin(), heads_.end(), index) - heads_.begin()) - 1;
}

int GroupedList::headerIndex(int group) const { return group >= 0 && group < std::ssize(heads_) ? heads_[group] : kMissing; }
int GroupedList::selectedGroup() const { return selectedIndex() < 0 ? -1 : groupOf(selectedIndex()); }
int GroupedList::selectedRow() const { return selectedIndex() < 0 ? -1 : selectedIndex() - headerIndex(selectedGroup()) - 1; }

GroupedList::Kind GroupedList::kindOf(int index) const
{
    if (isHeader(index))
        return Head;
    if (std::binary_search(feet_.begin(), feet_.end(), index))
        return Foot;
    // Without end styles all rows are of one kind, and the place within the group need not be
    // worked out.
    if (firstStyleName_.empty() && lastStyleName_.empty() && singleStyleName_.empty())
        return Row;
    const int group = groupOf(index), row = index - headerIndex(group) - 1;
    const int last = static_cast<int>(groups_[group]["children"].size()) - 1;
    // Single is tested first, because a lone row is both the first and the last one.
    return last == 0 ? Single : row == 0 ? First : row == last ? Last : Row;
}

Ref<ListRow> GroupedList::makeFrame(int index)
{
    const Kind kind = kindOf(index);
    if (kind == Head || kind == Foot) {
        auto header = make<GroupHeader>(this);
        header->addStyleName(kind == Head ? headerStyleName_ : footerStyleName_);
        return header;
    }
    // For a plain row this picks the single name, which the test for Row below then passes over.
    // An end without a name of its own falls back to the common row style.
    const std::string& own = kind == First ? firstStyleName_ : kind == Last ? lastStyleName_ : singleStyleName_;
    auto row = make<GroupedListRow>(this);
    row->addStyleName(kind == Row || own.empty() ? rowStyleName() : own);
    return row;
}

// makeFrame() goes by the same kind, so indices with equal numbers get the same class and style.
int GroupedList::frameKind(int index) const { return kindOf(index); }

bool GroupedList::selects(int index) const
{
    const Kind kind = kindOf(index);
    return kind != Head && kind != Foot && List::selects(index);
}

void GroupedList::makeParts(int index, Parts& parts)
{
    // A footer is its own row in the flat list, whereas a header has to be taken out of its group
    // object. A footer without a native view gets no content here and relies on labelOf().
    if (kindOf(index) == Foot) {
        parts.content = parts.row.native<DisplayObject>();
        return;
    }
    if (!isHeader(index))
        return List::makeParts(index, parts);
    const Value& header = parts.row["header"];
    // A content function takes precedence over a view or picture in the group, even when it
    // returns null.
    if (headerContent_)
        parts.content = headerContent_(parts.row);
    else if (auto* view = header.native<DisplayObject>())
        parts.content = view;
    else if (auto* picture = header.native<Texture>())
        parts.icon = make<Image>(picture);
}

std::string GroupedList::labelOf(int index) const
{
    const Kind kind = kindOf(index);
    if (kind != Head && kind != Foot)
        return List::labelOf(index);
    const Value& item = dataProvider()->itemAt(index);
    const Value& header = kind == Head ? item["header"] : item;
    // Views, pictures and missing headers have no text of their own and give an empty label.
    return header.isText() || header.isNumber() ? header.toText() : std::string();
}

} // namespace rt
