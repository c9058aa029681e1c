/*
 * Lays out a reward's icon, text and bold white amount in a 50-pixel-high row; the given icon
 * itself is scaled to half, so don't share it.
 */
#include "client/game/garbageUI/RewardItem.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"

namespace game {

RewardItem::RewardItem(const std::string& text, int amount, const Ref<DisplayObject>& icon) : RowView(640, {30, 0, 40, 0}, 16)
{
    icon->setScale(0.5);
    setIcon(icon);
    setBody(DisplayUtil::createLabel(text, {.size = 22}));
    setSide(DisplayUtil::createLabel(Utils::numFormat(amount), {.size = 22, .color = 0xFFFFFF, .bold = true}));
    setLayoutHeight(50);
}

} // namespace game
