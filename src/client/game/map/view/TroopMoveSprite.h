#pragma once

#include <map>
#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class StartFinishPoint;
class TroopMoveCellView;

/// All marches that walk over the map. They go on while the map is hidden. They walk in step: the frames
/// between two steps need no drawing.
/// Event: "arrived" with the id of another player's march whose way is over.
class TroopMoveSprite : public Container {
public:
    static constexpr double UPDATE_INTERVAL = 0.5; ///< seconds over which the frame rate is measured
    static constexpr double STEPS = 8;             ///< a second
    static constexpr const char* ARRIVED = "arrived";
    static inline double mFps = 0; ///< measured; 0 before the first time

    /// Brings a march onto its way; a new one sets out.
    void walk(const StartFinishPoint& path);
    void removeByuid(const std::string& uid);
    void reset();

protected:
    void made() override;

private:
    void onFrame(double seconds);
    void measure(double seconds);

    std::map<std::string, Ref<TroopMoveCellView>> marches_;
    int frames_ = 0;
    double time_ = 0;
    double sinceStep_ = 0;
};

} // namespace game
