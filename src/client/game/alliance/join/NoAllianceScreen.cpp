/*
 * Switches between two pages, founding and joining, of which one at a time hangs in content_. The
 * chosen tab is kept in AllianceManager::activeBarType rather than here, and updateView builds the
 * view from that value. A half-transparent gate covers the founding page while the meeting hall is
 * too low; it is judged anew at each view update and each building update. Once all is built, a
 * popup about the benefits may follow.
 */
#include "client/game/alliance/join/NoAllianceScreen.h"

#include <vector>

#include "client/App.h"
#include "client/Manager/AllianceManager.h"
#include "client/Manager/BuildingManager.h"
#include "client/baseUI/ScreenTabs.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/NoAlliancePop.h"
#include "client/game/alliance/join/CreateSprite.h"
#include "client/game/alliance/join/JoinSprite.h"
#include "client/game/datas/UIType.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/City.h"
#include "rules/Limits.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

SCREEN(NoAllianceScreen, "noAlliance")

NoAllianceScreen::NoAllianceScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("Alliance")); }

void NoAllianceScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // Tab 0 is stored as 1 and tab 1 as 2. updateView takes UIType::ALLIANCE_CREATE for the first
    // tab and any other value for the second.
    tabs_ = addNew<ScreenTabs>(std::vector{$("Create"), $("Join")}, [this](int index) {
        _sceneManager.allianceManager->activeBarType = index + 1;
        updateView();
    });
    const double height = h() - ScreenTabs::HEIGHT;
    content_ = addNew<Container>();
    content_->setY(ScreenTabs::HEIGHT);
    // Both pages are made at once but not added yet; updateView puts the right one into content_.
    create_ = make<CreateSprite>(height);
    join_ = make<JoinSprite>(height);
    // The gate has to come after content_ to lie above the page, and before updateView, which uses
    // gate_ through showGate.
    createGate(height);
    updateView();
    Conn::onReply(Protocol::S_BUILD_UPDATE, this, &NoAllianceScreen::showGate); // the hall may grow meanwhile
    tellBenefits();
}

void NoAllianceScreen::createGate(double height)
{
    gate_ = addNew<Container>();
    gate_->setY(ScreenTabs::HEIGHT);
    gate_->addNew<Quad>(App::NO_SCALE_WIDTH, height, 0x000000)->setAlpha(0.5);
    const auto text = DisplayUtil::createLabel($("创建联盟需要会议室级别达到5级以上"), {.x = 40,
                                                                                        .size = type::MEDIUM,
                                                                                        .color = ink::BRIGHT,
                                                                                        .bold = true,
                                                                                        .align = Align::Center,
                                                                                        .wordWrap = true,
                                                                                        .width = App::NO_SCALE_WIDTH - 80});
    // The text is centred by its measured height and the panel reaches 20 beyond it above and
    // below. With a height of 800 and a text of 60, the text starts at 370 and the panel spans 350
    // to 450.
    const double middle = (height - text->height()) / 2;
    gate_->add(DisplayUtil::createRoundRect(20, middle - 20, App::NO_SCALE_WIDTH - 40, text->height() + 40, 1));
    text->setY(middle);
    gate_->add(text);
}

void NoAllianceScreen::updateView()
{
    const bool founds = _sceneManager.allianceManager->activeBarType == UIType::ALLIANCE_CREATE;
    tabs_->setSelectedIndex(founds ? 0 : 1);
    // The page taken out is still held by create_ or join_, so it can be put back at the next
    // switch.
    content_->removeChildren();
    if (founds)
        content_->add(create_);
    else
        content_->add(join_);
    showGate();
}

void NoAllianceScreen::showGate()
{
    // The tab is read again because a building update can arrive while the joining page is shown,
    // which must stay uncovered.
    const bool founds = _sceneManager.allianceManager->activeBarType == UIType::ALLIANCE_CREATE;
    gate_->setVisible(founds && _sceneManager.buildingManager->getMeetingRoomLevel() < rules::kLeadersHall);
}

void NoAllianceScreen::tellBenefits()
{
    AllianceManager& alliances = *_sceneManager.allianceManager;
    if (!RoleData::allianceId.empty() || !alliances.needOpenAlliancePop || alliances.hasOpenAlliancePop)
        return;
    // The mark is kept in the manager, so it outlives this screen and the popup doesn't come again
    // on the next visit while it is set.
    alliances.hasOpenAlliancePop = true;
    const auto benefits = make<NoAlliancePop>();
    benefits->setScale(App::getScaleX());
    benefits->setButtonText(NoAlliancePop::CLOSE);
    PopUpManager::addPopUp(benefits);
}

/// The hidden tab goes, too.
void NoAllianceScreen::onDispose()
{
    // Both pages are null until assetsLoaded has run, hence the tests.
    if (create_)
        create_->dispose();
    if (join_)
        join_->dispose();
    BaseScreen::onDispose();
}

} // namespace game
