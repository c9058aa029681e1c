#pragma once

#include "client/Using.h"
#include "runtime/controls/Layout.h"
#include "runtime/data/Value.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

/// The alliances that the server recommends to the player.
class JoinAlliancePop : public LayoutGroup {
public:
    JoinAlliancePop();

protected:
    void initialize() override;

private:
    void createHead();
    void createList();
    void showAlliances(const Value& data);
    void closePop();

    const double height_; ///< of the whole screen
    Ref<Label> empty_;
    Ref<List> list_;
};

} // namespace game
