/*
 * Offers actions on the member that AllianceManager holds as active, with buttons chosen by
 * comparing ranks and rights. Each button runs its action and then closes the popup. Kicking and
 * handing over therefore look the member up again after the question, when the popup may be gone,
 * while mail and rank changes open a window of their own.
 */
#include "client/game/alliance/member/ManagePop.h"

#include "client/Manager/AllianceManager.h"
#include "client/Manager/MailManager.h"
#include "client/core/SceneManager.h"
#include "client/core/TimeSync.h"
#include "client/game/activity/core/alliance/ChangeRightPop.h"
#include "client/game/alliance/AlliancePower.h"
#include "client/gameData/RoleData.h"
#include "client/net/SendMessage.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/Utils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kWidth = 550, kButtonWidth = 320, kButtonHeight = 56;

/// Sends a request about the member after a question, unless he has left meanwhile.
void askThenSend(const char* question, void (*send)(const SendMessage::Text& userName))
{
    // Only the function pointer is captured, nothing of the popup. The request names whoever is
    // the active member when the player agrees, and a null member sends nothing.
    Alerts::ask($(question), [send] {
        if (const Value member = SceneManager::getInstance().allianceManager->activeMember(); !member.isNull())
            send(member["username"]);
    });
}

} // namespace

ManagePop::ManagePop(std::string backScreenId) : BasePop(300), backScreenId_(std::move(backScreenId)) {}

void ManagePop::initUI()
{
    const Value member = SceneManager::getInstance().allianceManager->activeMember();
    setTitle(member["role"].toText());
    buttons_ = add(DisplayUtil::createVerticalLayoutGroup(6));
    buttons_->setLayoutWidth(kWidth);
    buttons_->setY(topHeight);

    const int own = RoleData::allianceRight;
    // Strictly higher: a player of rank 3 can neither kick nor re-rank another of rank 3, but one
    // of rank 4 can if his rank also has the right.
    const bool isHigher = own > member["legionright"].toInt();
    addButton("Mail", &ManagePop::mail);
    if (isHigher && AllianceManager::mayRank(own, AlliancePower::EXPEL))
        addButton("Kick", &ManagePop::kick);
    if (isHigher && AllianceManager::mayRank(own, AlliancePower::POWER))
        addButton("更改级别", &ManagePop::changeRank);
    // Handing over depends on the player's own right alone; the member's rank isn't compared.
    if (AllianceManager::mayRank(own, AlliancePower::TRANSFER))
        addButton("转让盟主", &ManagePop::handOver);

    // The clock is brought from milliseconds to seconds to match the login time. At 5,000,000 ms
    // and a login at 4,400 s, the member has been away for 600 s.
    const double away = TimeSync::now() / 1000 - member["logintime"].toNumber();
    add(DisplayUtil::createLabel($("最后登陆:") + Utils::Int2FuzzyTime(away),
                                 {.y = contentBottom() - 40.0, .size = type::SMALL, .align = Align::Center, .width = kWidth}));
}

void ManagePop::addButton(const char* label, Action action)
{
    const auto button = buttons_->add(
        DisplayUtil::createButton(kButtonWidth, kButtonHeight, "my-custom-button", {this, [this, action](Event&) {
                                                                                        // This reference keeps the popup alive until
                                                                                        // closePop has run, even if the action drops the
                                                                                        // last other one.
                                                                                        const Ref<ManagePop> self(this);
                                                                                        (this->*action)();
                                                                                        closePop();
                                                                                    }}));
    button->setLabel($(label));
}

void ManagePop::mail()
{
    // The recipient is the same name by which the active member is known, so it must still be set
    // when the button is pressed.
    SceneManager::getInstance().mailManager->openAllianceWriteMailWindow(
        SceneManager::getInstance().allianceManager->activeMemeberRole, backScreenId_);
}

void ManagePop::kick() { askThenSend("确定要踢出该成员吗?", &SendMessage::sendKickMember); }
// The next popup is given no member.
void ManagePop::changeRank() { PopUpManager::addPopUp(make<ChangeRightPop>()); }
void ManagePop::handOver() { askThenSend("确定要转让盟主吗?", &SendMessage::sendTransfer); }

} // namespace game
