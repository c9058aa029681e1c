/*
 * Edits a text by keys, input methods, clipboard and touch, and shows it with caret, selection and
 * prompt. Typed and pasted text passes allowed() and replaceSelection() on its way to
 * changeText(), where texts set by code arrive too and text_ is replaced. From there showText()
 * fills the field and invalidates, and layout() sizes the box, scrolls the text and places the
 * caret. An input that loses the focus to a press elsewhere goes on listening to the stage until
 * that finger lifts, and then reports the keyboard as gone.
 */
#include "runtime/controls/TextInput.h"

#include <algorithm>
#include <cmath>

#include "runtime/core/Loop.h"
#include "runtime/core/Tween.h"
#include "runtime/data/Text.h"
#include "runtime/device/Device.h"
#include "runtime/display/Stage.h"

namespace rt {
namespace {

constexpr double kCaretWidth = 2;
constexpr double kBlinkSeconds = 0.5;
constexpr double kSelectDistance = 10; // a finger that trembles selects nothing
constexpr std::uint32_t kSelectionColor = 0x4A90D9;

/// The next character of well-formed UTF-8.
char32_t take(std::string_view& text)
{
    // The first byte gives the length, and its marker bits are masked off: for the bytes C3 A9 the
    // length is 2, C3 & 1F is 3, and 3 << 6 | 29 is E9, "é". The text must not be empty. A
    // character cut off at the end is read only as far as it goes.
    const auto first = static_cast<unsigned char>(text.front());
    const std::size_t length = std::min<std::size_t>(text.size(), first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4);
    char32_t c = length == 1 ? first : first & (0xFF >> (length + 1));
    for (std::size_t i = 1; i < length; ++i)
        c = c << 6 | (text[i] & 0x3F);
    text.remove_prefix(length);
    return c;
}

/// Whether `c` is in a set as "0-9a-z" or "^...". A backslash takes the next character as it is.
bool matches(std::string_view set, char32_t c)
{
    const bool inverted = set.starts_with('^');
    if (inverted)
        set.remove_prefix(1);
    const auto next = [&] {
        const char32_t each = take(set);
        return each == '\\' && !set.empty() ? take(set) : each;
    };
    while (!set.empty()) {
        const char32_t from = next();
        char32_t to = from;
        // A '-' makes a range only with a character on both sides. In "a-" it comes last, so the
        // next round reads it as a character of its own.
        if (set.size() > 1 && set.front() == '-') {
            set.remove_prefix(1);
            to = next();
        }
        if (c >= from && c <= to)
            return !inverted;
    }
    return inverted;
}

} // namespace

void TextInput::made()
{
    Control::made();
    window_ = make<Container>();
    marks_ = make<Container>();
    prompt_ = make<TextField>(0, 0);
    field_ = make<TextField>(0, 0);
    field_->setWordWrap(false);
    caretMark_ = make<Quad>(kCaretWidth, 1);
    caretMark_->setVisible(false);
    // Added from back to front: the selection lies behind the text, the caret before it.
    for (DisplayObject* part : {static_cast<DisplayObject*>(marks_), static_cast<DisplayObject*>(prompt_),
                                static_cast<DisplayObject*>(field_), static_cast<DisplayObject*>(caretMark_)})
        window_->add(part);
    window_->setTouchable(false);
    add(window_);
    on(TouchEvent::kType, this, &TextInput::onTouch);
}

// ---------------------------------------------------------------- settings

void TextInput::setText(std::string text) { changeText(text::repair(text), std::string::npos, true); }
void TextInput::setTextQuietly(std::string text) { changeText(text::repair(text), std::string::npos, false); }
void TextInput::setMaxChars(int units) { maxChars_ = units; }
// Holds for what is typed from now on; the text already there isn't filtered again.
void TextInput::setRestrict(std::string characters) { restrict_ = text::repair(characters); }
void TextInput::setNumeric(bool numeric) { numeric_ = numeric; }

void TextInput::setPrompt(std::string prompt)
{
    prompt_->setText(std::move(prompt));
    invalidate();
}

void TextInput::setMasked(bool masked)
{
    // The field holds either the text or the dots, so it has to be filled anew.
    masked_ = masked;
    showText();
}

void TextInput::setMultiline(bool multiline)
{
    multiline_ = multiline;
    if (multiline)
        vAlign_ = VAlign::Top;
    field_->setWordWrap(multiline);
    invalidate();
}

void TextInput::setEditable(bool editable)
{
    editable_ = editable;
    if (!editable)
        clearFocus();
}

void TextInput::setEnabled(bool enabled)
{
    Control::setEnabled(enabled);
    if (!enabled)
        clearFocus();
}

void TextInput::setFormat(const TextFormat& format)
{
    field_->setFormat(format);
    caretMark_->setColor(format.color);
    invalidate();
}

void TextInput::setPromptFormat(const TextFormat& format)
{
    prompt_->setFormat(format);
    invalidate();
}

void TextInput::setBackground(Ref<DisplayObject> skin)
{
    background_ = std::move(skin);
    invalidate();
}

void TextInput::setFocusedBackground(Ref<DisplayObject> skin)
{
    focusedBackground_ = std::move(skin);
    invalidate();
}

void TextInput::setDisabledBackground(Ref<DisplayObject> skin)
{
    disabledBackground_ = std::move(skin);
    invalidate();
}

void TextInput::setIcon(Ref<DisplayObject> icon)
{
    icon_ = std::move(icon);
    invalidate();
}

void TextInput::setGap(double gap)
{
    gap_ = gap;
    invalidate();
}

void TextInput::setPadding(const Padding& padding)
{
    padding_ = padding;
    invalidate();
}

// ---------------------------------------------------------------- focus

TextInput* TextInput::focused() { return dynamic_cast<TextInput*>(TextTarget::focused()); }

void TextInput::setFocus()
{
    Stage* top = stage();
    if (hasFocus() || !top || !enabled() || !editable_)
        return;
    // Handlers of the focus events may let go of this input while it is still at work here.
    const Ref<TextInput> hold(this);
    // The other input goes through loseFocus() and not clearFocus(), which would also plan its
    // keyboardGone().
    if (const Ref<TextInput> other = focused())
        other->loseFocus();
    TextTarget::focus(this);
    closingFinger_ = -1;
    top->on("beforeTouch", this, &TextInput::beforeStageTouch);
    top->on("afterTouch", this, &TextInput::afterStageTouch);
    Tween::stopAll(caretMark_);
    // A hard blink, not a fade: alpha is 1 while the value is below 0.5, and 0 from there on.
    Tween::to(caretMark_, kBlinkSeconds)
        .value(0, 1, [mark = caretMark_.get()](double part) { mark->setAlpha(part < 0.5 ? 1 : 0); })
        .repeat(true);
    invalidate();
    dispatchWith("focusIn");
}

void TextInput::clearFocus()
{
    if (!hasFocus())
        return;
    // "focusOut" goes out at once, the check for "keyboardDown" waits for the loop, so that
    // another input can take the focus in between. A handler of "focusOut" may have disposed this
    // one, hence the test.
    loseFocus();
    if (!disposed())
        Loop::get().after(0, this, [this] { keyboardGone(); });
}

void TextInput::loseFocus()
{
    if (!hasFocus())
        return;
    // An unfinished composition is dropped; it doesn't become part of the text.
    if (!composed_.empty())
        composing({});
    TextTarget::focus(nullptr);
    finger_ = -1;
    // Without focus there is no selection. This and the rest is settled before "focusOut", whose
    // handlers may already set the focus again.
    anchor_ = caret_;
    Tween::stopAll(caretMark_);
    invalidate();
    dispatchWith("focusOut");
}

/// Another input may have taken the keyboard over meanwhile.
void TextInput::keyboardGone()
{
    closingFinger_ = -1;
    // The focus came back meanwhile, so the stage listeners are still needed.
    if (hasFocus())
        return;
    if (Stage* top = stage())
        top->off(this);
    if (!TextTarget::focused())
        dispatchWith("keyboardDown");
}

/// A press elsewhere takes the focus before it acts, and the keyboard goes after it has acted.
void TextInput::beforeStageTouch(Event& event)
{
    if (!hasFocus())
        return;
    for (const Touch& touch : static_cast<TouchEvent&>(event).touches) {
        if (touch.phase != TouchPhase::Began || touch.target->isInside(this))
            continue;
        // Noted before loseFocus(): a handler of "focusOut" may focus this input again, and
        // setFocus() must then have the last word on the finger.
        closingFinger_ = touch.id;
        return loseFocus();
    }
}

void TextInput::afterStageTouch(Event& event)
{
    for (const Touch& touch : static_cast<TouchEvent&>(event).touches)
        if (touch.id == closingFinger_ && touch.phase == TouchPhase::Ended)
            return keyboardGone();
}

void TextInput::leftStage()
{
    clearFocus();
    // loseFocus() returns early for an input without focus, so the finger is let go here as well.
    finger_ = -1;
    Control::leftStage();
}

void TextInput::onDispose()
{
    // Released directly, without the events and the delayed call that clearFocus() would bring.
    if (hasFocus())
        TextTarget::focus(nullptr);
    Control::onDispose();
}

void TextInput::onTouch(Event& event)
{
    const auto& touches = static_cast<TouchEvent&>(event);
    if (!enabled() || !editable_)
        return;
    // One finger at a time sets the caret. While it is down, other fingers are passed over.
    if (finger_ < 0) {
        if (const Touch* touch = touches.first(this, TouchPhase::Began)) {
            finger_ = touch->id;
            setFocus();
            moveCaret(unitAt(*touch), false);
        }
        return;
    }
    for (const Touch& touch : touches.touches) {
        if (touch.id != finger_)
            continue;
        // Measured from where the finger went down: 6 across and 8 down make exactly 10 and select
        // nothing yet. Beyond that the caret follows the finger and the anchor stays.
        if (touch.phase == TouchPhase::Ended)
            finger_ = -1;
        else if (std::hypot(touch.stage.x - touch.beganStage.x, touch.stage.y - touch.beganStage.y) > kSelectDistance)
            moveCaret(unitAt(touch), true);
        return;
    }
}

// ---------------------------------------------------------------- editing

void TextInput::typed(std::string_view text)
{
    const Ref<TextInput> hold(this);
    // What is typed takes the place of the composition. showText() is called below even though
    // changeText() does so, because replaceSelection() may return without a change and the
    // composed text would stay in sight.
    composed_.clear();
    const std::string taken = allowed(text);
    replaceSelection(taken);
    showText();
    if (taken != text)
        dispatchWith("refused");
}

void TextInput::composing(std::string_view text)
{
    // Composed text is only shown at the caret; text_ doesn't hold it until it arrives through
    // typed().
    composed_ = text::repair(text);
    showText();
}

std::string TextInput::allowed(std::string_view text) const
{
    std::string result;
    // A pair of carriage return and line feed becomes one line break, so it takes one unit and one
    // step of the caret.
    const std::string clean = text::replaceAll(text::repair(text), "\r\n", "\n");
    for (std::string_view rest = clean; !rest.empty();) {
        const std::string_view before = rest;
        const char32_t c = take(rest);
        // Line breaks depend on multiline_ alone and are never looked up in restrict_. Other
        // control characters, tabs among them, are dropped even without a restriction. With "0-9",
        // the text "a1b2" comes out as "12".
        if (c == '\n' || c == '\r' ? !multiline_ : c < ' ' || c == 0x7F || (!restrict_.empty() && !matches(restrict_, c)))
            continue;
        result += before.substr(0, before.size() - rest.size());
    }
    return result;
}

void TextInput::replaceSelection(std::string_view text)
{
    const std::size_t from = std::min(caret_, anchor_), to = std::max(caret_, anchor_);
    const std::string before = text::sub(text_, 0, from), after = text::sub(text_, to);
    std::string added(text);
    if (maxChars_ > 0) {
        // The selected part doesn't count, as it is about to go. With a limit of 5 and "bc"
        // selected in "abcd", 2 units are used and 3 are free: typing "xyzw" gives "axyzd" with
        // the caret at 4.
        const std::size_t used = text::length(before) + text::length(after);
        const auto limit = static_cast<std::size_t>(maxChars_);
        added = text::sub(added, 0, limit > used ? limit - used : 0);
        // Nothing fits, so the selection stays too. An empty `text` is a deletion and goes on.
        if (added.empty() && !text.empty())
            return;
    }
    changeText(before + added + after, from + text::length(added), true);
}

void TextInput::changeText(std::string text, std::size_t caret, bool announce)
{
    const bool changes = text != text_;
    text_ = std::move(text);
    // Callers pass npos for the end. The selection collapses with every new text.
    caret_ = anchor_ = std::min(caret, text::length(text_));
    showText();
    // Sent last, when text, caret and field agree; a handler may set another text.
    if (changes && announce)
        dispatchWith("change");
}

std::string TextInput::selectedText() const
{
    const std::size_t from = std::min(caret_, anchor_);
    return text::sub(text_, from, std::max(caret_, anchor_) - from);
}

// Characters of two units are passed in one step.
std::size_t TextInput::unitBefore(std::size_t unit) const { return unit ? text::length(text::sub(text_, 0, unit - 1)) : 0; }

std::size_t TextInput::unitAfter(std::size_t unit) const
{
    // One unit cut out of a two-unit character comes back empty, which tells the two kinds apart.
    // It is empty at the end of the text as well, where the minimum keeps the result in range.
    const std::size_t next = text::sub(text_, unit, 1).empty() ? unit + 2 : unit + 1;
    return std::min(next, text::length(text_));
}

void TextInput::moveCaret(std::size_t unit, bool select)
{
    caret_ = std::min(unit, text::length(text_));
    if (!select)
        anchor_ = caret_;
    invalidate();
}

void TextInput::moveCaretByLine(int lines, bool select)
{
    const Rect caret = field_->caretRect(caret_);
    // Aims at the middle of the line to reach: from a caret at y 40, 20 high, one line up is 30
    // and one down is 70. Above the first line the caret goes to the start, below the last to the
    // end. The column isn't remembered; each step starts from the caret's present x.
    const double y = caret.y + caret.height * (lines + 0.5);
    moveCaret(y < 0 ? 0 : y > field_->height() ? std::string::npos : field_->unitAt({caret.x, y}), select);
}

void TextInput::key(Key key, bool shift)
{
    const Ref<TextInput> hold(this);
    const std::size_t from = std::min(caret_, anchor_), to = std::max(caret_, anchor_);
    const bool selection = from != to;
    switch (key) {
    // Without shift, an arrow first collapses the selection to the side it points to.
    case Key::Left: return moveCaret(selection && !shift ? from : unitBefore(caret_), shift);
    case Key::Right: return moveCaret(selection && !shift ? to : unitAfter(caret_), shift);
    case Key::Up: return moveCaretByLine(-1, shift);
    case Key::Down: return moveCaretByLine(1, shift);
    case Key::Home: return moveCaret(0, shift);
    case Key::End: return moveCaret(std::string::npos, shift);
    case Key::Backspace:
        // Selects the character to be removed, so that one path serves both cases. At the start of
        // the text the range is empty and no "change" follows.
        if (!selection)
            anchor_ = unitBefore(caret_);
        return replaceSelection({});
    case Key::Delete:
        if (!selection)
            anchor_ = unitAfter(caret_);
        return replaceSelection({});
    case Key::Return:
        if (multiline_ && returnKey_ == ReturnKey::Default)
            return typed("\n");
        dispatchWith("enter");
        return;
    case Key::SelectAll: anchor_ = 0; return moveCaret(std::string::npos, true);
    case Key::Copy:
    case Key::Cut:
        // The content of a masked input doesn't go to the clipboard, and so can't be cut either.
        if (!selection || masked_)
            return;
        Device::get().setClipboard([text = selectedText()] { return text; });
        if (key == Key::Cut)
            replaceSelection({});
        return;
    // Pasting is typing: the same filter and limit apply.
    case Key::Paste: return typed(Device::get().clipboard());
    }
}

// ---------------------------------------------------------------- showing

void TextInput::showText()
{
    const auto shown = [this](const std::string& part) {
        if (!masked_)
            return part;
        std::string dots;
        // One dot for each unit, not for each character, so that a position in the dots is the
        // same position in text_.
        for (std::size_t i = text::length(part); i > 0; --i)
            dots += "•";
        return dots;
    };
    if (composed_.empty())
        field_->setText(shown(text_));
    else
        field_->setMarkup(TextField::escape(shown(text::sub(text_, 0, caret_))) + "<u>" + TextField::escape(composed_) + "</u>" +
                          TextField::escape(shown(text::sub(text_, caret_))));
    invalidate();
}

void TextInput::layout()
{
    // A missing disabled or focused skin falls back to the plain background.
    DisplayObject* skin = !enabled() && disabledBackground_  ? disabledBackground_
                          : hasFocus() && focusedBackground_ ? focusedBackground_
                                                             : background_;
    skin_.show(*this, skin, 0);
    iconSlot_.show(*this, icon_, skin_.shown() ? 1 : 0);

    // placeText() has stretched the field to the room of the last layout; this undoes it before
    // the text is measured.
    field_->resize(0, 0);
    const double left = padding_.left + (icon_ ? icon_->width() + gap_ : 0);
    const Point own = skin_.ownSize();
    const double texts = left + std::max(field_->width(), prompt_->width()) + padding_.right;
    const Point size = sizeFor(own.x > 0 ? own.x : texts, // the box doesn't grow with what is typed
                               std::max(own.y, padding_.top + field_->height() + padding_.bottom));
    skin_.fit(size.x, size.y);
    if (icon_)
        placeAt(*icon_, padding_.left, (size.y - icon_->height()) / 2);

    // Never negative, even when padding and icon need more than the whole box.
    const Point room{std::max(0.0, size.x - left - padding_.right), std::max(0.0, size.y - padding_.top - padding_.bottom)};
    window_->moveTo(left, padding_.top);
    window_->setClipRect(Rect{0, 0, room.x, room.y});
    // The caret and the selection take their place from the field, so the text goes first.
    placeText(room);
    placeCaret(room);
    setActualSize(size.x, size.y);
}

void TextInput::placeText(Point room)
{
    // A single line is at least as wide as the room and grows beyond it, to be scrolled; several
    // lines wrap at the room.
    field_->resize(multiline_ ? room.x : std::max(room.x, field_->width()), 0);
    prompt_->setWordWrap(multiline_);
    prompt_->resize(room.x, 0);
    prompt_->setVisible(text_.empty() && composed_.empty());
    const auto top = [&](double height) { return std::floor(roomBefore(vAlign_, std::max(0.0, room.y - height))); };
    prompt_->moveTo(0, top(prompt_->height()));

    // The caret stays in sight; without it, the start of the text.
    const Rect caret = hasFocus() ? field_->caretRect(caret_ + text::length(composed_)) : Rect{};
    // Scrolls no further than needed to show `from` to `to`. With a view of 100, a caret from 150
    // to 152 moves 0 to 52. The inner maximum keeps the bounds of the clamp in order when the
    // caret is larger than the view; the second clamp stops at the ends of the text.
    const auto follow = [](double scrolled, double from, double to, double view, double full) {
        scrolled = std::clamp(scrolled, to - view, std::max(to - view, from));
        return std::clamp(scrolled, 0.0, std::max(0.0, full - view));
    };
    // The caret's width is added so that it still fits behind the last character.
    scrolled_ = {follow(scrolled_.x, caret.x, caret.x + kCaretWidth, room.x, field_->width() + kCaretWidth),
                 follow(scrolled_.y, caret.y, caret.y + caret.height, room.y, field_->height())};
    field_->moveTo(-scrolled_.x, top(field_->height()) - scrolled_.y);
}

void TextInput::placeCaret(Point room)
{
    const Rect caret = field_->caretRect(caret_ + text::length(composed_));
    caretMark_->setVisible(hasFocus() && caret_ == anchor_);
    caretMark_->resize(kCaretWidth, caret.height);
    caretMark_->moveTo(field_->x() + caret.x, field_->y() + caret.y);
    marks_->removeChildren(true);
    // The marks share the field's origin, so markSelection() can use its coordinates unchanged and
    // they scroll along.
    marks_->moveTo(field_->x(), field_->y());
    if (caret_ != anchor_ && hasFocus())
        markSelection(std::max(room.x, field_->width()));
}

void TextInput::markSelection(double width)
{
    const Rect from = field_->caretRect(std::min(caret_, anchor_)), to = field_->caretRect(std::max(caret_, anchor_));
    const auto mark = [&](double x, double y, double right, double bottom) {
        if (right > x && bottom > y)
            marks_->addNew<Quad>(right - x, bottom - y, kSelectionColor)->moveTo(x, y);
    };
    // Half a line of tolerance: on one line the two carets may differ a little in y.
    if (to.y < from.y + from.height / 2)
        return mark(from.x, from.y, to.x, from.y + from.height);
    mark(from.x, from.y, width, from.y + from.height);
    mark(0, from.y + from.height, width, to.y);
    mark(0, to.y, to.x, to.y + to.height);
}

std::size_t TextInput::unitAt(const Touch& touch) const
{
    // A pending layout could still move or scroll the field under the finger.
    validate();
    return field_->unitAt(touch.in(field_));
}

Rect TextInput::caretOnStage() const
{
    validate();
    return caretMark_->bounds(nullptr);
}

} // namespace rt
