#pragma once

#include "client/baseUI/PriceButton.h"

namespace game {

/// A button that tells how long its action takes.
class HealAllBtn : public PriceButton {
public:
    explicit HealAllBtn(std::string label, int num = 0);

    int num() const { return num_; } ///< seconds
    void setNum(int num);

protected:
    void made() override;

private:
    int num_;
};

} // namespace game
