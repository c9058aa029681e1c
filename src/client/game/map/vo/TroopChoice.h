#pragma once

#include <cstdint>
#include <vector>

#include "client/Manager/BulletManager.h"

namespace game {

/// How many units of each kind go on a march, within the limit of the march.
class TroopChoice {
public:
    struct Row {
        Ref<BulletVO> unit;
        int most = 0; ///< what could go, as of the day it was made
        int count = 0;
    };

    /// Units at home, the highest kind first.
    void setUnits(std::vector<Ref<BulletVO>> units);

    int limit = 0; ///< of the march; a lower one leaves the counts alone

    const std::vector<Row>& rows() const { return rows_; }
    std::int64_t total() const;
    Troops troops() const;
    /// As requests name them: `{id, count}`, without those that stay.
    Value list() const;

    /// As many as may go, from the first row on.
    void fill();
    /// The player's wish for one kind. The others make room, each by its share.
    void change(std::size_t row, int count);

private:
    static void set(Row& row, double count);

    std::vector<Row> rows_;
};

} // namespace game
