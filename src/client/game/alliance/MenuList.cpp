#include "client/game/alliance/MenuList.h"

#include "client/baseUI/NotifierNum.h"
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
    Value rows = Value::list();
    for (const Entry& entry : entries)
        rows.push(Value::object({{"icon", entry.icon}, {"label", entry.name}, {"waiting", entry.waiting}}));
    setRowHeight(kRowHeight);
    setRowIcon([](const Value& row) { return picture(row["icon"].toText()); });
    setRowAccessory([](const Value& row) { return arrow(row["waiting"].toInt()); });
    setDataProvider(std::move(rows));
    on("change", this, [this, open = std::move(open)](Event&) {
        const int chosen = selectedIndex();
        setSelectedIndex(-1); // so that the row can be tapped again
        if (chosen >= 0)
            open(chosen);
    });
}

} // namespace game
