#pragma once

#include <string>

#include "client/baseUI/BasePop.h"

namespace game {

/// What can be done to the member that `AllianceManager::activeMemeberRole` names, as far as the player's rank allows.
class ManagePop : public BasePop {
public:
    /// The mail composer leads back to the screen of this id.
    explicit ManagePop(std::string backScreenId);

protected:
    void initUI() override;

private:
    using Action = void (ManagePop::*)();
    void addButton(const char* label, Action action);
    void mail();
    void kick();
    void changeRank();
    void handOver();

    std::string backScreenId_;
    Ref<LayoutGroup> buttons_;
};

} // namespace game
