/*
 * Dresses single controls. registerLooks ties a kind of control and a style name to a method, and
 * Styles later calls that method with the control. A look sets skins, formats, paddings and least
 * sizes from the members that initialize has filled. Looks build on each other: helpers such as
 * skinBlueButton and baseButtonInitializer lay the ground and later calls overwrite single values,
 * so the order within a look counts. Some looks, like that of the alert's button group, pass style
 * names on to the parts of a control, which then get looks of their own.
 */
#include "client/themes/BaseTheme.h"
#include "client/themes/Component.h"
#include "runtime/controls/Callout.h"
#include "runtime/controls/GroupedList.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/NumericStepper.h"
#include "runtime/controls/PageIndicator.h"
#include "runtime/controls/Panel.h"
#include "runtime/controls/PickerList.h"
#include "runtime/controls/PopUpManager.h"
#include "runtime/controls/ProgressBar.h"
#include "runtime/controls/Screen.h"
#include "runtime/controls/ScrollText.h"
#include "runtime/controls/StyleNames.h"
#include "runtime/controls/TabBar.h"
#include "runtime/controls/TextInput.h"
#include "runtime/controls/ToggleSwitch.h"
#include "runtime/device/Device.h"

namespace game {
namespace {

// Looks in this file give out these names, and registerLooks answers to them. Both sides must use
// the same constant, or the part stays without its look.
constexpr const char* kAlertButton = "theme-alert-button";
constexpr const char* kRefusal = "theme-refusal"; ///< on top of the former: all but the first answer
constexpr std::uint32_t kPrompt = 0x403021;       ///< on the light ground of an input
constexpr const char* kPickerRow = "theme-picker-row";

// Takes the sides clockwise from the top, while Padding is filled from the left: edges(8, 10, 8,
// 28) becomes {28, 8, 10, 8}.
Padding edges(double top, double right, double bottom, double left) { return {left, top, right, bottom}; }
// Stands for "no limit" as a greatest size, and as a gap it drives text and icon apart.
constexpr double kUnbounded = std::numeric_limits<double>::infinity();
Padding edges(double all) { return {all, all, all, all}; }

} // namespace

// The pointers name virtual methods, so an override in a derived theme is what runs, and the pure
// looks can be registered here although this class has no body for them.
void BaseTheme::registerLooks()
{
    // An empty name below marks the look for controls of a kind that carry no special name. Label,
    // Button and ScrollText have no such entry, so plain ones get nothing from this table.
    look<Label>(style::kHeadingLabel, &BaseTheme::headingLabelInitializer);
    look<Label>(style::kDetailLabel, &BaseTheme::detailLabelInitializer);
    look<Label>(style::kRowAccessoryLabel, &BaseTheme::itemRendererAccessoryLabelInitializer);
    look<Label>(style::kAlertMessage, &BaseTheme::alertMessageInitializer);
    look<ScrollText>(Component::SCROLL_TEXT, &BaseTheme::scrollTextInitializer);

    look<Button>(ALTERNATE_NAME_DEFAULT_BUTTON, &BaseTheme::buttonInitializer);
    look<Button>(style::kCallToActionButton, &BaseTheme::callToActionButtonInitializer);
    look<Button>(style::kQuietButton, &BaseTheme::quietButtonInitializer);
    look<Button>(style::kDangerButton, &BaseTheme::dangerButtonInitializer);
    look<Button>(style::kBackButton, &BaseTheme::backButtonInitializer);
    look<Button>(style::kForwardButton, &BaseTheme::forwardButtonInitializer);
    look<Button>(style::kButtonGroupButton, &BaseTheme::buttonGroupButtonInitializer);
    look<Button>(kAlertButton, &BaseTheme::alertButtonGroupButtonInitializer);
    look<Button>(kRefusal, &BaseTheme::refusalInitializer);
    look<Button>(style::kToggleSwitchThumb, &BaseTheme::simpleButtonInitializer);
    look<Button>(style::kPickerButton, &BaseTheme::pickerListButtonInitializer);
    look<ToggleButton>(style::kTab, &BaseTheme::tabInitializer);
    look<Button>(style::kToggleSwitchTrack, &BaseTheme::toggleSwitchTrackInitializer);
    look<ButtonGroup>("", &BaseTheme::buttonGroupInitializer);
    look<ButtonGroup>(style::kAlertButtonGroup, &BaseTheme::alertButtonGroupInitializer);

    look<ListRow>("", &BaseTheme::itemRendererInitializer);
    look<ListRow>(kPickerRow, &BaseTheme::pickerListItemRendererInitializer);
    // Rows of grouped lists are a kind of their own for Styles and need their own entries, even
    // where the method is the same as for plain rows.
    look<GroupedListRow>("", &BaseTheme::itemRendererInitializer);
    look<GroupedListRow>(style::kInsetRow, &BaseTheme::insetMiddleItemRendererInitializer);
    look<GroupedListRow>(style::kInsetFirstRow, &BaseTheme::insetFirstItemRendererInitializer);
    look<GroupedListRow>(style::kInsetLastRow, &BaseTheme::insetLastItemRendererInitializer);
    look<GroupedListRow>(style::kInsetSingleRow, &BaseTheme::insetSingleItemRendererInitializer);
    look<GroupHeader>("", &BaseTheme::headerRendererInitializer);
    look<GroupHeader>(style::kGroupFooter, &BaseTheme::footerRendererInitializer);
    look<GroupHeader>(style::kInsetGroupHeader, &BaseTheme::insetHeaderRendererInitializer);
    look<GroupHeader>(style::kInsetGroupFooter, &BaseTheme::insetFooterRendererInitializer);

    // Radio and Check are registered as separate kinds, though both methods take a ToggleButton.
    look<Radio>("", &BaseTheme::radioInitializer);
    look<Check>("", &BaseTheme::checkInitializer);
    look<Slider>("", &BaseTheme::sliderInitializer);
    look<ToggleSwitch>("", &BaseTheme::toggleSwitchInitializer);
    look<NumericStepper>("", &BaseTheme::numericStepperInitializer);
    look<TextInput>("", &BaseTheme::textInputInitializer);
    look<TextInput>(style::kSearchInput, &BaseTheme::searchTextInputInitializer);
    look<TextInput>(style::kStepperInput, &BaseTheme::numericStepperTextInputInitializer);
    look<PageIndicator>(Component::PageIndicator_normal, &BaseTheme::pageIndicatorInitializer);
    look<PageIndicator>(Component::PageIndicator_new, &BaseTheme::pageIndicatorNewInitializer);
    look<ProgressBar>(Component::BLUE_PROGRESS_BAR, &BaseTheme::progressBarInitializer);
    look<PickerList>("", &BaseTheme::pickerListInitializer);

    look<Header>("", &BaseTheme::headerInitializer);
    look<Header>(style::kPanelHeader, &BaseTheme::headerWithoutBackgroundInitializer);
    look<Header>(style::kAlertHeader, &BaseTheme::alertHeaderWithoutBackgroundInitializer);
    look<Callout>("", &BaseTheme::calloutInitializer);
    look<ScrollBar>(style::kHorizontalScrollBar, &BaseTheme::horizontalScrollBarInitializer);
    look<ScrollBar>(style::kVerticalScrollBar, &BaseTheme::verticalScrollBarInitializer);
    look<GroupedList>(style::kInsetGroupedList, &BaseTheme::insetGroupedListInitializer);
    look<Panel>("", &BaseTheme::panelInitializer);
    look<Alert>("", &BaseTheme::alertInitializer);
    look<ScrollContainer>(style::kToolbar, &BaseTheme::scrollContainerToolbarInitializer);
}

// ---------------------------------------------------------------- texts

void BaseTheme::write(Label& label, const TextFormat& normal, const TextFormat& disabled)
{
    // A format chosen by the creator wins over the theme. The disabled format is then left alone
    // too, so the creator has to set both.
    if (label.hasFormat())
        return;
    label.setFormat(normal);
    label.setDisabledFormat(disabled);
}

void BaseTheme::headingLabelInitializer(Label& label) { write(label, largeLightTextFormat, largeDisabledTextFormat); }
void BaseTheme::detailLabelInitializer(Label& label) { write(label, smallLightTextFormat, smallDisabledTextFormat); }

void BaseTheme::itemRendererAccessoryLabelInitializer(Label& label) { label.setFormat(lightTextFormat); }

void BaseTheme::alertMessageInitializer(Label& label)
{
    // The alert is held at a width of 560 by alertInitializer, so a long message has to grow
    // downwards.
    label.setWordWrap(true);
    label.setFormat(alertMsgTextFormat_);
}

void BaseTheme::scrollTextInitializer(ScrollText& text)
{
    text.setFormat(lightTextFormat);
    // Keeps 12 free at the right alone.
    text.setPadding(edges(0, 12, 0, 0));
}

// ---------------------------------------------------------------- buttons

void BaseTheme::skinButton(Button& button, double width, double height, const SkinTextures& up, const SkinTextures& down,
                           const SkinTextures& disabled)
{
    // The skin given to setSkin also serves the states that have none of their own.
    // forwardButtonInitializer relies on this and sets no other.
    button.skins.set(ButtonState::Down, down.make(width, height));
    button.skins.set(ButtonState::Disabled, disabled.make(width, height));
    button.setSkin(up.make(width, height));
}

void BaseTheme::baseButtonInitializer(Button& button)
{
    // The least size and the touch size are separate: a button may be drawn 54 high and still take
    // touches over 88 by 88.
    button.setFormat(whiteTextFormat);
    button.setPadding(edges(8, 10, 8, 10));
    button.setGap(12);
    button.setMinSize(54, 54);
    button.setMinTouchSize(88, 88);
}

void BaseTheme::skinBlueButton(Button& button)
{
    skinButton(button, 110, 54, buttonUpSkinTextures, buttonDownSkinTextures, buttonDisabledSkinTextures);
    // Serves a selected button in the states without a skin of their own. Down has none here, so
    // pressing a selected button doesn't change its picture.
    button.skins.setSelectedDefault(buttonSelectedUpSkinTextures.make(110, 54));
    // The last argument files this skin under the selected button. Without it, it would replace
    // the disabled skin that skinButton has just set.
    button.skins.set(ButtonState::Disabled, buttonSelectedDisabledSkinTextures.make(110, 54), true);
}

void BaseTheme::buttonInitializer(Button& button)
{
    skinBlueButton(button);
    baseButtonInitializer(button);
}

void BaseTheme::callToActionButtonInitializer(Button& button)
{
    // This button and the quiet and danger ones have their own pictures for up and down but borrow
    // the disabled one of the blue button. Selected skins aren't set for any of the three.
    skinButton(button, 60, 60, buttonCallToActionUpSkinTextures, buttonCallToActionDownSkinTextures, buttonDisabledSkinTextures);
    baseButtonInitializer(button);
}

void BaseTheme::quietButtonInitializer(Button& button)
{
    skinButton(button, 60, 60, buttonQuietUpSkinTextures, buttonQuietDownSkinTextures, buttonDisabledSkinTextures);
    baseButtonInitializer(button);
}

void BaseTheme::dangerButtonInitializer(Button& button)
{
    skinButton(button, 60, 60, buttonDangerUpSkinTextures, buttonDangerDownSkinTextures, buttonDisabledSkinTextures);
    baseButtonInitializer(button);
}

void BaseTheme::backButtonInitializer(Button& button)
{
    // The back button has no picture for disabled, so the up skin stands in and the state doesn't
    // show in the skin.
    skinButton(button, 96, 77, buttonBackUpSkinTextures, buttonBackDownSkinTextures, buttonBackUpSkinTextures);
    baseButtonInitializer(button);
    // Has to follow baseButtonInitializer, which sets 10 at the left. The 28 keep the text clear
    // of the first 24 columns of the skin, which don't stretch.
    button.setPadding(edges(8, 10, 8, 28));
}

void BaseTheme::forwardButtonInitializer(Button& button)
{
    // One picture serves for up, down and disabled alike.
    button.setSkin(buttonForwardUpSkinTextures.make(96, 78));
    baseButtonInitializer(button);
    // The mirror of the back button: the wide side is at the right. It replaces the padding that
    // baseButtonInitializer has just set.
    button.setPadding(edges(8, 28, 8, 10));
}

void BaseTheme::buttonGroupButtonInitializer(Button& button)
{
    // Shares the blue skins but leaves out baseButtonInitializer, so it sets text and sizes
    // itself: letters of 28 instead of 22, and at least 76 high instead of 54.
    skinBlueButton(button);
    button.formats.set(ButtonState::Disabled, largeUIDisabledTextFormat);
    button.setFormat(largeUIBrightTextFormat);
    button.setPadding(edges(8, 16, 8, 16));
    button.setGap(12);
    button.setMinSize(76, 76);
    button.setMinTouchSize(88, 88);
}

void BaseTheme::alertButtonGroupButtonInitializer(Button& button)
{
    buttonInitializer(button);
    // Widens the least size of 54 by 54 that buttonInitializer has set, so that short answers
    // still get a button of 120.
    button.setMinSize(120, 54);
}

void BaseTheme::refusalInitializer(Button& button)
{
    // Replaces the skins for up and down and keeps the rest. Format, sizes and the disabled skin
    // come from the look for kAlertButton, whose name the same button carries.
    button.skins.set(ButtonState::Down, buttonQuietDownSkinTextures.make(110, 54));
    button.setSkin(buttonQuietUpSkinTextures.make(110, 54));
}

void BaseTheme::simpleButtonInitializer(Button& button)
{
    // The up skin is passed for down as well, because the press shows in the scale: at 0.97 a
    // button 110 wide shrinks to 106.7.
    skinButton(button, 110, 54, buttonUpSkinTextures, buttonUpSkinTextures, buttonDisabledSkinTextures);
    button.setScaleWhenDown(0.97);
    button.setPadding(edges(0, 12, 0, 12));
    button.setMinSize(60, 60);
    button.setMinTouchSize(88, 88);
}

void BaseTheme::pickerListButtonInitializer(Button& button)
{
    buttonInitializer(button);
    button.setIcon(pickerListButtonIconTexture.make());
    button.setIconPosition(IconPosition::Right);
    // With the icon at the right and no limit to the gap, the text and the icon stand at opposite
    // ends of the button.
    button.setGap(kUnbounded);
}

void BaseTheme::toggleSwitchTrackInitializer(Button& button)
{
    // Up and down are the same picture, so pressing the track doesn't change it.
    skinButton(button, 140, 60, backgroundSkinTextures, backgroundSkinTextures, backgroundDisabledSkinTextures);
}

void BaseTheme::buttonGroupInitializer(ButtonGroup& group)
{
    // At least 560 wide. The 0 leaves the height to the buttons.
    group.setMinSize(560, 0);
    group.setGap(18);
}

void BaseTheme::alertButtonGroupInitializer(ButtonGroup& group)
{
    Layout row = Layout::horizontal(30);
    row.align = Align::Center;
    row.stretch = true;
    row.padding = edges(12, 40, 30, 40);
    group.setLayout(row);
    // Has the buttons of the group styled by alertButtonGroupButtonInitializer. The loop below
    // adds the second name to some of them.
    group.setButtonStyleName(kAlertButton);
    // Moves each button to the front in turn, which reverses the row and keeps the count. With A,
    // B and C, the step for A changes nothing, B gives B A C, and C gives C B A. At step i the
    // button at place i hasn't been moved yet, so the index still follows the order in which the
    // answers were given.
    for (int i = 0; i < group.numButtons(); ++i) {
        // Tested against that first order: A keeps the main look, while B and C are marked as
        // refusals.
        if (i > 0)
            group.button(i)->addStyleName(kRefusal);
        group.insert(Ref<Button>(group.button(i)), 0); // the first and main answer stands at the right, as everywhere
    }
}

// ---------------------------------------------------------------- rows and choices

void BaseTheme::pickerListItemRendererInitializer(ListRow& row)
{
    // The third skin is that for disabled, and it is the same as for up. A selected row gets no
    // skin of its own here, as its icon marks it.
    skinButton(row, 88, 88, itemRendererUpSkinTextures, itemRendererSelectedSkinTextures, itemRendererUpSkinTextures);
    // An invisible quad as large as the icon of a selected row. Rows that aren't selected keep the
    // same room free, so the text doesn't shift when the choice changes.
    auto room =
        rt::make<Quad>(pickerListItemSelectedIconTexture.texture->width(), pickerListItemSelectedIconTexture.texture->height());
    room->setAlpha(0);
    // Takes the place of the invisible quad while the row is selected.
    row.icons.setSelectedDefault(pickerListItemSelectedIconTexture.make());
    row.setIcon(room);
    // Dark text goes with the skin for down, which is the one of selected rows.
    row.formats.set(ButtonState::Down, largeDarkTextFormat);
    row.setFormat(largeLightTextFormat);
    row.setAlignment(Align::Left);
    row.setPadding(edges(8, 24, 8, 32));
    // Drives the icon to the right end of the row, as in the button of the picker.
    row.setGap(kUnbounded);
    row.setIconPosition(IconPosition::Right);
    row.setMinSize(88, 88);
    row.setMinTouchSize(88, 88);
}

void BaseTheme::insetItemRendererInitializer(ListRow& row, const SkinTextures& defaultSkinTextures,
                                             const SkinTextures& selectedAndDownSkinTextures)
{
    // A selected row and a pressed one look alike here, so skin and dark text are set for both.
    // Rows of a picker differ: there an icon marks the choice.
    row.skins.setSelectedDefault(selectedAndDownSkinTextures.make(88, 88));
    row.skins.set(ButtonState::Down, selectedAndDownSkinTextures.make(88, 88));
    row.setSkin(defaultSkinTextures.make(88, 88));
    row.formats.set(ButtonState::Down, largeDarkTextFormat);
    row.formats.setSelectedDefault(largeDarkTextFormat);
    row.setFormat(largeLightTextFormat);
    row.setAlignment(Align::Left);
    row.setPadding(edges(8, 24, 8, 32));
    row.setGap(20);
    row.setMinSize(88, 88);
    row.setMinTouchSize(88, 88);
}

void BaseTheme::insetMiddleItemRendererInitializer(ListRow& row)
{
    // Rows between the first and the last use the skins of the picker's rows, not a set of their
    // own.
    insetItemRendererInitializer(row, itemRendererUpSkinTextures, itemRendererSelectedSkinTextures);
}

void BaseTheme::insetFirstItemRendererInitializer(ListRow& row)
{
    insetItemRendererInitializer(row, insetItemRendererFirstUpSkinTextures, insetItemRendererFirstSelectedSkinTextures);
}

void BaseTheme::insetLastItemRendererInitializer(ListRow& row)
{
    insetItemRendererInitializer(row, insetItemRendererLastUpSkinTextures, insetItemRendererLastSelectedSkinTextures);
}

void BaseTheme::insetSingleItemRendererInitializer(ListRow& row)
{
    // A group with one row is first and last at once, so it needs pictures that neither of the
    // other looks has.
    insetItemRendererInitializer(row, insetItemRendererSingleUpSkinTextures, insetItemRendererSingleSelectedSkinTextures);
}

void BaseTheme::insetGroupedListInitializer(GroupedList& list)
{
    list.setRowStyleName(style::kInsetRow);
    // The names go by position: first row, last row, sole row. Rows in between take the name set
    // above.
    list.setEndStyleNames(style::kInsetFirstRow, style::kInsetLastRow, style::kInsetSingleRow);
    list.setHeaderStyleName(style::kInsetGroupHeader);
    list.setFooterStyleName(style::kInsetGroupFooter);
    list.setPadding(edges(18));
}

void BaseTheme::pickerListInitializer(PickerList& picker)
{
    const bool tablet = Device::get().profile().tablet();
    // A tablet shows the choices in a callout. pickerPopUpList has to know which way was taken, so
    // the same value goes into the lambda below.
    picker.setOpensInCallout(tablet);
    picker.setPopUpMargin(24);
    // The lambda can run long after this look has returned. It therefore holds a reference to the
    // theme and a copy of `tablet`.
    picker.setListStyle([theme = Ref<BaseTheme>(this), tablet](List& list) { theme->pickerPopUpList(list, tablet); });
}

void BaseTheme::pickerPopUpList(List& list, bool tablet)
{
    list.setRowStyleName(kPickerRow);
    list.setScrollPolicy(ScrollPolicy::Off, ScrollPolicy::On);
    if (tablet) {
        // No scale is set on a tablet, because the callout around the list is already scaled by
        // calloutInitializer and scaleX would count twice.
        list.setMinSize(560, 0);
        // 528 is the height of six rows at their least height of 88. Longer lists scroll.
        list.setMaxSize(kUnbounded, 528);
    } else {
        // Without a callout around it the list has to bring the scale itself.
        list.setScale(scaleX);
        list.setPadding(edges(8));
    }
}

void BaseTheme::insetHeaderRendererInitializer(GroupHeader& header)
{
    header.setFormat(lightUITextFormat);
    header.setAlignment(Align::Left);
    header.setPadding(edges(4, 32, 4, 32));
    header.setMinSize(66, 66);
    header.setMinTouchSize(44, 44);
}

void BaseTheme::insetFooterRendererInitializer(GroupHeader& footer)
{
    // Starts from the look of the header and then changes alignment and format. Its paddings and
    // sizes therefore follow any change made there.
    insetHeaderRendererInitializer(footer);
    footer.setAlignment(Align::Center);
    footer.setFormat(lightTextFormat);
}

void BaseTheme::footerRendererInitializer(GroupHeader& footer)
{
    // The coloured quad starts at the least size of the footer, 44 by 44.
    footer.setSkin(rt::make<Quad>(44, 44, GROUPED_LIST_FOOTER_BACKGROUND_COLOR));
    footer.setFormat(lightTextFormat);
    footer.setPadding(edges(4, 16, 4, 16));
    footer.setMinSize(44, 44);
    footer.setMinTouchSize(44, 44);
}

void BaseTheme::choice(ToggleButton& button, const ChoiceIcons& icons)
{
    button.icons.set(ButtonState::Down, icons.down.make());
    button.icons.set(ButtonState::Disabled, icons.disabled.make());
    // Serves a selected button in the states without an icon of their own. The two lines after it
    // then name the exceptions.
    button.icons.setSelectedDefault(icons.selectedUp.make());
    // `true` means "while selected". Without it this icon would replace the one set for a pressed
    // button that isn't selected.
    button.icons.set(ButtonState::Down, icons.selectedDown.make(), true);
    button.icons.set(ButtonState::Disabled, icons.selectedDisabled.make(), true);
    button.setIcon(icons.up.make());
    choiceLabel(button, lightUITextFormat);
}

void BaseTheme::choiceLabel(ToggleButton& button, const TextFormat& format)
{
    button.formats.set(ButtonState::Disabled, lightUIDisabledTextFormat);
    // One call covers one of the two cases, so the grey text is set again for a disabled button
    // that is selected.
    button.formats.set(ButtonState::Disabled, lightUIDisabledTextFormat, true);
    button.setFormat(format);
    button.setGap(8);
    button.setMinTouchSize(88, 88);
}

void BaseTheme::radioInitializer(ToggleButton& radio)
{
    // The order is that of ChoiceIcons: up, down, disabled, then the same three for a selected
    // button.
    choice(radio, {radioUpIconTexture, radioDownIconTexture, radioDisabledIconTexture, radioSelectedUpIconTexture,
                   radioSelectedDownIconTexture, radioSelectedDisabledIconTexture});
}

void BaseTheme::checkInitializer(ToggleButton& check)
{
    choice(check, {checkUpIconTexture, checkDownIconTexture, checkDisabledIconTexture, checkSelectedUpIconTexture,
                   checkSelectedDownIconTexture, checkSelectedDisabledIconTexture});
}

void BaseTheme::toggleSwitchInitializer(ToggleSwitch& toggle)
{
    toggle.setFormat(lightUITextFormat);
    // Only the colour differs from the format above, so the text keeps its size when the switch
    // turns.
    toggle.setSelectedFormat(selectedUITextFormat);
}

void BaseTheme::numericStepperInitializer(NumericStepper& stepper)
{
    stepper.setButtonLabels("-", "+");
    // The name is needed, as buttons without one get no look from this theme.
    stepper.setButtonStyleName(ALTERNATE_NAME_DEFAULT_BUTTON);
}

// ---------------------------------------------------------------- inputs and indicators

void BaseTheme::baseTextInputInitializer(TextInput& input)
{
    // The three backgrounds share one size, so the input doesn't jump when it gains focus or is
    // disabled.
    input.setBackground(backgroundInsetSkinTextures.make(264, 60));
    input.setDisabledBackground(backgroundDisabledSkinTextures.make(264, 60));
    input.setFocusedBackground(backgroundFocusedSkinTextures.make(264, 60));
    input.setMinSize(60, 60);
    input.setMinTouchSize(88, 88);
    input.setGap(12);
    // Two more above than below set the text one pixel under the middle.
    input.setPadding(edges(12, 14, 10, 14));
    input.setFormat({.size = 24, .color = 0x000000});
    input.setPromptFormat({.size = 24, .color = kPrompt});
}

void BaseTheme::textInputInitializer(TextInput& input) { baseTextInputInitializer(input); }

void BaseTheme::searchTextInputInitializer(TextInput& input)
{
    baseTextInputInitializer(input);
    // The icon is all that sets a search input apart. The gap of 12 from the base look keeps it
    // off the text.
    input.setIcon(searchIconTexture.make());
}

void BaseTheme::numericStepperTextInputInitializer(TextInput& input)
{
    // Square, where other inputs start at 264 wide, and with the plain background in place of the
    // inset one.
    input.setBackground(backgroundSkinTextures.make(60, 60));
    input.setDisabledBackground(backgroundDisabledSkinTextures.make(60, 60));
    input.setFocusedBackground(backgroundFocusedSkinTextures.make(60, 60));
    input.setMinSize(60, 60);
    input.setMinTouchSize(88, 88);
    input.setGap(12);
    input.setPadding(edges(12, 14, 10, 14));
    // The number can't be typed. It changes through the stepper, whose buttons are named in
    // numericStepperInitializer.
    input.setEditable(false);
    input.setFormat(lightCenteredUITextFormat);
}

void BaseTheme::dots(PageIndicator& dots, const SkinTextures& normal, const SkinTextures& selected, double gap)
{
    // The indicator gets functions instead of pictures, so it can make as many dots as it has
    // pages. They capture copies of the skins, because they outlive this call and its references.
    dots.setSymbols([normal] { return normal.make(); }, [selected] { return selected.make(); });
    dots.setGap(gap);
}

void BaseTheme::pageIndicatorInitializer(PageIndicator& indicator)
{
    dots(indicator, pageIndicatorNormalSkinTexture, pageIndicatorSelectedSkinTexture, 10);
    indicator.setPadding(edges(6));
    indicator.setMinTouchSize(44, 44);
}

void BaseTheme::pageIndicatorNewInitializer(PageIndicator& indicator)
{
    // Closer dots than in the normal indicator, 2 apart instead of 10, and no padding is set.
    dots(indicator, pageIndicatorNewNormalSkinTexture, pageIndicatorNewSelectedSkinTexture, 2);
    indicator.setMinTouchSize(44, 44);
}

// ---------------------------------------------------------------- headers, pop-ups and scrolling

void BaseTheme::headerInitializer(Header& header)
{
    header.setMinSize(640, 127);
    header.setPadding({});
    header.setGap(8);
    header.setTitleGap(12);
    header.setVAlign(VAlign::Top);
    // Made at the least size set above, so the two pairs of numbers belong together.
    header.setBackground(headerBackgroundSkinTexture.make(640, 127));
    header.setTitleFormat(headerTextFormat);
}

void BaseTheme::headerWithoutBackgroundInitializer(Header& header)
{
    // Meant for the header of a panel. It sets no background, so that of the panel shows through.
    header.setMinSize(88, 88);
    header.setPadding(edges(14, 18, 14, 18));
    header.setTitleFormat(headerTextFormat);
}

void BaseTheme::alertHeaderWithoutBackgroundInitializer(Header& header)
{
    header.setMinSize(550, 100);
    // Pushes the title down: of the 100 in height 65 remain, so its middle lies at 35 + 32.5 =
    // 67.5 instead of 50.
    header.setPadding(edges(35, 0, 0, 0));
    header.setVAlign(VAlign::Middle);
    header.setTitleFormat(alertHeaderTitleTextFormat_);
}

void BaseTheme::calloutInitializer(Callout& callout)
{
    // Callouts float above the screens and don't inherit their scale. The numbers below are in
    // units of the design.
    callout.setScale(scaleX);
    // Starts at the picture's own width, so that at first only its height is stretched or
    // squeezed, to 40.
    callout.setBackground(backgroundPopUpSkinTextures.make(backgroundPopUpSkinTextures.texture->width(), 40));
    callout.setArrows(calloutTopArrowSkinTexture.make(), calloutRightArrowSkinTexture.make(),
                      calloutBottomArrowSkinTexture.make(), calloutLeftArrowSkinTexture.make());
    callout.setPadding(edges(8));
}

void BaseTheme::horizontalScrollBarInitializer(ScrollBar& bar)
{
    bar.setVertical(false);
    bar.setThumb(horizontalScrollBarThumbSkinTextures.make());
    // Leaves room on three sides and none at the top. The vertical bar does the same with its left
    // side.
    bar.setPadding(edges(0, 4, 4, 4));
}

void BaseTheme::verticalScrollBarInitializer(ScrollBar& bar)
{
    bar.setVertical(true);
    bar.setThumb(verticalScrollBarThumbSkinTextures.make());
    bar.setPadding(edges(4, 4, 4, 0));
}

void BaseTheme::panelInitializer(Panel& panel)
{
    // Made without a size, unlike the callout's background from the same picture.
    panel.setBackground(backgroundPopUpSkinTextures.make());
    panel.setPadding(edges(0, 8, 8, 8));
}

void BaseTheme::alertInitializer(Alert& alert)
{
    // Scaled by itself like a callout, so the sizes below are in units of the design.
    alert.setScale(scaleX);
    alert.setBackground(backgroundAlertSkinTextures.make());
    alert.setPadding(edges(50, 25, 35, 35));
    // Least and greatest width are equal, so the alert is 560 wide in any case. The height follows
    // the content between 304 and 560.
    alert.setMinSize(560, 304);
    alert.setMaxSize(560, 560);
}

void BaseTheme::scrollContainerToolbarInitializer(ScrollContainer& container)
{
    // A layout chosen by the creator stays. A container still laid out freely gets the row.
    if (container.content().groupLayout().kind == Layout::Kind::Free) {
        Layout row = Layout::horizontal(8);
        row.padding = edges(14);
        container.setLayout(row);
    }
    container.setMinSize(88, 88);
    // Tiled and not stretched: this skin has no middle, so the texture alone is used and repeated
    // over the bar.
    auto background = rt::make<TiledImage>(headerBackgroundSkinTexture.texture);
    background->resize(88, 88);
    container.setBackground(background);
}

} // namespace game
