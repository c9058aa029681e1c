#pragma once

#include "client/baseUI/WidePop.h"
#include "runtime/data/Value.h"

namespace rt {
class List;
}

namespace game {

/// The alliances that the server recommends to the player.
class JoinAlliancePop : public WidePop {
public:
    JoinAlliancePop();

protected:
    void initUI() override;

private:
    void createList();
    void showAlliances(const Value& data);

    Ref<Label> empty_;
    Ref<List> list_;
};

} // namespace game
