/*
 * Shows one material as a row with its icon, name and a yes or no mark, and hands the material on
 * when tapped. refresh() replaces icon and mark, so call it again after `count` has changed.
 */
#include "client/game/equip/MaterialBar.h"

#include "client/game/city/BaseCity.h"
#include "client/game/equip/MaterialIcon.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"

namespace game {

MaterialBar::MaterialBar(Ref<MaterialVO> mvo) : RowView(640, {15, 5, 15, 5}, 16), mvo(std::move(mvo)) {}

void MaterialBar::made()
{
    RowView::made();
    setBody(DisplayUtil::createLabel(mvo->name, {.size = type::MEDIUM, .color = ink::BRIGHT, .wordWrap = true}));
    BaseCity::onTap(this, [this] { dispatchWith(CHANGE_MATERIAL_EVENT, Value(mvo)); });
    refresh();
}

void MaterialBar::refresh()
{
    setIcon(make<MaterialIcon>(mvo));
    setSide(MapUIUtils::createImage(mvo->count > 0 ? "yes" : "no"));
}

} // namespace game
