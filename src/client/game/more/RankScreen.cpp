/*
 * Puts two ranking tabs under a tab bar and shows one at a time. Both are made at the start, but
 * only the players' one is added; the other waits for its tab. The screen keeps a reference to
 * each, so a tab taken off the display keeps its rows and comes back without being built again.
 */
#include "client/game/more/RankScreen.h"

#include "client/baseUI/ScreenTabs.h"
#include "client/game/more/AllianceRankContent.h"
#include "client/game/more/PersonalRankContent.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(RankScreen, "rankScreen")

RankScreen::RankScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void RankScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    addNew<ScreenTabs>(std::vector{$("个人排行"), $("联盟排行")}, [this](int index) { showTab(index); });
    // The tab bar takes its height from the top, and the contents get the rest.
    personal_ = make<PersonalRankContent>(h() - ScreenTabs::HEIGHT);
    alliance_ = make<AllianceRankContent>(h() - ScreenTabs::HEIGHT);
    for (const auto& content : {personal_, alliance_})
        content->setY(ScreenTabs::HEIGHT);
    add(personal_);
}

void RankScreen::showTab(int index)
{
    // Both are taken off whichever was shown, so the same tab can be chosen twice without harm to
    // the order.
    personal_->removeFromParent();
    alliance_->removeFromParent();
    curSelectType_ = index == 0 ? PERSONAL : ALLIANCE;
    add(curSelectType_ == PERSONAL ? personal_ : alliance_);
}

/// The hidden tab goes, too.
void RankScreen::onDispose()
{
    // A tab off the display is not among the children, so it is disposed of by hand. The
    // references are empty if the assets never finished loading.
    for (const auto& content : {personal_, alliance_})
        if (content)
            content->dispose();
    BaseScreen::onDispose();
}

} // namespace game
