/*
 * Shows one red button in the middle of the screen, asks for confirmation when it is pressed, and
 * sends the request if the player agrees. The two screens differ only in the texts and the send
 * function they pass to the shared base class.
 */
#include "client/game/alliance/manage/LeaveScreens.h"

#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

SCREEN(LeaveScreen, "leaveAlliance")
SCREEN(DisbandScreen, "disbandAlliance")

namespace {

constexpr double kButtonWidth = 280, kButtonHeight = 60;

} // namespace

// The texts are kept as plain pointers and translated at use, so they must outlive the screen, as
// string literals do.
FarewellScreen::FarewellScreen(const char* label, const char* question, Send send)
    : BaseScreen(AssetsTagInXml::NUL), label_(label), question_(question), send_(send)
{
}

void FarewellScreen::assetsLoaded()
{
    setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Off);
    // Centred on a width of 640: (640 - 280) / 2 puts the left edge at 180.
    DisplayUtil::createBtn1($(label_), this, {this, &FarewellScreen::ask},
                            {.type = DisplayUtil::BUTTON_RED,
                             .x = (640 - kButtonWidth) / 2,
                             .y = (h() - kButtonHeight) / 2,
                             .width = kButtonWidth,
                             .height = kButtonHeight});
}

void FarewellScreen::ask()
{
    // Only the function pointer is captured, so the answer doesn't need the screen to exist any
    // more. The alliance id is read when the player agrees, not when he is asked.
    Alerts::ask($(question_), [send = send_] { send(RoleData::allianceId); });
}

LeaveScreen::LeaveScreen() : FarewellScreen("Leave Alliance", "确定要离开联盟?", &SendMessage::sendQuitAlliance) {}
DisbandScreen::DisbandScreen() : FarewellScreen("Disband Alliance", "确定要解散联盟?", &SendMessage::sendDisbandAlliance) {}

} // namespace game
