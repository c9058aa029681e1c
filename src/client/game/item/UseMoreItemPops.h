#pragma once

#include "client/baseUI/BasePop.h"

namespace game {

class GameSlider;

/// Asks how many of an item to use at once.
class UseMoreItemPops : public BasePop {
public:
    /// `data`: a row of the item screen.
    explicit UseMoreItemPops(Value data);

protected:
    void initUI() override;

private:
    void use();

    Value data_;
    Ref<GameSlider> slider_;
};

} // namespace game
