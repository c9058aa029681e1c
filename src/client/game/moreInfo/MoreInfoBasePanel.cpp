/*
 * Builds the frame shared by the help panels: a fixed height and a scrolling column that
 * subclasses fill with cells. The column is created in initCustomUI, so setRowGap and
 * addTableHeader work only after it has run. Panels that show a table change the row gap first and
 * then put the header above their rows.
 */
#include "client/game/moreInfo/MoreInfoBasePanel.h"

#include "client/baseUI/TileBackground.h"
#include "client/game/moreInfo/BaseMoreInfoCell.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/Scroller.h"

namespace game {
namespace {

constexpr int kHeight = 743;
constexpr double kTop = 100, kColumnHeight = 600, kGap = 20;

} // namespace

MoreInfoBasePanel::MoreInfoBasePanel() = default;
// The height passed in is ignored in favour of the fixed 743.
void MoreInfoBasePanel::initBg(int) { BasePanel::initBg(kHeight); }

void MoreInfoBasePanel::initCustomUI()
{
    BasePanel::initCustomUI();
    scrollContainer = addNew<ScrollContainer>();
    scrollContainer->setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::Auto);
    scrollContainer->setLayoutHeight(kColumnHeight);
    scrollContainer->setY(kTop);
    Layout layout = Layout::vertical(kGap);
    layout.padding = {kGap, kGap, kGap, kGap};
    scrollContainer->setLayout(layout);
}

// Replaces the whole layout, so the padding of 20 set in initCustomUI goes as well.
void MoreInfoBasePanel::setRowGap(double gap) { scrollContainer->setLayout(Layout::vertical(gap)); }

Ref<Container> MoreInfoBasePanel::addTableHeader()
{
    const auto header = make<Container>();
    MapUIUtils::createTextField($("Detials"), header, 500, 40, {.size = 22, .color = TEXT_COLOR});
    const auto line = MapUIUtils::createImage("line", header, LoadTexture::THEMES);
    line->moveTo(20, 45);
    line->scaleToWidth(510);
    header->add(BaseMoreInfoCell::createText($("LV"), 40, 60, 100, HEADING_COLOR));
    // The header scrolls with the rows; callers add their own column titles to it afterwards.
    scrollContainer->add(header);
    return header;
}

} // namespace game
