#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"
#include "runtime/display/TextField.h"

namespace game {

/// One row of a help panel: a heading, pictures and a text, each only where a subclass makes it.
class BaseMoreInfoCell : public Container {
public:
    void update(const Value& obj);

    /// A text that takes the height that it needs.
    static Ref<TextField> createText(const std::string& text, double x, double y, double width, std::uint32_t color);

protected:
    virtual void updateSub(const Value&) {}
    virtual void updateImage(const Value&) {}
    virtual void updateDes(const Value&) {}

    Ref<TextField> _subTxt;
    Ref<Container> _imageContainer;
    Ref<TextField> _desTxt;
};

} // namespace game
