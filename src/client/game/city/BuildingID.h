#pragma once

namespace game {

/// Types of buildings: rows of `buildings`.
class BuildingID {
public:
    static constexpr int huiYiShi = 1;           ///< meeting hall; its level gates many features
    static constexpr int shuJia = 2;             ///< bookshelf: survivors
    static constexpr int gongZuoTai = 3;         ///< workbench
    static constexpr int keYanShiYanShi = 4;     ///< research laboratory
    static constexpr int weiQiang = 5;           ///< wall
    static constexpr int chuangPu = 6;           ///< bed: money
    static constexpr int weiShengZhan = 7;       ///< repair station
    static constexpr int liaoWangTa = 8;         ///< watch tower
    static constexpr int qiuLong = 9;            ///< prisoner cage
    static constexpr int xingCunZheDianTai = 10; ///< radio station
    static constexpr int cangKu = 11;            ///< storage
    static constexpr int wangLuoZhongXin = 12;   ///< network centre
    static constexpr int gongchengtai = 13;      ///< vehicle plant
    static constexpr int caiYuan = 14;           ///< vegetable field: food
    static constexpr int yuShuiShouJiQi = 15;    ///< rainwater collector
    static constexpr int muCaiQieGeQi = 16;      ///< wood saw
    static constexpr int rongLu = 17;            ///< smelter: iron
    static constexpr int jijietai = 19;          ///< rally point
    static constexpr int rentishiyanshi = 20;    ///< body laboratory
};

} // namespace game
