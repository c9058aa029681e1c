/*
 * Draws one place of a ranking, all in the constructor: the mark on the left, the name in the
 * middle, the power in a box on the right. The first three places have pictures of their own;
 * later ones share a fourth picture with the number written over it. The row is not updated
 * afterwards, so new data needs a new item.
 */
#include "client/game/more/RankItem.h"

#include <algorithm>

#include "client/baseUI/Card.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/ImageLoader.h"

namespace game {
namespace {

constexpr double kWidth = 640, kMark = 80, kSide = 20, kNameX = 115, kBoxWidth = 190, kBoxHeight = 50;
constexpr int kMedals = 3;

} // namespace

RankItem::RankItem(const Value& entry, const std::string& name)
{
    addNew<Card>(kWidth, HEIGHT);
    // Uses the part's present height, so any size or scale must be set before this is called.
    const auto centered = [this](DisplayObject& part) { part.setY((HEIGHT - part.height()) / 2); };

    const int index = entry["index"].toInt();
    // Place 2 takes "2.png"; places 4 and 57 both take "4.png". An index below 1 is raised to 1,
    // so the path names one of four pictures.
    const int picture = std::clamp(index, 1, kMedals + 1);
    const auto mark = addNew<ImageLoader>();
    mark->setSource("assets/images/rankIcon/" + std::to_string(picture) + ".png");
    mark->resize(kMark, kMark);
    mark->moveTo(kSide, (HEIGHT - kMark) / 2);
    // The number comes from the index, not from the clamped picture, so place 57 shows 57.
    if (picture > kMedals)
        centered(*add(DisplayUtil::createLabel(
            std::to_string(index),
            {.x = kSide, .size = 24, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = kMark})));

    // 640 - 20 - 190 puts the box at 430. The name may then be 430 - 115 - 10 = 305 wide before it
    // wraps, and never reaches the box.
    const double boxX = kWidth - kSide - kBoxWidth;
    centered(*add(DisplayUtil::createLabel(name, {.x = kNameX, .size = 22, .wordWrap = true, .width = boxX - kNameX - 10})));
    add(DisplayUtil::createRoundRect(boxX, (HEIGHT - kBoxHeight) / 2, kBoxWidth, kBoxHeight, 0.4));
    const auto icon = MapUIUtils::createImage("alliance/power", this);
    // Scaled before centring, or the icon would be centred by its full height.
    icon->setScale(0.7);
    icon->setX(boxX + 5);
    centered(*icon);
    centered(*add(DisplayUtil::createLabel(Utils::numFormat(entry["power"].toNumber()), {.x = boxX + 52, .size = 22})));
}

} // namespace game
