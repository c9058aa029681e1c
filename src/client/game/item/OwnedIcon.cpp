/*
 * Stacks an item's picture over a label with the count. made() creates the label that setNum()
 * writes to, so it has to run first.
 */
#include "client/game/item/OwnedIcon.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/Icon.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kFrame = 100, kOwnHeight = 24;

} // namespace

void OwnedIcon::made()
{
    Container::made();
    addNew<Icon>()->setSource(ItemManager::getItemIconPath(icon_));
    own_ = add(DisplayUtil::createLabel("", {.y = kFrame, .size = 18, .align = Align::Center, .shrinks = true, .width = kFrame}));
    // The label starts at 100 and takes 24, so the whole is 124 high.
    own_->setLayoutHeight(kOwnHeight);
}

void OwnedIcon::setNum(int num) { own_->setText($("own:") + Utils::numFormat(num)); }

} // namespace game
