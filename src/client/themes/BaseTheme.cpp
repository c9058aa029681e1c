/*
 * Builds what the looks of the theme share: text formats, skins cut from the atlas "themes", and
 * some settings of the whole interface. made runs initialize, whose order matters, since the
 * textures need the atlas, and the looks read formats and textures when they style a control.
 * Styles starts to watch the container after that, so an exception on the way leaves it unwatched.
 * onDispose takes the looks back before it lets go of the atlas.
 */
#include "client/themes/BaseTheme.h"

#include <stdexcept>

#include "client/App.h"
#include "client/core/Log.h"
#include "client/textures/HAssetsManager.h"
#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "runtime/controls/Callout.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/device/Device.h"
#include "runtime/display/Stage.h"

namespace game {
namespace {

constexpr double kCalloutMargin = 16;
constexpr int kTabletDPI = 264, kPhoneDPI = 326; // that the layout was designed for

/// The part between the first `first` pixels and the last ones stretches, along one direction.
Rect across(const SkinTextures& skin, double first, double second) { return {first, 0, second, skin.texture->height()}; }
// `second` is the length of the stretched part, not the place where it ends. With 5 and 14 the
// rows 5 to 18 stretch, over the full width of the picture.
Rect down(const SkinTextures& skin, double first, double second) { return {0, first, skin.texture->width(), second}; }

} // namespace

// The container is held weakly, so the theme doesn't keep alive what it watches.
BaseTheme::BaseTheme(Container* container, bool scaleToDPI)
    : container_(container ? container : App::stage.get()), scaleToDPI_(scaleToDPI)
{
}

void BaseTheme::made()
{
    Object::made();
    initialize();
    // This comes last: from here on controls may be styled, which needs the formats, textures and
    // looks set up by initialize.
    Styles::watch(container_.get());
}

void BaseTheme::onDispose()
{
    // The registered looks hold references to this theme and read its skins, so they go before the
    // atlas does.
    Styles::clear();
    atlas = nullptr;
    Object::onDispose();
}

void BaseTheme::initialize()
{
    const double dpi = Device::get().profile().dpi;
    // Without scaling, the device's own density stands, cut to a whole number. With it, the
    // density of the design counts: 264 on a tablet, 326 on a phone.
    originalDPI_ = !scaleToDPI_ ? static_cast<int>(dpi) : Device::get().profile().tablet() ? kTabletDPI : kPhoneDPI;
    scaleX = App::getScaleX();
    Log::add("theme: density", dpi, "scale", scale);

    makeFormats();
    PopUpManager::setShade(MODAL_OVERLAY_COLOR, MODAL_OVERLAY_ALPHA);
    Callout::setStageMargin(kCalloutMargin);
    // The atlas is looked up here, not loaded, so it has to be in the manager before a theme is
    // made.
    atlas = App::sAssets ? App::sAssets->getTextureAtlas("themes") : nullptr;
    if (!atlas)
        throw std::runtime_error("the atlas \"themes\" isn't loaded");
    makeTextures();
    initializeRoot();
    registerLooks();
}

void BaseTheme::initializeRoot()
{
    // The theme may watch any container. One that isn't a stage keeps its colour.
    if (auto* stage = dynamic_cast<Stage*>(container_.get()))
        stage->setColor(PRIMARY_BACKGROUND_COLOR);
}

void BaseTheme::makeFormats()
{
    // What the braces don't name keeps the default of TextFormat, so a format without .bold or
    // .align relies on that type.
    headerTextFormat = {.size = 32, .color = LIGHT_TEXT_COLOR, .bold = true};
    lightUITextFormat = {.size = 24, .color = LIGHT_TEXT_COLOR, .bold = true};
    selectedUITextFormat = {.size = 24, .color = SELECTED_TEXT_COLOR, .bold = true};
    lightUIDisabledTextFormat = {.size = 24, .color = DISABLED_TEXT_COLOR, .bold = true};
    darkUIDisabledTextFormat = {.size = 24, .color = DARK_DISABLED_TEXT_COLOR, .bold = true};
    lightCenteredUITextFormat = {.size = 24, .color = LIGHT_TEXT_COLOR, .bold = true, .align = Align::Center};
    largeUIBrightTextFormat = {.size = 28, .color = 0xFFFFFF, .bold = true};
    largeUIDisabledTextFormat = {.size = 28, .color = DISABLED_TEXT_COLOR, .bold = true};

    lightTextFormat = {.size = 24, .color = LIGHT_TEXT_COLOR};
    whiteTextFormat = {.size = 22, .color = 0xFFFFFF, .bold = true};
    disabledTextFormat = {.size = 24, .color = DISABLED_TEXT_COLOR};
    smallLightTextFormat = {.size = 18, .color = LIGHT_TEXT_COLOR};
    smallDisabledTextFormat = {.size = 18, .color = DISABLED_TEXT_COLOR};
    largeDarkTextFormat = {.size = 28, .color = DARK_TEXT_COLOR};
    largeLightTextFormat = {.size = 28, .color = LIGHT_TEXT_COLOR};
    largeDisabledTextFormat = {.size = 28, .color = DISABLED_TEXT_COLOR};

    // These two are private, as the alert looks of this class alone use them. A derived theme
    // can't read them.
    alertMsgTextFormat_ = {.size = 24, .color = 0x000000};
    alertHeaderTitleTextFormat_ = {.size = 36, .color = 0x000000, .bold = true};
}

// Checks the middle against the size of the picture, so that a wrong pair shows while the theme is
// made and not on some later screen. A middle of {5, 5, 22, 22} ends at 27 and needs a picture of
// at least 27 by 27. The empty default ends at 0 and fits all of them. `atlas` has to be set
// before the call.
SkinTextures BaseTheme::skin(const char* name, const Rect& middle) const
{
    Texture* texture = atlas->texture(name);
    if (!texture)
        throw std::runtime_error("the atlas \"themes\" has no \"" + std::string(name) + "\"");
    if (middle.right() > texture->width() || middle.bottom() > texture->height())
        throw std::runtime_error("the picture \"" + std::string(name) + "\" is smaller than its stretched middle");
    return {texture, middle};
}

void BaseTheme::makeTextures()
{
    backgroundSkinTextures = skin("background-skin", DEFAULT_SCALE9_GRID);
    backgroundInsetSkinTextures = skin("background-inset-skin", Component::TEXT_INPUT_RECT);
    backgroundDisabledSkinTextures = skin("background-disabled-skin", DEFAULT_SCALE9_GRID);
    backgroundFocusedSkinTextures = skin("background-focused-skin", Component::TEXT_INPUT_RECT);
    backgroundPopUpSkinTextures = skin("background-popup-skin", DEFAULT_SCALE9_GRID);
    backgroundAlertSkinTextures = skin("alertskin", ALERT_SCALE9_GRID);
    headerBackgroundSkinTexture = skin("header-background-skin");

    // The three states share one grid, so a new picture for one of them has to be large enough for
    // it as well.
    buttonUpSkinTextures = skin("button_blue", Component::BUTTON_BLUE);
    buttonDownSkinTextures = skin("button_blue_down", Component::BUTTON_BLUE);
    buttonDisabledSkinTextures = skin("button_disabled", Component::BUTTON_BLUE);
    buttonSelectedUpSkinTextures = skin("button-selected-up-skin", BUTTON_SELECTED_SCALE9_GRID);
    buttonSelectedDisabledSkinTextures = skin("button-selected-disabled-skin", BUTTON_SELECTED_SCALE9_GRID);
    buttonCallToActionUpSkinTextures = skin("button-call-to-action-up-skin", BUTTON_SCALE9_GRID);
    buttonCallToActionDownSkinTextures = skin("button-call-to-action-down-skin", BUTTON_SCALE9_GRID);
    buttonQuietUpSkinTextures = skin("button-quiet-up-skin", BUTTON_SCALE9_GRID);
    buttonQuietDownSkinTextures = skin("button-quiet-down-skin", BUTTON_SCALE9_GRID);
    buttonDangerUpSkinTextures = skin("button-danger-up-skin", BUTTON_SCALE9_GRID);
    buttonDangerDownSkinTextures = skin("button-danger-down-skin", BUTTON_SCALE9_GRID);
    buttonBackUpSkinTextures = skin("button-back-up-skin");
    // This grid needs the height of the texture, which is known only after skin has found it, so
    // it is set afterwards and doesn't pass the check in skin. Columns 24 to 29 stretch, which
    // takes a picture at least 30 wide.
    buttonBackUpSkinTextures.grid = across(buttonBackUpSkinTextures, 24, 6);
    buttonBackDownSkinTextures = skin("button-back-down-skin");
    buttonBackDownSkinTextures.grid = across(buttonBackDownSkinTextures, 24, 6);
    buttonForwardUpSkinTextures = skin("button-forward-up-skin");
    buttonForwardUpSkinTextures.grid = across(buttonForwardUpSkinTextures, 6, 6);

    tabDownSkinTextures = skin("tab-down-skin", TAB_SCALE9_GRID);
    tabSelectedSkinTextures = skin("tab-selected-skin", TAB_SCALE9_GRID);

    pickerListButtonIconTexture = skin("picker-list-icon");
    pickerListItemSelectedIconTexture = skin("picker-list-item-selected-icon");
    // Radios and checks share their unselected pictures. They are those of the backgrounds, but
    // without a middle, as icons are made at their own size.
    radioUpIconTexture = checkUpIconTexture = skin("background-skin");
    radioDownIconTexture = checkDownIconTexture = skin("background-down-skin");
    radioDisabledIconTexture = checkDisabledIconTexture = skin("background-disabled-skin");
    radioSelectedUpIconTexture = skin("radio-selected-up-icon");
    radioSelectedDownIconTexture = skin("radio-selected-down-icon");
    radioSelectedDisabledIconTexture = skin("radio-selected-disabled-icon");
    checkSelectedUpIconTexture = skin("check-selected-up-icon");
    checkSelectedDownIconTexture = skin("check-selected-down-icon");
    checkSelectedDisabledIconTexture = skin("check-selected-disabled-icon");
    pageIndicatorNormalSkinTexture = skin("page-indicator-normal-skin");
    pageIndicatorSelectedSkinTexture = skin("page-indicator-selected-skin");
    // These two come from "common", the default atlas of getTexture, and so bypass skin: a missing
    // one is told in an alert and doesn't throw.
    pageIndicatorNewNormalSkinTexture = {LoadTexture::getTexture("newMainUI/new_chatPageIndicatorNormal"), {}};
    pageIndicatorNewSelectedSkinTexture = {LoadTexture::getTexture("newMainUI/new_chatPageIndicatorSelected"), {}};
    searchIconTexture = skin("search-icon");

    itemRendererUpSkinTextures = skin("list-item-up-skin", ITEM_RENDERER_SCALE9_GRID);
    itemRendererSelectedSkinTextures = skin("list-item-selected-skin", ITEM_RENDERER_SCALE9_GRID);
    insetItemRendererFirstUpSkinTextures = skin("list-inset-item-first-up-skin", ITEM_RENDERER_SCALE9_GRID);
    insetItemRendererFirstSelectedSkinTextures = skin("list-inset-item-first-selected-skin", ITEM_RENDERER_SCALE9_GRID);
    insetItemRendererLastUpSkinTextures = skin("list-inset-item-last-up-skin", ITEM_RENDERER_SCALE9_GRID);
    insetItemRendererLastSelectedSkinTextures = skin("list-inset-item-last-selected-skin", ITEM_RENDERER_SCALE9_GRID);
    insetItemRendererSingleUpSkinTextures = skin("list-inset-item-single-up-skin", ITEM_RENDERER_SCALE9_GRID);
    insetItemRendererSingleSelectedSkinTextures = skin("list-inset-item-single-selected-skin", ITEM_RENDERER_SCALE9_GRID);

    calloutTopArrowSkinTexture = skin("callout-arrow-top-skin");
    calloutRightArrowSkinTexture = skin("callout-arrow-right-skin");
    calloutBottomArrowSkinTexture = skin("callout-arrow-bottom-skin");
    calloutLeftArrowSkinTexture = skin("callout-arrow-left-skin");
    horizontalScrollBarThumbSkinTextures = skin("horizontal-scroll-bar-thumb-skin");
    // Here columns 5 to 18 stretch, and the 5 before them and the rest behind them keep their
    // shape.
    horizontalScrollBarThumbSkinTextures.grid = across(horizontalScrollBarThumbSkinTextures, 5, 14);
    verticalScrollBarThumbSkinTextures = skin("vertical-scroll-bar-thumb-skin");
    verticalScrollBarThumbSkinTextures.grid = down(verticalScrollBarThumbSkinTextures, 5, 14);
}

} // namespace game
