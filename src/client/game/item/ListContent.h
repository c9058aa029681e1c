#pragma once

#include <functional>

#include "client/baseUI/RowView.h"
#include "runtime/controls/LiveRow.h"

namespace rt {
class Label;
}

namespace game {

class OwnedIcon;
class PriceButton;

/// A row that offers an item: its picture, how many the player has, its name and what it does, and a button
/// to use it or to pay for it.
class ListContent : public RowView, public LiveRow {
public:
    enum class Action { Use, GetAndUse, Get };

    struct Offer {
        Action action;
        bool priced;
    };
    /// Use what one has, else buy it and use it.
    static Offer useOrBuy(int num) { return num > 0 ? Offer{Action::Use, false} : Offer{Action::GetAndUse, true}; }

    /// `item`: a row with id, icon, costNum and `num`, for which `offer` tells what the button does. A tap calls
    /// with what it offers then.
    ListContent(Value item, std::function<void(Action)> tapped, std::function<Offer(int num)> offer = &useOrBuy);

    void rowChanged() override; ///< shows a new count

protected:
    void made() override;

private:
    Value item_;
    std::function<void(Action)> tapped_;
    std::function<Offer(int)> offer_;
    Action action_ = Action::Use;
    Ref<OwnedIcon> icon_;
    Ref<Label> text_;
    Ref<PriceButton> button_;
};

} // namespace game
