#pragma once

#include <array>
#include <functional>
#include <string>

#include "client/Using.h"
#include "client/vo/HeroVO.h"
#include "runtime/display/Container.h"

namespace rt {
class Image;
}

namespace game {

class EquipmentIcon;

/// What a hero wears, in a row of six slots. A tap on one leads to the pieces that fit it.
class HeroEquipList : public Container {
public:
    static constexpr int GAP = 8;

    /// `refresh` is called when a piece has been put on; `backScreen` is where the choice of pieces leads back to.
    HeroEquipList(std::function<void()> refresh, std::string backScreen);

    const Ref<HeroVO>& hvo() const { return hvo_; }
    void setHvo(Ref<HeroVO> hvo);

    std::array<Ref<EquipmentIcon>, HeroVO::MAX_EQUIPMENT_NUM> equips; ///< slots 1 to 6

protected:
    void made() override;

private:
    void showHands();
    void openSlot(const Value& piece);

    std::function<void()> refresh_;
    std::string backScreen_;
    Ref<HeroVO> hvo_;
    Ref<Image> bothHands_; ///< ties the hands that hold one weapon
};

} // namespace game
