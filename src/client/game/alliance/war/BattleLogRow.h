#pragma once

#include "client/Using.h"
#include "runtime/controls/LiveRow.h"
#include "runtime/display/Container.h"

namespace game {

class LabelBar;

/// Who marches against whom, and how long until they meet.
class BattleLogRow : public Container, public LiveRow {
public:
    static constexpr double HEIGHT = 160;

    explicit BattleLogRow(Value row) : row_(std::move(row)) {}

    void rowChanged() override; ///< a second has gone by

protected:
    void made() override;

private:
    void addSide(double x, const Value& icon, const std::string& name);

    const Value row_;
    Ref<LabelBar> bar_;
};

} // namespace game
