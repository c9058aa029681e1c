/*
 * Shows one choice of material and whether it can be taken. The owner sets mvo and then calls
 * refresh, which needs both mvo and the parts from made.
 */
#include "client/game/equip/SelectMaterialIcon.h"

#include "client/game/equip/MaterialIcon.h"
#include "client/utils/ColorUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {

void SelectMaterialIcon::made()
{
    Container::made();
    icon_ = addNew<MaterialIcon>();
    cover_ = MapUIUtils::createImage("forge/disabled", this, "equip");
    mark_ = MapUIUtils::createImage("yes", this);
    mark_->moveTo((MaterialIcon::SIZE - mark_->width()) / 2, (MaterialIcon::SIZE - mark_->height()) / 2);
}

// With a qualityRequire of 3, quality 3 and a count of 1 are free; quality 2, a count of 0 or no
// mvo are not.
bool SelectMaterialIcon::isFree() const { return mvo && mvo->quality >= mvo->qualityRequire && mvo->count > 0; }

void SelectMaterialIcon::refresh()
{
    icon_->setMaterialvo(mvo);
    icon_->setCount(mvo->id == 0 ? "" : Utils::numFormat(mvo->count));
    mark_->setVisible(mvo->flag.toFlag());
    cover_->setVisible(!isFree());
    setTouchable(isFree());
    if (isFree())
        ColorUtil::removeGrayFilter(icon_);
    else
        ColorUtil::addGrayFilter(icon_);
}

} // namespace game
