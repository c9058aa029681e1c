/*
 * Draws the summary card of one war from a single war value: three lines of text, a bar for the
 * troops and a WarBar for the time. The card is built once in `made` and does not follow its data;
 * only the WarBar inside it moves on by itself. To show a changed war, the owner makes a new card.
 */
#include "client/game/alliance/war/WarAccessory.h"

#include "client/Manager/WarManager.h"
#include "client/baseUI/LabelBar.h"
#include "client/game/alliance/war/WarBar.h"
#include "client/themes/Ink.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/utils/Utils.h"

namespace game {
namespace {

constexpr double kLeft = 30, kIcon = 30, kBarX = kLeft + kIcon + 10, kBarWidth = 480, kArrowX = 570;

} // namespace

WarAccessory::WarAccessory(Value war, bool hasArrow) : data(std::move(war)), hasArrow_(hasArrow) {}

void WarAccessory::made()
{
    Container::made();
    // The invisible quad fixes the size at 640 by HEIGHT, whatever the lines and bars take up.
    addNew<Quad>(640, HEIGHT)->setAlpha(0);
    addLine(12, "发起人", data["frole"].toText());
    addLine(38, "目标名称", WarManager::targetOf(data) + "(X" + data["x"].toText() + ",Y" + data["y"].toText() + ")");
    // The third line shows the power needed if there is any, otherwise the name of the city.
    if (const double needed = data["needed"].toNumber(); needed > 0) // the dead have no base
        addLine(64, "Power Needed", Utils::numFormat(needed));
    else
        addLine(64, "城市名称", data["n"].toText());

    const auto army = MapUIUtils::createImage("reward/add_bullet", this);
    army->scaleToWidth(kIcon);
    army->scaleToHeight(kIcon);
    army->moveTo(kLeft, 93);
    const double troops = data["curNum"].toNumber(), most = data["maxNum"].toNumber();
    const auto bar = addNew<LabelBar>(kBarWidth);
    // With no maximum the bar stays empty instead of dividing by zero; 30 of 120 troops give 0.25.
    bar->setProgress(most > 0 ? troops / most : 0);
    bar->setText(data["curNum"].toText() + "/" + data["maxNum"].toText());
    bar->moveTo(kBarX, 95);

    MapUIUtils::createImage("time-min", this)->moveTo(kLeft, 122);
    addNew<WarBar>(data)->moveTo(kBarX, 126);
    if (hasArrow_)
        MapUIUtils::createImage("more", this)->moveTo(kArrowX, (HEIGHT - 44) / 2);
}

void WarAccessory::addLine(double y, const char* key, const std::string& text)
{
    const auto line = add(DisplayUtil::createLabel("", {.x = kLeft, .y = y, .shrinks = true, .width = kArrowX - kLeft - 10}));
    line->setMarkup($("{0}: {1}", TextField::escape($(key)), TextField::colored(text, ink::BRIGHT)));
}

} // namespace game
