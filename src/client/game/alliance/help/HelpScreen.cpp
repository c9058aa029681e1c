/*
 * Lists the alliance's requests for help and offers to answer them all at once. The rows come from
 * the alliance manager's helpList, not from the replies: both replies merely call showRequests,
 * which copies that list into requests_ and lets refreshState set the empty note and the bar's
 * action. That makes showRequests safe to call at any time once the widgets exist, but it relies
 * on the manager's list being current when it runs.
 */
#include "client/game/alliance/help/HelpScreen.h"

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/ActionBar.h"
#include "client/game/alliance/help/HelpItem.h"
#include "client/game/moreInfo/HeroMoreInfoType.h"
#include "client/game/moreInfo/SurvivorMoreInfoPanel.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Alliance.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(HelpScreen, "allianceHelp")

namespace {

constexpr double kWidth = 640, kBandHeight = 120, kSide = 20;

void showHelp() { SurvivorMoreInfoPanel::open(HeroMoreInfoType::ALLIANCE_HELP); }

} // namespace

HelpScreen::HelpScreen() : BaseScreen(AssetsTagInXml::NUL) { setTitle($("Alliance")); }

void HelpScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    add(DisplayUtil::createRoundRect(0, 0, kWidth, kBandHeight, 0.5));
    const auto about = add(DisplayUtil::createLabel($("联盟成员将会帮助你,你的会议室等级越高,可获得的支援次数越多."),
                                                    {.x = kSide, .wordWrap = true, .width = kWidth - 2 * kSide}));
    // The label gets the height of the whole band, so that centring it vertically puts the text in
    // the middle however many lines it wraps to.
    about->setLayoutHeight(kBandHeight);
    about->setVAlign(VAlign::Middle);
    createList();
    bar_ = addNew<ActionBar>($("More Information"), ButtonListener{this, [](Event&) { showHelp(); }}, $("Help All"),
                             ButtonListener{this, &HelpScreen::helpAll}, DisplayUtil::BUTTON_YELLOW);
    bar_->setY(h() - ActionBar::HEIGHT);
    // Shows what the manager already holds without waiting for a reply. It must come after
    // createList and the making of bar_, because refreshState uses nobody_ and bar_ unchecked.
    showRequests();
    Conn::onReply(Protocol::S_ALLIANCE_HELP_LIST, this, &HelpScreen::showRequests);
    Conn::onReply(Protocol::S_ALLIANCE_HELP_ALL, this, &HelpScreen::showRequests);
}

void HelpScreen::createList()
{
    requests_ = make<ListCollection>();
    const auto list = addNew<List>();
    list->setSelectable(false);
    // The list is told a fixed row height, which has to match the one HelpItem sets for itself;
    // both use HelpItem::HEIGHT.
    list->setRowHeight(HelpItem::HEIGHT);
    list->setY(kBandHeight);
    list->resize(kWidth, h() - kBandHeight - ActionBar::HEIGHT);
    list->setRowContent([](const Value& request) { return make<HelpItem>(request); });
    list->setDataProvider(requests_);
    nobody_ = add(DisplayUtil::createEmptyNote($("目前没有需要帮助的联盟成员...."), kBandHeight + 60));
}

void HelpScreen::showRequests()
{
    Value rows = Value::list(); // the manager changes its own list
    for (const Value& request : _sceneManager.allianceManager->helpList.items())
        rows.push(request);
    requests_->setRows(std::move(rows));
    requests_->updateAll();
    refreshState();
}

void HelpScreen::refreshState()
{
    nobody_->setVisible(requests_->length() == 0);
    // Both conditions are needed: with 4 requests listed but getHelpNum() at 0, the action stays
    // disabled although there are rows.
    bar_->action().setEnabled(requests_->length() > 0 && _sceneManager.allianceManager->getHelpNum() > 0);
}

void HelpScreen::helpAll()
{
    // The screen is left right after sending, without waiting for the answer, so nothing here has
    // to lock the button or handle a failure.
    SendMessage::sendAllHelp();
    onBackButton();
}

} // namespace game
