/*
 * Asks a yes-or-no question and replaces itself with the pop-up that fits the answer: CommentPop1
 * for yes, CommentPop2 for no. It also listens for the reward while it is open, and closes if that
 * is granted.
 */
#include "client/game/comment/CommentPop.h"

#include "client/game/comment/CommentPop1.h"
#include "client/game/comment/CommentPop2.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

CommentPop::CommentPop() : BaseCommentPop($("用户反馈"), 430) {}

void CommentPop::build()
{
    double y = 80;
    // The three pictures are stacked from y = 80, as y grows by the height of the one just placed.
    for (const char* name : {"line", "titleImg", "line"}) {
        const auto image = MapUIUtils::createImage(name, this, AtlasNames::COMMENT);
        // Making one side a std::string compares the letters; two plain char pointers would be
        // compared by address.
        const bool isLine = name == std::string("line");
        image->setScale(isLine ? 1 : 0.953125);
        image->moveTo(isLine ? 13 : 15, y);
        y += image->height();
    }
    addText($("你是否喜欢我们的游戏?"), 260);

    const auto button = [this](const char* label, double x, bool likesIt) {
        DisplayUtil::createBtn1($(label), this, {this, [this, likesIt](Event&) { answer(likesIt); }}, {.x = x, .y = 315});
    };
    button("是", 90, true);
    button("否", 366, false);
    awaitReward();
}

void CommentPop::answer(bool likesIt)
{
    closePop();
    if (likesIt)
        PopUpManager::addPopUp(make<CommentPop1>());
    else
        PopUpManager::addPopUp(make<CommentPop2>());
}

} // namespace game
