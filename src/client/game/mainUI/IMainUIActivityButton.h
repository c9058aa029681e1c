#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace game {

/// What stands in the HUD's grid. Its pivot is at about its centre, which comes to stand on its place.
class IMainUIActivityButton : public Button {
public:
    int id = 0;  ///< of `MainUIButtonID`
    int pos = 0; ///< number of its place
};

/// One whose picture moves.
class AnimatedBtn : public IMainUIActivityButton {
protected:
    /// Plays all pictures whose name begins so.
    AnimatedBtn(const char* frames, double framesPerSecond) : frames_(frames), fps_(framesPerSecond) {}
    void made() override;

    Ref<MovieClip> clip_;

private:
    const char* frames_;
    double fps_;
};

} // namespace game
