/*
 * Draws one row of the list in `Resource` from the value it was given: icon, arrow, title, number
 * and perhaps a help button. The fields `type`, `red` and `showHelp` each steer a different part,
 * and `place` centres the parts vertically by their height, so they must have their final size
 * first.
 */
#include "client/game/window/buildsprite/ResourceContentItem.h"

#include "client/game/window/buildsprite/ResourceInfo.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kHeight = 60, kIconX = 20, kArrowX = 70, kTitleX = 115, kNumberX = 620, kNumberWidth = 180;
constexpr double kHelpSize = 44;

/// In the middle of the row, or so much below it.
void place(DisplayObject& object, double x, double lower = 0) { object.moveTo(x, (kHeight - object.height()) / 2 + lower); }

} // namespace

void ResourceContentItem::made()
{
    Container::made();
    const auto icon = MapUIUtils::createImage(data_["resType"].toText(), this);
    icon->setScale(0.5);
    place(*icon, kIconX);

    const int type = data_["type"].toInt();
    // Capacity is no flow, so it has no arrow; its title still starts at 115, in line with the
    // other rows.
    if (type != CAPACITY) {
        const auto arrow = MapUIUtils::createImage(type == UPKEEP ? "declineIcon" : "increaseIcon", this);
        place(*arrow, kArrowX, type == UPKEEP ? 4 : 0);
    }
    place(*add(DisplayUtil::createLabel(data_["title"].toText(), {.size = 22})), kTitleX);

    const bool help = data_["showHelp"].toFlag();
    const std::uint32_t color = data_["red"].toFlag() ? ink::BAD : ink::BRIGHT;
    const auto number =
        add(DisplayUtil::createLabel(Utils::numFormat(data_["num"].toNumber()),
                                     {.size = 22, .color = color, .bold = true, .align = Align::Right, .width = kNumberWidth}));
    // Without help the number fills 440 to 620. With it, the number moves 54 to the left and ends
    // at 566, leaving 10 before the button at 576.
    place(*number, kNumberX - kNumberWidth - (help ? kHelpSize + 10 : 0));
    if (help) {
        const ButtonListener show{this, [](Event&) { PopUpManager::addPopUp(make<ResourceInfo>()); }};
        const auto button = MapUIUtils::createButtonBySkinLink("help", "helpClick", show, this, {}, "common");
        button->resize(kHelpSize, kHelpSize);
        place(*button, kNumberX - kHelpSize);
    }
}

} // namespace game
