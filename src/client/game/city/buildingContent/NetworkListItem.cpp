/*
 * Draws one member of the alliance as a row: portrait, rank and name, and a button for sending
 * aid. made() fills the icon, body and side that RowView provides, all from the member given to
 * the constructor. A tap on the button reaches help(), which passes the same member on to the aid
 * screen.
 */
#include "client/game/city/buildingContent/NetworkListItem.h"

#include "client/Manager/NavManager.h"
#include "client/core/SceneManager.h"
#include "client/game/alliance/RankIcon.h"
#include "client/game/chat/RoleIcon.h"
#include "client/game/city/buildingContent/AllianceResourceHelp.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

// Declared outside the unnamed namespace, since inside it the name would mean a different class.
class BuildingInfoScreen;
namespace {

constexpr double kWidth = 640, kNameWidth = 270, kButtonWidth = 140, kButtonHeight = 56;

} // namespace

NetworkListItem::NetworkListItem(Value member) : RowView(kWidth, {20, 12, 20, 12}, 15), member_(std::move(member)) {}

void NetworkListItem::made()
{
    RowView::made();
    setIcon(make<RoleIcon>(member_));
    const auto body = DisplayUtil::createHorizontalLayoutGroup(12, Align::Left);
    createRankIcon(member_["legionright"], 0.65, body);
    // The width is fixed and the text shrinks to it, so a long name doesn't push into the button.
    body->add(DisplayUtil::createLabel(
        member_["role"].toText(),
        {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kNameWidth}));
    setBody(body);
    const auto button =
        DisplayUtil::createBtn1($("Help"), nullptr, {this, &NetworkListItem::help},
                                {.type = DisplayUtil::BUTTON_YELLOW, .width = kButtonWidth, .height = kButtonHeight});
    setSide(button);
}

void NetworkListItem::help()
{
    // "data" is the key that AllianceResourceHelp::applyProperties() reads, and "complete" names
    // the way back to the building's window.
    SceneManager::getInstance().navManager->showScreen(screen<AllianceResourceHelp>(),
                                                       {{"complete", NavManager::backTo(screen<BuildingInfoScreen>())}},
                                                       Value::object({{"data", member_}}));
}

} // namespace game
