#pragma once

#include <functional>

#include "client/baseUI/RowView.h"

namespace game {

class OwnedIcon;
class PriceButton;

/// A row that offers an item: its picture, how many the player has, its name and what it does, and a button
/// to use it or to pay for it.
class ListContent : public RowView {
public:
    enum class Action { Use, GetAndUse, Get };

    /// `item`: a row with id, icon and costNum. A tap calls with what the button offers then.
    ListContent(Value item, std::function<void(Action)> tapped);

    /// Use what one has, else buy it and use it.
    void setNum(int num);
    void setNum(int num, Action action, bool priced);

protected:
    void made() override;

private:
    Value item_;
    std::function<void(Action)> tapped_;
    Action action_ = Action::Use;
    Ref<OwnedIcon> icon_;
    Ref<PriceButton> button_;
};

} // namespace game
