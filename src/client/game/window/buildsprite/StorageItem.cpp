#include "client/game/window/buildsprite/StorageItem.h"

#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {

void StorageItem::made()
{
    RowView::made();
    const std::string key = data_["type"].toText();
    const auto icon = MapUIUtils::createImage(key);
    icon->setScale(0.5);
    setIcon(icon);
    setBody(DisplayUtil::createLabel($(key), {.size = 22}));
    setSide(DisplayUtil::createLabel(Utils::numFormat(data_["num"].toNumber()), {.size = 22, .color = 0xFFFFFF, .bold = true}));
    setLayoutHeight(60);
}

} // namespace game
