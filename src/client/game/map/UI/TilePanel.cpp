/*
 * Gives the pop-ups of a map tile their common frame and the parts to fill it with. initialize()
 * runs the hooks for background, buttons, title and content in that order, so later ones lie on
 * top and can build on earlier ones. The tile passed to the constructor decides the kind picture,
 * and bookMarkVo is what the bookmark button hands on.
 */
#include "client/game/map/UI/TilePanel.h"

#include <algorithm>

#include "client/App.h"
#include "client/baseUI/TileBackground.h"
#include "client/game/map/BaseTileType.h"
#include "client/game/map/UI/MapUIManager.h"
#include "client/game/media/SoundEffectID.h"
#include "client/game/media/SoundManager.h"
#include "client/textures/LoadTexture.h"
#include "client/utils/Localization.h"
#include "client/utils/MapUIUtils.h"
#include "client/vo/record/Records.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/PopUpManager.h"

namespace game {
namespace {

constexpr double kFrameY = 20;
constexpr double kPictureWidth = 598, kPictureHeight = 130;
constexpr int kLandPicture = 4;
constexpr const char* kMapAtlas = "map";

} // namespace

/// On a wide screen the tallest one just fits.
TilePanel::TilePanel(const WorldTileVO& tile) : tilevo(tile)
{
    // The frame with its margins is 853 + 2 * 20 = 893 high, so a stage height of 893 limits the
    // scale to 1, however wide the screen is.
    setScale(std::min(App::getScaleX(), App::STAGE_HEIGHT / (HEIGHT + 2 * kFrameY)));
}

void TilePanel::initialize()
{
    LayoutGroup::initialize();
    // Default arguments are bound by the static type: even if a subclass overrides a hook, it
    // receives the defaults declared in TilePanel, here 853.
    initBg();
    initBtn();
    initTitle();
    initCustomUI();
}

void TilePanel::initBg(int h)
{
    _bg = addNew<TileBackground>(h, TileBackground::TYPE_1);
    _bg->setY(kFrameY);
}

void TilePanel::initBtn(const std::string& upSkin, const std::string& downSkin)
{
    _addToBookMarkBtn =
        MapUIUtils::createButtonBySkinLink("bookmark_A", "bookmark_B", {this, &TilePanel::onBookmark}, this, "", kMapAtlas);
    _addToBookMarkBtn->setName("bookmark");
    _addToBookMarkBtn->moveTo(17, 14);
    _closeBtn = MapUIUtils::createButtonBySkinLink(upSkin, downSkin, {this, &TilePanel::touchCloseBtn}, this);
    _closeBtn->setName("close");
    _closeBtn->setMinTouchSize(80, 80);
    // Measured from the right edge, so the skin must be in place first: a button 80 wide goes to x
    // = 640 - 17 - 80 = 543.
    _closeBtn->moveTo(WIDTH - 17 - _closeBtn->width(), 10);
}

void TilePanel::initTitle(const std::string& title)
{
    _titleTxt = MapUIUtils::createTextField(title, this, 430, 50, {.size = 25, .color = 0xFFFFFF, .bold = true});
    _titleTxt->moveTo((WIDTH - 430) / 2, kFrameY - 2);
}

void TilePanel::touchCloseBtn()
{
    SoundManager::getInstance().playEffect(SoundEffectID::id_05_clickButton);
    close();
}

void TilePanel::close() { PopUpManager::removePopUp(this, true); }

void TilePanel::onBookmark()
{
    // A copy, because close() takes this panel away before the bookmark editor opens.
    const EditBookMarkVo mark = bookMarkVo;
    close();
    MapUIManager::getInstance().showEditBookMarkByBookMarkVo(mark);
}

Ref<DisplayObject> TilePanel::addKindPicture(double y)
{
    const auto picture = addNew<ImageLoader>();
    // The picture is stretched to 598 by 130, whatever its own proportions.
    picture->setMaintainAspectRatio(false);
    picture->setTouchable(false);
    picture->resize(kPictureWidth, kPictureHeight);
    picture->moveTo(SIDE, y);
    picture->setSource(getTitleBgPath(getTitleBgIndex()));
    return picture;
}

Ref<TextField> TilePanel::addStrip(Container& to, double y, const std::string& text)
{
    const auto strip = MapUIUtils::createImage("redTitleBg", &to);
    strip->scaleToWidth(kPictureWidth);
    strip->moveTo(SIDE, y);
    const auto field = MapUIUtils::createTextField(text, &to, kPictureWidth, 50, {.size = 22, .color = 0xE6D3B3});
    field->moveTo(SIDE, y);
    return field;
}

std::string TilePanel::coordinates(const Value& x, const Value& y) { return $("Coordinate: [X: {0}, Y: {1}]", x, y); }

Ref<TileBackground> TilePanel::createLittleBg(int h, double y)
{
    // rectSpr refers to the latest box; an earlier one stays on the panel.
    rectSpr = addNew<TileBackground>(h, TileBackground::TYPE_3);
    rectSpr->moveTo((WIDTH - rectSpr->width()) / 2, y);
    return rectSpr;
}

int TilePanel::getTitleBgIndex() const
{
    // Empty land and homes share one picture, resource tiles take the icon of their record, and
    // other kinds fall back to 0.
    const int kind = static_cast<int>(tilevo.t);
    if (BaseTileType::isEmpty(kind) || BaseTileType::isHome(kind))
        return kLandPicture;
    return BaseTileType::isResource(kind) ? RWildResource::get(kind).icon() : 0;
}

std::string TilePanel::getTitleBgPath(int index)
{
    // Index 4 gives "assets/images/mapUI/titleBg/4.jpg".
    return index >= 0 && index <= 9 ? "assets/images/mapUI/titleBg/" + std::to_string(index) + ".jpg" : "";
}

} // namespace game
