#pragma once

#include "client/baseUI/RowView.h"

namespace game {

/// How much of one resource is safe.
class StorageItem : public RowView {
public:
    /// `data`: type (a key of `CostData`) and num.
    explicit StorageItem(Value data) : RowView(640, {60, 0, 60, 0}), data_(std::move(data)) {}

protected:
    void made() override;

private:
    Value data_;
};

} // namespace game
