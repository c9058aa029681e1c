#pragma once

#include "client/core/BaseManager.h"

namespace game {

/// Whether chat messages are translated.
class OptionManager : public BaseManager {
public:
    bool IsTrans() const { return isTrans_; }
    void setIsTrans(bool on);
    void reset() override;

private:
    bool isTrans_ = true;
};

} // namespace game
