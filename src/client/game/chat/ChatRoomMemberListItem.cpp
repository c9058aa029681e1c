/*
 * Draws one row with a check box, a portrait, a name and two marks for somebody who can't be
 * chosen. `made` builds the fixed parts once and ends with `refresh`, which replaces the portrait
 * and name and sets the rest from the entry. `refresh` runs again when the row's data changes.
 */
#include "client/game/chat/ChatRoomMemberListItem.h"

#include "client/Manager/FriendManager.h"
#include "client/game/chat/PlayerRow.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/themes/Component.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Button.h"

namespace game {
namespace {

constexpr double kWidth = 640, kHeight = 81, kBox = 60, kBoxX = 15, kPortraitX = 90, kNameX = 172, kMarkX = 575;

void centre(DisplayObject& object, double x) { object.moveTo(x, (kHeight - object.height()) / 2); }

} // namespace

void ChatRoomMemberListItem::made()
{
    Container::made();
    // Invisible, but gives the row its full size whatever it shows.
    addNew<Quad>(kWidth, kHeight)->setAlpha(0);
    who_ = addNew<Container>();
    box_ = addNew<Check>();
    box_->setName("tick");
    box_->addStyleName(Component::CUSTOM_CHECK);
    box_->resize(kBox, kBox);
    centre(*box_, kBoxX);
    // The entry is written before the event goes out, so a listener that reads the entries finds
    // the new choice.
    box_->on("change", this, [this](Event&) {
        entry_.set("selected", box_->selected());
        dispatchWith(MEMBER_SELECTED_EVENT, {}, true);
    });
    lock_ = MapUIUtils::createImage("lock", this, AssetsTagInXml::CHAT);
    lock_->setTouchable(false);
    // Centres the lock over the box: one 30 wide lands at 15 + (60 - 30) / 2 = 30.
    centre(*lock_, kBoxX + (kBox - lock_->width()) / 2);
    mark_ = MapUIUtils::createImage("inChatroom", this, AssetsTagInXml::CHAT);
    centre(*mark_, kMarkX);
    refresh();
}

void ChatRoomMemberListItem::refresh()
{
    who_->removeChildren(true);
    centre(*who_->add(playerRow::portrait(entry_["icon"].toInt())), kPortraitX);
    centre(*who_->add(DisplayUtil::createLabel(
               entry_["role"].toText(),
               {.size = type::MEDIUM, .color = ink::BRIGHT, .bold = true, .shrinks = true, .width = kMarkX - kNameX - 10})),
           kNameX);
    const bool free = FriendManager::canJoinChatRoom(roomUid_, entry_);
    // Set quietly, so a refresh doesn't run the change handler above.
    box_->setSelectedQuietly(free && entry_["selected"].toFlag());
    box_->setEnabled(free);
    lock_->setVisible(!free);
    mark_->setVisible(!free);
}

} // namespace game
