#pragma once

#include "client/Using.h"
#include "runtime/data/Value.h"
#include "runtime/display/Container.h"

namespace rt {
class List;
}

namespace game {

/// Every talk of the player with its newest line: the channels, his rooms, his friends. A row says its `type`, which is
/// the channel or `PARTNER`, and its `data`.
class ChatPanelChat : public Container {
public:
    static constexpr int PARTNER = -1;

    explicit ChatPanelChat(double height) : height_(height) {}

    void setListData();

protected:
    void made() override;
    void enteredStage() override;

private:
    static void open(const Value& row);

    const double height_;
    Ref<List> list_;
};

} // namespace game
