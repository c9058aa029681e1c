#pragma once

#include <array>
#include <optional>

#include "runtime/controls/Control.h"
#include "runtime/controls/Skin.h"
#include "runtime/display/TextField.h"

namespace rt {

enum class ButtonState { Up, Down, Hover, Disabled };
enum class IconPosition { Left, Right, Top, Bottom };

/// A value for each state, picked as (state, selected), else the selected default, else the default.
template <class T> class ByState {
public:
    void setDefault(T value) { default_ = std::move(value); }
    void setSelectedDefault(T value) { selectedDefault_ = std::move(value); }
    void set(ButtonState state, T value, bool selected = false) { states_[selected][static_cast<int>(state)] = std::move(value); }
    T pick(ButtonState state, bool selected) const
    {
        if (const T& own = states_[selected][static_cast<int>(state)])
            return own;
        return selected && selectedDefault_ ? selectedDefault_ : default_;
    }
    bool empty() const
    {
        for (const auto& row : states_)
            for (const T& value : row)
                if (value)
                    return false;
        return !default_ && !selectedDefault_;
    }

private:
    T default_{}, selectedDefault_{};
    std::array<std::array<T, 4>, 2> states_{};
};

/// Event "triggered" (bubbles): pressed and released on it. It takes no touches while disabled.
/// A label too wide for the button wraps or is drawn smaller.
class Button : public Control {
public:
    explicit Button(std::string label = {});

    const std::string& label() const { return label_; }
    void setLabel(std::string label);

    ByState<Ref<DisplayObject>> skins; ///< call `invalidate()` after changing these once shown
    ByState<Ref<DisplayObject>> icons;
    ByState<std::optional<TextFormat>> formats;
    void setSkin(Ref<DisplayObject> skin); ///< the default one
    void setIcon(Ref<DisplayObject> icon);
    void setFormat(const TextFormat& format);

    void setIconPosition(IconPosition position);
    void setGap(double gap); ///< infinity pushes icon and label to the edges
    void setPadding(const Padding& padding);
    const Padding& padding() const { return padding_; }
    void setLabelOffset(double x, double y);
    void setAlignment(Align align, VAlign vAlign = VAlign::Middle);
    void setScaleWhenDown(double scale); ///< about the centre

    ButtonState state() const { return state_; }
    virtual bool selected() const { return false; }
    void setEnabled(bool enabled) override;
    DisplayObject* hitTest(Point local) override;

    template <class O, class M> void onTriggered(O* owner, M method) { on("triggered", owner, method); }

protected:
    void made() override;
    void layout() override;
    void leftStage() override;
    virtual void trigger();
    /// Whether a finger that began here is meant for this button, and not for something in it.
    virtual bool takes(DisplayObject* target) const;
    // Steps of the layout, for buttons with more in them.
    void showState(); ///< skin, icon and text format of the present state
    /// Places icon and label in a box; with NaN sides it only measures. Returns the size they need.
    Point layoutLabel(double width, double height);
    Point sizeWithSkin(Point need) const;
    void finish(Point size); ///< fits the skin, and sets the size
    Container& face() { return *face_; }

private:
    void onTouch(Event& event);
    void setState(ButtonState state);
    Point fitLabel(Point room);

    std::string label_;
    ButtonState state_ = ButtonState::Up;
    Ref<Container> face_; ///< skin, icon and label; scaled while pressed
    SkinSlot skin_, icon_;
    Ref<TextField> text_;
    IconPosition iconPosition_ = IconPosition::Left;
    double gap_ = 0;
    Padding padding_;
    Point labelOffset_;
    Align align_ = Align::Center;
    VAlign vAlign_ = VAlign::Middle;
    double scaleWhenDown_ = 1;
    int finger_ = -1;
};

/// Stays pressed. "change" comes when the value really changes, with data true when a hand did it.
class ToggleButton : public Button {
public:
    using Button::Button;
    bool selected() const override { return selected_; }
    void setSelected(bool selected);
    void setSelectedQuietly(bool selected);
    /// Off: a tap can't take the selection away (radio buttons, tabs).
    void setCanDeselect(bool can) { canDeselect_ = can; }

protected:
    void trigger() override;

private:
    void change(bool selected, bool byHand);
    bool selected_ = false;
    bool canDeselect_ = true;
};

class Check : public ToggleButton {
public:
    using ToggleButton::ToggleButton;
};

class Radio : public ToggleButton {
public:
    using ToggleButton::ToggleButton;
};

/// Keeps exactly one of its buttons selected, the first by default. Its maker must hold it: the buttons don't.
/// Event "change", with data true when a hand did it.
class ToggleGroup : public EventDispatcher {
public:
    void add(Ref<ToggleButton> button);
    void clear();
    int selectedIndex() const { return selected_; }
    void setSelectedIndex(int index);
    void setSelectedIndexQuietly(int index);
    const std::vector<Ref<ToggleButton>>& buttons() const { return buttons_; }

private:
    void onChange(Event& event);
    void select(int index, bool announce, bool byHand);
    std::vector<Ref<ToggleButton>> buttons_;
    int selected_ = -1;
};

} // namespace rt
