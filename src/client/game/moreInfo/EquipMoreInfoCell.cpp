/*
 * Stacks a heading, a column of equipment pieces with their descriptions, and a closing text. A
 * part with no data is left out and takes no room. Each part starts where bottom() says the
 * earlier ones end, so heading, pieces and text have to be built in that order.
 */
#include "client/game/moreInfo/EquipMoreInfoCell.h"

#include <algorithm>

#include "client/game/equip/EquipmentIcon.h"
#include "client/game/moreInfo/MoreInfoBasePanel.h"
#include "client/vo/record/Records.h"

namespace game {
namespace {

constexpr double kWidth = 500, kGap = 10;
constexpr int kMostQuality = 6;

} // namespace

// The pieces already start below the heading, so their end counts first; with neither part there
// the next one starts at 0.
double EquipMoreInfoCell::bottom() const
{
    if (_imageContainer)
        return _imageContainer->y() + _imageContainer->height() + kGap;
    return _subTxt ? _subTxt->y() + _subTxt->height() + kGap : 0;
}

void EquipMoreInfoCell::updateSub(const Value& obj)
{
    if (const std::string sub = obj["sub"].toText(); !sub.empty())
        _subTxt = add(createText(sub, 0, 0, kWidth, MoreInfoBasePanel::HEADING_COLOR));
}

/// The pieces show the qualities in turn.
void EquipMoreInfoCell::updateImage(const Value& obj)
{
    if (obj["image"].empty())
        return;
    // Measured before the container is created, as bottom() would otherwise measure the new, still
    // empty container.
    const double top = bottom();
    _imageContainer = addNew<Container>();
    _imageContainer->setY(top);
    double y = 0;
    int quality = 0;
    for (const Value& id : obj["image"].items()) {
        const auto piece = make<EquipVO>();
        piece->eid = id.toInt();
        // Counts 1, 2, 3 and so on, and stays at 6 from the sixth piece on.
        piece->qlv = quality = std::min(quality + 1, kMostQuality);
        piece->initData();
        const auto icon = _imageContainer->addNew<EquipmentIcon>(piece);
        icon->setTouchable(false);
        icon->setY(y);
        const double x = EquipmentIcon::SIZE + kGap;
        const auto text = _imageContainer->add(
            createText(REquipment::get(piece->eid).moreinformation(), x, y, kWidth - x, MoreInfoBasePanel::TEXT_COLOR));
        // The taller of icon and text sets the step, so a long description doesn't run into the
        // next piece.
        y += std::max<double>(EquipmentIcon::SIZE, text->height()) + kGap;
    }
}

void EquipMoreInfoCell::updateDes(const Value& obj)
{
    if (const std::string des = obj["des"].toText(); !des.empty())
        _desTxt = add(createText(des, 0, bottom(), kWidth, MoreInfoBasePanel::TEXT_COLOR));
}

} // namespace game
