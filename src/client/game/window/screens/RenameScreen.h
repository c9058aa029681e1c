#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
}

namespace game {

class NameForm;

/// Chooses a new name for the player or for the base, and uses an item for it.
class RenameScreen : public BaseScreen {
public:
    RenameScreen();

    const Value& item() const { return item_; }
    void setItem(const Value& item); ///< a row of `item`: its effect says what is renamed
    void applyProperties(const Value& properties) override { setItem(properties["item"]); }
    void updateView() override;

protected:
    void assetsLoaded() override;

private:
    void renamed();

    Value item_;
    Ref<Label> hint_;
    Ref<NameForm> form_;
};

} // namespace game
