#include "client/game/alliance/help/HelpScreen.h"

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/ActionBar.h"
#include "client/game/alliance/help/HelpItem.h"
#include "client/game/moreInfo/HeroMoreInfoType.h"
#include "client/game/moreInfo/SurvivorMoreInfoPanel.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/net/Protocol.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "runtime/controls/List.h"

namespace game {

SCREEN(HelpScreen)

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
    about->setLayoutHeight(kBandHeight);
    about->setVAlign(VAlign::Middle);
    createList();
    bar_ = addNew<ActionBar>($("More Information"), ButtonListener{this, [](Event&) { showHelp(); }}, $("Help All"),
                             ButtonListener{this, &HelpScreen::helpAll}, DisplayUtil::BUTTON_YELLOW);
    bar_->setY(h() - ActionBar::HEIGHT);
    refreshState();
    Conn::onReply(Protocol::S_ALLIANCE_HELP_LIST, this, &HelpScreen::showChanges);
    Conn::onReply(Protocol::S_ALLIANCE_HELP_ALL, this, &HelpScreen::removeHelped);
}

void HelpScreen::createList()
{
    requests_ = make<ListCollection>(_sceneManager.allianceManager->helpList.clone());
    const auto list = addNew<List>();
    list->setSelectable(false);
    list->setRowHeight(HelpItem::HEIGHT);
    list->setY(kBandHeight);
    list->resize(kWidth, h() - kBandHeight - ActionBar::HEIGHT);
    list->setRowContent([](const Value& request) { return make<HelpItem>(request); });
    list->setDataProvider(requests_);
    nobody_ = add(DisplayUtil::createEmptyNote($("目前没有需要帮助的联盟成员...."), kBandHeight + 60));
}

int HelpScreen::indexOf(const Value& request) const
{
    for (int i = 0; i < requests_->length(); ++i)
        if (const Value& row = requests_->itemAt(i);
            row["type"].toInt() == request["type"].toInt() && row["username"].toText() == request["username"].toText())
            return i;
    return -1;
}

void HelpScreen::showChanges(const Value& data)
{
    for (const Value& request : data["list_add"].items())
        requests_->push(request.clone());
    for (const Value& request : data["list_update"].items())
        if (const int row = indexOf(request); row >= 0) {
            Value(requests_->itemAt(row)).set("count", request["count"]);
            requests_->updateItemAt(row);
        }
    for (const Value& request : data["list_del"].items())
        if (const int row = indexOf(request); row >= 0)
            requests_->removeItemAt(row);
    refreshState();
}

void HelpScreen::removeHelped()
{
    for (int i = requests_->length() - 1; i >= 0; --i)
        if (requests_->itemAt(i)["username"].toText() != RoleData::userName)
            requests_->removeItemAt(i);
    refreshState();
}

void HelpScreen::refreshState()
{
    nobody_->setVisible(requests_->length() == 0);
    bar_->action().setEnabled(requests_->length() > 0 && _sceneManager.allianceManager->getHelpNum() > 0);
}

void HelpScreen::helpAll()
{
    SendMessage::sendAllHelp();
    onBackButton();
}

} // namespace game
