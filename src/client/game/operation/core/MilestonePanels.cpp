/*
 * Fills a list with milestones sorted by level, and later changes single entries without building
 * the list anew. Each row is a SingleListView that reads its own entry.
 */
#include "client/game/operation/core/MilestonePanels.h"

#include <algorithm>

#include "client/game/operation/core/SingleListView.h"
#include "client/themes/Component.h"
#include "runtime/controls/List.h"

namespace game {

void MilestonePanel::takeList(const Value& data)
{
    // Made with the first reply; later ones only replace the data.
    if (!list_) {
        list_ = addNew<List>();
        list_->resize(WIDTH, height_);
        list_->setSelectable(false);
        list_->setRowStyleName(Component::NO_EX_LIST_ITEMRENDERER);
        list_->setRowHeight(SingleListView::HEIGHT + 2);
        list_->setRowContent([kind = kind_](const Value& entry) { return make<SingleListView>(kind, entry); });
    }
    Value entries = data["list"];
    auto& items = entries.mutableItems();
    std::stable_sort(items.begin(), items.end(),
                     [](const Value& a, const Value& b) { return a["lv"].toNumber() < b["lv"].toNumber(); });
    list_->setDataProvider(entries);
}

void MilestonePanel::takeUpdate(int id, int status)
{
    // Relies on list_, which the base class ensures by holding back updates until a list has come.
    for (Value entry : list_->dataProvider()->rows().items())
        if (entry["id"].equals(id)) {
            entry.set("status", status);
            // An entry may have no view at the moment. The cast holds because the row content is
            // always a SingleListView.
            if (auto* row = static_cast<SingleListView*>(list_->contentOf(entry)))
                row->updateView();
        }
}

} // namespace game
