#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class HeroVO;

/// The pictures that there are of each hero.
class HeroPictureType {
public:
    static constexpr int TYPE_1 = 1; ///< a whole page
    static constexpr int TYPE_2 = 2; ///< rows
    static constexpr int TYPE_3 = 3; ///< the HUD
    static constexpr int TYPE_4 = 4; ///< the small square portrait
};

/// The small portrait of a hero in its frame, with the level if wanted.
class HeroIcon : public Container {
public:
    explicit HeroIcon(Ref<HeroVO> hero = {}, bool showsLevel = true);

    /// Of a captive or a grave, as the server describes them.
    static Ref<HeroIcon> ofCaptive(const Value& captive);

    const Ref<HeroVO>& heroVO() const { return hero_; }
    void setHeroVO(Ref<HeroVO> hero); ///< null shows the bare frame
    void refresh();

    /// The picture that a player has chosen.
    static std::string getRoleIconPath(int index);
    /// `type` is a `HeroPictureType`.
    static std::string getHeroPicPath(int pic, int type);

protected:
    void made() override;

private:
    Ref<HeroVO> hero_;
    bool showsLevel_;
};

} // namespace game
