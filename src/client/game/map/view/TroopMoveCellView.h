#pragma once

#include <string>

#include "client/Using.h"
#include "client/game/map/vo/StartFinishPoint.h"
#include "runtime/display/Container.h"

namespace rt {
class MovieClip;
}

namespace game {

/// A march on its way: the troops walking in one of eight directions, under their owner's name.
/// A tap asks who they are.
class TroopMoveCellView : public Container {
public:
    static constexpr double MAX_SPACE = 5; ///< so near to its end a march has arrived

    explicit TroopMoveCellView(std::string roleName) : roleName_(std::move(roleName)) {}

    const std::string& uid() const { return uid_; }
    const std::string& roleName() const { return roleName_; }

    /// Puts the march where its way says, unless it is the way that it walks already.
    void reset(const StartFinishPoint& path);
    /// One frame of its walk, at the frame rate that was measured. True once it has arrived.
    bool render(double framesPerSecond);
    /// Shows the next picture of the walk.
    void step();

protected:
    void made() override;
    void leftStage() override;

private:
    void show();
    void face(double angle);
    void onTouch(Event& event);

    std::string uid_, roleName_;
    Ref<MovieClip> troops_;
    Point place_;                     ///< exactly; a slow march is shown there from step to step
    Point start_, finish_, velocity_; ///< velocity in pixels a frame, at 30 frames a second
    double finishPersent_ = -1;
};

} // namespace game
