/*
 * Draws one captive of the prison list, with his picture, his owner, the state of his countdown
 * and three buttons. PrisonContent changes the times in the entry, and rowChanged() turns them
 * into the text and the state of the execute button. Viewing opens another screen, while freeing
 * and executing ask first and then send the request with the list's page.
 */
#include "client/game/hero/captive/PrisonHeroItem.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/hero/HeroIcon.h"
#include "client/game/hero/captive/PrisonContent.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/display/Image.h"

namespace game {

class BuildingInfoScreen;
// Only named as an argument of screen<>(), so the declaration is enough.
class PrisonerInfoScreen;

void PrisonHeroItem::made()
{
    Container::made();
    add(DisplayUtil::createRoundRect(10, 5, 620, HEIGHT - 10, 1));
    const auto picture = addNew<ImageLoader>();
    picture->resize(190, 170);
    picture->moveTo(20, 12);
    picture->setSource(HeroIcon::getHeroPicPath(captive_["icon"].toInt(), HeroPictureType::TYPE_2));
    MapUIUtils::createImage("a4", this, AtlasNames::PRISON)->moveTo(20, 12);

    const double x = 225, width = 395;
    add(DisplayUtil::createLabel(captive_["name"].toText() + "      " + $("LV{0}", captive_["lv"]),
                                 {.x = x, .y = 20, .size = 22, .color = 0xFFFFFF, .shrinks = true, .width = width}));
    add(DisplayUtil::createLabel($("所属玩家:") + captive_["username"].toText(),
                                 {.x = x, .y = 54, .shrinks = true, .width = width}));
    state_ = add(DisplayUtil::createLabel("", {.x = x, .y = 88, .wordWrap = true, .width = width}));

    double left = 30;
    // Each call moves left on by 200, which puts the buttons at 30, 230 and 430. The handler
    // copies act, because the lambda's parameters are gone by the time of a tap.
    const auto button = [&](const char* label, int color, void (PrisonHeroItem::*act)()) {
        const auto made = DisplayUtil::createBtn1($(label), this, {this, [this, act](Event&) { (this->*act)(); }},
                                                  {.type = color, .x = left, .y = 187, .width = 180, .height = 52});
        left += 200;
        return made;
    };
    button("查看", DisplayUtil::BUTTON_BLUE, &PrisonHeroItem::view);
    button("释放", DisplayUtil::BUTTON_GREEN, &PrisonHeroItem::free);
    kill_ = button("处刑", DisplayUtil::BUTTON_RED, &PrisonHeroItem::execute);
    // Fills in the text and the button's state for the first time; both must exist by now.
    rowChanged();
}

void PrisonHeroItem::rowChanged()
{
    const double left = captive_["remainTime"].toNumber();
    // Such a captive's remainTime is negative too, so without this test he would look ready for
    // execution.
    const bool never = captive_["etime"].toInt() == -1;
    // The time left is in milliseconds and Int2Time() is given seconds: 90000 is passed as 90.
    state_->setText(never      ? $("只有会议室等级高于15级的幸存者才可以被处刑")
                    : left > 0 ? $("距离可以被处刑还有:") + Utils::Int2Time(left / 1000)
                               : $("可以被处刑"));
    kill_->setEnabled(!never && left <= 0);
}

void PrisonHeroItem::view()
{
    // Hands the whole entry over as "data" and has the screen lead back to the building's screen
    // when it completes.
    SceneManager::getInstance().navManager->showScreen(screen<PrisonerInfoScreen>(),
                                                       {{"complete", NavManager::backTo(screen<BuildingInfoScreen>())}},
                                                       Value::object({{"data", captive_}}));
}

void PrisonHeroItem::free()
{
    // The uid and page are copied, so the answer doesn't need this row, which may be replaced
    // while the question is open.
    Alerts::ask($("你确定要释放这名囚犯吗?释放后他将立刻回到自己的基地."), [uid = captive_["uid"].toText(), page = page_] {
        SendMessage::sendFreeHero(uid, page, PrisonContent::MAX_PAGE_SIZE);
    });
}

// Doesn't check the time itself; it relies on rowChanged() keeping the button disabled until then.
void PrisonHeroItem::execute()
{
    Alerts::ask(
        $("你确定要处死这名囚犯吗?处死囚犯将会为你的基地带来额外的增益.处刑后,你可以在墓地中查看被你处死的囚犯!"),
        [uid = captive_["uid"].toText(), page = page_] { SendMessage::sendKillHero(uid, page, PrisonContent::MAX_PAGE_SIZE); });
}

} // namespace game
