#pragma once

#include "runtime/controls/Control.h"
#include "runtime/controls/Skin.h"
#include "runtime/display/TextField.h"
#include "runtime/display/TextTarget.h"

namespace rt {

struct Touch;

enum class ReturnKey { Default, Next, Done };

/// A text editor with caret, selection, clipboard and input methods.
///
/// Length limit and allowed characters hold for what is typed, pasted or composed, not for texts set
/// by code. Events: "change" on every edit, "refused" when typed characters were left out, "focusIn", "focusOut", "enter" (the return key),
/// "keyboardDown" once the keyboard has gone, after the touch that closed it.
class TextInput : public Control, public TextTarget {
public:
    const std::string& text() const { return text_; }
    void setText(std::string text); ///< "change" when it differs
    void setTextQuietly(std::string text);
    void setPrompt(std::string prompt);
    void setMaxChars(int units); ///< 0 for no limit
    /// Characters as in "0-9a-z", or "^..." for those not allowed; empty for all.
    void setRestrict(std::string characters);
    void setMasked(bool masked);
    void setMultiline(bool multiline); ///< also puts the text at the top
    void setEditable(bool editable);
    void setNumeric(bool numeric); ///< asks for a number keyboard
    bool numeric() const { return numeric_; }
    void setReturnKey(ReturnKey key) { returnKey_ = key; }
    ReturnKey returnKey() const { return returnKey_; }

    bool hasFocus() const { return focused() == this; }
    void setFocus();
    void clearFocus();
    static TextInput* focused();

    void setFormat(const TextFormat& format);
    void setPromptFormat(const TextFormat& format);
    void setBackground(Ref<DisplayObject> skin);
    void setFocusedBackground(Ref<DisplayObject> skin);
    void setDisabledBackground(Ref<DisplayObject> skin);
    void setIcon(Ref<DisplayObject> icon); ///< left of the text
    void setGap(double gap);               ///< between icon and text
    void setPadding(const Padding& padding);
    void setEnabled(bool enabled) override;

    using Key = TextTarget::Key;
    void typed(std::string_view text) override;
    void composing(std::string_view text) override;
    void key(Key key, bool shift) override;
    Rect caretOnStage() const override;

protected:
    void made() override;
    void layout() override;
    void leftStage() override;
    void onDispose() override;

private:
    void onTouch(Event& event);
    void beforeStageTouch(Event& event);
    void afterStageTouch(Event& event);
    void loseFocus();
    void keyboardGone();

    void replaceSelection(std::string_view text);
    void changeText(std::string text, std::size_t caret, bool announce);
    std::string allowed(std::string_view text) const;
    void moveCaret(std::size_t unit, bool select);
    void moveCaretByLine(int lines, bool select);
    std::size_t unitBefore(std::size_t unit) const;
    std::size_t unitAfter(std::size_t unit) const;
    std::size_t unitAt(const Touch& touch) const;
    std::string selectedText() const;

    void showText();
    void placeText(Point room);
    void placeCaret(Point room);
    void markSelection(double width);

    std::string text_, composed_, restrict_;
    std::size_t caret_ = 0, anchor_ = 0; ///< in UTF-16 units; the selection lies between them
    int maxChars_ = 0;
    int finger_ = -1;        ///< that sets the caret
    int closingFinger_ = -1; ///< that took the focus away
    bool masked_ = false, multiline_ = false, editable_ = true, numeric_ = false;
    ReturnKey returnKey_ = ReturnKey::Default;

    Ref<DisplayObject> background_, focusedBackground_, disabledBackground_, icon_;
    SkinSlot skin_, iconSlot_;
    Ref<Container> window_; ///< clips the text
    Ref<Container> marks_;  ///< behind the selected text
    Ref<TextField> field_, prompt_;
    Ref<Quad> caretMark_;
    Point scrolled_; ///< of a text larger than the window
    Padding padding_;
    double gap_ = 0;
    VAlign vAlign_ = VAlign::Middle;
};

} // namespace rt
