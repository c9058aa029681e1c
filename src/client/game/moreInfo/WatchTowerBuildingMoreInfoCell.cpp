/*
 * Draws one level row whose height follows its text.
 */
#include "client/game/moreInfo/WatchTowerBuildingMoreInfoCell.h"

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {

void WatchTowerBuildingMoreInfoCell::updateSub(const Value& obj)
{
    // Created first but added last: its height sizes the background, and it has to lie on top of
    // that.
    const auto text = createText(obj["text"].toText(), 170, 10, 300, MoreInfoBasePanel::TEXT_COLOR);
    const double height = text->height() + 20;
    addBackground(obj["kind"].toInt(), height);
    const auto level = add(createText(obj["level"].toText(), 40, 0, 100, MoreInfoBasePanel::TEXT_COLOR));
    level->setY((height - level->height()) / 2);
    add(text);
}

} // namespace game
