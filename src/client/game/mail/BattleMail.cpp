/*
 * Puts a battle report together from the parts its body contains. The content waits for a running
 * screen transition and is then added once: banner, loot, the comparison of both sides, found
 * items and the button for details. How much appears depends on the body, since everything after
 * the loot needs its "client" object. A shared report goes the same way but gets neither the share
 * button nor the bar's content.
 */
#include "client/game/mail/BattleMail.h"

#include "client/Manager/ShareManager.h"
#include "client/core/Navigator.h"
#include "client/game/Game.h"
#include "client/game/mail/BaseContentCell.h"
#include "client/game/mail/BattleMailDetailPop.h"
#include "client/game/mail/BattleSections.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

void BattleMail::createSections()
{
    if (!Game::instance->navigator->isTransitionActive())
        return addOthersContent();
    Game::instance->navigator->on("transitionComplete", this, [this](Event&) { addOthersContent(); });
}

void BattleMail::addOthersContent()
{
    // The listener and outside callers can both get here, so the flag is set before anything is
    // added.
    if (isFilled_)
        return;
    isFilled_ = true;
    addBanner();
    if (!body["res"].empty())
        addSection(make<ResourceCell>(body["res"]));
    // Without both sides' data there is nothing to compare. Such a report ends after the loot,
    // even if it has a "detail" object.
    if (!body["client"].isObject())
        return;
    addComparison();
    if (!body["rewardItem"].empty())
        addSection(make<StuffCell>($("suppy can be found"), body["rewardItem"]));
    if (body["detail"].isObject())
        addDetailButton();
}

void BattleMail::addBanner()
{
    const bool won = body["win"].toFlag();
    Heading heading{.title = $(won ? "Battle Win" : "Battle Lose"), .picture = won ? "battleWin" : "battleLose"};
    // The opponent's name and place come from "client"; without it the heading has only title and
    // picture.
    if (body["client"].isObject()) {
        const BattleSides sides(body);
        const Value& enemy = sides.enemy();
        heading.place = $("VS.") + " " + enemy["roleName"].toText() + " " + place(enemy["x"], enemy["y"]);
    }
    if (!isShared()) {
        const auto share = [this](Event&) { ShareManager::getInstance().shareBattleLog(letter["uid"].toText()); };
        heading.corner = DisplayUtil::createIconBtn("shareBtn", "", "common", nullptr, {this, share});
        heading.corner->setName("share");
        heading.corner->setScale(0.8);
    }
    addHeader(heading);
}

void BattleMail::addComparison()
{
    const BattleSides sides(body);
    const Value &mine = sides.mine(), &enemy = sides.enemy();
    const auto hasEither = [&](const char* key) { return mine[key].isObject() || enemy[key].isObject(); };
    addSection(make<PlayerCell>(sides));
    addSection(make<LossCell>(sides));
    addSection(make<ArmyDetail>(sides));
    if (hasEither("hero"))
        addSection(make<HeroProDetail>(sides));
    // Tests the equipment itself, because a hero may be present and wear nothing. One equipped
    // side is enough; the other column then says that there is none.
    if (!mine["hero"]["equips"].empty() || !enemy["hero"]["equips"].empty())
        addSection(make<HeroEquipmentDetail>(sides));
    if (hasEither("skill"))
        addSection(make<HeroSkillDetail>(sides));
    if (hasEither("tech"))
        addSection(make<TechDetail>(sides));
}

void BattleMail::addDetailButton()
{
    const auto block = make<LayoutGroup>();
    Layout layout = Layout::vertical(0, Align::Center);
    layout.padding = {0, 28, 0, 28};
    block->setLayout(layout);
    // The popup is given the whole body, since it needs the names in "client" as well as the
    // figures in "detail".
    const auto open = [this](Event&) { PopUpManager::addPopUp(make<BattleMailDetailPop>(body)); };
    DisplayUtil::createBtn1($("战斗详情"), block, {this, open}, {.width = 250});
    addSection(block);
}

void BattleMail::fillBar(Container& bar)
{
    if (!isShared())
        ReportFrame::fillBar(bar);
}

} // namespace game
