#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/core/BaseScreen.h"

namespace game {

class HeroVO;

/// The player's heroes, or those of somebody else, which are only to be looked at.
class HeroProperty : public BaseScreen {
public:
    static constexpr const char* NAME = "heroPropertyPanel";
    using Heroes = std::vector<Ref<HeroVO>>;

    HeroProperty();

    /// Leads back to the screen `back`, or closes all. Without heroes it shows the player's own.
    static void open(const std::string& back = {}, const std::optional<Heroes>& others = {});

    void applyProperties(const Value& properties) override;

    std::optional<Heroes> sourceHeros;
    bool isMe = true;

protected:
    void assetsLoaded() override;
};

} // namespace game
