/*
 * Gives names to the numeric ids that `SoundManager::playEffect` and `stopEffectSound` take. The
 * ids must match the `id` column of the `sound` table, from which `startLoadEffect` builds its
 * map. An id without a row there is simply not played.
 */
#pragma once

namespace game {

/// The effects of the `sound` table by name.
class SoundEffectID {
public:
    // The number within each name repeats its value, so the two have to change together.
    // Renumbering here alone would play another row's sound, as the table's ids come from the
    // loaded data.
    static constexpr int id_01_buy = 1;
    static constexpr int id_02_buildingComplete = 2;
    static constexpr int id_03_warRoomUpdate = 3;
    static constexpr int id_04_openSecondUI = 4;
    static constexpr int id_05_clickButton = 5;
    static constexpr int id_06_clickActivityButton = 6;
    static constexpr int id_07_alarm = 7;
    static constexpr int id_08_roulette = 8;
    static constexpr int id_09_receiveOnlineRewards = 9;
    static constexpr int id_10_startBuild = 10;
    static constexpr int id_11_startResearch = 11;
    static constexpr int id_12_startCraft = 12;
    static constexpr int id_13_startTraining = 13;
    static constexpr int id_14_alert = 14;
    static constexpr int id_15_startMaterialCombine = 15;
    // From here to 34 the names are all clicks on places, but clicks also appear at 5, 6 and from
    // 50 on. A range of ids therefore can't stand for all clicks.
    static constexpr int id_16_clickWarRoom = 16;
    static constexpr int id_17_clickBookShelf = 17;
    static constexpr int id_18_clickWorkBench = 18;
    static constexpr int id_19_clickLaboratory = 19;
    static constexpr int id_20_clickWall = 20;
    static constexpr int id_21_clickBed = 21;
    static constexpr int id_22_clickMedicalStation = 22;
    static constexpr int id_23_clickWatchTower = 23;
    static constexpr int id_24_clickPrisonerCage = 24;
    static constexpr int id_25_clickRadioStation = 25;
    static constexpr int id_26_clickWarehouse = 26;
    static constexpr int id_27_clickNetworkCenter = 27;
    static constexpr int id_28_clickTrainingRoom = 28;
    static constexpr int id_29_clickVegetableField = 29;
    static constexpr int id_30_clickRainwaterCollector = 30;
    static constexpr int id_31_clickWoodCuttingSaw = 31;
    static constexpr int id_32_clickSmelter = 32;
    static constexpr int id_33_clickWarMachine = 33;
    static constexpr int id_34_clickBiochemicalLab = 34;
    static constexpr int id_35_useSpeedUpItem = 35;
    static constexpr int id_36_addWater = 36;
    static constexpr int id_37_addFood = 37;
    static constexpr int id_38_addMoney = 38;
    static constexpr int id_39_addIron = 39;
    static constexpr int id_40_addWood = 40;
    static constexpr int id_41_addDiamond = 41;
    // The items go on to 45, while the speed-up item stands apart at 35.
    static constexpr int id_42_useShieldItem = 42;
    static constexpr int id_43_useStaminaItem = 43;
    static constexpr int id_44_useBoxItem = 44;
    static constexpr int id_45_useOtherItem = 45;
    static constexpr int id_46_startMarch = 46;
    static constexpr int id_47_battleWin = 47;
    static constexpr int id_48_battleLose = 48;
    static constexpr int id_49_battle = 49;
    static constexpr int id_50_clickBoss = 50;
    static constexpr int id_51_clickSuperMarket = 51;
    static constexpr int id_52_clickFurnitureStore = 52;
    static constexpr int id_53_clickWaterTower = 53;
    static constexpr int id_54_clickRefugeeCamp = 54;
    // The ids run from 1 to 55 without gap or repeat, so 56 is the next one free in this list.
    static constexpr int id_55_clickHardWareStore = 55;
};

} // namespace game
