#pragma once

#include <vector>

#include "client/baseUI/BasePop.h"

namespace rt {
class List;
}

namespace game {

/// Gives another rank to the member that `AllianceManager::activeMemeberRole` names.
class ChangeRightPop : public BasePop {
public:
    ChangeRightPop();

    /// The ranks that a member of this one can give, in the order of their tiles.
    static std::vector<int> ranksFrom(int right);

protected:
    void initUI() override;

private:
    void accept();

    Ref<List> ranks_;
    Ref<Button> accept_;
};

} // namespace game
