#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "client/vo/ChatItemVO.h"
#include "runtime/display/Container.h"

namespace game {

/// What one may do with somebody who spoke in a channel.
class ChatPopup : public Container {
public:
    static constexpr double HEIGHT = 370;

    explicit ChatPopup(Ref<ChatItemVO> line) : chatvo(std::move(line)) {}

    const Ref<ChatItemVO> chatvo;

protected:
    void made() override;

private:
    void addAction(int place, const std::string& icon, const char* label, std::function<void()> act, bool enabled = true);
};

} // namespace game
