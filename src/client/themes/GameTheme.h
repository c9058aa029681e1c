/*
 * Declares a theme that restyles controls on top of BaseTheme, whose constructors it inherits. One
 * group of methods overrides the hooks for setting up and for dressing rows, tabs, headers,
 * sliders and progress bars; the private looks take the control to dress by reference. Text
 * formats and textures are members, so the looks share them, while SkinTextures::make() gives each
 * control a new picture. A member therefore needs its texture before a look makes a skin from it.
 */
#pragma once

#include "client/themes/BaseTheme.h"

namespace game {

/// The game's own looks. Made once the resident atlases are loaded.
class GameTheme : public BaseTheme {
public:
    using BaseTheme::BaseTheme;

protected:
    void initialize() override;

    void itemRendererInitializer(ListRow& row) override;
    void tabInitializer(ToggleButton& tab) override;
    void headerRendererInitializer(GroupHeader& header) override;
    void sliderInitializer(Slider& slider) override;
    void progressBarInitializer(ProgressBar& bar) override;

private:
    void makeSkins();
    void registerGameLooks();

    void customButton(Button& button);
    void bigTab(ToggleButton& tab);
    void customTab(ToggleButton& tab);
    void skinTab(ToggleButton& tab, const TextFormat& format, double side, double gap);
    void sliderThumb(Button& thumb);

    // The skins come as pointers, unlike the fill of countdownBar(), so the signature lets a
    // caller pass null for a state.
    void row(ListRow& row, const SkinTextures* up, const SkinTextures* down, const SkinTextures* selected);
    void noExRow(ListRow& row);
    void selectableRow(ListRow& row);
    void noExGroupedRow(ListRow& row);
    void noSkinRow(ListRow& row);
    void redHeader(GroupHeader& header);
    void bareHeader(GroupHeader& header);
    void leftHeader(GroupHeader& header);

    void customLabel(Label& label);
    void blackSmallLabel(Label& label);
    void customCheck(ToggleButton& check);
    void customRadio(ToggleButton& radio);
    void customRadio1(ToggleButton& radio);
    void chooseIcons(ToggleButton& button);
    void customHeader(Header& header);
    void pageIndicator1(PageIndicator& indicator);
    void mailInput(TextInput& input);
    void noSkinInput(TextInput& input);

    // The purple, green and yellow bars below pass through here and differ in the fill alone, so a
    // change here reaches all three.
    void countdownBar(ProgressBar& bar, const SkinTextures& fill);
    void purpleBar(ProgressBar& bar) { countdownBar(bar, purple_); }
    void greenBar(ProgressBar& bar) { countdownBar(bar, green_); }
    void yellowBar(ProgressBar& bar) { countdownBar(bar, yellow_); }
    void greenProgressBar(ProgressBar& bar);
    void redProgressBar(ProgressBar& bar);

    TextFormat largeBrightTextFormat_, blackTextFormat_, tabbarTextFormat_, chosenTabTextFormat_, radionTextFormat_,
        radionTextFormat1_;
    SkinTextures greenButton_, greenButtonDown_, bigTabDown_, bigTabSelected_, thumbUp_, thumbDown_, thumbDisabled_;
    SkinTextures progressBack_, progressFill_, redFill_, trackDisabled_, barBack_, purple_, green_, yellow_, greenBack_,
        greenFill_;
    SkinTextures card_, cardSelected_, selector_, redTitle_, chooseNo_, chooseYes_, dot_, selectedDot_, mailInput_,
        mailInputFocused_;
};

} // namespace game
