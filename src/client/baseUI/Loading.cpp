/*
 * Shows one shared busy indicator as a pop-up and takes it away on request or by a timer. The view
 * is built at the first showing and used again afterwards, as long as it belongs to the current
 * stage and hasn't been disposed.
 */
#include "client/baseUI/Loading.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/core/Loop.h"
#include "runtime/display/Image.h"
#include "runtime/display/Stage.h"

namespace game {
namespace {

constexpr double kLongestMs = 15000;
constexpr double kFramesPerSecond = 8;

struct Indicator {
    Ref<Container> view;
    Weak<Stage> stage; ///< that it was made for
};

Indicator& indicator()
{
    // Never deleted, so no destructor touches display objects while the program exits.
    static Indicator& shared = *new Indicator;
    return shared;
}

// Id of the pending timer, 0 after hide.
TimerId autoHide = 0;

Ref<Container> build()
{
    const double scale = App::getScaleX();
    auto all = make<Container>();
    all->setName("loading");
    all->setScale(scale);
    all->setKept(true);
    // The height is divided by the scale because the container multiplies it again: 1200 at a
    // scale of 1.5 gives 800 here and 1200 on the screen.
    const auto cover = all->addNew<Quad>(App::NO_SCALE_WIDTH, App::STAGE_HEIGHT / scale, 0x000000);
    cover->setAlpha(0);
    const auto clip = all->addNew<MovieClip>(App::sAssets->getTextures("loading/loading_"), kFramesPerSecond);
    clip->moveTo((cover->width() - clip->width()) / 2, (cover->height() - clip->height()) / 2);
    clip->play();
    return all;
}

} // namespace

void Loading::show()
{
    // Each call starts the time anew, even while the indicator is already in sight.
    Loop::get().cancel(autoHide);
    autoHide = Loop::get().after(kLongestMs, nullptr, &Loading::hide);
    if (isShown())
        return;
    if (!indicator().view || indicator().stage.get() != App::stage || indicator().view->disposed())
        indicator() = {build(), App::stage};
    const Ref<Container> view = indicator().view;
    PopUpManager::addPopUp(view, false, false);
    view->moveTo((App::STAGE_WIDTH - view->width()) / 2, (App::STAGE_HEIGHT - view->height()) / 2);
}

void Loading::hide()
{
    // The id is reset as it is cancelled, so a later call can't cancel a stale one.
    Loop::get().cancel(std::exchange(autoHide, 0));
    if (isShown())
        PopUpManager::removePopUp(indicator().view);
}

bool Loading::isShown() { return indicator().view && indicator().view->parent(); }

} // namespace game
