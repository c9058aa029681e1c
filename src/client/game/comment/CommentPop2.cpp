/*
 * Shows the support address and a hint about the feedback panel, and a button that swaps this
 * pop-up for that panel. It does not call awaitReward(), so a reward does not concern it.
 */
#include "client/game/comment/CommentPop2.h"

#include "client/App.h"
#include "client/game/more/FeedbackPanel.h"
#include "client/globals/BaseConfig.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

CommentPop2::CommentPop2() : BaseCommentPop($("谢谢！"), 430) {}

void CommentPop2::build()
{
    addText($("如果你认为我们的游戏还有什么不足，或者对游戏内容有任何建议，请联系我们！"), 100);
    // Without a loaded configuration the line stays empty, and the rest is still built.
    add(DisplayUtil::createLabel(
        App::gameConfig ? App::gameConfig->support_email : "",
        {.x = kLeft, .y = 175, .size = 24, .color = 0xF0FF00, .align = Align::Center, .width = kTextWidth}));

    const auto hint =
        add(DisplayUtil::createLabel("", {.x = kLeft, .y = 220, .color = 0xC0A589, .wordWrap = true, .width = kTextWidth}));
    // The placeholders {0} and {1} are replaced by an opening and a closing font tag, so the text
    // has to be set as markup for the words between them to turn yellow.
    hint->setMarkup($("你也可以通过游戏内的{0}Bug反馈平台{1}来提交你的任何疑问和建议！", "<font color=\"#F0FF00\">", "</font>"));

    DisplayUtil::createBtn1($("建议反馈"), this, {this, &CommentPop2::openFeedback}, {.x = 222, .y = 305});
}

void CommentPop2::openFeedback()
{
    closePop();
    PopUpManager::addPopUp(make<FeedbackPanel>());
}

} // namespace game
