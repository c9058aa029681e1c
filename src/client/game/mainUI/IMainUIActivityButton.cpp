/*
 * Gives a button a moving skin, built from the textures found for its frame name and started at
 * once.
 */
#include "client/game/mainUI/IMainUIActivityButton.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"
#include "runtime/display/Image.h"

namespace game {

void AnimatedBtn::made()
{
    Button::made();
    clip_ = make<MovieClip>(App::sAssets->getTextures(frames_), fps_);
    clip_->play();
    setSkin(clip_);
    setPivot(40, 40);
}

} // namespace game
