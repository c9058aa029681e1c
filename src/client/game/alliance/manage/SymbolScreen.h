#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// Chooses the flag of the alliance that is being founded.
class SymbolScreen : public BaseScreen {
public:
    SymbolScreen();
    void applyProperties(const Value& properties) override { symbolId = properties["symbolId"].toInt(); }

    int symbolId = 0;

protected:
    void assetsLoaded() override;

private:
    void accept(int flag);
};

} // namespace game
