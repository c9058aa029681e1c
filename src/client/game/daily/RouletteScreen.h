#pragma once

#include <array>
#include <optional>
#include <vector>

#include "client/core/BaseScreen.h"
#include "client/game/daily/TargetData.h"

namespace rt {
class ImageLoader;
class Label;
} // namespace rt

namespace game {

class RouletteInstandBtn;
class RouletteItem;

/// The daily draw: a light runs around a ring of prizes and stops at the one that the server has drawn.
class RouletteScreen : public BaseScreen {
public:
    static constexpr double STEP_TIME = 30; ///< milliseconds of a step at full speed
    static constexpr int TURNS_NUM = 3;     ///< at least so many before the light slows down
    static constexpr double stepVar = 15;   ///< by which each step then takes longer

    RouletteScreen();

    void refresh() override;

protected:
    void made() override;
    void assetsLoaded() override;
    void enteredStage() override;
    void onDispose() override;

private:
    /// What the server says of prices and today's free draw.
    struct Option {
        bool hasFree = false;
        int needBonus1 = 0, needBonus2 = 0;
    };

    void createRing();
    void createPanel();
    void setDatas(int level);
    void refreshFreeBtn();
    void showBonus();
    void takeOptions(const Value& data);

    void press();
    void pressPaid();
    void changeLevel();

    // The spin
    void run();
    void takeResult(const Value& data);
    void step();
    void stop();
    void end();
    bool isShown() const;
    void setIndex(int i);
    void showRectTween();
    void showLit();

    int needBonus = 0;
    int type = LEVEL_NORMAL;
    int index = 0;
    std::optional<TargetData> target;
    double stepTime = STEP_TIME, stepBeginTime = 0;
    int turnsNum = 0;
    bool isReduceSpeed = false, isPlaying = false;
    Option option;
    std::vector<Ref<RouletteItem>> icons; ///< in the order of the light

    Ref<Container> panel_;
    Ref<ImageLoader> picture_;
    Ref<Label> name_, bonus_;
    Ref<Button> freeBtn_, levelBtn_;
    Ref<RouletteInstandBtn> paidBtn_;

    static constexpr int LEVEL_NORMAL = 1, LEVEL_ADVANCED = 2;
};

} // namespace game
