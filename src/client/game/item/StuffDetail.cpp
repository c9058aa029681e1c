/*
 * Shows one material as a row of icon, name and count. The constructor copies the three numbers
 * out of the record, so made() doesn't need it any more.
 */
#include "client/game/item/StuffDetail.h"

#include "client/Manager/ItemManager.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"

namespace game {

StuffDetail::StuffDetail(const Value& data)
    : RowView(520, {20, 8, 20, 8}, 16), id_(data["id"].toInt()), quality_(data["quality"].toInt()), num_(data["num"].toInt())
{
}

void StuffDetail::made()
{
    RowView::made();
    const auto icon = make<MaterialIcon>(id_, quality_);
    setIcon(icon);
    // The name comes from the material record that the icon holds, so the icon is made first.
    setBody(DisplayUtil::createLabel(icon->materialvo()->name,
                                     {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .wordWrap = true, .width = 300}));
    setSide(ItemManager::getNumSp(num_, "num1/"));
}

} // namespace game
