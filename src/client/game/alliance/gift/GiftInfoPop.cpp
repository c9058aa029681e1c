/*
 * Fills a small window with a title and one fixed text.
 */
#include "client/game/alliance/gift/GiftInfoPop.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

void GiftInfoPop::initUI()
{
    setTitle($("联盟礼物"));
    // Placed relative to topHeight and wrapped, so a longer translation grows downwards.
    add(DisplayUtil::createLabel($("在商店中购买道具，你和你的联盟成员将会获得一件联盟礼物。联盟礼物24小时不打开，将会过期。"),
                                 {.x = 45, .y = topHeight + 30.0, .size = 22, .wordWrap = true, .width = 460}));
}

} // namespace game
