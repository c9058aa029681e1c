#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Layout.h"
#include "runtime/controls/LiveRow.h"

namespace rt {
class Label;
}

namespace game {

class OwnedIcon;
class PriceButton;
class RowView;

/// An item of the store or of the player, with what can be done with it. Chests show below what is in them.
class SingleItem : public LayoutGroup, public LiveRow {
public:
    /// `uiType`: `UIType::STORE` or `BAG`; `data`: a row of the item screen.
    SingleItem(int uiType, Value data);

    void rowChanged() override; ///< shows a new count

    Ref<PriceButton> itemBtn; ///< buys or uses it; null for items that are used elsewhere

protected:
    void made() override;

private:
    Ref<DisplayObject> createButtons();
    std::string obstacle() const; ///< why it can't be used now
    void addContents();
    void get();
    void use();

    const int uiType_;
    const Value data_;
    Ref<RowView> row_;
    Ref<OwnedIcon> icon_;
    Ref<Label> text_;
    Ref<Button> countBtn_; ///< in the store, uses one that is owned
};

} // namespace game
