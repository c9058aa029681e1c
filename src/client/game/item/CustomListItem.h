#pragma once

#include "client/baseUI/RowView.h"

namespace game {

/// One kind of thing in a chest: its picture, its name and how many there are.
class CustomListItem : public RowView {
public:
    /// `obj`: the item's id and num.
    explicit CustomListItem(const Value& obj);

protected:
    void made() override;

private:
    int id_, num_;
};

} // namespace game
