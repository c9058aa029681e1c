/*
 * Draws one rally place that no march fills, as a wide button with a face of number, text and
 * icons on top. Whether the slot has a `role` decides the colour, the text and the lock icon. A
 * tap only calls `tapped_`; what follows is up to the owner of the row. The slot is read once in
 * `made`, so a change to it shows only when the row is made anew.
 */
#include "client/game/alliance/war/RallyAccessoryClose.h"

#include "client/Manager/ItemManager.h"
#include "client/game/map/ArmyState.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"

namespace game {
namespace {

constexpr double kWidth = 624, kHeight = 64, kTextX = 110, kTextWidth = 370;

} // namespace

RallyAccessoryClose::RallyAccessoryClose(Value slot, bool isOfUse, std::function<void()> tapped)
    : slot_(std::move(slot)), isOfUse_(isOfUse), tapped_(std::move(tapped))
{
}

void RallyAccessoryClose::made()
{
    Container::made();
    // The invisible quad gives the row its full size of 640 by 70, a little more than the button
    // covers.
    addNew<Quad>(640, kHeight + 6)->setAlpha(0);
    const bool locked = isLocked(slot_);
    const auto button = MapUIUtils::createButtonBySkinLink(locked ? "green" : "blue", locked ? "green_click" : "blue_clikc",
                                                           {this, [this](Event&) { tapped_(); }}, this, "", AtlasNames::WAR);
    button->skins.set(ButtonState::Disabled, MapUIUtils::createImage("disable", nullptr, AtlasNames::WAR));
    button->resize(kWidth, kHeight); // over the whole card of the row
    // Centres the button in the row: 8 on the left and right, 3 above and below.
    button->moveTo((640 - kWidth) / 2, 3);
    // Both must hold: the owner of the row allows the tap, and the rally has not set off yet.
    button->setEnabled(isOfUse_ && slot_["state"].toInt() != ArmyState::WAR_RALLY_MARCH);

    const auto face = addNew<Container>();
    // The face lies over the button, so it must let touches through or the button would not get
    // them.
    face->setTouchable(false);
    face->moveTo(button->x(), button->y());
    // Centres a thing in the height of the button: one that is 40 high goes to y = 12.
    const auto place = [&](const Ref<DisplayObject>& thing, double x) { thing->moveTo(x, (kHeight - thing->height()) / 2); };
    place(face->add(ItemManager::getNumSp(slot_["index"].toInt(), "num1/", "common", false)), 28);
    place(face->add(DisplayUtil::createLabel(
              label(), {.color = ink::BRIGHT, .bold = true, .align = Align::Center, .shrinks = true, .width = kTextWidth})),
          kTextX);
    if (locked)
        place(MapUIUtils::createImage("lock", face, AtlasNames::WAR), 490);
    place(MapUIUtils::createImage("arrow", face, AtlasNames::WAR), 546);
}

// There are three cases: no `role` at all is a locked place, an empty one is open to anybody, and
// a name means the place is kept for that member.
std::string RallyAccessoryClose::label() const
{
    if (isLocked(slot_))
        return $("点击解锁集结栏位");
    const std::string owner = slot_["role"].toText();
    return owner.empty() ? $("点击加入队伍") : $("{0}: {1}", $("集结栏位属于"), owner);
}

} // namespace game
