/*
 * Lays out plain or marked text with Pango and paints it as tiles of glyphs. The layout is built
 * when something first needs it and kept in laid_; setters that affect it drop it, while the
 * others only report a change. Its letters have a fixed base size, and a zoom leads from there to
 * the size asked for, so lengths pass through the conversions of Laid. Tiles are drawn for one
 * screen scale and stretched until a new scale has come to rest. Callers count places in the text
 * in units, Pango in bytes.
 */
#include "runtime/display/TextField.h"

#include <cmath>
#include <cstdio>
#include <pango/pangocairo.h>

#include "runtime/data/Text.h"
#include "runtime/display/GlyphPages.h"
#include "runtime/display/Painter.h"

namespace rt {
namespace {

/// For reading, and narrow and heavy for all that is bold: titles, buttons, figures. Latin, Cyrillic and the rest,
/// then Chinese. Emoji are found by themselves; named here, their font would take the digits too.
constexpr const char* kTextFonts = "Noto Sans, Noto Sans CJK SC";
constexpr const char* kBoldFonts = "Roboto Condensed, Noto Sans CJK SC";
constexpr double kBoldGrowth = 1.12;                       ///< narrow letters look smaller than wide ones of the same size
constexpr double kSmallestPart = 0.65, kLetterStep = 0.05; ///< of letters that shrink for a long word
constexpr double kLargestSize = 400;
constexpr double kLargestScale = 16;
constexpr double kLaidSize = 64; ///< of all letters in a layout: to find the fonts for another size takes milliseconds

// Clamped first, as a double that doesn't fit an int has no defined conversion. 1e6 times Pango's
// 1024 still fits.
int units(double size) { return static_cast<int>(std::clamp(size, -1e6, 1e6) * PANGO_SCALE); }
// Bold of size 20 gives 22.4. The growth comes after the clamp, so bold letters may go up to 448.
double letterSize(double size, bool bold) { return std::clamp(size, 1.0, kLargestSize) * (bold ? kBoldGrowth : 1); }

PangoContext* context()
{
    // Made at the first call and kept for the whole run; all layouts share it.
    static PangoContext* const shared = [] {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        // Widths must not depend on the scale that a text is drawn at.
        cairo_font_options_t* options = cairo_font_options_create();
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        pango_cairo_context_set_font_options(made, options);
        cairo_font_options_destroy(options);
        // Glyphs may stand between whole pixels, so that a line keeps its proportions at each
        // scale.
        pango_context_set_round_glyph_positions(made, FALSE);
        return made;
    }();
    return shared;
}

// Owns a list of Pango attributes for as long as it takes to fill it; a layout holds its own
// reference to the list.
class Attributes {
public:
    Attributes() : list_(pango_attr_list_new()) {}
    ~Attributes() { pango_attr_list_unref(list_); }
    PangoAttrList* get() const { return list_; }

    // Takes over the attribute. The range is in bytes of the text, without the end.
    void add(PangoAttribute* attribute, std::size_t from = 0, std::size_t to = PANGO_ATTR_INDEX_TO_TEXT_END)
    {
        attribute->start_index = static_cast<guint>(from);
        attribute->end_index = static_cast<guint>(to);
        // Replaces attributes of the same kind within the range, so that what is added later wins
        // over what was added before.
        pango_attr_list_change(list_, attribute);
    }
    void addColor(std::uint32_t color, std::size_t from = 0, std::size_t to = PANGO_ATTR_INDEX_TO_TEXT_END)
    {
        // 257 spreads 8 bits over 16 without a gap at the top: 0x80 becomes 0x8080 and 0xFF
        // becomes 0xFFFF.
        const auto channel = [&](int shift) { return static_cast<guint16>((color >> shift & 255) * 257); };
        add(pango_attr_foreground_new(channel(16), channel(8), channel(0)), from, to);
    }

private:
    PangoAttrList* list_;
};

std::string oneKindOfBreak(std::string_view text)
{
    // The pair goes first; otherwise its "\r" would become a break of its own and one line end
    // would count as two.
    return text::replaceAll(text::replaceAll(text::repair(text), "\r\n", "\n"), "\r", "\n");
}

// The byte at which a unit begins, as the length of all that comes before it.
std::size_t byteOf(std::string_view text, std::size_t unit) { return text::sub(text, 0, unit).size(); }

} // namespace

// A layout with its measures and tiles. It is thrown away as a whole when the text or its form
// changes.
struct TextField::Laid {
    struct Tile {
        Ref<Texture> glyphs;
        Point at; ///< from the layout's corner, in pixels
    };

    PangoLayout* layout = pango_layout_new(context());
    double zoom = 1; ///< from the layout's sizes to those of the text
    Rect logical, ink;
    std::vector<Tile> tiles;
    Point scale;       ///< pixels a unit that the tiles were drawn for
    Point wantedScale; ///< of the last frame

    ~Laid() { g_object_unref(layout); }

    // With a zoom of 0.25, size 16 is 64 in the layout, or 65536 units; the next method leads back
    // to 16.
    int units(double size) const { return rt::units(size / zoom); }
    double size(int units) const { return units * zoom / PANGO_SCALE; }

    void measure()
    {
        PangoRectangle inkUnits, logicalUnits;
        pango_layout_get_extents(layout, &inkUnits, &logicalUnits);
        // Ink is what the letters cover and may reach beyond the logical box, as slanted ones do.
        // Tiles follow the ink, while placing follows the logical box.
        ink = {size(inkUnits.x), size(inkUnits.y), size(inkUnits.width), size(inkUnits.height)};
        logical = {size(logicalUnits.x), size(logicalUnits.y), size(logicalUnits.width), size(logicalUnits.height)};
    }

    void drawTiles(Point newScale)
    {
        scale = newScale;
        tiles.clear();
        // Rounded outwards, with a pixel to spare for soft edges. Ink from 0.4 to 10.3 at a scale
        // of 2 gives -1 and 22.
        const int left = static_cast<int>(std::floor(ink.x * scale.x)) - 1,
                  right = static_cast<int>(std::ceil(ink.right() * scale.x)) + 1;
        const int top = static_cast<int>(std::floor(ink.y * scale.y)) - 1,
                  bottom = static_cast<int>(std::ceil(ink.bottom() * scale.y)) + 1;
        // Ink larger than the pages take is split into tiles that meet without overlapping; the
        // last of a row or column is smaller.
        for (int y = top; y < bottom; y += GlyphPages::kLargest)
            for (int x = left; x < right; x += GlyphPages::kLargest)
                drawTile(x, y, std::min(GlyphPages::kLargest, right - x), std::min(GlyphPages::kLargest, bottom - y));
    }

    void drawTile(int x, int y, int width, int height)
    {
        cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
        cairo_t* cairo = cairo_create(surface);
        // Moved before it is scaled, so that x and y count in pixels. The scale then takes the
        // layout's sizes to those of the text and on to pixels.
        cairo_translate(cairo, -x, -y);
        cairo_scale(cairo, scale.x * zoom, scale.y * zoom);
        pango_cairo_show_layout(cairo, layout);
        cairo_destroy(cairo);
        // Cairo may still hold back drawing; its bytes may be read only after this.
        cairo_surface_flush(surface);

        std::vector<std::uint8_t> rgba;
        rgba.reserve(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4);
        for (int row = 0; row < height; ++row) {
            // Found by the stride, as cairo may pad its rows.
            const auto* line = reinterpret_cast<const std::uint32_t*>(cairo_image_surface_get_data(surface) +
                                                                      static_cast<std::ptrdiff_t>(row) *
                                                                          cairo_image_surface_get_stride(surface));
            // A pixel is one 32-bit word with alpha on top, so shifts give the same order on any
            // machine: 0x80402010 becomes 40 20 10 80. The colours stay multiplied by alpha.
            for (int i = 0; i < width; ++i)
                for (const int shift : {16, 8, 0, 24})
                    rgba.push_back(static_cast<std::uint8_t>(line[i] >> shift));
        }
        cairo_surface_destroy(surface);
        tiles.push_back({GlyphPages::add(width, height, rgba.data()), {static_cast<double>(x), static_cast<double>(y)}});
    }
};

// A width or height that isn't above 0 means that of the text itself, as layoutWidth and
// layoutHeight work it out.
TextField::TextField(double width, double height, std::string text, TextFormat format)
    : text_(oneKindOfBreak(text)), format_(format)
{
    width_ = width;
    height_ = height;
    setTouchable(false);
}

void TextField::setText(std::string text)
{
    text = oneKindOfBreak(text);
    // With spans left from markup, the same letters as plain text are still a change.
    if (text == text_ && spans_.empty())
        return;
    text_ = std::move(text);
    spans_.clear();
    layOutAnew();
}

void TextField::setMarkup(std::string_view markup)
{
    // Breaks are made one kind before the marks are read, so that the spans count bytes of the
    // very text that is kept.
    MarkedText marked = readMarkup(oneKindOfBreak(markup));
    text_ = std::move(marked.text);
    spans_ = std::move(marked.spans);
    layOutAnew();
}

std::string TextField::escape(std::string_view plain)
{
    // The ampersand goes first, or those of the other two would be escaped again and "<" would end
    // as "&amp;lt;".
    return text::replaceAll(text::replaceAll(text::replaceAll(std::string(plain), "&", "&amp;"), "<", "&lt;"), ">", "&gt;");
}

std::string TextField::colored(std::string_view plain, std::uint32_t color)
{
    // Room for "#", six digits and the closing zero; the mask below keeps it to six digits.
    char name[8];
    std::snprintf(name, sizeof name, "#%06X", color & 0xFFFFFFu);
    return "<font color=\"" + std::string(name) + "\">" + escape(plain) + "</font>";
}

void TextField::setFormat(const TextFormat& format)
{
    if (format == format_)
        return;
    format_ = format;
    layOutAnew();
}

void TextField::setVAlign(VAlign align)
{
    // Only origin uses this, and it is worked out anew each time, so the layout stays.
    vAlign_ = align;
    changed();
}

void TextField::setWordWrap(bool wrap)
{
    if (wrap == wrap_)
        return;
    wrap_ = wrap;
    layOutAnew();
}

void TextField::setShrinks(bool shrinks)
{
    if (shrinks == shrinks_)
        return;
    shrinks_ = shrinks;
    layOutAnew();
}

void TextField::setMaxWidth(double width)
{
    if (width == maxWidth_)
        return;
    maxWidth_ = width;
    layOutAnew();
}

void TextField::resize(double width, double height)
{
    // Compared before the base class stores the new width. A new height only moves the text, so
    // the layout stays.
    const bool wrapsAnew = width != width_;
    SizedObject::resize(width, height);
    if (wrapsAnew)
        layOutAnew();
}

void TextField::layOutAnew()
{
    // Only dropped here, so several setters in a row cost one layout. The tiles go with it, and so
    // does any reference that laid() gave out.
    laid_ = nullptr;
    changed();
}

/// What a stretch has of its own or from those around it.
std::pair<double, bool> TextField::typeOf(const TextSpan& span) const
{
    // Relies on spans_ listing outer stretches before inner ones: the last size wins, while bold
    // from any of them stays. A bold stretch inside one of size 30 gives 30 and bold. The span
    // must be an element of spans_, as the walk ends at its address.
    double size = format_.size;
    bool bold = format_.bold;
    for (const TextSpan& outer : spans_)
        if (outer.from <= span.from && outer.to >= span.to) {
            size = outer.size.value_or(size);
            bold = bold || outer.bold;
            if (&outer == &span)
                break;
        }
    return {size, bold};
}

/// Without the marks that turn around what stands beside them: a name may hold one. Bytes and units stay as many.
static std::string withoutOverrides(std::string text)
{
    // Three bytes long, like the marks that it stands in for.
    constexpr std::string_view kJoiner = "\xE2\x81\xA0"; // takes no room
    for (std::size_t at = 0; (at = text.find('\xE2', at)) != text.npos; ++at) {
        // Comparing UTF-8 by bytes follows the order of code points, so two ranges will do. All of
        // these marks begin with the byte E2.
        const std::string_view mark = std::string_view(text).substr(at, 3);
        if ((mark >= "\u202A" && mark <= "\u202E") || (mark >= "\u2066" && mark <= "\u2069"))
            text.replace(at, 3, kJoiner);
    }
    return text;
}

TextField::Laid& TextField::laid() const
{
    if (laid_)
        return *laid_;
    // Set before anything is laid out, as layOut and breaksWords work on laid_; the latter comes
    // back through laid(), which then returns at once.
    laid_ = std::make_unique<Laid>();
    // text_ keeps its marks. As both have the same length, places in the layout hold for text_
    // too.
    const std::string text = withoutOverrides(text_);
    pango_layout_set_text(laid_->layout, text.data(), static_cast<int>(text.size()));
    pango_layout_set_auto_dir(laid_->layout, false); // the game's languages all begin at the left
    layOut(1);
    if (!shrinks_ || !(width_ > 0))
        return *laid_;
    // Without wrapping, the width follows the size of the letters, so one step is enough: a text
    // 150 wide in a box of 100 gets two thirds.
    if (const double wide = laid_->logical.width; !wrap_ && wide > width_)
        layOut(width_ / wide);
    // With wrapping, lines fall differently at each size, so it is tried out: 0.95, 0.9 and so on
    // until no word is broken. If none will do, the smallest one tried stays, broken words and
    // all.
    for (double part = 1 - kLetterStep; wrap_ && part >= kSmallestPart && breaksWords(); part -= kLetterStep)
        layOut(part);
    return *laid_;
}

/// `part` is the share of its size that the letters have.
void TextField::layOut(double part) const
{
    PangoLayout* layout = laid_->layout;
    // Set first, since the conversions below divide by it. Size 32 gives a zoom of 0.5, and a box
    // 100 wide is then 200 in the layout. Shrunken letters thus come out as a smaller zoom and a
    // wider line.
    laid_->zoom = letterSize(format_.size * part, format_.bold) / kLaidSize;
    const auto sizeOf = [&](double size, bool bold) { return laid_->units(letterSize(size * part, bold)); };
    Attributes attributes;
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family_static(font, format_.bold ? kBoldFonts : kTextFonts);
    // The plain conversion and not that of Laid: the base font has the same size in each layout,
    // whatever the zoom.
    pango_font_description_set_absolute_size(font, units(kLaidSize));
    pango_font_description_set_weight(font, format_.bold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_layout_set_font_description(layout, font);
    pango_font_description_free(font);
    attributes.addColor(format_.color);
    if (format_.underline)
        attributes.add(pango_attr_underline_new(PANGO_UNDERLINE_SINGLE));
    // Added after those for the whole text and in the order of spans_, so that a later span wins
    // where both set the same thing.
    for (const TextSpan& span : spans_) {
        if (span.color)
            attributes.addColor(*span.color, span.from, span.to);
        if (span.size || span.bold) {
            // Bold alone needs a size too, as bold letters grow: within text of size 20 they get
            // 22.4.
            const auto [size, bold] = typeOf(span);
            attributes.add(pango_attr_size_new_absolute(sizeOf(size, bold)), span.from, span.to);
        }
        if (span.bold) {
            attributes.add(pango_attr_family_new(kBoldFonts), span.from, span.to);
            attributes.add(pango_attr_weight_new(PANGO_WEIGHT_BOLD), span.from, span.to);
        }
        if (span.italic)
            attributes.add(pango_attr_style_new(PANGO_STYLE_ITALIC), span.from, span.to);
        if (span.underline)
            attributes.add(pango_attr_underline_new(PANGO_UNDERLINE_SINGLE), span.from, span.to);
    }
    pango_layout_set_attributes(layout, attributes.get());

    // Not multiplied by `part`, so the spacing stays when letters shrink.
    pango_layout_set_spacing(layout, laid_->units(format_.lineSpacing));
    pango_layout_set_alignment(layout, format_.align == Align::Left     ? PANGO_ALIGN_LEFT
                                       : format_.align == Align::Center ? PANGO_ALIGN_CENTER
                                                                        : PANGO_ALIGN_RIGHT);
    // Breaks inside a word only where the word doesn't fit on a line of its own; breaksWords looks
    // for just that.
    pango_layout_set_wrap(layout, PANGO_WRAP_WORD_CHAR);
    // A width of its own goes before the largest one allowed.
    const double limit = width_ > 0 ? width_ : maxWidth_;
    // Only a line that neither wraps nor shrinks and has no width of its own ends in dots. Text in
    // a fixed box that doesn't wrap gets no limit and may reach beyond the box.
    const bool isCut = !wrap_ && !shrinks_ && width_ <= 0 && maxWidth_ > 0;
    pango_layout_set_width(layout, isCut || (wrap_ && limit > 0) ? laid_->units(limit) : -1);
    pango_layout_set_ellipsize(layout, isCut ? PANGO_ELLIPSIZE_END : PANGO_ELLIPSIZE_NONE);
    // Keeps line breaks from starting new lines, so that cut text is one line.
    pango_layout_set_single_paragraph_mode(layout, isCut);
    laid_->measure();
}

// Rounded up, so that a box of the natural size doesn't wrap the text that it was measured from.
Point TextField::textSize() const { return {std::ceil(laid().logical.width), std::ceil(laid().logical.height)}; }

bool TextField::breaksWords() const
{
    PangoLayout* layout = laid().layout;
    int count = 0;
    const PangoLogAttr* places = pango_layout_get_log_attrs_readonly(layout, &count);
    // Begins with the second line, as the first can't start inside a word.
    for (int line = 1; line < pango_layout_get_line_count(layout); ++line) {
        const int start = pango_layout_get_line_readonly(layout, line)->start_index;
        // Pango gives the start in bytes but keeps its attributes by character. A line that starts
        // where no break is allowed has split a word.
        if (!places[g_utf8_pointer_to_offset(text_.data(), text_.data() + start)].is_line_break)
            return true;
    }
    return false;
}

double TextField::layoutWidth() const { return width_ > 0 ? width_ : textSize().x; }
double TextField::layoutHeight() const { return height_ > 0 ? height_ : textSize().y; }
Rect TextField::localBounds() const { return {0, 0, layoutWidth(), layoutHeight()}; }

Point TextField::origin() const
{
    // Where the layout has a width, Pango has already moved centred and right-hand lines. Taking
    // text.x away keeps that shift from counting twice.
    const Rect& text = laid().logical;
    return {roomBefore(format_.align, layoutWidth() - text.width) - text.x,
            roomBefore(vAlign_, layoutHeight() - text.height) - text.y};
}

Rect TextField::caretRect(std::size_t unit) const
{
    // The caret has no width; whoever draws it chooses one.
    PangoRectangle caret;
    pango_layout_get_cursor_pos(laid().layout, static_cast<int>(byteOf(text_, unit)), &caret, nullptr);
    const Point corner = origin();
    const Laid& text = laid();
    return {corner.x + text.size(caret.x), corner.y + text.size(caret.y), 0, text.size(caret.height)};
}

std::size_t TextField::unitAt(Point local) const
{
    const Point corner = origin();
    int byte = 0, trailing = 0;
    const Laid& text = laid();
    // Gives the character that was hit and how many characters further the nearer edge lies, so
    // the right half of a letter means the place after it.
    pango_layout_xy_to_index(text.layout, text.units(local.x - corner.x), text.units(local.y - corner.y), &byte, &trailing);
    const char* at = text_.data() + byte;
    for (; trailing > 0; --trailing)
        at = g_utf8_next_char(at);
    // From bytes back to units, the reverse of byteOf, and never past the end of the text.
    return text::length(std::string_view(text_.data(), std::min(static_cast<std::size_t>(at - text_.data()), text_.size())));
}

void TextField::draw(Painter& painter)
{
    if (text_.empty())
        return;
    const Point pixels = painter.pixelsPerUnit();
    // Beyond 16 pixels a unit the glyphs are stretched, which bounds the size of the tiles.
    const Point wanted{std::min(pixels.x, kLargestScale), std::min(pixels.y, kLargestScale)};
    // Written this way round so that a NaN ends here too.
    if (!(wanted.x > 0) || !(wanted.y > 0))
        return;
    Laid& text = laid();
    // While a scale is on the move the old glyphs are stretched; once it rests they are drawn anew.
    if (text.tiles.empty() || (text.scale != wanted && text.wantedScale == wanted))
        text.drawTiles(wanted);
    else if (text.scale != wanted)
        painter.setUnsettled();
    // Stored after the comparison above. When the scale goes from 1 to 2, the first frame
    // stretches and asks for another; the second finds 2 wanted again and draws new tiles.
    text.wantedScale = wanted;

    const Point corner = origin();
    const auto drawAt = [&](Point shift, std::uint32_t color) {
        for (const Laid::Tile& tile : text.tiles)
            if (tile.glyphs)
                painter.crisp(*tile.glyphs, corner, {tile.at.x + shift.x, tile.at.y + shift.y}, text.scale, color);
    };
    // Four black copies, a unit away on each side, go below the text and so come first. Whole
    // pixels keep them sharp: at a scale of 1.5 they move by 2.
    if (outlined_)
        for (const Point& side : {Point{-1, 0}, {1, 0}, {0, -1}, {0, 1}})
            drawAt({std::round(side.x * text.scale.x), std::round(side.y * text.scale.y)}, 0);
    // White leaves the glyphs in the colours that they were laid out with.
    drawAt({}, 0xFFFFFF);
}

void TextField::setOutlined(bool outlined)
{
    if (outlined == outlined_)
        return;
    // The outline is made of the same tiles, so the layout can stay.
    outlined_ = outlined;
    changed();
}

void TextField::leftStage()
{
    if (!laid_)
        return;
    // The layout and its measures stay valid. The next draw finds no tiles and makes them at once,
    // without waiting for the scale to rest.
    laid_->tiles.clear(); // leaves its place on the shared pages to others
    changed();
}

} // namespace rt
