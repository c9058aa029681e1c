#pragma once

#include "client/baseUI/BasePop.h"
#include "runtime/data/Value.h"

namespace game {

/// What one may do with a player of a list: a column of buttons, each of which closes the pop-up.
class PlayerPop : public BasePop {
protected:
    PlayerPop(int height, const Value& entry) : BasePop(height), entry_(entry) {}
    void initUI() override;
    void addAction(const char* label, int color, std::function<void()> act);
    void addMail();

    const Value entry_;

private:
    int actions_ = 0;
};

/// ... with a friend.
class FriendPop : public PlayerPop {
public:
    explicit FriendPop(const Value& entry) : PlayerPop(295, entry) {}

protected:
    void initUI() override;
};

/// ... with somebody who is blocked.
class BlackListPop : public PlayerPop {
public:
    explicit BlackListPop(const Value& entry) : PlayerPop(185, entry) {}

protected:
    void initUI() override;
};

} // namespace game
