#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Image;
}

namespace game {

/// A training slot in the town. Its mark reminds of a free one.
class ExploreBtn : public Container {
public:
    ExploreBtn(int slot, bool marked) : id(slot), marked_(marked) {}

    const int id;

protected:
    void made() override;

private:
    void showOrHideIcon(bool show);

    bool marked_;
    Ref<Image> mark_;
};

} // namespace game
