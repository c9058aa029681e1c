#pragma once

#include "client/game/alliance/store/GoodsPop.h"

namespace rt {
class List;
}

namespace game {

/// The members who want these goods. The player may join them.
class AllianceStoreCollectPop : public GoodsPop {
public:
    explicit AllianceStoreCollectPop(Value goods);

protected:
    void initUI() override;

private:
    void takeRecords(const Value& data);
    void takeMark(const Value& data);

    Ref<List> list_;
    Ref<Label> emptyNote_;
};

} // namespace game
