/*
 * Shows the applications that AllianceManager holds and sends one answer for all the ticked ones.
 * On opening, the held list is used if there is one; otherwise a player with the right to approve
 * requests it, and the reply leads to updateView. That method reads the manager, not the reply, so
 * the manager must have taken in the new list by then.
 */
#include "client/game/alliance/manage/AppliacationScreen.h"

#include "client/Manager/AllianceManager.h"
#include "client/baseUI/TickList.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/member/SingleApplication.h"
#include "client/net/Conn.h"
#include "client/net/SendMessage.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Alliance.h"

namespace game {

SCREEN(AppliacationScreen, "allianceApplication")

namespace {

constexpr double kBarHeight = 90;
// These numbers go into the request as they stand.
enum Answer { REFUSE = 0, ACCEPT = 1 };

} // namespace

AppliacationScreen::AppliacationScreen() : BaseScreen(AssetsTagInXml::NUL) {}

void AppliacationScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    createList();
    Conn::onReply(Protocol::S_APPLICATION_LIST, this, &AppliacationScreen::updateView);
    const AllianceManager& alliance = *_sceneManager.allianceManager;
    // Null means that no list is held yet, which differs from a list without entries. Without the
    // right, nothing is requested and the view is filled at once.
    if (alliance.haveApproveRight() && alliance.applicationList.isNull())
        return SendMessage::sendApplicationList();
    updateView();
}

void AppliacationScreen::createList()
{
    const auto makeRow = [](const Value& application) { return make<SingleApplication>(application); };
    list_ = addNew<TickList>("username", h(), makeRow, kBarHeight);
    list_->setActions({{$("Refuse"), DisplayUtil::BUTTON_RED, [this] { answer(REFUSE); }},
                       {$("Accept"), DisplayUtil::BUTTON_GREEN, [this] { answer(ACCEPT); }}});
    // A tap turns the row's present tick around.
    list_->setTapped([this](const Value& application) { list_->tick(application, !application["select"].toFlag()); });
    list_->setEmptyNote($("暂无申请"));
}

void AppliacationScreen::updateView()
{
    const Value& applications = _sceneManager.allianceManager->applicationList;
    list_->setRows(applications.isList() ? applications : Value::list());
    // With no applications there is nothing to answer, so the bar is hidden.
    list_->showBar(!applications.empty());
}

void AppliacationScreen::answer(int type)
{
    // The ticked rows are read before cancel() is called on the list.
    SendMessage::sendProcessApplication(list_->chosen(), type);
    list_->cancel();
}

} // namespace game
