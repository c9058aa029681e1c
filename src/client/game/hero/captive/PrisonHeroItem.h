#pragma once

#include "client/Using.h"
#include "runtime/controls/LiveRow.h"
#include "runtime/display/Container.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

/// A captive in his cage, who can be looked at, freed and, once his time has come, executed.
class PrisonHeroItem : public Container, public LiveRow {
public:
    static constexpr int HEIGHT = 250;

    /// The server answers with the list's `page` when the captive goes.
    PrisonHeroItem(Value captive, int page) : captive_(std::move(captive)), page_(page) {}

    /// Shows the time left.
    void rowChanged() override;

protected:
    void made() override;

private:
    void view();
    void free();
    void execute();

    const Value captive_;
    const int page_;
    Ref<Label> state_;
    Ref<Button> kill_;
};

} // namespace game
