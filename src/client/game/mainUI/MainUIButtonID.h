#pragma once

namespace game {

/// The buttons of the HUD's grid, rows of `mainUIButton`.
class MainUIButtonID {
public:
    static constexpr int huoDong = 1;         ///< events
    static constexpr int comment = 2;         ///< rating
    static constexpr int gongHuiBangZhu = 3;  ///< alliance help
    static constexpr int friend_ = 4;         ///< friends
    static constexpr int jingBao = 5;         ///< incoming march
    static constexpr int meiRiChouJiang = 6;  ///< daily draw
    static constexpr int zaiXianShiChang = 7; ///< online reward
    static constexpr int qianDao = 8;         ///< attendance
    static constexpr int yunYingHuoDong = 9;  ///< operations rewards
    static constexpr int gongHuiTuiJian = 10; ///< alliances to join
};

} // namespace game
