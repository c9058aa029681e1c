#pragma once

#include "client/game/map/UI/BaseMapPanel.h"
#include "client/vo/record/Records.h"

namespace game {

/// What the pop-ups of all zombie bosses show: who it is, what an attack may bring, and what it takes.
class BossPanel : public BaseMapPanel {
public:
    explicit BossPanel(const WorldTileVO& tile);

protected:
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

    struct Look {
        const char* description;
        int help;           ///< row of `moreInfoHero`
        const char* attack; ///< label of the button
        double attackWidth;
    };
    virtual Look look() const = 0;
    virtual void attack() = 0;

    /// A number after its title, perhaps with an icon between.
    void addNeed(double y, const char* title, const std::string& icon, double number);
    /// Whether the player has the stamina; offers some otherwise.
    bool hasStamina() const;

    const RBoss boss_;
    static constexpr double kTextX = 282, kTextWidth = 284;
    static constexpr double kDropsY = 430, kNeedsY = 590, kAttackY = 740;

private:
    void addDrops();
    void addAttackButton();
    void showHelp();
};

} // namespace game
