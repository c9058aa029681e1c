#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class Label;
class ScrollContainer;
} // namespace rt

namespace game {

/// The girl who leads the player, with what she says and a button to go on.
class Board : public Container {
public:
    /// The button was tapped; it waits for the next record then. Bubbles.
    static constexpr const char* GuideBtnClick = "guideBtnClick";
    static constexpr double WIDTH = 600, HEIGHT = 237;

    /// Shows a record of `guide`.
    void refresh(int id);

protected:
    void made() override;

private:
    Ref<ScrollContainer> area_;
    Ref<Label> text_;
    Ref<Button> button_;
};

} // namespace game
