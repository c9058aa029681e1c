/*
 * Draws the row of one building level: the level on the left, its lines of text beside it, and a
 * box behind them. The number of lines sets the height of the box, and so where the level stands.
 */
#include "client/game/moreInfo/BuildingMoreInfoCell.h"

#include "client/game/moreInfo/MoreInfoBasePanel.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"

namespace game {
namespace {

constexpr double kLineHeight = 30;

} // namespace

void BuildingMoreInfoCell::addBackground(int kind, double height)
{
    // Any kind but RED takes the grey box. For NONE it is still made and added, only hidden.
    const auto box = kind == RED ? make<NineSlice>(LoadTexture::getTexture("redLineScale9"), Component::RED_LINE_SCALE9)
                                 : make<NineSlice>(LoadTexture::getTexture("hui_di_9grid"), Component::HUI_BG_RECT);
    box->setX(20);
    box->resize(510, height);
    box->setVisible(kind != NONE);
    add(box);
}

void BuildingMoreInfoCell::updateSub(const Value& obj)
{
    const Value& lines = obj["lines"];
    // Three lines give 3 * 30 + 10 = 100, with the texts starting at 5, 35 and 65.
    const double height = kLineHeight * static_cast<double>(lines.size()) + 10;
    // Added first, so that it lies behind the texts.
    addBackground(obj["kind"].toInt(), height);
    const auto level = add(createText(obj["level"].toText(), 35, 0, 100, MoreInfoBasePanel::TEXT_COLOR));
    level->setY((height - level->height()) / 2);
    for (std::size_t i = 0; i < lines.size(); ++i)
        add(createText(lines[i].toText(), 70, kLineHeight * static_cast<double>(i) + 5, 470, MoreInfoBasePanel::TEXT_COLOR));
}

} // namespace game
