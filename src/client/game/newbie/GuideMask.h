#pragma once

#include <array>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class NineSlice;
class Quad;
} // namespace rt

namespace game {

/// Lets touches through in one place only, which it frames, or dims and blocks the whole screen.
class GuideMask : public Container {
public:
    /// The place in stage pixels; an empty one blocks everything.
    void refresh(const Rect& place);

protected:
    void made() override;

private:
    std::array<Ref<rt::Quad>, 4> blockers_; ///< above, left, right and below
    Ref<rt::NineSlice> frame_;
};

} // namespace game
