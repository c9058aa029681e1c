/*
 * Text reaches an input by code, typing, pasting and keys, and the tests compare the text, the
 * clipboard and the order of events. The fixture puts one input in the stage's corner and listens
 * to it from the start, so events from a test's own setup are in the record too. The focus is
 * shared between inputs, and the keyboard's going down is an event of its own that can come later
 * than the loss of focus.
 */
#include "Fixture.h"

#include "runtime/controls/TextInput.h"

namespace {

struct InputTest : ControlsTest {
    InputTest()
    {
        input = stage->addNew<TextInput>();
        input->resize(200, 40);
        for (const char* type : {"change", "focusIn", "focusOut", "enter", "keyboardDown"})
            ear.hear(input, type);
    }
    Ref<TextInput> input;
    Ear ear;
};

using Key = TextTarget::Key;

} // namespace

TEST_F(InputTest, LimitsHoldForHandsAndNotForCode)
{
    struct {
        const char* name;
        // A hyphen between two characters makes a range, a leading ^ turns the set round, and a
        // hyphen at the end or after a backslash stands for itself.
        const char* restrict;
        // 0 means no limit. The count is in UTF-16 units: the emoji takes two, so after "ab" it
        // fits into 4 but is dropped whole at 3.
        int maxChars;
        bool multiline;
        const char* before; // set by code
        const char* typed;
        const char* after;
    } const cases[] = {
        {"digits", "0-9", 0, false, "", "1a2-3", "123"},
        {"none of these", "^a-c-", 0, false, "", "abcd-e", "de"},
        {"a real hyphen", "a\\-z", 0, false, "", "a-bz", "a-z"},
        {"ideographs", "一-龥", 0, false, "", "a你b好", "你好"},
        {"cut at the limit", "", 4, false, "ab", "cdef", "abcd"},
        {"full", "", 4, false, "abcdef", "g", "abcdef"},
        {"a pair of units is not split", "", 3, false, "ab", "😀", "ab"},
        {"a pair that fits", "", 4, false, "ab", "😀", "ab😀"},
        {"code may set anything", "0-9", 2, false, "abcdef", "", "abcdef"},
        {"one line", "", 0, false, "", "a\r\nb\tc", "abc"},
        {"several lines", "", 0, true, "", "a\r\nb", "a\nb"},
        {"broken bytes", "", 0, false, "", "a\xFF", "a\xEF\xBF\xBD"},
    };
    // One input serves all the runs, so the rules are set anew each time. They are in force before
    // setText, which shows that code is not bound by them: "abcdef" stays whole under a limit of
    // 4.
    for (const auto& c : cases) {
        for (const bool paste : {false, true}) {
            SCOPED_TRACE(testing::Message() << c.name << (paste ? ", pasted" : ""));
            input->setRestrict(c.restrict);
            input->setMaxChars(c.maxChars);
            input->setMultiline(c.multiline);
            input->setText(c.before);
            input->composing(c.typed); // an input method shows what it likes until it is done
            EXPECT_EQ(input->text(), c.before);
            // Ends the composition, so that the text below comes from typing or pasting alone.
            input->composing("");
            if (paste) {
                Device::get().setClipboard([&] { return c.typed; });
                input->key(Key::Paste, false);
            } else {
                input->typed(c.typed);
            }
            EXPECT_EQ(input->text(), c.after);
        }
    }
}

TEST_F(InputTest, KeysEdit)
{
    // The cursor stands at the end after setText. One step left puts it before c, and Backspace
    // then takes the whole emoji, not half a pair.
    input->setText("a😀c");
    input->key(Key::Left, false);
    input->key(Key::Backspace, false);
    EXPECT_EQ(input->text(), "ac");
    input->key(Key::Home, false);
    input->key(Key::Delete, false);
    EXPECT_EQ(input->text(), "c");
    input->typed("xy");
    // With true the key extends the selection: y is selected, and z replaces it.
    input->key(Key::Left, true);
    input->typed("z");
    EXPECT_EQ(input->text(), "xzc");
    input->key(Key::SelectAll, false);
    input->key(Key::Cut, false);
    EXPECT_EQ(input->text(), "");
    EXPECT_EQ(Device::get().clipboard(), "xzc");

    input->setText("secret");
    input->setMasked(true);
    input->key(Key::SelectAll, false);
    input->key(Key::Copy, false);
    // Still the earlier cut: masked text must not reach the clipboard.
    EXPECT_EQ(Device::get().clipboard(), "xzc");
    ear.heard.clear();
    input->key(Key::Return, false);
    EXPECT_EQ(ear.heard, Heard{"enter"});
}

TEST_F(InputTest, ChangeComesWithEveryRealEdit)
{
    // Of these six calls two count: the first setText and the typed "c". The same text again, a
    // quiet set, empty typing and a cursor move report nothing.
    input->setText("a");
    input->setText("a");
    input->setTextQuietly("b");
    input->typed("c");
    input->typed("");
    input->key(Key::Right, false);
    EXPECT_EQ(ear.heard, (Heard{"change", "change"}));
}

TEST_F(InputTest, APressElsewhereTakesTheFocusFirstAndTheKeyboardLast)
{
    auto button = stage->addNew<Button>();
    button->setSkin(box(100, 100));
    button->moveTo(300, 300);
    ear.hear(button, "triggered");
    tap(Point{10, 10});
    EXPECT_EQ(TextInput::focused(), input);
    tap(Point{350, 350});
    // The input's focusOut comes before the button's trigger, so code that runs on leaving the
    // input is done before the button acts.
    EXPECT_EQ(ear.heard, (Heard{"focusIn", "focusOut", "triggered", "keyboardDown"}));
    EXPECT_FALSE(TextInput::focused());
}

TEST_F(InputTest, TheFocusMovesByCodeAndEndsWithTheInput)
{
    auto other = stage->addNew<TextInput>();
    ear.hear(other, "focusIn");
    input->setFocus();
    // The old input loses the focus before the new one gains it. No keyboardDown may follow, even
    // after the loop settles.
    other->setFocus(); // the keyboard stays up
    Loop::get().settle();
    EXPECT_EQ(ear.heard, (Heard{"focusIn", "focusOut", "focusIn"}));
    other->clearFocus();
    EXPECT_FALSE(TextInput::focused());
    // The ear hears keyboardDown from this input and not from the other, so this one must be the
    // last to hold the focus.
    input->setFocus();
    input->clearFocus();
    Loop::get().settle();
    EXPECT_EQ(ear.heard.back(), "keyboardDown");

    other->setFocus();
    // Disposal while focused must not leave the shared focus on a dead input.
    other->dispose();
    EXPECT_FALSE(TextTarget::focused());
    input->setEditable(false);
    input->setFocus();
    EXPECT_FALSE(TextTarget::focused());
}
