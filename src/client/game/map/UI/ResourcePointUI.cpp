/*
 * Shows a resource point's holder and remaining amount, with a changing lower part: the player's
 * own gathering, the possible rewards of a free point, or nothing. Each accepted showDetails
 * rebuilds that part and the buttons, so it may be called repeatedly. While the player gathers, a
 * timer advances the amount locally by the speed from the last details, and the panel closes
 * itself when the total is reached.
 */
#include "client/game/map/UI/ResourcePointUI.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "client/baseUI/LabelBar.h"
#include "client/baseUI/TileBackground.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/PlayerType.h"
#include "client/game/map/UI/LabelItem.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/map/view/WorldView.h"
#include "client/net/Conn.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "protocol/Map.h"
#include "runtime/data/Text.h"

namespace game {
namespace {

constexpr double kPictureY = 184, kBoxY = 322, kBelowY = 484, kActionsY = 690, kBarWidth = 460;

/// What is got there, by kind.
std::string iconOf(int kind)
{
    // The kind is the index: 2 gives water, while 0 and 9 to 12 give no icon. Kinds outside 0 to
    // 14 also give an empty name instead of reading past the table.
    static constexpr std::array<const char*, 15> icons{
        "", "food", "water", "wood", "iron", "money", "oil", "gunAndArmyBase", "gunAndArmyBase", "", "", "", "", "oil", "oil"};
    return kind >= 0 && kind < static_cast<int>(icons.size()) ? icons[kind] : "";
}

} // namespace

void ResourcePointUI::initCustomUI()
{
    coordinateTxt_ = addStrip(*this, TOP);
    addKindPicture(kPictureY);
    const auto box = createLittleBg(150, kBoxY);
    ownerTxt_ = box->addNew<LabelItem>($("Owner:"), 210, 270);
    ownerTxt_->setY(36);
    leftResourceTxt_ = box->addNew<LabelItem>($("Left Resource:"), 210, 240);
    leftResourceTxt_->setY(86);
}

void ResourcePointUI::showDetails(const Value& details)
{
    userName_ = details["username"].toText();
    mailTo_ = details["role"].toText();
    const int kind = details["type"].toInt();
    // Other kinds stop here, before the resource record is looked up.
    if (!BaseTileType::isResource(kind))
        return;
    const int owner = ownerOf(details);
    const std::string name = RWildResource::get(kind).name();
    _titleTxt->setText(name + " " + $("LV{0}", details["lv"]));
    coordinateTxt_->setText(coordinates(details["x"], details["y"]));
    // An empty display name counts as nobody holding the point.
    ownerTxt_->setValue(mailTo_.empty() ? $("无人占领") : mailTo_);
    leftResourceTxt_->setIcon(iconOf(kind));
    leftResourceTxt_->setValue(Utils::numFormat(details["res"].toNumber()));
    bookMarkVo = {details["c"].toUint(), details["x"].toUint(), details["y"].toUint(), name + details["lv"].toText()};

    // The old timer is stopped before its bar is removed. Left running, it would add the speed a
    // second time each second once showGathering starts another.
    Loop::get().cancel(interVal_);
    if (below_)
        below_->removeFromParent(true);
    below_ = addNew<Container>();
    // Own gathering is shown as long as the amount got does not exceed the total. An ally's or
    // enemy's point leaves below_ empty.
    if (owner == PlayerType::SELF && details["resGet"].toNumber() <= details["resTotal"].toNumber())
        showGathering(details);
    else if (owner == PlayerType::NULL_)
        showRewards(RWildResource::get(kind).desc());
    showActionsOf(owner, kind);
}

void ResourcePointUI::showActionsOf(int owner, int kind)
{
    MapUIManager& map = MapUIManager::getInstance();
    const Action occupy{"occupy", DisplayUtil::BUTTON_RED, [this] { march(); }, true};
    // Attacking differs from occupying just by the detour through askIfProtected; both end in
    // march().
    const Action attack{"attack", DisplayUtil::BUTTON_RED, [this] { askIfProtected([this] { march(); }); }, true};
    const Action scout{"Scout", DisplayUtil::BUTTON_BLUE, [this, &map] {
                           close();
                           map.showScoutUI(tilevo);
                       }};
    const Action profile{"profile", DisplayUtil::BUTTON_BLUE, [this, &map] {
                             close();
                             map.showProfileByUserPostIDAndMailToName(userName_, mailTo_);
                         }};
    const Action callBack{"call back", DisplayUtil::BUTTON_BLUE,
                          [this] {
                              // The march is looked up at the position selected on the world map,
                              // as it stands when the button is tapped.
                              Conn::send(Protocol::C_CALL_BACK_TROOP, {{"mid", marchAt(WorldView::selectX, WorldView::selectY)}});
                              close();
                          },
                          true};
    switch (owner) {
    case PlayerType::SELF: return showActions(kActionsY, {{callBack}});
    case PlayerType::ALLIANCE: return showActions(kActionsY, {{profile}});
    case PlayerType::EMEMY: return showActions(kActionsY, {{attack}, {profile, scout}});
    // Free points land here, as does any unlisted owner. Scouting is added where the record asks
    // for a hero.
    default:
        if (RWildResource::get(kind).needHero() == 1)
            return showActions(kActionsY, {{occupy}, {scout}});
        return showActions(kActionsY, {{occupy}});
    }
}

void ResourcePointUI::march()
{
    close();
    MapUIManager::getInstance().showArmyUI(static_cast<int>(tilevo.t), {}, static_cast<int>(tilevo.l));
}

/// One line for each thing that may be found.
void ResourcePointUI::showRewards(const std::string& rewards)
{
    addStrip(*below_, kBelowY, $("占领资源点有机率获得："));
    double y = kBelowY + 58;
    // The rewards are separated by bars: "a|b" gives two lines, at 542 and 572.
    for (const std::string& reward : text::split(rewards, "|")) {
        MapUIUtils::createImage("redPoint", below_, "map")->moveTo(70, y + 2);
        below_->add(DisplayUtil::createLabel(reward, {.x = 104, .y = y}));
        y += 30;
    }
}

// The player's own gathering goes on while one looks.

void ResourcePointUI::showGathering(const Value& details)
{
    gathered_ = details["resGet"].toNumber();
    all_ = details["resTotal"].toNumber();
    _speed = details["resSpeed"].toNumber();
    addStrip(*below_, kBelowY, $("资源采集中"));
    progress_ = below_->addNew<LabelBar>(kBarWidth);
    progress_->moveTo((WIDTH - kBarWidth) / 2, kBelowY + 80);
    showProgress();
    // One tick a second makes _speed an amount per second. The id is kept so that new details or a
    // finished gathering can stop the timer.
    interVal_ = Loop::get().every(1000, this, [this] { gather(); });
}

void ResourcePointUI::gather()
{
    // The cap keeps the last step from overshooting: 95 of 100 at speed 10 becomes 100, and the
    // panel closes.
    gathered_ = std::min(gathered_ + _speed, all_);
    showProgress();
    if (gathered_ < all_)
        return;
    Loop::get().cancel(interVal_);
    close();
}

void ResourcePointUI::showProgress()
{
    // A total of zero shows a full bar instead of dividing by zero.
    progress_->setProgress(all_ > 0 ? gathered_ / all_ : 1);
    // Rounding down keeps an unfinished gathering from reading as complete: 99.7 of 100 shows 99.
    progress_->setText(Utils::numFormat(std::floor(gathered_)) + "/" + Utils::numFormat(all_));
}

} // namespace game
