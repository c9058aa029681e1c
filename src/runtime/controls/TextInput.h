#pragma once

#include "runtime/controls/Control.h"
#include "runtime/controls/Layout.h"
#include "runtime/display/TextField.h"

namespace rt {

enum class ReturnKey { Default, Next, Done };

/// A text editor with caret, selection, clipboard and input methods.
///
/// Length limit and allowed characters hold for what is typed, pasted or composed, not for texts set
/// by code. Events: "change" on every edit, "focusIn", "focusOut", "enter" (the return key),
/// "keyboardDown" once the keyboard has gone, after the touch that closed it.
class TextInput : public Control {
public:
    const std::string& text() const { return text_; }
    void setText(std::string text); ///< "change" when it differs
    void setTextQuietly(std::string text);
    void setPrompt(std::string prompt);
    void setMaxChars(int units); ///< 0 for no limit
    /// Characters as in "0-9a-z", or "^..." for those not allowed; empty for all.
    void setRestrict(std::string characters);
    void setMasked(bool masked);
    void setMultiline(bool multiline);
    void setEditable(bool editable);
    void setNumeric(bool numeric); ///< asks for a number keyboard
    void setReturnKey(ReturnKey key) { returnKey_ = key; }
    ReturnKey returnKey() const { return returnKey_; }

    bool hasFocus() const;
    void setFocus();
    void clearFocus();
    static TextInput* focused();

    void setFormat(const TextFormat& format);
    void setPromptFormat(const TextFormat& format);
    void setBackground(Ref<DisplayObject> skin);
    void setFocusedBackground(Ref<DisplayObject> skin);
    void setDisabledBackground(Ref<DisplayObject> skin);
    void setPadding(const Padding& padding);
    void setVAlign(VAlign align);

    // Called by the application's window.
    void typed(std::string_view text);
    void composing(std::string_view text);
    enum class Key { Left, Right, Up, Down, Home, End, Backspace, Delete, Return, SelectAll, Copy, Cut, Paste };
    void key(Key key, bool shift);

protected:
    void made() override;
    void layout() override;
    void onDispose() override;

private:
    struct Editor;
    std::string text_;
    ReturnKey returnKey_ = ReturnKey::Default;
    Ref<Object> editor_;
};

} // namespace rt
