#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// How much help a member's base has room for, and the way to send it.
class HelpOthersPop : public BasePop {
public:
    /// `{username, curNum, maxNum}`
    explicit HelpOthersPop(Value room);

protected:
    void initUI() override;

private:
    void reinforce();

    Value room_;
};

} // namespace game
