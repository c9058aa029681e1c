#pragma once

#include "client/Using.h"
#include "client/vo/BulletVO.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

namespace cartrap {
class Icon;
}

/// A kind of wounded units: how many there are, and in red how many are chosen to be healed.
class TreatListItemForSolider : public Container {
public:
    static constexpr double WIDTH = 200, HEIGHT = 225;

    explicit TreatListItemForSolider(Ref<BulletVO> unit) : unit_(std::move(unit)) {}

    void setData(); ///< shows what the unit holds now
    void setQueueCount(int count);

protected:
    void made() override;

private:
    const Ref<BulletVO> unit_;
    Ref<cartrap::Icon> icon_;
    Ref<Label> chosen_;
};

} // namespace game
