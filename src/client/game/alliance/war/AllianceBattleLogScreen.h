#pragma once

#include <array>

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class ListCollection;
} // namespace rt

namespace game {

class ScreenTabs;

/// The fights to which marches of the alliance, or against it, are on their way.
class AllianceBattleLogScreen : public BaseScreen {
public:
    static constexpr int BATTLE_ATTACK = 1;
    static constexpr int BATTLE_DEFEND = 2;

    AllianceBattleLogScreen();

protected:
    void assetsLoaded() override;

private:
    int viewType() const;
    Value& shown(); ///< rows of the chosen tab
    void ask();
    void take(const Value& data);
    void showRows();
    void countDown();

    std::array<Value, 2> rows_{Value::list(), Value::list()}; ///< by tab
    Ref<ScreenTabs> tabs_;
    Ref<ListCollection> list_;
    Ref<Label> nobody_;
};

} // namespace game
