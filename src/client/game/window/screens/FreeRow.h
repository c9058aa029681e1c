#pragma once

#include "client/baseUI/RowView.h"
#include "runtime/controls/LiveRow.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

/// Ends a building or clearing job for free once little enough is left of it.
class FreeRow : public RowView, public LiveRow {
public:
    explicit FreeRow(int queueType);

    /// Counts down; once the job can be ended, it stays so.
    void rowChanged() override;

protected:
    void made() override;

private:
    void finish();

    const int queueType_;
    bool free_ = false;
    Ref<Label> text_;
    Ref<Button> button_;
};

} // namespace game
