/*
 * Thanks the player, shows the gift and a row of stars, and asks the server for the reward as soon
 * as the content is built. The button closes the pop-up and opens the store page whose address the
 * app's XML holds. A granted reward leaves this pop-up open, since it does not override
 * rewarded().
 */
#include "client/game/comment/CommentPop1.h"

#include "client/App.h"
#include "client/net/Conn.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "protocol/Login.h"
#include "runtime/device/Device.h"

namespace game {

CommentPop1::CommentPop1() : BaseCommentPop($("谢谢！"), 450) {}

void CommentPop1::build()
{
    addText($("感谢你的喜爱，这是我们的一份心意！"), 100);
    const auto oil = MapUIUtils::createImage("oil", this);
    oil->setScale(0.7);
    oil->moveTo(230, 150);
    add(DisplayUtil::createLabel("x 100", {.x = 300, .y = 173, .size = 25, .color = 0xC0A589}));

    addText($("请在应用商店为我们评分！"), 230);
    // Gives five stars, at x = 230, 265, 300, 335 and 370.
    for (double x = 230; x <= 370; x += 35) {
        const auto star = MapUIUtils::createImage("star", this);
        star->setScale(0.6);
        star->moveTo(x, 285);
    }
    rate_ = DisplayUtil::createBtn1($("去评分"), this, {this, &CommentPop1::rate}, {.x = 222, .y = 335});

    // The handler is registered before the request goes out, so the answer finds it in place.
    awaitReward();
    Conn::send(Protocol::C_COMMENT_REWARD, Value());
}

void CommentPop1::rate()
{
    rate_->setEnabled(false);
    closePop();
    Device::get().openBrowser(App::xml.child("google").child("storePage").attribute("url"));
}

} // namespace game
