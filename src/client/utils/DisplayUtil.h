#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/Layout.h"
#include "runtime/data/Value.h"

namespace rt {
class GroupedList;
class List;
class NineSlice;
class ScrollContainer;
} // namespace rt

namespace game {

/// How a label looks and where it stands. A width of 0 is the text's own.
struct LabelOptions {
    double x = 0, y = 0;
    double size = 20;
    std::uint32_t color = 0xC8AD90;
    bool bold = false;
    Align align = Align::Left;
    bool wordWrap = false;
    bool shrinks = false; ///< a text wider than `width` takes smaller letters; with `wordWrap`, a word
    double width = 0;
};

/// How a coloured button looks and where it stands.
struct ButtonOptions {
    int type = 0;      ///< a colour of `DisplayUtil`; without one it is blue, or as `skin` says
    std::string skin;  ///< another picture
    std::string atlas; ///< where `skin` is
    double x = 0, y = 0;
    double width = 195, height = 60;
    double size = 22; ///< of the letters
    double scaleWhenDown = 0.97;
};

/// The same for a button of plain pictures, which give its size.
struct PictureButtonOptions {
    double x = 0, y = 0;
    double size = 20;
    std::uint32_t color = 0xFFFFFF;
    std::string disabled; ///< its picture while it can't be used
};

/// Makes controls with the game's looks:
///
///     DisplayUtil::createBtn1($("OK"), this, {this, &RewardPop::claim},
///                             {.type = DisplayUtil::BUTTON_GREEN, .x = 178, .y = 400});
class DisplayUtil {
public:
    static constexpr double BUTTON_SCALE_WHEN_DOWN = 0.97;

    static constexpr int BUTTON_BLUE = 1; ///< the usual one
    static constexpr int BUTTON_GREEN = 2;
    static constexpr int BUTTON_RED = 3; ///< deletes, cancels, refuses, attacks
    static constexpr int BUTTON_YELLOW = 4;
    static constexpr int BUTTON_PURPLE = 5;

    /// A coloured button of any size.
    static Ref<Button> createBtn1(const std::string& label, Container* parent = nullptr, const ButtonListener& listener = {},
                                  const ButtonOptions& options = {});
    /// Gives a button one of the colours, with its grey skin while disabled.
    static void colorBtn(Button& button, int type, double fontSize = 22);
    /// A button of plain pictures of the atlas "themes".
    static Ref<Button> createBtn(const std::string& label, const std::string& up, const std::string& down,
                                 const PictureButtonOptions& options = {});
    static Ref<Button> createIconBtn(const std::string& skin, const std::string& disabledSkin, const std::string& atlas,
                                     Container* parent = nullptr, const ButtonListener& listener = {},
                                     double scaleWhenDown = BUTTON_SCALE_WHEN_DOWN);
    /// A button that the theme styles.
    static Ref<Button> createButton(double width = 195, double height = 60, const std::string& styleName = "my-custom-button",
                                    const ButtonListener& listener = {});
    static Ref<Button> createPageBtn(double x, double y, const std::string& name);

    /// `createLabel($("Tax"), {.size = 22, .align = Align::Right, .width = 300})`
    static Ref<Label> createLabel(const std::string& text, const LabelOptions& options = {});

    /// What a list says while it has no rows, across a whole screen. Hidden at first.
    static Ref<Label> createEmptyNote(const std::string& text, double y);

    /// Acts when a touch ends on `sight`, which isn't a button.
    static void onTouched(DisplayObject* sight, std::function<void()> act);

    /// Acts when a row is tapped, as often as it is.
    static void onRowTapped(List& list, std::function<void(const Value& row)> act);

    /// Lists that fill a parent with an anchor layout.
    static Ref<List> createList(bool isSelectable = true, bool clipContent = false);
    static Ref<GroupedList> createGroupedList();

    static Ref<LayoutGroup> createVerticalLayoutGroup(double gap, Align horizontalAlign = Align::Center, double paddingTop = 0);
    static Ref<LayoutGroup> createHorizontalLayoutGroup(double gap, Align horizontalAlign = Align::Center,
                                                        VAlign verticalAlign = VAlign::Middle, double paddingLeft = 0);
    static Ref<ScrollContainer> createHorizontalScrollContainer(double gap, Align horizontalAlign = Align::Center);
    /// A frame as large as the texts in it need.
    static Ref<LayoutGroup> createTextBox();
    /// The box behind tips and blocks of text.
    static Ref<NineSlice> createRoundRect(double x, double y, double width, double height, double alpha);
};

} // namespace game
