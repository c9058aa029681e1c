/*
 * Shows a menu whose rows can go and come back in their old order. entries_ holds a row for each
 * entry, while the data provider holds just those on show. The index inside each row ties the two
 * together, and it is also what a tap passes to `open`.
 */
#include "client/game/alliance/MenuList.h"

#include "client/baseUI/NotifierNum.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Layout.h"

namespace game {
namespace {

constexpr double kRowHeight = 90;

/// Keeps its content off the edges of the row.
Ref<LayoutGroup> side(double left, double right)
{
    const auto group = make<LayoutGroup>();
    Layout layout = Layout::horizontal(10, VAlign::Middle);
    layout.padding = {left, 0, right, 0};
    group->setLayout(layout);
    return group;
}

Ref<DisplayObject> picture(const std::string& name)
{
    const auto start = side(20, 0);
    MapUIUtils::createImage(name, start);
    return start;
}

Ref<DisplayObject> arrow(int waiting)
{
    const auto end = side(0, 26);
    if (waiting > 0)
        end->addNew<NotifierNum>()->setNum(waiting);
    MapUIUtils::createImage("more", end);
    return end;
}

} // namespace

MenuList::MenuList(const std::vector<Entry>& entries, std::function<void(int index)> open)
{
    Value shown = Value::list();
    for (const Entry& entry : entries) {
        // The size before the push is the position of the entry in `entries`, whether it is shown
        // or not.
        const Value row = Value::object({{"index", entries_.size()},
                                         {"icon", entry.icon},
                                         {"label", entry.name},
                                         {"waiting", entry.waiting}});
        entries_.push(row);
        if (entry.shown)
            shown.push(row);
    }
    setRowHeight(kRowHeight);
    setRowIcon([](const Value& row) { return picture(row["icon"].toText()); });
    setRowAccessory([](const Value& row) { return arrow(row["waiting"].toInt()); });
    setDataProvider(std::move(shown));
    DisplayUtil::onRowTapped(*this, [open = std::move(open)](const Value& row) { open(row["index"].toInt()); });
}

void MenuList::setShown(int index, bool shown)
{
    ListCollection& rows = *dataProvider();
    const Value& entry = entries_[static_cast<std::size_t>(index)];
    // Negative while the row is hidden.
    const int place = rows.indexOf(entry);
    // Already as wanted. Going on would add the row twice or remove one that isn't there.
    if (shown == (place >= 0))
        return;
    if (!shown)
        return rows.removeItemAt(place);
    const auto& now = rows.rows().items();
    // Finds the first visible row that belongs behind this one. With 0, 2 and 3 on show, entry 1
    // goes in at place 1, before 2. If there is none, the search ends at the end and the row is
    // appended.
    const auto next = std::ranges::find_if(now, [&](const Value& row) { return row["index"].toInt() > index; });
    rows.addItemAt(entry, static_cast<int>(next - now.begin()));
}

void MenuList::setWaiting(int index, int waiting)
{
    Value entry = entries_[static_cast<std::size_t>(index)];
    // An unchanged number spares the list an update.
    if (entry["waiting"].toInt() == waiting)
        return;
    entry.set("waiting", waiting);
    dataProvider()->updateItem(entry);
}

} // namespace game
