/*
 * Moves a guide through table rows by step and index, and owns the overlay that draws them. `show`
 * notes position and target, saves, and, if the subclass is ready, passes the index to the step's
 * control, which may call `showDialog`. `loadAssets` leads to `inited`, at once or after a load.
 */
#include "client/game/newbie/BaseGuideManager.h"

#include "client/App.h"
#include "client/baseUI/Loading.h"
#include "client/game/newbie/BaseGuide.h"
#include "client/game/newbie/Board.h"
#include "client/game/newbie/Guide.h"
#include "client/textures/HAssetsManager.h"
#include "client/textures/LoadTexture.h"
#include "client/vo/record/Records.h"

namespace game {

BaseGuideManager::BaseGuideManager() = default;
BaseGuideManager::~BaseGuideManager() = default;

Value BaseGuideManager::getRGuideByStep(int step, int index)
{
    for (int i = 0, rows = RGuide::recordsLength(); i < rows; ++i)
        if (const RGuide& row = RGuide::getAt(i); row.step() == step && row.stepIndex() == index)
            return row.getData();
    return {};
}

Value BaseGuideManager::rGuide() const { return getRGuideByStep(step, stepIndex); }

void BaseGuideManager::show(int newStep, int index, DisplayObject* newTarget)
{
    if (getRGuideByStep(newStep, index).isNull())
        return;
    target = newTarget;
    stepIndex = index;
    // The control is kept for the whole step; after `end` there is none, so even the same step
    // makes a new one.
    if (std::exchange(step, newStep) != newStep || !control_)
        control_ = createControl();
    // Saved before `goIndex`, which may itself show another record and save that one last.
    save();
    if (isReady() && control_)
        control_->goIndex(index);
}

void BaseGuideManager::goNext(DisplayObject* newTarget)
{
    // With rows 3-1 and 3-2 alone, 3-1 leads to 3-2, and 3-2 tries 4-1; without that row `show`
    // changes nothing.
    const bool more = !getRGuideByStep(step, stepIndex + 1).isNull();
    show(more ? step : step + 1, more ? stepIndex + 1 : 1, newTarget);
}

void BaseGuideManager::showDialog()
{
    if (guide)
        guide->show(rGuide()["id"].toInt(), target.get());
}

void BaseGuideManager::loadAssets()
{
    const int load = ++load_;
    if (App::sAssets->getTextureAtlas(LoadTexture::GUIDE))
        return createGuide();
    Loading::show();
    App::sAssets->enqueue({"atlas/guide"});
    App::sAssets->loadQueue([this, load](double part) {
        if (part < 1)
            return;
        Loading::hide();
        // A newer `loadAssets` or an `end` has raised `load_` meanwhile, and this load must not
        // bring back an overlay.
        if (load == load_)
            createGuide();
    });
}

void BaseGuideManager::createGuide()
{
    if (!guide) {
        guide = make<Guide>();
        guide->on(Board::GuideBtnClick, this, [this](Event&) { onGuideBtn(); });
        guide->on(Guide::LOST, this, [this](Event&) { onLost(); });
    }
    inited();
}

void BaseGuideManager::end()
{
    ++load_;
    step = stepIndex = 0;
    target = {};
    control_ = nullptr;
    if (const Ref<Guide> overlay = std::exchange(guide, nullptr)) {
        overlay->removeFromParent();
        overlay->dispose();
    }
}

} // namespace game
