/*
 * Declares a container that keeps the height given at construction and holds references to a title
 * bar, a list and a label.
 */
#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

class TitleBar;

/// The hub's chat rooms.
class ChatPanelRoom : public Container {
public:
    explicit ChatPanelRoom(double height) : height_(height) {}

protected:
    void made() override;

private:
    void showRooms();

    const double height_;
    Ref<TitleBar> title_;
    Ref<List> list_;
    Ref<Label> empty_;
};

} // namespace game
