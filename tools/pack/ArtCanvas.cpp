/*
 * Draws pictures on in-memory ARGB surfaces with Cairo, Pango and value noise. Shape calls such as
 * rect, oval and line only add to the current path, and the next fill, stroke or clip consumes it,
 * so a shape that is both filled and stroked has to be built twice. Emoji are first drawn on a
 * canvas of their own, cropped, muted and then copied in through picture. grain and mute edit
 * pixels directly between pixels() and changed(), while tint and rim rework what is already on the
 * canvas, so they come after the shapes.
 */
#include "ArtCanvas.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <stdexcept>

#include <pango/pangocairo.h>

namespace art {

namespace {

const std::map<std::string, std::uint32_t> palette = {
    {"black", 0x000000},    {"soot", 0x14100d},  {"char", 0x1f1914}, {"umber", 0x2c221a},  {"bark", 0x3d2e22},
    {"leather", 0x5a412c},  {"hide", 0x7a5c40},  {"tan", 0xa5865f},  {"sand", 0xc8ad90},   {"paper", 0xcdb48a},
    {"bone", 0xe9dcc3},     {"white", 0xffffff}, {"rust", 0x8a4220}, {"copper", 0xb8622c}, {"ember", 0xe8873a},
    {"brass", 0xc2964a},    {"gold", 0xecc879},  {"iron", 0x4a4a48}, {"steel", 0x6d716e},  {"zinc", 0x9aa09a},
    {"concrete", 0x8b8577}, {"olive", 0x5d6636}, {"moss", 0x3f4a28}, {"grass", 0x6f7a3c},  {"blood", 0x8f2a20},
    {"blue", 0x2f5f80},     {"green", 0x4d7a2f}, {"red", 0x9c3326},  {"yellow", 0xb98522}, {"purple", 0x6b4480},
    {"grey", 0x5b5853},     {"water", 0x3f7f8c}, {"sky", 0x7fb0bd},  {"orange", 0xc46a24}, {"brick", 0x8d5038},
    {"wood", 0x7d5a38},
};

// The pointer type picks the overload: a layout is a reference-counted GObject, a font description
// has its own free function.
struct Free {
    void operator()(PangoLayout* layout) const { g_object_unref(layout); }
    void operator()(PangoFontDescription* font) const { pango_font_description_free(font); }
};

std::unique_ptr<PangoLayout, Free> layoutOf(cairo_t* cr, const std::string& text, const char* family, double size, bool bold)
{
    std::unique_ptr<PangoLayout, Free> layout(pango_cairo_create_layout(cr));
    std::unique_ptr<PangoFontDescription, Free> font(pango_font_description_from_string(family));
    // An absolute size is in drawing units rather than points, so the font's resolution has no say
    // in it. The layout copies the description below, which is why font may be freed on return.
    pango_font_description_set_absolute_size(font.get(), size * PANGO_SCALE);
    pango_font_description_set_weight(font.get(), bold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_layout_set_font_description(layout.get(), font.get());
    pango_layout_set_text(layout.get(), text.c_str(), -1);
    return layout;
}

void rounded(cairo_t* cr, double x, double y, double w, double h, double r)
{
    // A radius over half the shorter side would make the arcs overlap: w 10, h 4 and r 5 give 2.
    // The four arcs then run clockwise from the top right, and Cairo joins them with the straight
    // sides.
    r = std::min({r, w / 2, h / 2});
    cairo_new_sub_path(cr);
    cairo_arc(cr, x + w - r, y + r, r, -M_PI / 2, 0);
    cairo_arc(cr, x + w - r, y + h - r, r, 0, M_PI / 2);
    cairo_arc(cr, x + r, y + h - r, r, M_PI / 2, M_PI);
    cairo_arc(cr, x + r, y + r, r, M_PI, 1.5 * M_PI);
    cairo_close_path(cr);
}

/// The bright colours of the font, brought down to the colours of the game.
void mute(Canvas& canvas)
{
    // Channels are premultiplied, so none may exceed its alpha. The grey weights add up to 1 and
    // each warmth is below 1, which keeps that true here. Opaque pure red has grey 76.5 and
    // becomes 209, 15, 13.
    std::uint32_t* pixel = canvas.pixels();
    for (int i = 0; i < canvas.width * canvas.height; ++i) {
        const std::uint32_t p = pixel[i];
        if (!(p >> 24))
            continue;
        const double r = (p >> 16) & 255, g = (p >> 8) & 255, b = p & 255;
        const double grey = 0.3 * r + 0.59 * g + 0.11 * b;
        const auto tone = [grey](double c, double warmth) {
            return static_cast<std::uint32_t>(std::clamp((c * 0.78 + grey * 0.22) * warmth, 0.0, 255.0));
        };
        pixel[i] = (p & 0xff000000) | tone(r, 0.97) << 16 | tone(g, 0.91) << 8 | tone(b, 0.82);
    }
    canvas.changed();
}

/// The symbol in a square of its own, its drawn part filling the square.
std::unique_ptr<Canvas> emojiPicture(const std::string& emoji)
{
    constexpr int side = 160;
    auto raw = std::make_unique<Canvas>(side, side);
    const auto layout = layoutOf(raw->cr, emoji, "Noto Color Emoji", 109, false);
    PangoRectangle box;
    pango_layout_get_pixel_extents(layout.get(), nullptr, &box);
    cairo_move_to(raw->cr, (side - box.width) / 2.0 - box.x, (side - box.height) / 2.0 - box.y);
    pango_cairo_show_layout(raw->cr, layout.get());

    // The bounds start inside out, so right stays -1 if no pixel is found. Alpha of 24 or less is
    // ignored, which keeps a faint fringe from widening the box.
    int left = side, top = side, right = -1, bottom = -1;
    const std::uint32_t* pixel = raw->pixels();
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x)
            if (pixel[y * side + x] >> 24 > 24) {
                left = std::min(left, x), right = std::max(right, x);
                top = std::min(top, y), bottom = std::max(bottom, y);
            }
    if (right < 0)
        throw std::runtime_error("no picture for the symbol " + emoji);

    mute(*raw);
    // The bounds are inclusive, hence the + 1. Columns 20 to 139 and rows 30 to 129 give w 120, h
    // 100 and size 120; the copy is then shifted by -20 both ways, leaving 10 empty rows above and
    // below.
    const int w = right - left + 1, h = bottom - top + 1, size = std::max(w, h);
    auto fitted = std::make_unique<Canvas>(size, size);
    fitted->picture(*raw, (size - w) / 2.0 - left, (size - h) / 2.0 - top);
    return fitted;
}

std::uint32_t hash(std::uint32_t x, std::uint32_t y, std::uint32_t seed)
{
    // Unsigned arithmetic wraps, so the same input gives the same value everywhere. Changing any
    // constant changes every grain pattern.
    std::uint32_t h = x * 0x9e3779b1u ^ y * 0x85ebca6bu ^ seed * 0xc2b2ae35u;
    h ^= h >> 15, h *= 0x2c1b3c6du, h ^= h >> 12, h *= 0x297a2d39u, h ^= h >> 15;
    return h;
}

} // namespace

Colour Colour::mix(const Colour& other, double share) const
{
    // Share 0 gives this colour and 1 the other, without clamping: 0.2 towards 1 with share 0.25
    // is 0.4.
    return {r + (other.r - r) * share, g + (other.g - g) * share, b + (other.b - b) * share, a + (other.a - a) * share};
}

// The target carries this colour's own alpha, so only the hue and brightness move.
Colour Colour::lighter(double share) const { return mix({1, 0.94, 0.82, a}, share); }
Colour Colour::darker(double share) const { return mix({0.05, 0.035, 0.025, a}, share); }

Colour colour(const std::string& name)
{
    std::uint32_t rgb = 0;
    if (name.size() == 7 && name[0] == '#') {
        rgb = static_cast<std::uint32_t>(std::stoul(name.substr(1), nullptr, 16));
    } else {
        const auto found = palette.find(name);
        if (found == palette.end())
            throw std::runtime_error("unknown colour " + name);
        rgb = found->second;
    }
    return {(rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0, 1};
}

double chance(int x, int y, std::uint32_t seed)
{
    // Dividing by 2^32 keeps the result from 0 up to but not including 1. Negative coordinates
    // wrap to large unsigned values and are valid.
    return hash(static_cast<std::uint32_t>(x), static_cast<std::uint32_t>(y), seed) / 4294967296.0;
}

double noise(double x, double y, std::uint32_t seed, int period)
{
    // floor, not a plain cast, which would round -0.5 to 0 and make the fraction negative.
    const int x0 = static_cast<int>(std::floor(x)), y0 = static_cast<int>(std::floor(y));
    const auto at = [&](int i, int j) {
        // The second remainder brings negative cells into range: with period 4, cell -1 becomes 3.
        // A period of 0 or less turns wrapping off.
        if (period > 0)
            i = (i % period + period) % period, j = (j % period + period) % period;
        return chance(i, j, seed);
    };
    double fx = x - x0, fy = y - y0;
    // Eases the fraction so the slope is zero at cell borders and no grid lines show: 0.25 becomes
    // 0.15625.
    fx = fx * fx * (3 - 2 * fx), fy = fy * fy * (3 - 2 * fy);
    const double top = at(x0, y0) + (at(x0 + 1, y0) - at(x0, y0)) * fx;
    const double bottom = at(x0, y0 + 1) + (at(x0 + 1, y0 + 1) - at(x0, y0 + 1)) * fx;
    return top + (bottom - top) * fy;
}

double clouds(double x, double y, std::uint32_t seed, int layers, int period)
{
    double sum = 0, total = 0, strength = 1;
    for (int i = 0; i < layers; ++i) {
        // Each layer has its own seed, half the strength and twice the detail. The period doubles
        // with the coordinates, so every layer still repeats over the same distance. Dividing by
        // the total, 1.75 for three layers, keeps the noise range; layers must be at least 1.
        sum += strength * noise(x, y, seed + i, period);
        total += strength;
        x *= 2, y *= 2, period *= 2, strength /= 2;
    }
    return sum / total;
}

Canvas::Canvas(int w, int h)
    : surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, w, h)), width(w), height(h), cr(cairo_create(surface_))
{
    cairo_set_line_join(cr, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(cr, CAIRO_LINE_CAP_ROUND);
}

Canvas::~Canvas()
{
    cairo_destroy(cr);
    cairo_surface_destroy(surface_);
}

std::uint32_t* Canvas::pixels()
{
    // Pending drawing has to reach memory before it is read. Whoever writes through the pointer
    // must call changed() afterwards, or Cairo may go on using stale content.
    cairo_surface_flush(surface_);
    return reinterpret_cast<std::uint32_t*>(cairo_image_surface_get_data(surface_));
}

void Canvas::changed() { cairo_surface_mark_dirty(surface_); }

Canvas& Canvas::rect(double x, double y, double w, double h) { return cairo_rectangle(cr, x, y, w, h), *this; }
Canvas& Canvas::round(double x, double y, double w, double h, double radius) { return rounded(cr, x, y, w, h, radius), *this; }

Canvas& Canvas::cut(double x, double y, double w, double h, double c)
{
    return shape({{x + c, y},
                  {x + w - c, y},
                  {x + w, y + c},
                  {x + w, y + h - c},
                  {x + w - c, y + h},
                  {x + c, y + h},
                  {x, y + h - c},
                  {x, y + c}});
}

Canvas& Canvas::oval(double cx, double cy, double rx, double ry)
{
    const State state(*this);
    cairo_translate(cr, cx, cy);
    // A zero scale cannot be inverted and would put the context into a lasting error state, so
    // flat ovals keep a tiny radius.
    cairo_scale(cr, std::max(rx, 0.01), std::max(ry, 0.01));
    cairo_new_sub_path(cr);
    cairo_arc(cr, 0, 0, 1, 0, 2 * M_PI);
    return *this;
}

Canvas& Canvas::shape(const std::vector<Point>& points)
{
    line(points);
    cairo_close_path(cr);
    return *this;
}

Canvas& Canvas::line(const std::vector<Point>& points)
{
    // With no current point, the first cairo_line_to acts as a move, so separate lines are not
    // joined.
    cairo_new_sub_path(cr);
    for (const Point& p : points)
        cairo_line_to(cr, p.x, p.y);
    return *this;
}

void Canvas::fill(const Colour& c)
{
    cairo_set_source_rgba(cr, c.r, c.g, c.b, c.a);
    cairo_fill(cr);
}

void Canvas::paint(const Colour& a, const Colour& b, bool down)
{
    double x1, y1, x2, y2;
    // The gradient spans the path's bounding box, so this must be read before the fill consumes
    // the path. For a box from 10,20 to 110,70, down runs to 10,70 and across to 110,20.
    cairo_path_extents(cr, &x1, &y1, &x2, &y2);
    cairo_pattern_t* gradient = cairo_pattern_create_linear(x1, y1, down ? x1 : x2, down ? y2 : y1);
    cairo_pattern_add_color_stop_rgba(gradient, 0, a.r, a.g, a.b, a.a);
    cairo_pattern_add_color_stop_rgba(gradient, 1, b.r, b.g, b.b, b.a);
    cairo_set_source(cr, gradient);
    cairo_fill(cr);
    cairo_pattern_destroy(gradient);
}

void Canvas::fillDown(const Colour& top, const Colour& bottom) { paint(top, bottom, true); }
void Canvas::fillAcross(const Colour& left, const Colour& right) { paint(left, right, false); }

void Canvas::fillGlow(double cx, double cy, double radius, const Colour& inside, const Colour& outside)
{
    cairo_pattern_t* gradient = cairo_pattern_create_radial(cx, cy, 0, cx, cy, radius);
    cairo_pattern_add_color_stop_rgba(gradient, 0, inside.r, inside.g, inside.b, inside.a);
    cairo_pattern_add_color_stop_rgba(gradient, 1, outside.r, outside.g, outside.b, outside.a);
    cairo_set_source(cr, gradient);
    cairo_fill(cr);
    cairo_pattern_destroy(gradient);
}

void Canvas::stroke(const Colour& c, double lineWidth)
{
    cairo_set_source_rgba(cr, c.r, c.g, c.b, c.a);
    cairo_set_line_width(cr, lineWidth);
    cairo_stroke(cr);
}

void Canvas::clip() { cairo_clip(cr); }

void Canvas::symbol(const std::string& emoji, double cx, double cy, double size, double turn)
{
    const auto drawn = emojiPicture(emoji);
    const State state(*this);
    cairo_translate(cr, cx, cy);
    cairo_rotate(cr, turn * M_PI / 180);
    // The origin is now the centre, so the turn is about the symbol's middle. A picture 120 wide
    // at size 60 is scaled by 0.5 and starts at -30.
    picture(*drawn, -size / 2, -size / 2, size / drawn->width);
}

void Canvas::icon(const std::string& emoji, double cx, double cy, double size, double turn)
{
    Canvas layer(static_cast<int>(std::ceil(size)), static_cast<int>(std::ceil(size)));
    const double edge = std::max(1.5, size * 0.035);
    // Leaves room for the rim: at size 100 the edge is 3.5 and the symbol 89, so 5.5 stays free on
    // each side. Turning comes before rim, so the shadow falls straight down in the layer whatever
    // the angle.
    layer.symbol(emoji, size / 2, size / 2, size - 2 * edge - size * 0.04, turn);
    layer.rim(edge, colour("soot"), size * 0.03);
    picture(layer, cx - size / 2, cy - size / 2);
}

void Canvas::text(const std::string& words, double cx, double cy, double size, const Colour& c, bool bold)
{
    const auto layout = layoutOf(cr, words, "Roboto Condensed", size, bold);
    PangoRectangle ink;
    pango_layout_get_pixel_extents(layout.get(), &ink, nullptr);
    // Centres the visible ink rather than the line box, so the baseline depends on which letters
    // the words contain.
    cairo_move_to(cr, cx - ink.width / 2.0 - ink.x, cy - ink.height / 2.0 - ink.y);
    cairo_set_source_rgba(cr, c.r, c.g, c.b, c.a);
    pango_cairo_show_layout(cr, layout.get());
    // Drops the current point left by the move, which the next path would otherwise start from.
    cairo_new_path(cr);
}

void Canvas::picture(Canvas& other, double x, double y, double scale, double alpha)
{
    const State state(*this);
    cairo_translate(cr, x, y);
    cairo_scale(cr, scale, scale);
    cairo_set_source_surface(cr, other.surface_, 0, 0);
    // The filter belongs to the current source, so it can only be set after the source.
    cairo_pattern_set_filter(cairo_get_source(cr), CAIRO_FILTER_GOOD);
    cairo_paint_with_alpha(cr, alpha);
}

void Canvas::grain(double strength, double size, std::uint32_t seed, int period)
{
    std::uint32_t* pixel = pixels();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x, ++pixel) {
            const std::uint32_t a = *pixel >> 24;
            if (!a)
                continue;
            // Coarse patches have cells of size * 8 pixels. Period 256 with size 2 wraps after 16
            // cells; the division truncates, so the period should be a multiple of the cell size.
            const double coarse =
                clouds(x / (size * 8), y / (size * 8), seed, 3, period ? static_cast<int>(period / (size * 8)) : 0);
            // The weights give at most 0.65 + 0.35, so k stays within 1 ± strength.
            const double k = 1 + strength * (1.3 * (coarse - 0.5) + 0.7 * (chance(x, y, seed) - 0.5));
            const auto scaled = [&](int shift) {
                // Capped at alpha because the channels are premultiplied.
                return std::min(a, static_cast<std::uint32_t>(std::max(0.0, (*pixel >> shift & 255) * k)));
            };
            *pixel = a << 24 | scaled(16) << 16 | scaled(8) << 8 | scaled(0);
        }
    changed();
}

void Canvas::tint(const Colour& c, double share)
{
    const State state(*this);
    cairo_identity_matrix(cr);
    // ATOP paints only where something is drawn and keeps its alpha. The share replaces the
    // colour's own alpha.
    cairo_set_operator(cr, CAIRO_OPERATOR_ATOP);
    cairo_set_source_rgba(cr, c.r, c.g, c.b, share);
    cairo_paint(cr);
}

void Canvas::rim(double rimWidth, const Colour& c, double shadow)
{
    // The canvas is cleared and rebuilt below, so its content is copied first.
    Canvas drawn(width, height);
    drawn.picture(*this, 0, 0);
    const State state(*this);
    cairo_identity_matrix(cr);
    cairo_set_operator(cr, CAIRO_OPERATOR_CLEAR);
    cairo_paint(cr);
    cairo_set_operator(cr, CAIRO_OPERATOR_OVER);
    if (shadow > 0) {
        cairo_set_source_rgba(cr, 0, 0, 0, 0.22);
        // Only the copy's alpha is used as a mask. With rimWidth 3.5 and shadow 3, the silhouettes
        // drop by 5.3, 7.1 and 8.9, and their overlap darkens the shadow near the shape.
        for (int i = 1; i <= 3; ++i)
            cairo_mask_surface(cr, drawn.surface_, 0, rimWidth + shadow * i * 0.6);
    }
    cairo_set_source_rgba(cr, c.r, c.g, c.b, c.a);
    // Sixteen silhouettes, 22.5 degrees apart on a circle, merge into an outline. The drawing goes
    // on last to cover their inner part.
    for (int i = 0; i < 16; ++i)
        cairo_mask_surface(cr, drawn.surface_, rimWidth * std::cos(i * M_PI / 8), rimWidth * std::sin(i * M_PI / 8));
    picture(drawn, 0, 0);
}

} // namespace art
