/*
 * Offers two ways to unlock a rally place, each a line of text with a price button under it. Both
 * buttons end in `open`, which differs only in the user name it gets: the player's own, or an
 * empty one for other people. `open` joins that name to the rally's point, closes the pop and goes
 * on to the screen where the item is used.
 */
#include "client/game/alliance/war/OpenRallyPositionPop.h"

#include "client/Manager/ItemManager.h"
#include "client/baseUI/PriceButton.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/item/ItemEffectType.h"
#include "client/game/item/ItemType.h"
#include "client/gameData/RoleData.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

// Serves only as the argument of `screen<>()`, so a declaration is enough.
class WarDetailScreen;

static ItemManager& items() { return *SceneManager::getInstance().itemManager; }

OpenRallyPositionPop::OpenRallyPositionPop(std::string pointId, std::string fromRole)
    : BasePop(332), pointId_(std::move(pointId)), fromRole_(std::move(fromRole))
{
}

void OpenRallyPositionPop::initUI()
{
    setTitle($("解锁战争栏位"));
    // The leader's own troops are there.
    addChoice("为自己解锁集结栏位", "为自己解锁", topHeight + 20, RoleData::userName)
        ->setEnabled(fromRole_ != RoleData::userName);
    addChoice("为其他人解锁集结栏位", "为其他人解锁", topHeight + 180, "");
}

Ref<Button> OpenRallyPositionPop::addChoice(const char* text, const char* label, double y, const std::string& user)
{
    add(DisplayUtil::createLabel($(text), {.x = 45, .y = y, .align = Align::Center, .wordWrap = true, .width = 460}));
    const auto button = addNew<PriceButton>($(label));
    button->resize(260, 70);
    button->moveTo(145, y + 58);
    button->setCost(static_cast<double>(items().getItemListByEffectType(ItemEffectType::RALLY_OPEN, ItemType::Special).size()));
    // `user` is captured by value, since the reference ends with this call while the button lives
    // on.
    button->onTriggered(this, [this, user](Event&) { open(user); });
    return button;
}

void OpenRallyPositionPop::open(const std::string& user)
{
    // Point 1234 and user abc give "1234_abc"; for other people the name is empty and the target
    // is "1234_". It is built before the pop closes, so nothing after that needs `pointId_` or
    // `user`.
    const Value target = pointId_ + "_" + user;
    closePop();
    items().openUseItemScreen(ItemType::Special, ItemEffectType::RALLY_OPEN, screen<WarDetailScreen>(), true, false, target);
}

} // namespace game
