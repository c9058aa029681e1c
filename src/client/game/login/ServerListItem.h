#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/LiveRow.h"

namespace rt {
class Label;
}

namespace game {

/// A server to choose. "selectedEvent" carries its row when it is tapped.
class ServerListItem : public Button, public LiveRow {
public:
    explicit ServerListItem(Value row);

    /// Shows the row's name, and a mark while it is selected.
    void rowChanged() override;

protected:
    void made() override;
    void trigger() override;

private:
    Value row_;
    Ref<Label> name_;
    Ref<DisplayObject> mark_;
};

} // namespace game
