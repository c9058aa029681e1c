#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A way on in a list: a picture, a text and an arrow.
class SurvivorListItem : public Container {
public:
    static constexpr double HEIGHT = 90;

    /// `icon` of `atlas`, where that is named, and `desc`.
    explicit SurvivorListItem(Value data) : data_(std::move(data)) {}

protected:
    void made() override;

private:
    Value data_;
};

} // namespace game
