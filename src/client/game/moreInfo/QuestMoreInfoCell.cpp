/*
 * Lays out a help section from top to bottom: a heading, a row with icon and name for each quest
 * quality, then a text. A part is left out when its data is empty, and the later ones take their
 * position from those that exist. That needs the heading to be built before the rows, and the rows
 * before the text.
 */
#include "client/game/moreInfo/QuestMoreInfoCell.h"

#include "client/Manager/QuestManager.h"
#include "client/game/moreInfo/MoreInfoBasePanel.h"
#include "client/themes/Component.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Utils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kWidth = 500, kRowWidth = 493, kRowHeight = 50, kRowStep = 65, kIcon = 44;

double bottomOf(const DisplayObject& part, double gap) { return part.y() + part.height() + gap; }

} // namespace

void QuestMoreInfoCell::updateSub(const Value& obj)
{
    if (const std::string sub = obj["sub"].toText(); !sub.empty())
        _subTxt = add(createText(sub, 0, 0, kWidth, MoreInfoBasePanel::HEADING_COLOR));
}

void QuestMoreInfoCell::updateImage(const Value& obj)
{
    if (obj["image"].empty())
        return;
    const double top = _subTxt ? bottomOf(*_subTxt, 10) : 0;
    _imageContainer = addNew<Container>();
    _imageContainer->setY(top);
    double y = 0;
    for (const Value& quality : obj["image"].items()) {
        const auto row = _imageContainer->addNew<Container>();
        row->setY(y);
        const auto back = Utils::createScale9Image("hui_di_9grid", row, "common", Component::HUI_BG_RECT);
        back->resize(kRowWidth, kRowHeight);
        const auto icon = row->addNew<ImageLoader>();
        icon->resize(kIcon, kIcon);
        // (50 - 44) / 2 leaves 3 above and below the icon.
        icon->moveTo(8, (kRowHeight - kIcon) / 2);
        icon->setSource(QuestManager::getQuestIconPath(quality.toInt()));
        const auto name = row->add(DisplayUtil::createLabel(RQuestquality::get(quality.toInt()).type_name(),
                                                            {.x = kIcon + 24, .color = MoreInfoBasePanel::TEXT_COLOR}));
        // The label's height is known only once it exists, so it is centred after it is added.
        name->setY((kRowHeight - name->height()) / 2);
        // Rows are 50 high, so a step of 65 leaves 15 between them.
        y += kRowStep;
    }
}

void QuestMoreInfoCell::updateDes(const Value& obj)
{
    const std::string des = obj["des"].toText();
    if (des.empty())
        return;
    // Below the rows if there are any, else below the heading with a wider gap, else at the top of
    // the cell.
    const double top = _imageContainer ? bottomOf(*_imageContainer, 10) : _subTxt ? bottomOf(*_subTxt, 20) : 0;
    _desTxt = add(createText(des, 0, top, kWidth, MoreInfoBasePanel::TEXT_COLOR));
}

} // namespace game
