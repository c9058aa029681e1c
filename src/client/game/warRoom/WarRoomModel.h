#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

/// Sums up what the base makes, holds and can do, as texts that are ready to be shown.
class WarRoomModel {
public:
    // Types of details.
    static constexpr int XQ_ITEM_CITY = 0;
    static constexpr int XQ_ITEM_BATTLE = 1;
    static constexpr int XQ_ITEM_FOOD = 2;
    static constexpr int XQ_ITEM_MONEY = 3;
    static constexpr int XQ_ITEM_WOOD = 5;
    static constexpr int XQ_ITEM_WATER = 6;
    static constexpr int XQ_ITEM_IRON = 8;

    struct Detail {
        int type;
        std::string icon; ///< texture
        std::string content;
    };
    /// `middle` is empty in rows of two columns.
    struct Row {
        std::string name, middle, value;
    };
    /// Its first row is the head of the table. Without anything to list it has no rows.
    struct Section {
        std::string title;
        std::vector<Row> list;
    };
    struct Added {
        std::vector<Row> addedList;
        std::vector<Section> concreteList;
    };
    struct Level {
        std::string building;
        std::int32_t level;
    };
    struct Overview {
        std::string title;
        std::vector<Level> list;
    };

    static std::vector<Detail> getXQInfo();
    /// Where the figures of a type come from; nothing for the base itself.
    static std::optional<Added> getAddedInfo(int type);
    static std::string getAddedScreenTitle(int type);
    static std::string getAddedTitle(int type);
    /// The buildings of each part of the base.
    static std::vector<Overview> getGKInfo();
};

} // namespace game
