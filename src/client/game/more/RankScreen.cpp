#include "client/game/more/RankScreen.h"

#include "client/game/more/AllianceRankContent.h"
#include "client/game/more/PersonalRankContent.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/TabBar.h"

namespace game {

SCREEN(RankScreen)

namespace {

constexpr double kTabHeight = 60, kStripHeight = 8;
constexpr double kContentY = kTabHeight + 2 * kStripHeight;

} // namespace

RankScreen::RankScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void RankScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createTabs();
    personal_ = make<PersonalRankContent>(h() - kContentY);
    alliance_ = make<AllianceRankContent>(h() - kContentY);
    for (const auto& content : {personal_, alliance_})
        content->setY(kContentY);
    add(personal_);
}

void RankScreen::createTabs()
{
    tabs_ = addNew<TabBar>();
    tabs_->setTabStyleName(Component::BIG_TAB_ABR);
    tabs_->setTabs({{$("个人排行"), {}}, {$("联盟排行"), {}}});
    tabs_->resize(640, kTabHeight);
    tabs_->setY(kStripHeight);
    tabs_->on("change", this, &RankScreen::onTab);
    const auto strip = [this](const char* name, double y) {
        const auto image = MapUIUtils::createImage(name, this);
        image->setTouchable(false);
        image->setY(y);
    };
    strip("tiao1", 0);
    strip("tiao2", kStripHeight + kTabHeight);
}

void RankScreen::onTab()
{
    personal_->removeFromParent();
    alliance_->removeFromParent();
    curSelectType_ = tabs_->selectedIndex() == 0 ? PERSONAL : ALLIANCE;
    add(curSelectType_ == PERSONAL ? personal_ : alliance_);
}

/// The hidden tab goes, too.
void RankScreen::onDispose()
{
    for (const auto& content : {personal_, alliance_})
        if (content)
            content->dispose();
    BaseScreen::onDispose();
}

} // namespace game
