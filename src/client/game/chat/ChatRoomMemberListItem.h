#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/LiveRow.h"
#include "runtime/data/Value.h"
#include "runtime/display/Container.h"
#include "runtime/display/Image.h"

namespace rt {
class Check;
}

namespace game {

/// A friend who may be chosen for a chat room, which sets `selected` in his entry. One who can't come is locked.
class ChatRoomMemberListItem : public Container, public LiveRow {
public:
    static constexpr const char* MEMBER_SELECTED_EVENT = "memberSelectedEvent"; ///< bubbles

    ChatRoomMemberListItem(Value entry, std::string roomUid) : entry_(std::move(entry)), roomUid_(std::move(roomUid)) {}

    void refresh();
    void rowChanged() override { refresh(); }

protected:
    void made() override;

private:
    Value entry_;
    const std::string roomUid_;
    Ref<Container> who_;
    Ref<Check> box_;
    Ref<Image> lock_, mark_;
};

} // namespace game
