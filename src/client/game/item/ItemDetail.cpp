/*
 * Shows an item as a row with its icon, its name above the description, and the amount at the
 * side. The constructor keeps just id and num; made() looks up the rest in the item table.
 */
#include "client/game/item/ItemDetail.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/utils/DisplayUtil.h"
#include "client/vo/record/Records.h"

namespace game {

ItemDetail::ItemDetail(const Value& data) : RowView(520, {10, 6, 20, 6}, 12), id_(data["id"].toInt()), num_(data["num"].toInt())
{
}

void ItemDetail::made()
{
    RowView::made();
    const auto item = RItem::get(id_);
    const auto icon = make<Icon>();
    icon->setSource(ItemManager::getItemIconPath(item.icon()));
    setIcon(icon);
    const auto text = DisplayUtil::createLabel("", {.size = 18, .wordWrap = true, .width = 300});
    // The label reads markup, so the description is escaped to keep characters such as "<" as
    // plain text.
    text->setMarkup(heading(item.name()) + TextField::escape(item.des()));
    setBody(text);
    setSide(ItemManager::getNumSp(num_, "num1/"));
}

} // namespace game
