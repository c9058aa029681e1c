// Nothing here depends on the widths of the fonts.
#include "Screen.h"

#include "runtime/data/Text.h"
#include "runtime/display/GlyphPages.h"
#include "runtime/display/TextField.h"

using namespace rt;

namespace {

// Each row is read by readMarkup, and its spans are written out as one string, so a single
// comparison covers their number, order, range and style.
TEST(Markup, readsWhatItKnows)
{
    struct Case {
        const char* markup;
        const char* text;
        const char* spans; ///< from-to and what is set
    };
    // Offsets count in the text without its tags, and the end is exclusive: in "a<b>b</b>c" the
    // bold part is 1-2 of "abc". A value that can't be read sets nothing, and a font tag left with
    // no values gives no span. A tag that stays open runs to the end of the text. Entities are
    // decoded once, so "&amp;amp;" gives "&amp;", and an unknown one stays as written. Nested
    // spans come outermost first.
    const Case cases[] = {
        {"plain", "plain", ""},
        {"a<b>b</b>c", "abc", "1-2 b"},
        {"<font color='#FF8000' size=\"30\">x<u>y</u></font>", "xy", "0-2 ff8000 30;1-2 u"},
        {"<FONT COLOR=#ff0000>x</FONT>", "x", "0-1 ff0000"},
        {"<font color='red' size='-3'>x</font>", "x", ""},
        {"<font bgcolor='#112233'>x</font>", "x", ""},
        {"<font color='#1234567'>x</font>", "x", ""},
        {"a<br/>b<br>c", "a\nb\nc", ""},
        {"<p>a</p><p>b</p>", "a\nb", ""},
        {"a<ul><li>b</li><li>c</li></ul>d", "a\n• b\n• c\nd", ""},
        {"1 < 2 & 3 > 2", "1 < 2 & 3 > 2", ""},
        {"&lt;b&gt; &amp;amp; &#20013;&#x4E2D; &nope; &#0;", "<b> &amp; 中中 &nope; \xEF\xBF\xBD", ""},
        {"<font color='#112233'><font color='#445566'>x</font></font>", "x", "0-1 112233;0-1 445566"},
        {"<b>open", "open", "0-4 b"},
        {"</b>closed</i>", "closed", ""},
        {"<b><i>crossed</b></i>", "crossed", "0-7 b;0-7 i"},
        {"<img src='a'/><script>x</script>", "x", ""},
        {"cut <font color='", "cut <font color='", ""},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.markup);
        const MarkedText read = readMarkup(each.markup);
        EXPECT_EQ(read.text, each.text);
        std::string spans;
        for (const TextSpan& span : read.spans) {
            // Eight bytes take the blank, six hex digits and the closing zero. Without a color the
            // buffer stays empty and adds nothing to the line.
            char color[8] = "";
            if (span.color)
                std::snprintf(color, sizeof(color), " %06x", *span.color);
            // Only what is set is written: 0 to 2 with color 0xff8000 and size 30 becomes "0-2
            // ff8000 30", and a semicolon parts it from the next span.
            spans += (spans.empty() ? "" : ";") + std::to_string(span.from) + "-" + std::to_string(span.to) + color +
                     (span.size ? " " + std::to_string(static_cast<int>(*span.size)) : "") + (span.bold ? " b" : "") +
                     (span.italic ? " i" : "") + (span.underline ? " u" : "");
        }
        EXPECT_EQ(spans, each.spans);
    }
}

// Sizes are read right after each setter, with no render between. All expectations are relative to
// the measured width and line height of one sample, so they hold for different fonts.
TEST(TextField, sizesAreKnownAtOnce)
{
    const auto natural = make<TextField>(0, 0, "word word word");
    const double width = natural->width(), line = natural->height();
    EXPECT_GT(width, 0);
    // The pair \r\n has to count as one break; counted as two it would make five lines instead of
    // four.
    natural->setText("word word word\r\nword\rword\nword"); // three kinds of break
    EXPECT_NEAR(natural->height(), 4 * line, 3);
    EXPECT_EQ(natural->width(), width);

    // Two of three equal words with the blank between them take less than two thirds of the whole,
    // so 0.7 of the width holds "word word" and sends the third word to a second line.
    const auto wrapped = make<TextField>(width * 0.7, 0, "word word word");
    EXPECT_NEAR(wrapped->height(), 2 * line, 2);
    EXPECT_EQ(wrapped->width(), width * 0.7);
    wrapped->setWordWrap(false);
    EXPECT_EQ(wrapped->height(), line);
    wrapped->setWordWrap(true);
    // A width that fits to the pixel must not wrap through rounding.
    wrapped->resize(width, 0); // exactly the natural width
    EXPECT_EQ(wrapped->height(), line);

    // The second word alone is wider than the field, so it has to be broken until shrinking is
    // allowed. Even then the text takes more than one line.
    const auto tile = make<TextField>(width * 0.7, 0, "a wordwordword");
    EXPECT_TRUE(tile->breaksWords());
    tile->setShrinks(true); // rather than breaking a word
    EXPECT_FALSE(tile->breaksWords());
    EXPECT_GT(tile->textSize().y, line);

    const auto limited = make<TextField>(0, 0, "word word word");
    // This field has no width of its own and grows with its text up to the limit. The limit is
    // rounded up in the check because the width may end on a whole pixel.
    limited->setMaxWidth(width * 0.7);
    EXPECT_LE(limited->width(), std::ceil(width * 0.7));
    EXPECT_NEAR(limited->height(), 2 * line, 2);
    limited->setWordWrap(false); // dots take the place of what has no room
    EXPECT_LE(limited->width(), std::ceil(width * 0.7));
    EXPECT_EQ(limited->height(), line);
    limited->setWordWrap(true);

    TextFormat spaced;
    spaced.lineSpacing = 7;
    limited->setFormat(spaced);
    // Two lines have one gap, so the spacing of 7 counts once.
    EXPECT_NEAR(limited->height(), 2 * line + 7, 2);
    EXPECT_GT(make<TextField>(0, 0, "一二三四五六七八")->width(), 100);
    EXPECT_GT(make<TextField>(60, 0, "一二三四五六七八")->height(), 2 * line); // wraps between ideographs
    // An empty field keeps a height, so a layout doesn't collapse around it.
    EXPECT_GT(make<TextField>(0, 0, "")->height(), 0);
    EXPECT_EQ(make<TextField>(0, 0, "\xFF\xFE")->text(), text::repair("\xFF\xFE"));
}

TEST(TextField, escapedTextComesBackAsItWas)
{
    // The name holds a tag and also a ready-made entity. Escaping the angle brackets alone would
    // not do: "&lt;" would come back as "<".
    const std::string name = "<b>&lt;Tom & \"Ann\"";
    const auto field = make<TextField>(0, 0);
    field->setMarkup("<u>" + TextField::escape(name) + "</u>");
    EXPECT_EQ(field->text(), name);
}

TEST(TextField, caretPlacesCountUnits)
{
    // Units: a is 0, the smiley 1 and 2, 中 3, b 4, the line break 5 and c 6, seven in all. Unit 2
    // is left out below because it lies inside the smiley.
    const std::string text = "a😀中b\nc"; // the smiley is two units
    const auto field = make<TextField>(0, 0, text);
    double last = -1;
    for (const std::size_t unit : {0, 1, 3, 4, 5}) {
        const Rect caret = field->caretRect(unit);
        EXPECT_GT(caret.x, last);
        last = caret.x;
        // A point just right of the caret and a little below its top must lead back to the same
        // unit.
        EXPECT_EQ(field->unitAt({caret.x + 0.1, caret.y + 5}), unit);
    }
    EXPECT_GT(field->caretRect(6).y, field->caretRect(5).y);
    // A point past all the text gives its end, 7.
    EXPECT_EQ(field->unitAt({1000, 1000}), text::length(text));
}

class Texts : public Screen {};

TEST(TextField, aNameTurnsNothingAround)
{
    // The first two begin with invisible marks that turn the reading direction to the
    // right-to-left, the third with a Hebrew letter. The caret must still move right with each
    // unit, and the text must stay in the left half of the field.
    for (const char* text : {"\u202Eab", "\u2067ab", "\u05D0 ab"}) {
        const auto field = make<TextField>(400, 0, text);
        const auto end = static_cast<std::size_t>(rt::text::length(text));
        EXPECT_LT(field->caretRect(end - 1).x, field->caretRect(end).x) << text;
        EXPECT_LT(field->caretRect(end).x, 200) << text;
    }
}

TEST_F(Texts, aListFullOfThemIsOneCall)
{
    // Boxes and texts alternate in drawing order, so one call is possible only if both go into the
    // same batch. Each text counts as a single quad: 300 boxes and 300 texts make 600.
    for (int i = 0; i < 300; ++i) {
        stage().addNew<Quad>(60, 10, 0x202020)->moveTo(i % 3 * 60, i / 3 * 1.5);
        stage().addNew<TextField>(0, 0, "Row " + std::to_string(i), TextFormat{8})->moveTo(i % 3 * 60, i / 3 * 1.5);
    }
    Window::get().screenshot();
    EXPECT_EQ(stage().stats().drawCalls, 1);
    EXPECT_EQ(stage().stats().quads, 600);
}

TEST_F(Texts, areDrawnAnewOnceTheirScaleRests)
{
    const auto field = stage().addNew<TextField>(0, 0, "Text");
    // The first render meets the new scale and must ask for another; the second must leave nothing
    // to do. Checking both catches a text that is never redrawn as well as one that asks for ever.
    const auto settles = [&] {
        stage().render();
        const bool again = stage().needsRender();
        stage().render();
        return again && !stage().needsRender();
    };
    stage().render();
    field->setScale(2);
    EXPECT_TRUE(settles());
    field->setScale(2.5);
    EXPECT_TRUE(settles());
}

TEST_F(Texts, largerThanAPageAreDrawnWhole)
{
    std::string longText;
    for (int i = 0; i < 80; ++i)
        longText += "█ line\n"; // 80 lines of 27 px
    const auto field = stage().addNew<TextField>(180, 0, longText);
    // Puts the lower end 40 below the screen's edge, so the screen shows the last part of the text
    // and its beginning lies far above.
    field->setY(kHeight - field->height() + 40);
    const Bitmap shot = Window::get().screenshot();
    int lit = 0;
    // Goes down the column x = 6, which crosses the block at the start of each line, and counts
    // the pixels whose first channel is bright. A lower part left undrawn would bring the count
    // down.
    for (int y = 0; y < kHeight; ++y)
        lit += shot.rgba[(static_cast<std::size_t>(y) * kWidth + 6) * 4] > 200;
    EXPECT_GT(lit, kHeight / 3);
}

TEST_F(Texts, giveTheirPlaceBack)
{
    // The pixels live in a temporary that is gone once the call is over.
    const auto place = [](int width, int height) {
        return GlyphPages::add(width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width * height * 4)).data());
    };
    std::vector<Ref<Texture>> held;
    for (int i = 0; i < 200; ++i)
        held.push_back(place(100 + i % 7, 20 + i % 5));
    const TexturePage* page = held.front()->page();
    for (int round = 0; round < 200; ++round) // as many as ten pages would hold
        for (auto& each : held) {
            // The old texture is let go before the new one is made. A plain assignment would hold
            // both for a moment, and the freed place could not be used again.
            each = nullptr;
            // Widths run from 100 to 149, so a new texture often differs in size from the one
            // whose place was freed, and still must not open another page.
            each = place(100 + round % 50, 22);
            ASSERT_EQ(each->page(), page);
        }
    // What is too large or has no area gets an empty reference instead of a place.
    EXPECT_FALSE(place(GlyphPages::kLargest + 1, 5));
    EXPECT_FALSE(place(0, 5));
}

} // namespace
