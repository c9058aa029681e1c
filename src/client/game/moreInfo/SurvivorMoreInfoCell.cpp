/*
 * Puts a heading and a text below one another, leaving out whichever is empty.
 */
#include "client/game/moreInfo/SurvivorMoreInfoCell.h"

#include "client/game/moreInfo/MoreInfoBasePanel.h"

namespace game {
namespace {

constexpr double kWidth = 500;

} // namespace

void SurvivorMoreInfoCell::updateSub(const Value& obj)
{
    if (const std::string sub = obj["sub"].toText(); !sub.empty())
        _subTxt = add(createText(sub, 20, 10, kWidth, MoreInfoBasePanel::TEXT_COLOR));
}

void SurvivorMoreInfoCell::updateDes(const Value& obj)
{
    const std::string des = obj["des"].toText();
    if (des.empty())
        return;
    // The text starts 10 below the image container if one exists, else 20 below the heading, else
    // at 10.
    double y = 10;
    if (_imageContainer)
        y = _imageContainer->y() + _imageContainer->height() + 10;
    else if (_subTxt)
        y = _subTxt->y() + _subTxt->height() + 20;
    _desTxt = add(createText(des, 10, y, kWidth, MoreInfoBasePanel::TEXT_COLOR));
}

} // namespace game
