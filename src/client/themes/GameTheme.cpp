/*
 * Dresses the game's controls on top of what BaseTheme provides. initialize fills the text
 * formats, makeSkins pairs textures with their stretchable middles, and registerGameLooks ties a
 * control type and style name to a member function. Those functions later receive a control and
 * set its skins, formats and sizes from the members filled earlier, so the members must be ready
 * before a control is dressed. Many looks build on a shared helper and then override single
 * settings, which makes the order of calls inside them matter.
 */
#include "client/themes/GameTheme.h"

#include "client/textures/LoadTexture.h"
#include "client/themes/Component.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/Screen.h"
#include "runtime/controls/StyleNames.h"
#include "runtime/controls/TextInput.h"

namespace game {
namespace {

// row() applies the first as its label offset; itemRendererInitializer replaces it with the
// second, which is wider than the 20 pixels CARD_RECT keeps unscaled at a card's left.
constexpr double kRowTextIndent = 14, kCardTextIndent = 26;

} // namespace

void GameTheme::initialize()
{
    // Runs first, so that what is set below is applied on top of the base theme's setup.
    BaseTheme::initialize();
    largeBrightTextFormat_ = {.size = 28, .color = 0xFFFFFF};
    blackTextFormat_ = {.size = 18, .color = DARK_TEXT_COLOR};
    tabbarTextFormat_ = {.size = 18, .color = 0xFFFFFF, .bold = true};
    radionTextFormat_ = {.size = 24, .color = LIGHT_TEXT_COLOR, .bold = true};
    // Holds the same values as radionTextFormat_, so customRadio and customRadio1 look alike until
    // one of the two formats is changed.
    radionTextFormat1_ = {.size = 24, .color = LIGHT_TEXT_COLOR, .bold = true};
    // bigTab uses this format whole, while skinTab takes only its colour.
    chosenTabTextFormat_ = {.size = 24, .color = 0xFFFFFF, .bold = true};
    // Fills the skin members that the registered functions read, so it stays ahead of the
    // registration.
    makeSkins();
    registerGameLooks();
}

void GameTheme::makeSkins()
{
    // The middle of BUTTON_BLUE alone is 208 wide, while customButton makes the skin 110 wide. The
    // middle is therefore squeezed rather than stretched, and the 7 pixel border at the left keeps
    // its size.
    greenButton_ = skin("button_green", Component::BUTTON_BLUE);
    greenButtonDown_ = skin("button_green_down", Component::BUTTON_BLUE);
    card_ = skin("list-card", Component::CARD_RECT);
    cardSelected_ = skin("list-card-selected", Component::CARD_RECT);
    bigTabDown_ = skin("big_tabbar_downskin", Component::BIG_TAB_ABR_SCALE9_GRID);
    bigTabSelected_ = skin("big_tabbar_selectskin", Component::BIG_TAB_ABR_SCALE9_GRID);
    // Skins named without a rectangle, here and further down, are thumbs, icons and page dots;
    // their looks give no stretchable middle.
    thumbUp_ = skin("dragUpBtn");
    thumbDown_ = skin("dragDownBtn");
    thumbDisabled_ = skin("dragDisabledBtn");

    progressBack_ = skin("normal-progressBar-backgroundSkin", Component::NORMAL_PROGRESS_BAR_SCALE9_GRID);
    progressFill_ = skin("normal-progressBar-fillSkin", Component::NORMAL_PROGRESS_BAR_SCALE9_GRID);
    redFill_ = skin("redProgress", Component::NORMAL_PROGRESS_BAR_SCALE9_GRID);
    trackDisabled_ = skin("normal-progressBar-disabledSkin", Component::NORMAL_PROGRESS_BAR_SCALE9_GRID);
    barBack_ = skin("bar_back", Component::CD_PROGRESS_BAR_SCALE9_GRID_BG);
    // The three colours share one rectangle, so their textures must have the same border layout.
    purple_ = skin("purple_bar", Component::CD_PROGRESS_BAR_BG_SCALE9_GRID);
    green_ = skin("green_bar", Component::CD_PROGRESS_BAR_BG_SCALE9_GRID);
    yellow_ = skin("yellow_bar", Component::CD_PROGRESS_BAR_BG_SCALE9_GRID);
    greenBack_ = skin("progress-green-bg", Component::GREEN_PROGRESS_BAR_SCALE9_GRID);
    greenFill_ = skin("progress-green-fill", Component::GREEN_PROGRESS_BAR_SCALE9_GRID);

    selector_ = skin("list-selector", Component::LIST_SELECTOR_SCALE9_GRID);
    // Built directly from the texture with an empty rectangle instead of going through skin().
    redTitle_ = {LoadTexture::getTexture("redTitleBg"), {}};
    chooseNo_ = skin("chooseNo");
    chooseYes_ = skin("chooseYes");
    dot_ = skin("page-indicator-normal-skin1");
    selectedDot_ = skin("page-indicator-selected-skin1");
    mailInput_ = skin("background-inset-skin-mail", Component::MAIL_TEXT_INPUT_RECT);
    mailInputFocused_ = skin("background-focused-skin-mail", Component::MAIL_TEXT_INPUT_RECT);
}

// A style name is looked up together with a control type: the same name on another type needs its
// own entry. A new look needs a constant in Component, a member function and a line here.
void GameTheme::registerGameLooks()
{
    look<Button>(Component::NORMAL_BUTTON, &GameTheme::customButton);
    look<ToggleButton>(Component::BIG_TAB_ABR, &GameTheme::bigTab);
    look<Button>(style::kSliderThumb, &GameTheme::sliderThumb);
    look<ToggleButton>(Component::CUSTOM_TAB_BAR, &GameTheme::customTab);

    look<ListRow>("", &GameTheme::itemRendererInitializer);
    look<ListRow>(Component::NO_EX_LIST_ITEMRENDERER, &GameTheme::noExRow);
    look<ListRow>(Component::SELECTABLE_LIST_ITEMRENDERER, &GameTheme::selectableRow);
    // The function takes a ListRow reference, so it can reuse row() for grouped rows as well.
    look<GroupedListRow>(Component::NO_EX_GROUPEDLIST_ITEMRENDERER, &GameTheme::noExGroupedRow);
    look<ListRow>(Component::NO_SKIN_LIST_ITEMRENDERER, &GameTheme::noSkinRow);

    look<Label>(Component::MY_CUSTOM_LABEL, &GameTheme::customLabel);
    look<Label>(Component::BLACK_SMALL_LABEL, &GameTheme::blackSmallLabel);
    look<PageIndicator>(Component::PageIndicator_1, &GameTheme::pageIndicator1);
    look<ProgressBar>(Component::PURPLE_CD_PROGRESS_BAR, &GameTheme::purpleBar);
    look<ProgressBar>(Component::GREEN_CD_PROGRESS_BAR, &GameTheme::greenBar);
    look<ProgressBar>(Component::YELLOW_CD_PROGRESS_BAR, &GameTheme::yellowBar);
    look<ProgressBar>(Component::GREEN_PROGRESS_BAR, &GameTheme::greenProgressBar);
    look<ProgressBar>(Component::RED_PROGRESS_BAR, &GameTheme::redProgressBar);
    // The functions for checks and radios take a ToggleButton reference, which lets both go
    // through chooseIcons.
    look<Check>(Component::CUSTOM_CHECK, &GameTheme::customCheck);
    look<Radio>(Component::CUSTOM_RAIDO, &GameTheme::customRadio);
    look<Radio>(Component::CUSTOM_RAIDO1, &GameTheme::customRadio1);
    look<Header>(Component::CUSTOM_HAADER, &GameTheme::customHeader);
    look<GroupHeader>(Component::LEFT_HEADER_RENDER, &GameTheme::leftHeader);
    look<GroupHeader>(Component::BARE_HEADER, &GameTheme::bareHeader);
    look<GroupHeader>(Component::RED_BG_HEADER_RENDER, &GameTheme::redHeader);
    look<TextInput>(Component::CUSTOM_MAIL_INPUT, &GameTheme::mailInput);
    look<TextInput>(Component::NO_SKIN_INPUT, &GameTheme::noSkinInput);
}

// ---------------------------------------------------------------- buttons and tabs

void GameTheme::customButton(Button& button)
{
    // A trailing true marks the skin for a selected control. A disabled button thus has two skins,
    // this one while unselected and the one set with true while selected.
    button.skins.set(ButtonState::Disabled, buttonDisabledSkinTextures.make(110, 54));
    button.skins.setSelectedDefault(buttonSelectedUpSkinTextures.make(110, 54));
    button.skins.set(ButtonState::Disabled, buttonSelectedDisabledSkinTextures.make(110, 54), true);
    button.skins.set(ButtonState::Down, greenButtonDown_.make(110, 54));
    button.setSkin(greenButton_.make(110, 54));
    // A pressed button shrinks slightly: 110 by 54 becomes about 106.7 by 52.4.
    button.setScaleWhenDown(0.97);
    // Runs last, so a setting it shares with the lines above ends up with its value.
    baseButtonInitializer(button);
}

// Shared by tabInitializer and customTab, which differ only in the format, the first and third
// padding values, and the gap. Disabled tabs reuse the normal and selected textures at half
// opacity instead of having artwork of their own.
void GameTheme::skinTab(ToggleButton& tab, const TextFormat& format, double side, double gap)
{
    const auto faded = [](const SkinTextures& skin) {
        const Ref<DisplayObject> image = skin.make();
        // The opacity is set on the image just made, not on the textures, which the enabled states
        // use too.
        image->setAlpha(0.5);
        return image;
    };
    TextFormat disabled = format;
    disabled.color = DISABLED_TEXT_COLOR;
    tab.skins.setSelectedDefault(tabSelectedSkinTextures.make());
    tab.skins.set(ButtonState::Disabled, faded(tabDownSkinTextures));
    tab.skins.set(ButtonState::Disabled, faded(tabSelectedSkinTextures), true);
    tab.setSkin(tabDownSkinTextures.make());
    tab.formats.set(ButtonState::Disabled, disabled);
    tab.formats.set(ButtonState::Disabled, disabled, true);
    // Keeps the size and weight of the given format and changes just the colour. For customTab
    // that yields 18, bold and white again, the same as its normal label, so there the skin alone
    // marks the chosen tab.
    TextFormat chosen = format;
    chosen.color = chosenTabTextFormat_.color;
    tab.formats.setSelectedDefault(chosen);
    tab.setFormat(format);
    tab.setPadding({side, 8, side, 8});
    tab.setGap(gap);
    tab.setMinSize(60, 60);
    tab.setMinTouchSize(60, 60);
}

void GameTheme::tabInitializer(ToggleButton& tab) { skinTab(tab, lightUITextFormat, 16, 12); }
void GameTheme::customTab(ToggleButton& tab) { skinTab(tab, tabbarTextFormat_, 4, 4); }

// Not built on skinTab: the chosen label takes the whole of chosenTabTextFormat_, so it is set to
// size 24 and bold, and disabled tabs change their text but get no faded skin.
void GameTheme::bigTab(ToggleButton& tab)
{
    tab.skins.setSelectedDefault(bigTabSelected_.make());
    tab.setSkin(bigTabDown_.make());
    tab.formats.set(ButtonState::Disabled, lightUIDisabledTextFormat);
    tab.formats.set(ButtonState::Disabled, lightUIDisabledTextFormat, true);
    tab.formats.setSelectedDefault(chosenTabTextFormat_);
    tab.setFormat(lightUITextFormat);
    tab.setPadding({16, 8, 16, 8});
    tab.setGap(12);
    tab.setMinSize(60, 60);
    tab.setMinTouchSize(60, 60);
}

void GameTheme::sliderThumb(Button& thumb)
{
    skinButton(thumb, 44, 44, thumbUp_, thumbDown_, thumbDisabled_);
    thumb.setMinSize(44, 44);
    // The touch area is at least 20 larger than the drawn 44 in each direction, which makes the
    // thumb easier to grab.
    thumb.setMinTouchSize(64, 64);
}

// ---------------------------------------------------------------- rows

/// Null: no skin in that state. Every skin of a row is dark, so the label gets brighter in a pressed or selected one.
void GameTheme::row(ListRow& row, const SkinTextures* up, const SkinTextures* down, const SkinTextures* selected)
{
    // A null pressed or selected skin skips the call and leaves that state unset, whereas a null
    // normal skin is passed on as null below.
    if (down)
        row.skins.set(ButtonState::Down, down->make(1, 1));
    if (selected)
        row.skins.setSelectedDefault(selected->make(1, 1));
    row.setSkin(up ? up->make(1, 1) : nullptr);
    row.formats.set(ButtonState::Down, largeBrightTextFormat_);
    row.formats.setSelectedDefault(largeBrightTextFormat_);
    row.setFormat(largeLightTextFormat);
    row.setIconPosition(IconPosition::Left);
    row.setAlignment(Align::Left);
    row.setLabelOffset(kRowTextIndent, 0);
    // Neither this minimum nor the 1 by 1 skins put a useful floor under the row, so its real size
    // has to come from its content or its layout.
    row.setMinSize(1, 1);
    row.setMinTouchSize(1, 1);
}

void GameTheme::itemRendererInitializer(ListRow& r)
{
    row(r, &card_, &cardSelected_, &cardSelected_);
    // Has to follow row(), which sets the narrower indent.
    r.setLabelOffset(kCardTextIndent, 0);
}

void GameTheme::noExRow(ListRow& r) { row(r, nullptr, &backgroundSkinTextures, &backgroundSkinTextures); }
// Without a selected skin, a selected row of this kind is marked only by its larger, brighter
// label.
void GameTheme::noExGroupedRow(ListRow& r) { row(r, nullptr, &backgroundSkinTextures, nullptr); }
void GameTheme::noSkinRow(ListRow& r) { row(r, nullptr, nullptr, nullptr); }

void GameTheme::selectableRow(ListRow& r)
{
    row(r, nullptr, &selector_, &selector_);
    // Centring and the zero offset undo the left alignment and indent from row(), so they must
    // come after it.
    r.setAlignment(Align::Center);
    r.setLabelOffset(0, 0);
}

// Common base of the group headers: redHeader adds a ground, leftHeader builds on redHeader, and
// bareHeader removes the padding. A change here reaches all three.
void GameTheme::headerRendererInitializer(GroupHeader& header)
{
    header.setFormat(lightUITextFormat);
    header.setAlignment(Align::Center);
    header.setPadding({16, 4, 16, 4});
    header.setMinSize(50, 50);
    header.setMinTouchSize(50, 50);
}

void GameTheme::redHeader(GroupHeader& header)
{
    headerRendererInitializer(header);
    header.setSkin(redTitle_.make());
}

void GameTheme::bareHeader(GroupHeader& header)
{
    headerRendererInitializer(header);
    // Replaces the padding just set, while the minimum size of 50 by 50 stays in force.
    header.setPadding({});
}

void GameTheme::leftHeader(GroupHeader& header)
{
    redHeader(header);
    header.setAlignment(Align::Left);
}

// ---------------------------------------------------------------- texts and choices

void GameTheme::customLabel(Label& label) { write(label, lightTextFormat, disabledTextFormat); }
void GameTheme::blackSmallLabel(Label& label) { write(label, blackTextFormat_, disabledTextFormat); }

// Checks and both radio styles share this pair of icons; only their label formats are chosen
// separately.
void GameTheme::chooseIcons(ToggleButton& button)
{
    button.icons.setSelectedDefault(chooseYes_.make());
    button.setIcon(chooseNo_.make());
}

void GameTheme::customCheck(ToggleButton& check)
{
    chooseIcons(check);
    choiceLabel(check, lightUITextFormat);
}

void GameTheme::customRadio(ToggleButton& radio)
{
    chooseIcons(radio);
    choiceLabel(radio, radionTextFormat_);
}

void GameTheme::customRadio1(ToggleButton& radio)
{
    chooseIcons(radio);
    choiceLabel(radio, radionTextFormat1_);
}

void GameTheme::customHeader(Header& header)
{
    // A floor and not a fixed size: the header may grow beyond 640 by 77.
    header.setMinSize(640, 77);
    header.setPadding({14, 10, 14, 14});
    header.setGap(8);
    header.setTitleGap(12);
    header.setVAlign(VAlign::Middle);
    header.setTitleFormat(headerTextFormat);
}

void GameTheme::pageIndicator1(PageIndicator& indicator)
{
    dots(indicator, dot_, selectedDot_, 10);
    indicator.setMinTouchSize(22, 22);
}

void GameTheme::mailInput(TextInput& input)
{
    input.setBackground(mailInput_.make(264, 40));
    input.setFocusedBackground(mailInputFocused_.make(264, 40));
    input.setMinSize(60, 60);
    input.setMinTouchSize(88, 88);
    input.setGap(12);
    input.setPadding({14, 12, 14, 10});
    // Typed text has its own white format, while the prompt uses lightTextFormat, so the two can
    // be changed independently.
    input.setFormat({.size = 24, .color = 0xFFFFFF});
    input.setPromptFormat(lightTextFormat);
}

// Sets no background, so the ground has to come from whatever lies behind the field. The field may
// be as small as 30 by 30, yet its touch area stays at least 88 by 88.
void GameTheme::noSkinInput(TextInput& input)
{
    input.setMinSize(30, 30);
    input.setMinTouchSize(88, 88);
    input.setGap(10);
    input.setPadding({10, 10, 10, 10});
    input.setFormat({.size = 24, .color = 0xFFFFFF});
    input.setPromptFormat({.size = 24, .color = DISABLED_TEXT_COLOR});
}

// ---------------------------------------------------------------- bars

/// One track for the whole length: both sides of the thumb look alike.
void GameTheme::sliderInitializer(Slider& slider)
{
    // The long side follows the slider's direction: 210 by 21 when horizontal, 21 by 210 when
    // vertical. The direction is read here, so it must be set before this runs for the skins to
    // fit.
    const double width = slider.vertical() ? 21 : 210, height = slider.vertical() ? 210 : 21;
    slider.minimumTrack().skins.set(ButtonState::Disabled, trackDisabled_.make(width, height));
    slider.setTrack(progressFill_.make(width, height));
}

void GameTheme::progressBarInitializer(ProgressBar& bar)
{
    bar.setBackground(progressBack_.make(240, 22));
    bar.setDisabledBackground(progressBack_.make(240, 21));
    // Made 0 wide because the length of a fill depends on the bar's progress; only the height of
    // 21 is fixed here.
    bar.setFill(progressFill_.make(0, 21));
}

void GameTheme::redProgressBar(ProgressBar& bar)
{
    progressBarInitializer(bar);
    // Takes the place of the fill set by progressBarInitializer, so the call above must come
    // first; both backgrounds are kept.
    bar.setFill(redFill_.make(0, 21));
}

// The track, padding and heights are the same for any fill passed in, so countdown colours differ
// by texture alone. The fill is 22 high in a track of 29, which leaves 7 for the rim.
void GameTheme::countdownBar(ProgressBar& bar, const SkinTextures& fill)
{
    bar.setBackground(barBack_.make(272, 29));
    bar.setPadding({4, 0, 4, 0}); // within the groove
    bar.setFill(fill.make(0, 22));
}

void GameTheme::greenProgressBar(ProgressBar& bar)
{
    bar.setBackground(greenBack_.make(272, 21));
    bar.setPadding({6, 0, 6, 0});
    // The rectangle of this texture is 21 high from y 0, so at a height of 8 the middle is
    // squeezed with no top border to preserve. In the track of 21 that leaves 13 around the fill.
    bar.setFill(greenFill_.make(0, 8));
}

} // namespace game
