/*
 * Lays out one line of an offer's contents. The two constructors differ only in the record they
 * look up and the manager that turns its icon into a path; both hand the result to show().
 */
#include "client/game/recharge/SubItem.h"

#include "client/Manager/AllianceManager.h"
#include "client/Manager/ItemManager.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {
constexpr double kPicture = 63;
}

void SubItemLine::show(const std::string& icon, const std::string& name, int num)
{
    const auto picture = addNew<ImageLoader>();
    picture->resize(kPicture, kPicture);
    // Centres the picture in the line's height: (70 - 63) / 2 = 3.5.
    picture->moveTo(14, (HEIGHT - kPicture) / 2);
    picture->setSource(icon);
    add(DisplayUtil::createLabel(name, {.x = 90, .y = 20, .size = 24, .color = ink::BRIGHT, .shrinks = true, .width = 300}));
    // Right-aligned, so counts of any length end at 448 + 120 = 568, which leaves 20 to the line's
    // edge.
    add(DisplayUtil::createLabel("×" + Utils::numFormat(num),
                                 {.x = 448, .y = 20, .size = 24, .color = ink::HEADING, .align = Align::Right, .width = 120}));
}

SubItem::SubItem(int id, int num, bool)
{
    if (const RItem& item = RItem::get(id))
        show(ItemManager::getItemIconPath(item.icon()), item.name(), num);
}

SubItemAlliance::SubItemAlliance(int id, int num, bool)
{
    if (const RAllianceGift& gift = RAllianceGift::get(id))
        show(AllianceManager::getGiftIcon(gift.icon()), gift.name(), num);
}

} // namespace game
