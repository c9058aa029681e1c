/*
 * Draws one member's row in an alliance event, with rank icon, name and points, and on request a
 * button to manage him. The button hands the member over by name: it stores his role in
 * AllianceManager, checks that activeMember() finds him and only then opens ManagePop.
 */
#include "client/game/activity/core/alliance/JoinAccssory.h"

#include "client/Manager/AllianceManager.h"
#include "client/core/SceneManager.h"
#include "client/core/ScreenClass.h"
#include "client/game/alliance/RankIcon.h"
#include "client/game/alliance/member/ManagePop.h"
#include "client/gameData/RoleData.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/Alerts.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {

class AllianceJoinScreen;
namespace {

constexpr double kHeight = 110, kIcon = 42, kTextX = 90;

} // namespace

JoinAccssory::JoinAccssory(Value member, bool canManage) : member_(std::move(member)), canManage_(canManage) {}

void JoinAccssory::made()
{
    Container::made();
    MapUIUtils::createImage("bg3", this, AtlasNames::ACTIVITY);
    createRankIcon(member_["right"], 0.65, this)->moveTo(25, (kHeight - kIcon) / 2);
    const std::string name = member_["role"].toText();
    add(DisplayUtil::createLabel(
        name, {.x = kTextX, .y = 24, .size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = 380}));
    add(DisplayUtil::createLabel(Utils::numFormat(member_["point"].toNumber()), {.x = kTextX, .y = 60, .color = ink::GOOD}));
    // The player's own row gets no button even where canManage is set. Whatever is added after
    // this return is missing from such rows, too.
    if (!canManage_ || name == RoleData::roleName)
        return;
    DisplayUtil::createBtn1($("Manage"), this, {this, [this](Event&) { manageButtonTriggered(); }},
                            {.x = 510, .y = (kHeight - 54) / 2, .width = 110, .height = 54, .size = 20});
}

void JoinAccssory::manageButtonTriggered()
{
    AllianceManager& alliance = *SceneManager::getInstance().allianceManager;
    // The name has to be stored before activeMember() is asked, since it names the member to be
    // found. It stays set for the pop-ups that follow, such as ChangeRightPop, which work on the
    // active member.
    alliance.activeMemeberRole = member_["role"].toText();
    if (alliance.activeMember().isNull()) // he has left meanwhile
        return Alerts::tell(Msg("not_found"));
    PopUpManager::addPopUp(make<ManagePop>(screen<AllianceJoinScreen>()));
}

} // namespace game
