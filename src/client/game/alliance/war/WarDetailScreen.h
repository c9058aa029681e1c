#pragma once

#include "client/game/alliance/war/WarMarchesScreen.h"

namespace game {

/// A rally: who has joined it, and the places that are open or still locked.
class WarDetailScreen : public WarMarchesScreen {
public:
    WarDetailScreen() : WarMarchesScreen("attList_update") {}

protected:
    void takeColumn(const Value& column) override;
    Value takenRows() const override;
    Ref<DisplayObject> createRow(const Value& row) override;

private:
    void tapSlot(const Value& slot);

    Value _fields = Value::list(); ///< open places
};

} // namespace game
