/*
 * Builds a frame from up to three pictures: a type number is first turned into names and offsets,
 * and `made()` works from that look alone. The middle is added first, so that top and bottom are
 * drawn over its ends.
 */
#include "client/baseUI/TileBackground.h"

#include <algorithm>

#include "client/textures/LoadTexture.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

TileBackground::Look lookOf(int type)
{
    const std::string name = "tileImage/tileBg_" + std::to_string(type) + "_";
    static constexpr struct {
        int middle, bottom;
    } offsets[] = {{40, 30}, {30, 10}, {10, 10}, {10, 0}};
    // A type out of range takes the nearest one: 0 looks like 1, and 9 like 4.
    const auto& offset = offsets[std::clamp(type, 1, 4) - 1];
    return {name + "A", name + "B", name + "C", offset.middle, offset.bottom};
}

} // namespace

TileBackground::TileBackground(double h, int type) : TileBackground(h, lookOf(type)) {}

void TileBackground::made()
{
    LayoutGroup::made();
    const auto texture = [&](const std::string& name) -> Texture* {
        return name.empty() ? nullptr : LoadTexture::getTexture(name, look_.atlas);
    };
    if (Texture* middle = texture(look_.middle)) {
        const auto image = addNew<TiledImage>(middle);
        // With type 2 and a height of 300, the middle is 300 - 30 - 10 = 260 high and ends at 290.
        // Below 40 it is held at 0 instead of going negative.
        image->resize(middle->width(), std::max(0.0, h_ - look_.middleOffset - look_.bottomOffset));
        image->setY(look_.middleOffset);
    }
    if (Texture* top = texture(look_.top))
        addNew<Image>(top);
    if (Texture* bottom = texture(look_.bottom))
        addNew<Image>(bottom)->setY(h_ - bottom->height());
}

} // namespace game
