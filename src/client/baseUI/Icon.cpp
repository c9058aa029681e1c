#include "client/baseUI/Icon.h"

#include "client/textures/LoadTexture.h"
#include "runtime/core/Loop.h"

namespace game {

Icon::Icon(std::string bgTextureName, bool needDispatchCompleteEvt)
    : _bgTextureName(std::move(bgTextureName)), _needDispatchCompleteEvt(needDispatchCompleteEvt)
{
}

void Icon::made()
{
    Container::made();
    _img = addNew<ImageLoader>();
    _img->on("complete", this, &Icon::loaded);
    resetBgTexture(_bgTextureName);
}

void Icon::setSource(const std::string& path) { _img->setSource(path); }

void Icon::setSource(Ref<Texture> texture)
{
    _img->setSource(std::move(texture));
    loaded();
}

void Icon::setImgScale(double scaleX, double scaleY)
{
    _scaleX = scaleX;
    _scaleY = scaleY;
    _stateChange = scaleX != _img->scaleX() || scaleY != _img->scaleY();
}

void Icon::setImgPosition(double x, double y) { _imgPosition = {x, y}; }

void Icon::resetBgTexture(const std::string& name)
{
    _bgTextureName = name;
    if (name.empty()) {
        if (_bg)
            _bg->dispose();
        _bg = nullptr;
        return;
    }
    const Ref<Texture> texture = LoadTexture::getTexture(name);
    if (_bg) {
        _bg->setTexture(texture);
        return;
    }
    _bg = make<Image>(texture);
    insert(_bg, 0);
}

void Icon::setParent(Container* container, double x, double y)
{
    moveTo(x, y);
    if (container)
        container->add(this);
}

void Icon::loaded()
{
    if (!_stateChange)
        return layOut();
    Loop::get().offFrame(this);
    Loop::get().onFrame(this, [this](double) {
        Loop::get().offFrame(this);
        layOut();
    });
}

void Icon::layOut()
{
    _stateChange = false;
    _img->setScale(_scaleX, _scaleY);
    const int iconW = static_cast<int>(_img->width()), iconH = static_cast<int>(_img->height());
    _w = _bg ? static_cast<int>(_bg->width()) : iconW;
    _h = _bg ? static_cast<int>(_bg->height()) : iconH;
    const Point place = _imgPosition.value_or(Point{(_w - iconW) / 2.0, (_h - iconH) / 2.0});
    _img->moveTo(place.x, place.y);
    if (_needDispatchCompleteEvt)
        dispatchWith("complete");
}

} // namespace game
