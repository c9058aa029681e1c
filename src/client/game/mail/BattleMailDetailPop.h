#pragma once

#include "client/baseUI/WidePop.h"
#include "runtime/data/Value.h"

namespace game {

/// Who brought down how many: first the attacker, then the defender, whoever reads it.
class BattleMailDetailPop : public WidePop {
public:
    /// The body of a battle report.
    explicit BattleMailDetailPop(Value body);

protected:
    void initUI() override;

private:
    const Value body_;
};

/// The heroes and troops of one side, with what they destroyed and lost.
class BattleDetailView : public LayoutGroup {
public:
    /// `side` is "atk" or "def".
    BattleDetailView(std::string side, Value result) : side_(std::move(side)), result_(std::move(result)) {}

protected:
    void initialize() override;

private:
    void addHero(const Value& hero);
    void addTroops(const Value& troops);
    void addTotals();

    const std::string side_;
    const Value result_;
};

} // namespace game
