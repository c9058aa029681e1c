#pragma once

#include <cstddef>

#include "client/Using.h"
#include "client/game/recharge/ProductData.h"
#include "runtime/controls/Layout.h"
#include "runtime/core/Loop.h"

namespace game {

class AdBanner;

/// Shows one promoted product after the other.
class AdBar : public Container {
public:
    AdBar();

protected:
    void made() override;
    void leftStage() override;

private:
    void showNext();

    const Products products_;
    std::size_t index_ = 0;
    Ref<AdBanner> current_, other_;
    TimerId timer_ = 0;
};

/// The strip that advertises the store. It clips what it shows to its own size.
class AdContainer : public LayoutGroup {
public:
    /// Screens keep no room for the strip at present: it stands in them without a size.
    static void addTo(Container& screen);

protected:
    void made() override;
    void layout() override;
};

} // namespace game
