#include "client/game/item/CustomListItem.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/vo/record/Records.h"

namespace game {

CustomListItem::CustomListItem(const Value& obj)
    : RowView(560, {0, 2, 0, 2}, 14), id_(obj["id"].toInt()), num_(obj["num"].toInt())
{
}

void CustomListItem::made()
{
    RowView::made();
    const auto item = RItem::get(id_);
    const auto icon = make<Icon>();
    icon->setSource(ItemManager::getItemIconPath(item.icon()));
    icon->setScale(0.5);
    setIcon(icon);
    setBody(DisplayUtil::createLabel(item.name(), {.size = type::SMALL, .wordWrap = true, .width = 400}));
    setSide(DisplayUtil::createLabel(std::to_string(num_), {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true}));
}

} // namespace game
