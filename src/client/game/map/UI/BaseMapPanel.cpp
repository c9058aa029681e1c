/*
 * The common part of tile pop-ups that need details from the server. On initialize it adds the
 * share button, subscribes to the details and requests them; the reply arrives in showDetails,
 * which derived panels override. They can use ownerOf to tell who holds the tile and showActions
 * to put up matching buttons.
 */
#include "client/game/map/UI/BaseMapPanel.h"

#include "client/Manager/ShareManager.h"
#include "client/game/Game.h"
#include "client/game/map/PlayerType.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/view/WorldView.h"
#include "client/gameData/RoleData.h"
#include "client/net/Conn.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "protocol/Map.h"

namespace game {
namespace {

constexpr double kWideWidth = 528, kWideHeight = 72, kButtonWidth = 195, kButtonHeight = 60;
constexpr double kColumnGap = 70, kRowGap = 18;

} // namespace

void BaseMapPanel::initialize()
{
    TilePanel::initialize();
    initShareButton();
    // Subscribed before the request goes out, so that the reply finds its listener.
    Conn::onReply(Protocol::S_MAP_BUILDING_INFO_DATA, this, &BaseMapPanel::showDetails);
    if (tilevo.i > 0)
        Conn::send(Protocol::C_MAP_BUILDING_INFO_DATA, {{"id", id}});
}

// Sharing the place with the alliance.

void BaseMapPanel::initShareButton()
{
    m_shareButtonContainer = addNew<Container>();
    const DisplayObject* description = find("descLabel");
    // Placed 10 below the description if the panel has one, otherwise 79 below the close button's
    // top.
    m_shareButtonContainer->moveTo(_closeBtn->x() + 8,
                                   description ? description->y() + description->height() + 10 : _closeBtn->y() + 79);
    const auto button =
        DisplayUtil::createIconBtn("shareBtn", "", "common", m_shareButtonContainer, {this, &BaseMapPanel::sharePosition});
    button->setName("share");
    button->setScale(0.8);
}

void BaseMapPanel::sharePosition() { ShareManager::getInstance().sharePosition(tilevo.c, tilevo.x, tilevo.y); }

// Actions.

void BaseMapPanel::showActions(double y, const std::vector<std::vector<Action>>& rows)
{
    if (actions_)
        actions_->removeFromParent(true);
    actions_ = addNew<Container>();
    for (const std::vector<Action>& row : rows) {
        // An empty row takes up no height, and row[0] below needs at least one action.
        if (row.empty())
            continue;
        // The first action sets the size for its whole row, whatever the others say.
        const double width = row[0].wide ? kWideWidth : kButtonWidth, height = row[0].wide ? kWideHeight : kButtonHeight;
        const double count = static_cast<double>(row.size());
        // Centers the row: two narrow buttons take 2 * 195 + 70 = 460, and half of what WIDTH
        // leaves is the margin.
        double x = (WIDTH - count * width - (count - 1) * kColumnGap) / 2;
        for (const Action& action : row) {
            DisplayUtil::createBtn1(
                $(action.label), actions_, {this, [run = action.run](Event&) { run(); }},
                {.type = action.color, .x = x, .y = y, .width = width, .height = height, .size = row[0].wide ? 26.0 : 22.0});
            x += width + kColumnGap;
        }
        y += height + kRowGap;
    }
}

void BaseMapPanel::askIfProtected(std::function<void()> go)
{
    // The question can outlast the panel, so only a weak reference waits with it; if the panel has
    // gone by then, the action is dropped.
    MapUIManager::getInstance().askIfProtected([self = Weak<BaseMapPanel>(this), go = std::move(go)] {
        if (const Ref<BaseMapPanel> panel = self.get()) // held, since it may close itself
            go();
    });
}

// The player's own role is checked before the alliance, since their own tile may carry the
// alliance's id too. Without an id, a role or a "leg" text alone still makes the holder an enemy.
int BaseMapPanel::ownerOf(const Value& details)
{
    const std::string role = details["role"].toText(), legion = details["leguid"].toText();
    if (!role.empty() && role == RoleData::roleName)
        return PlayerType::SELF;
    if (!legion.empty())
        return legion == RoleData::allianceId ? PlayerType::ALLIANCE : PlayerType::EMEMY;
    return role.empty() && details["leg"].toText().empty() ? PlayerType::NULL_ : PlayerType::EMEMY;
}

Value BaseMapPanel::marchAt(const Value& x, const Value& y)
{
    const WorldView* map = Game::instance->worldView();
    // Without a world view there is no march to find, and the result is an empty Value.
    return map ? map->getValueByXYAndKey(x.toUint(), y.toUint(), "m") : Value();
}

} // namespace game
