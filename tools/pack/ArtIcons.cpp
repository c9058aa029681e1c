#include <cmath>

#include "ArtList.h"

namespace art {

namespace {

/// A symbol with a dark rim, and up to two smaller ones at its corners: EMOJI [EMOJI [EMOJI]].
void icon(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, size = std::min(w, h);
    const double main = args.size() > 1 ? 0.86 : 1;
    c.icon(args.text(0), w / 2 - (1 - main) * size / 2, h / 2 - (1 - main) * size / 2, size * main);
    if (args.size() > 1)
        c.icon(args.text(1), w / 2 + size * 0.25, h / 2 + size * 0.25, size * 0.5);
    if (args.size() > 2)
        c.icon(args.text(2), w / 2 - size * 0.27, h / 2 + size * 0.27, size * 0.46);
}

/// A symbol on a lit tile of its own colour: COLOUR EMOJI [EMOJI [EMOJI]].
void tile(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const Colour face = args.colour(0, "bark");
    c.rect(0, 0, w, h).fillDown(face.darker(0.25), face.darker(0.62));
    c.rect(0, 0, w, h).fillGlow(w / 2, h * 0.42, std::max(w, h) * 0.55, face.lighter(0.3).faded(0.85), face.faded(0));
    c.grain(0.2, 2, 4);
    c.rect(0.5, 0.5, w - 1, h - 1).stroke(Colour{0, 0, 0, 0.5}, 1);
    const double size = std::min(w, h) * 0.84;
    if (args.size() > 2) {
        c.icon(args.text(1), w * 0.44, h * 0.44, size * 0.9);
        c.icon(args.text(2), w * 0.74, h * 0.74, size * 0.5);
        if (args.size() > 3)
            c.icon(args.text(3), w * 0.24, h * 0.76, size * 0.45);
    } else {
        c.icon(args.text(1), w / 2, h / 2, size);
    }
}

/// Characters in metal letters: TEXT [COLOUR].
void letters(Canvas& c, const Args& args)
{
    const double size = c.height * 0.82;
    const Colour face = args.colour(1, "bone");
    c.text(args.text(0), c.width / 2.0, c.height / 2.0, size, face);
    c.rim(std::max(1.0, size * 0.07), colour("soot"), 0);
}

/// A round badge that carries a number.
void badge(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const Colour face = args.colour(0, "red");
    c.round(1, 2, w - 2, h - 3, h / 2).fill(Colour{0, 0, 0, 0.5});
    c.round(1, 1, w - 2, h - 4, h / 2).fillDown(colour("gold"), colour("brass").darker(0.4));
    c.round(3.5, 3.5, w - 7, h - 9, h / 2).fillDown(face.lighter(0.1), face.darker(0.5));
}

/// The plate that a building's level stands on, leaning like the digits do: each is 7 further
/// right and 3 higher than the one before.
void levelPlate(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height, lean = 8;
    const auto plate = [&](double in, const Colour& top, const Colour& bottom) {
        c.shape({{in, lean + in}, {w - in, in * 1.2}, {w - in, h - lean - in}, {in, h - in * 1.2}}).fillDown(top, bottom);
    };
    plate(0, colour("soot"), colour("soot"));
    plate(1.4, colour("gold"), colour("brass").darker(0.4));
    plate(3.4, colour("#3f5f70"), colour("#1d2d36"));
}

/// A gauge or medal of some stars: COUNT.
void stars(Canvas& c, const Args& args)
{
    const int count = static_cast<int>(args.number(0, 1));
    const double size = std::min(double(c.height), c.width / double(count));
    for (int i = 0; i < count; ++i)
        c.icon("⭐", c.width / 2.0 + (i - (count - 1) / 2.0) * size, c.height / 2.0, size);
}

/// An oil drum: the game's premium currency.
void drum(Canvas& c, const Args&)
{
    const double s = std::min(c.width, c.height), x = c.width / 2.0, y = c.height / 2.0;
    Canvas layer(c.width, c.height);
    const double r = s * 0.29, top = y - s * 0.3, bottom = y + s * 0.3, lid = s * 0.1;
    layer.oval(x, bottom, r, lid).fill(colour("#6a3410"));
    layer.rect(x - r, top, 2 * r, bottom - top).fillAcross(colour("#e0913a"), colour("#743b14"));
    layer.rect(x - r * 0.62, top, r * 0.25, bottom - top).fill(Colour{1, 0.9, 0.7, 0.35});
    for (double at : {0.33, 0.68})
        layer.rect(x - r * 1.04, top + (bottom - top) * at, r * 2.08, s * 0.035).fill(Colour{0.15, 0.07, 0.02, 0.55});
    layer.oval(x, top, r, lid).fill(colour("#f0b25e"));
    layer.oval(x, top, r * 0.8, lid * 0.72).fill(colour("#8c4c1c"));
    layer.oval(x + r * 0.3, top, r * 0.2, lid * 0.22).fill(colour("soot"));
    // A drop on its belly.
    const double dy = y + s * 0.06, d = s * 0.1;
    cairo_move_to(layer.cr, x, dy - d * 1.5);
    cairo_curve_to(layer.cr, x + d * 1.5, dy + d * 0.6, x + d * 0.8, dy + d * 1.3, x, dy + d * 1.3);
    cairo_curve_to(layer.cr, x - d * 0.8, dy + d * 1.3, x - d * 1.5, dy + d * 0.6, x, dy - d * 1.5);
    layer.fill(colour("soot"));
    layer.rim(std::max(1.2, s * 0.03), colour("soot"), s * 0.02);
    c.picture(layer, 0, 0);
}

/// Three beams, or bars: wood and iron.
void stack(Canvas& c, const Args& args)
{
    const double s = std::min(c.width, c.height), x = c.width / 2.0, y = c.height / 2.0;
    const bool wood = args.text(0) == "wood";
    const Colour face = wood ? colour("#a8713c") : colour("#8d9698");
    Canvas layer(c.width, c.height);
    const auto beam = [&](double bx, double by) {
        const double l = s * 0.42, r = s * 0.13;
        const Point axis{l, -l * 0.5};
        if (wood) {
            const Point n{r * 0.45, r * 0.9};
            const Point a{bx - l / 2, by + l * 0.25}, b = a + axis;
            layer.shape({a - n, b - n, b + n, a + n}).fillDown(face.lighter(0.1), face.darker(0.55));
            layer.oval(b.x, b.y, r, r).fill(face.darker(0.45));
            layer.oval(a.x, a.y, r, r).fill(face.lighter(0.35));
            layer.oval(a.x, a.y, r * 0.6, r * 0.6).stroke(face.darker(0.2), s * 0.02);
            layer.oval(a.x, a.y, r * 0.22, r * 0.22).stroke(face.darker(0.2), s * 0.02);
            return;
        }
        const Point a{bx - l / 2 - r, by + l * 0.25}, w{r * 2.0, r * 0.7}, up{0, -r * 1.15};
        layer.shape({a + up, a + up + axis, a + up + axis + w, a + up + w}).fill(face.lighter(0.4));
        layer.shape({a, a + up, a + up + w, a + w}).fill(face);
        layer.shape({a + w, a + w + up, a + w + up + axis, a + w + axis}).fill(face.darker(0.45));
    };
    const double d = s * 0.15;
    beam(x - d * 1.1, y + d * 0.5);
    beam(x + d * 1.0, y + d * 1.35);
    beam(x - d * 0.05, y - d * 0.75);
    layer.rim(std::max(1.2, s * 0.03), colour("soot"), s * 0.02);
    c.picture(layer, 0, 0);
}

/// Two symbols of a picture that turns round: used for frames of a row. EMOJI TURN.
void turned(Canvas& c, const Args& args)
{
    c.icon(args.text(0), c.width / 2.0, c.height / 2.0, std::min(c.width, c.height) * 0.86, args.number(1));
}

} // namespace

void addIcons(Recipes& recipes)
{
    const Recipes all = {
        {"icon", icon}, {"tile", tile}, {"letters", letters}, {"badge", badge}, {"levelPlate", levelPlate},
        {"stars", stars}, {"drum", drum}, {"stack", stack}, {"turned", turned},
    };
    recipes.insert(all.begin(), all.end());
}

} // namespace art
