#pragma once

#include <cstdint>

#include "client/game/alliance/store/GoodsPop.h"

namespace game {

class GameSlider;
class PriceButton;

/// Buys goods from the alliance's store, or puts some there.
class AllianceStoreBuyPop : public GoodsPop {
public:
    static constexpr int ITEM_BUY = 0;   ///< for the player's loyalty
    static constexpr int ITEM_ADDED = 1; ///< for the alliance's contribution

    AllianceStoreBuyPop(Value goods, int mode);

protected:
    void initUI() override;
    void stockChanged() override { refresh(); }

private:
    void refresh();
    void send();
    bool mayAct(std::int64_t total) const;
    void takeBought(const Value& data);
    void takeStocked(const Value& data);

    const bool buys_;
    Ref<GameSlider> number_;
    Ref<PriceButton> button_;
};

} // namespace game
