/*
 * Adds a health bar, the power needed and the alliance's gift to the boss popup, and lets the
 * player start a rally. A tap on attack passes the stamina check and then the alliance check
 * before the server is asked. The rally options open only when S_WAR_CHECK comes back with flag 1.
 */
#include "client/game/map/UI/BossPointUI.h"

#include "client/baseUI/LabelBar.h"
#include "client/game/Game.h"
#include "client/game/mainUI/MainUI.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/BossHealth.h"
#include "client/game/map/UI/OneItem.h"
#include "client/game/map/rally/RallyOptionPop.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/themes/Component.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/War.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

BossPanel::Look BossPointUI::look() const
{
    return {"每次攻击都会获得物品奖励,给予怪物最后一击的人将获得丰厚奖励!当你击杀怪物后,你的联盟将获得额外的奖励!", 9, "联合攻击",
            230};
}

void BossPointUI::initCustomUI()
{
    // The base goes first: it sets up the lines that the ones below are placed around.
    BossPanel::initCustomUI();
    hpPrg_ = addNew<LabelBar>(kTextWidth, 18, Component::RED_PROGRESS_BAR);
    hpPrg_->moveTo(SIDE + 10, kDropsY - 40);

    // One line below the stamina cost, at 590 + 44 = 634; the empty icon name leaves the picture
    // out.
    addNeed(kNeedsY + 44, "需要实力：", "", boss_.needpower());
    const Value gifts = boss_.alliance_gift();
    add(DisplayUtil::createLabel($("你的联盟将获得:"),
                                 {.x = 370, .y = kNeedsY, .align = Align::Center, .wordWrap = true, .width = 230}));
    // Only the first gift is shown, and none if the list is empty.
    if (!gifts.empty())
        add(OneItem::ofAllianceGift(gifts[0].toInt()))->moveTo(445, kNeedsY + 54);
    Conn::onReply(Protocol::S_WAR_CHECK, this, &BossPointUI::onRallyChecked);
}

void BossPointUI::showDetails(const Value& details)
{
    // Details of another tile may arrive while this popup is open; they must not change its bar.
    if (details["id"].toUint() != tilevo.i)
        return;
    const double left = details["lefthp"].toNumber();
    hpPrg_->setProgress(left);
    hpPrg_->setText(healthText(left));
}

void BossPointUI::attack()
{
    if (!hasStamina())
        return;
    if (!RoleData::allianceId.empty())
        return SendMessage::sendRallyCheck(tilevo.c, tilevo.x, tilevo.y, 1);
    // The popup may be gone by the time the player answers, hence the weak reference. The alliance
    // screen opens in either case.
    const auto join = [self = Weak<BossPointUI>(this)] {
        if (self)
            self->close();
        Game::instance->mainUI->showAlliance();
    };
    Alert::show($("请先加入一个联盟"), $(Alerts::NOTICE), {{$("加入"), join}, {$("Cancel"), {}}});
}

void BossPointUI::onRallyChecked(const Value& answer)
{
    if (answer["flag"].toInt() != 1)
        return;
    close();
    PopUpManager::addPopUp(make<RallyOptionPop>(BaseTileType::ELITE_BOSS, true, static_cast<int>(tilevo.l)));
}

} // namespace game
