#pragma once

#include "client/baseUI/RowView.h"

namespace game {

/// An item that came out of a chest.
class ItemDetail : public RowView {
public:
    /// `data`: the item's id and num.
    explicit ItemDetail(const Value& data);

protected:
    void made() override;

private:
    int id_, num_;
};

} // namespace game
