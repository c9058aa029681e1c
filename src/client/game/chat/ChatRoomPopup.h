#pragma once

#include <functional>

#include "client/baseUI/BasePanel.h"
#include "client/vo/ChatItemVO.h"

namespace game {

/// What one may do with a member of a chat room: `sender`, `senderusername` and `chatRoomUid` of a line name him.
class ChatRoomPopup : public BasePanel {
public:
    explicit ChatRoomPopup(Ref<ChatItemVO> line) : chatvo(std::move(line)) {}

    const Ref<ChatItemVO> chatvo;

protected:
    void initBg(int panelHeight = 409) override;
    void initTitle(const std::string& title = {}) override;
    void initCustomUI() override;

private:
    void addAction(const char* label, std::function<void()> act);

    int actions_ = 0;
};

} // namespace game
