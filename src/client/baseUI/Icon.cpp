/*
 * Shows a picture within an optional frame, in the middle unless a place was set. A path leads to
 * loaded through the loader's "complete", a texture leads there directly, and layOut then scales,
 * measures and places the picture. The setters of scale and place only record their values, which
 * count from the next layout on.
 */
#include "client/baseUI/Icon.h"

#include "client/textures/LoadTexture.h"
#include "runtime/core/Loop.h"

namespace game {

Icon::Icon(std::string bgTextureName, bool needDispatchCompleteEvt)
    : bgTextureName_(std::move(bgTextureName)), needDispatchCompleteEvt_(needDispatchCompleteEvt)
{
}

void Icon::made()
{
    Container::made();
    img_ = addNew<ImageLoader>();
    img_->on("complete", this, &Icon::loaded);
    resetBgTexture(bgTextureName_);
}

void Icon::setSource(const std::string& path) { img_->setSource(path); }

void Icon::setSource(Ref<Texture> texture)
{
    img_->setSource(std::move(texture));
    loaded();
}

void Icon::setImgScale(double scaleX, double scaleY)
{
    scaleX_ = scaleX;
    scaleY_ = scaleY;
    // Compared with the scale in use, so that the next layout waits a frame only if the scale
    // really differs.
    stateChange_ = scaleX != img_->scaleX() || scaleY != img_->scaleY();
}

void Icon::setImgPosition(double x, double y) { imgPosition_ = {x, y}; }

void Icon::resetBgTexture(const std::string& name)
{
    bgTextureName_ = name;
    if (name.empty()) {
        if (bg_)
            bg_->dispose();
        bg_ = nullptr;
        return;
    }
    const Ref<Texture> texture = LoadTexture::getTexture(name);
    if (bg_) {
        bg_->setTexture(texture);
        return;
    }
    bg_ = make<Image>(texture);
    // Index 0 puts the frame behind the picture, which was added earlier.
    insert(bg_, 0);
}

void Icon::setParent(Container* container, double x, double y)
{
    moveTo(x, y);
    if (container)
        container->add(this);
}

void Icon::loaded()
{
    if (!stateChange_)
        return layOut();
    // Drops a layout that is still waiting, so several loads within one frame end in a single one.
    Loop::get().offFrame(this);
    Loop::get().onFrame(this, [this](double) {
        // Unhooks itself, as the layout is wanted once and not in every frame.
        Loop::get().offFrame(this);
        layOut();
    });
}

void Icon::layOut()
{
    stateChange_ = false;
    // The scale comes first because the sizes read below depend on it.
    img_->setScale(scaleX_, scaleY_);
    const int iconW = static_cast<int>(img_->width()), iconH = static_cast<int>(img_->height());
    w_ = bg_ ? static_cast<int>(bg_->width()) : iconW;
    h_ = bg_ ? static_cast<int>(bg_->height()) : iconH;
    // A picture 61 wide in a frame of 100 stands at 19.5. Without a frame both sizes are the
    // picture's own, which gives 0.
    const Point place = imgPosition_.value_or(Point{(w_ - iconW) / 2.0, (h_ - iconH) / 2.0});
    img_->moveTo(place.x, place.y);
    if (needDispatchCompleteEvt_)
        dispatchWith("complete");
}

} // namespace game
