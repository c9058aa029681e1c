/*
 * Builds a fixed pop-up that explains the overview map with a heading, a paragraph, a legend for
 * the two star icons and two ways out. Everything is placed once, in made(), by the width of the
 * background. The button at the bottom and the one in the corner both end in close(), which plays
 * the click sound before it removes the pop-up.
 */
#include "client/game/map/UI/ThumbMapHelpPanel.h"

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/textures/AssetsTagInXml.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr int kHeight = 380;
constexpr double kTextWidth = 460;
constexpr double kButtonWidth = 195, kButtonHeight = 60, kButtonY = 298;
constexpr double kThumb = 80;
constexpr std::uint32_t kColor = 0xC0A589;

} // namespace

ThumbMapHelpPanel::ThumbMapHelpPanel() { setScale(App::getScaleX()); }

void ThumbMapHelpPanel::made()
{
    // Comes first, so that it lies behind the rest and its width is known for centring.
    const double width = addNew<TileBackground>(kHeight, TileBackground::TYPE_1)->width();
    add(DisplayUtil::createLabel($("说明"),
                                 {.y = 8, .size = 25, .color = 0xFFFFFF, .bold = true, .align = Align::Center, .width = width}));
    add(DisplayUtil::createLabel(
        $("越往中心区域，怪的实力越强大，获得高级材料的机会也就越大。"),
        {.x = (width - kTextWidth) / 2, .y = 76, .color = kColor, .wordWrap = true, .width = kTextWidth}));
    addLegend("meIcon", "我的基地", 176);
    addLegend("allyIcon", "盟友的基地", 222);

    DisplayUtil::createBtn1($("我知道了"), this, {this, &ThumbMapHelpPanel::close},
                            {.x = (width - kButtonWidth) / 2, .y = kButtonY, .width = kButtonWidth, .height = kButtonHeight});
    const auto exit = MapUIUtils::createButtonBySkinLink("closeBtn", "closeclickBtn", {this, &ThumbMapHelpPanel::close}, this);
    exit->setName("close");
    exit->setMinTouchSize(kThumb, kThumb);
    exit->moveTo(width - 17 - LoadTexture::getTexture("closeBtn", LoadTexture::THEMES)->width(), 10);
}

void ThumbMapHelpPanel::addLegend(const char* icon, const char* text, double y)
{
    const auto star = MapUIUtils::createImage(icon, this, AtlasNames::THUMB_MAP);
    // Centres the icon on x = 110 and 13 below the top of its text, so icons of different sizes
    // line up. One of 20 by 20 in the row at 176 goes to (100, 179).
    star->moveTo(110 - star->width() / 2, y + 13 - star->height() / 2);
    add(DisplayUtil::createLabel($(text), {.x = 140, .y = y, .color = kColor}));
}

void ThumbMapHelpPanel::close()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    PopUpManager::removePopUp(this, true);
}

} // namespace game
