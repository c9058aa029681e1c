/*
 * Rebuilds the arrows of one tree from a layout document: the items of the wanted type are picked
 * out, and each position in them becomes a picture that can stretch in height.
 */
#include "client/baseUI/TreeArrows.h"

#include "client/App.h"
#include "client/textures/HAssetsManager.h"
#include "client/textures/LoadTexture.h"
#include "runtime/data/Numbers.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

int number(const Xml& element, const char* attribute) { return num::toInt(num::parse(element.attribute(attribute))); }

/// What may be stretched: the shaft of a plain arrow, the line of one over all columns.
Rect gridOf(int picture)
{
    if (picture == 6)
        return {1, 51, 446, 6};
    return picture == 1 ? Rect{1, 13, 12, 27} : Rect{1, 1, 1, 1};
}

} // namespace

void TreeArrows::show(const std::string& document, int type, const std::string& atlas)
{
    // The old arrows go before the document is looked up, so an unknown document leaves the
    // container empty.
    removeChildren(true);
    const Xml* tree = App::sAssets->getXml(document);
    if (!tree)
        return;
    for (const Xml* item : tree->childrenNamed("item"))
        for (const Xml* arrow : number(*item, "type") == type ? item->childrenNamed("pos") : std::vector<const Xml*>{}) {
            const int picture = number(*arrow, "img"), height = number(*arrow, "h");
            const Ref<Texture> texture = LoadTexture::getTexture("arrow_" + std::to_string(picture), atlas);
            // A picture that can't be had costs only its own arrow; the rest are still drawn.
            if (!texture)
                continue;
            const auto image = addNew<NineSlice>(texture, gridOf(picture));
            // A height of 0 keeps the picture's own. The width stays that of the picture.
            image->resize(texture->width(), height ? height : texture->height());
            image->moveTo(number(*arrow, "x"), number(*arrow, "y"));
        }
}

} // namespace game
