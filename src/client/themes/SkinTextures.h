#pragma once

#include "client/Using.h"
#include "runtime/display/Geometry.h"
#include "runtime/display/Image.h"

namespace game {

/// A shared texture and how it is stretched. Each control that shows it gets a picture of its own.
struct SkinTextures {
    Ref<Texture> texture;
    Rect grid; ///< the middle that stretches; empty for a plain picture, drawn as a whole

    /// A skin of this size. It stays the least size of a control that has no other.
    Ref<DisplayObject> make(double width, double height) const
    {
        if (grid.empty()) {
            auto image = rt::make<Image>(texture);
            image->scaleToWidth(width);
            image->scaleToHeight(height);
            return image;
        }
        auto skin = rt::make<NineSlice>(texture, grid);
        skin->resize(width, height);
        return skin;
    }
    /// At the texture's own size.
    Ref<DisplayObject> make() const { return make(texture->width(), texture->height()); }
};

} // namespace game
