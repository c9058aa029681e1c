#pragma once

#include <deque>
#include <map>
#include <string>

#include "client/Using.h"
#include "client/game/map/vo/StartFinishPoint.h"
#include "runtime/display/Container.h"

namespace game {

class TroopPathScreenVO;

/// The footprints of all marches, as far as they are in sight. A child of the world view.
class TroopPathSprite : public Container {
public:
    explicit TroopPathSprite(const TroopPathScreenVO& paths) : paths_(paths) {}

    /// Draws one way, anew where it was drawn already.
    void show(const std::string& uid);
    void remove(const std::string& uid);
    /// Follows a move of the map: footprints come and go at the ends of what is in sight.
    void renderPath();
    void reset();

protected:
    void made() override;

private:
    struct Trail {
        int first = 0; ///< footprint of the first picture
        std::deque<Ref<DisplayObject>> pictures;
        Ref<Container> layer;
    };
    void follow(const StartFinishPoint& path, Trail& trail);

    const TroopPathScreenVO& paths_;
    std::map<std::string, Trail> trails_;
};

} // namespace game
