/*
 * Declares the abstract theme that dresses the toolkit's controls: colours and grids, the shared
 * formats and skins, and the methods that apply them. A derived theme has to supply the five pure
 * looks and may override the virtual ones, while plain methods such as skinButton and choice are
 * building blocks for them. Making the object runs initialize, which fills the shared members and
 * registers the looks by kind and style name through the template `look`. From then on Styles
 * calls them back, one control at a time. The looks read the shared members, so these must be
 * complete before the first control is styled.
 */
#pragma once

#include <string>

#include "client/Using.h"
#include "client/themes/SkinTextures.h"
#include "runtime/controls/Styles.h"
#include "runtime/display/Assets.h"
#include "runtime/display/TextField.h"

namespace rt {
// Names are enough here, because the looks take their controls by reference. Code that styles a
// control has to include its header.
class Alert;
class Button;
class ButtonGroup;
class Callout;
class Container;
class Control;
class GroupHeader;
class GroupedList;
class Header;
class Label;
class List;
class ListRow;
class NumericStepper;
class PageIndicator;
class Panel;
class PickerList;
class ProgressBar;
class ScrollBar;
class ScrollContainer;
class ScrollText;
class Slider;
class TextInput;
class ToggleButton;
class ToggleSwitch;
} // namespace rt

namespace game {

/// The looks of the toolkit's controls, cut from the atlas "themes".
///
/// Every control below the watched container is styled as it first enters the stage. Formats and textures
/// are made once and shared. A missing texture ends the making with an exception that names it.
class BaseTheme : public Object {
public:
    // A button has to carry this name to get the standard blue look, since registerLooks has no
    // entry for buttons without a name.
    static constexpr const char* ALTERNATE_NAME_DEFAULT_BUTTON = "default-custom-button";

    /// Without a container it watches the whole stage.
    explicit BaseTheme(Container* container = nullptr, bool scaleToDPI = true);

    // This is 0 until initialize has run.
    int originalDPI() const { return originalDPI_; }
    bool scaleToDPI() const { return scaleToDPI_; }

protected:
    static constexpr std::uint32_t PRIMARY_BACKGROUND_COLOR = 0x000000;
    static constexpr std::uint32_t LIGHT_TEXT_COLOR = 0xC8AD90;
    static constexpr std::uint32_t DARK_TEXT_COLOR = 0x1A1816;
    static constexpr std::uint32_t SELECTED_TEXT_COLOR = 0xFF9900;
    static constexpr std::uint32_t DISABLED_TEXT_COLOR = 0x8A8A8A;
    static constexpr std::uint32_t DARK_DISABLED_TEXT_COLOR = 0x383430;
    static constexpr std::uint32_t GROUPED_LIST_FOOTER_BACKGROUND_COLOR = 0x2E2A26;
    static constexpr std::uint32_t MODAL_OVERLAY_COLOR = 0x000000;
    static constexpr double MODAL_OVERLAY_ALPHA = 0.5;

    // Grids give the stretched middle as x, y, width and height. In a picture of 32 by 32 this one
    // leaves a border of 5 on all sides, as 5 + 22 + 5 = 32.
    static constexpr Rect DEFAULT_SCALE9_GRID{5, 5, 22, 22};
    // The border is 8 here, again for 32 by 32: 8 + 16 + 8. The next two have the same numbers but
    // serve other pictures, so they can change apart.
    static constexpr Rect BUTTON_SCALE9_GRID{8, 8, 16, 16};
    static constexpr Rect BUTTON_SELECTED_SCALE9_GRID{8, 8, 16, 16};
    static constexpr Rect ITEM_RENDERER_SCALE9_GRID{8, 8, 16, 16};
    // The middle ends at 40 + 480 = 520 and 120 + 144 = 264, so skin refuses an alert picture
    // smaller than 520 by 264.
    static constexpr Rect ALERT_SCALE9_GRID{40, 120, 480, 144};
    // This needs a picture of at least 146 by 46.
    static constexpr Rect TAB_SCALE9_GRID{14, 14, 132, 32};

    // Calls the virtual initialize, which the constructor couldn't do: during construction an
    // override in a derived theme isn't reached yet.
    void made() override;
    void onDispose() override;

    /// Settings of the whole interface, formats, textures, and then the looks.
    virtual void initialize();
    // Runs between the textures and the looks, so an override can already use the skins.
    virtual void initializeRoot();
    /// A texture of the theme's atlas, stretched as a whole or by its middle alone.
    SkinTextures skin(const char* name, const Rect& middle = {}) const;

    // Looks that the game's theme supplies.
    virtual void itemRendererInitializer(ListRow& row) = 0;
    // BaseTheme registers these itself, under the names of the toolkit. A derived theme writes the
    // bodies and needn't register them again.
    virtual void tabInitializer(ToggleButton& tab) = 0;
    virtual void headerRendererInitializer(GroupHeader& header) = 0;
    virtual void sliderInitializer(Slider& slider) = 0;
    virtual void progressBarInitializer(ProgressBar& bar) = 0;

    /// Unless its creator has chosen a format.
    void write(Label& label, const TextFormat& normal, const TextFormat& disabled);
    virtual void headingLabelInitializer(Label& label);
    virtual void detailLabelInitializer(Label& label);
    // This look and the one for alert messages set their format in any case. The heading and
    // detail labels go through `write` and respect an earlier choice.
    virtual void itemRendererAccessoryLabelInitializer(Label& label);
    virtual void alertMessageInitializer(Label& label);
    virtual void scrollTextInitializer(ScrollText& text);

    // Gives a button its skins for up, down and disabled, and nothing else. Skins of a selected
    // button are up to the caller.
    void skinButton(Button& button, double width, double height, const SkinTextures& up, const SkinTextures& down,
                    const SkinTextures& disabled);
    void skinBlueButton(Button& button);
    // Sets text, spacing and least sizes but no skin, so it is paired with skinButton or setSkin.
    // A look that wants other values sets them after this call.
    void baseButtonInitializer(Button& button);
    virtual void buttonInitializer(Button& button);
    virtual void callToActionButtonInitializer(Button& button);
    virtual void quietButtonInitializer(Button& button);
    virtual void dangerButtonInitializer(Button& button);
    virtual void backButtonInitializer(Button& button);
    virtual void forwardButtonInitializer(Button& button);
    virtual void buttonGroupButtonInitializer(Button& button);
    virtual void alertButtonGroupButtonInitializer(Button& button);
    // Builds on the look of an alert's button and isn't complete by itself, as it replaces two
    // skins only.
    void refusalInitializer(Button& button);
    virtual void buttonGroupInitializer(ButtonGroup& group);
    virtual void alertButtonGroupInitializer(ButtonGroup& group);
    virtual void simpleButtonInitializer(Button& button);
    virtual void pickerListButtonInitializer(Button& button);
    virtual void toggleSwitchTrackInitializer(Button& button);

    virtual void pickerListItemRendererInitializer(ListRow& row);
    // The four inset looks below share this and differ in their two skins alone.
    void insetItemRendererInitializer(ListRow& row, const SkinTextures& defaultSkinTextures,
                                      const SkinTextures& selectedAndDownSkinTextures);
    virtual void insetMiddleItemRendererInitializer(ListRow& row);
    virtual void insetFirstItemRendererInitializer(ListRow& row);
    virtual void insetLastItemRendererInitializer(ListRow& row);
    virtual void insetSingleItemRendererInitializer(ListRow& row);
    virtual void footerRendererInitializer(GroupHeader& footer);
    virtual void insetHeaderRendererInitializer(GroupHeader& header);
    virtual void insetFooterRendererInitializer(GroupHeader& footer);
    virtual void insetGroupedListInitializer(GroupedList& list);
    virtual void pickerListInitializer(PickerList& picker);
    // Styles the list that a picker opens. pickerListInitializer passes it on in a lambda, so it
    // isn't registered by name.
    void pickerPopUpList(List& list, bool tablet);

    /// Icons by state, the latter three of a selected button.
    struct ChoiceIcons {
        // radioInitializer and checkInitializer fill this by position. A new order here has to be
        // followed there, or icons land on the wrong states without any error.
        SkinTextures up, down, disabled, selectedUp, selectedDown, selectedDisabled;
    };
    // Sets the icons and then calls choiceLabel for the text. A theme with icons of its own can
    // call choiceLabel alone.
    void choice(ToggleButton& button, const ChoiceIcons& icons);
    void choiceLabel(ToggleButton& button, const TextFormat& format);
    virtual void radioInitializer(ToggleButton& radio);
    virtual void checkInitializer(ToggleButton& check);

    virtual void toggleSwitchInitializer(ToggleSwitch& toggle);
    virtual void numericStepperInitializer(NumericStepper& stepper);

    // The ground for text and search inputs. The input of a stepper sets its values without it.
    void baseTextInputInitializer(TextInput& input);
    virtual void textInputInitializer(TextInput& input);
    virtual void searchTextInputInitializer(TextInput& input);
    virtual void numericStepperTextInputInitializer(TextInput& input);

    void dots(PageIndicator& indicator, const SkinTextures& normal, const SkinTextures& selected, double gap);
    virtual void pageIndicatorInitializer(PageIndicator& indicator);
    virtual void pageIndicatorNewInitializer(PageIndicator& indicator);

    virtual void headerInitializer(Header& header);
    virtual void headerWithoutBackgroundInitializer(Header& header);
    virtual void alertHeaderWithoutBackgroundInitializer(Header& header);

    virtual void calloutInitializer(Callout& callout);
    virtual void horizontalScrollBarInitializer(ScrollBar& bar);
    virtual void verticalScrollBarInitializer(ScrollBar& bar);
    virtual void panelInitializer(Panel& panel);
    virtual void alertInitializer(Alert& alert);
    virtual void scrollContainerToolbarInitializer(ScrollContainer& container);

    /// Registers one of the looks above for a kind of control.
    template <class Kind, class Theme, class Takes> void look(const char* name, void (Theme::*style)(Takes&))
    {
        // The lambda holds a counted reference, so the theme lives at least as long as its
        // registered looks. The cast is unchecked, so `Theme` must be a class that this object
        // really is. Calls through a pointer to a virtual method reach the override. `Takes` may
        // be a base of `Kind`: radioInitializer takes a ToggleButton and serves Radio.
        Styles::set<Kind>(
            name, [theme = Ref<Theme>(static_cast<Theme*>(this)), style](Kind& control) { (theme.get()->*style)(control); });
    }

    // Null until initialize has found it, and again after disposal. skin reads it without a check,
    // so it can be called only in between.
    Ref<TextureAtlas> atlas;
    double scale = 1;  ///< of every size; only what floats above the screens follows the stage
    double scaleX = 1; ///< from the design's width to the screen's

    TextFormat headerTextFormat, lightUITextFormat, selectedUITextFormat, lightUIDisabledTextFormat;
    TextFormat darkUIDisabledTextFormat, lightCenteredUITextFormat, largeUIBrightTextFormat, largeUIDisabledTextFormat;
    TextFormat lightTextFormat, whiteTextFormat, disabledTextFormat, smallLightTextFormat, smallDisabledTextFormat;
    TextFormat largeDarkTextFormat, largeLightTextFormat, largeDisabledTextFormat;

    SkinTextures backgroundSkinTextures, backgroundInsetSkinTextures, backgroundDisabledSkinTextures;
    SkinTextures backgroundFocusedSkinTextures, backgroundPopUpSkinTextures, backgroundAlertSkinTextures;
    SkinTextures headerBackgroundSkinTexture;
    SkinTextures itemRendererUpSkinTextures, itemRendererSelectedSkinTextures;
    SkinTextures insetItemRendererFirstUpSkinTextures, insetItemRendererFirstSelectedSkinTextures;
    SkinTextures insetItemRendererLastUpSkinTextures, insetItemRendererLastSelectedSkinTextures;
    SkinTextures insetItemRendererSingleUpSkinTextures, insetItemRendererSingleSelectedSkinTextures;
    SkinTextures buttonUpSkinTextures, buttonDownSkinTextures, buttonDisabledSkinTextures;
    SkinTextures buttonSelectedUpSkinTextures, buttonSelectedDisabledSkinTextures;
    SkinTextures buttonCallToActionUpSkinTextures, buttonCallToActionDownSkinTextures;
    SkinTextures buttonQuietUpSkinTextures, buttonQuietDownSkinTextures;
    SkinTextures buttonDangerUpSkinTextures, buttonDangerDownSkinTextures;
    SkinTextures buttonBackUpSkinTextures, buttonBackDownSkinTextures, buttonForwardUpSkinTextures;
    SkinTextures tabDownSkinTextures, tabSelectedSkinTextures;
    SkinTextures horizontalScrollBarThumbSkinTextures, verticalScrollBarThumbSkinTextures;
    SkinTextures calloutTopArrowSkinTexture, calloutRightArrowSkinTexture, calloutBottomArrowSkinTexture,
        calloutLeftArrowSkinTexture;

    // The skins from here down have no stretched middle, and the looks make them without giving a
    // size.
    SkinTextures pickerListButtonIconTexture, pickerListItemSelectedIconTexture, searchIconTexture;
    SkinTextures radioUpIconTexture, radioDownIconTexture, radioDisabledIconTexture;
    SkinTextures radioSelectedUpIconTexture, radioSelectedDownIconTexture, radioSelectedDisabledIconTexture;
    SkinTextures checkUpIconTexture, checkDownIconTexture, checkDisabledIconTexture;
    SkinTextures checkSelectedUpIconTexture, checkSelectedDownIconTexture, checkSelectedDisabledIconTexture;
    SkinTextures pageIndicatorNormalSkinTexture, pageIndicatorSelectedSkinTexture;
    SkinTextures pageIndicatorNewNormalSkinTexture, pageIndicatorNewSelectedSkinTexture;

private:
    void makeFormats();
    void makeTextures();
    void registerLooks();

    // Weak, because a theme mustn't prolong the life of the container it watches.
    Weak<Container> container_;
    bool scaleToDPI_;
    int originalDPI_ = 0;
    TextFormat alertMsgTextFormat_, alertHeaderTitleTextFormat_;
};

} // namespace game
