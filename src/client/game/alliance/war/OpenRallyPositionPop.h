#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

/// Opens one more place in a rally, for oneself or for whoever comes.
class OpenRallyPositionPop : public BasePop {
public:
    /// `fromRole`: user name of the rally's leader.
    OpenRallyPositionPop(std::string pointId, std::string fromRole);

protected:
    void initUI() override;

private:
    Ref<Button> addChoice(const char* text, const char* label, double y, const std::string& user);
    void open(const std::string& user);

    const std::string pointId_, fromRole_;
};

} // namespace game
