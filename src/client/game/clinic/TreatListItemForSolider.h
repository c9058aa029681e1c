#pragma once

#include "client/game/city/buildingContent/BaseAmmoAndWallCell.h"
#include "client/vo/BulletVO.h"

namespace rt {
class Label;
class Quad;
}

namespace game {

/// A kind of wounded units: how many there are, and in red how many are chosen to be healed.
class TreatListItemForSolider : public BaseAmmoAndWallCell {
public:
    explicit TreatListItemForSolider(Ref<BulletVO> unit);

    void rowChanged() override;

protected:
    void made() override;

private:
    const Ref<BulletVO> unit_;
    Ref<Label> chosen_;
    Ref<Quad> shade_; ///< behind the red figure, which warm pictures would swallow
};

} // namespace game
