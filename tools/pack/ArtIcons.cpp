#include <algorithm>
#include <cmath>

#include "ArtList.h"
#include "ArtSigns.h"

namespace art {

namespace {

/// A sign with a dark rim, and up to two smaller ones at its corners.
void icon(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, size = std::min(w, h);
    const double main = args.size() > 1 ? 0.86 : 1;
    putSign(c, args.text(0), w / 2 - (1 - main) * size / 2, h / 2 - (1 - main) * size / 2, size * main);
    if (args.size() > 1)
        putSign(c, args.text(1), w / 2 + size * 0.25, h / 2 + size * 0.25, size * 0.5);
    if (args.size() > 2)
        putSign(c, args.text(2), w / 2 - size * 0.27, h / 2 + size * 0.27, size * 0.46);
}

/// Signs on a lit tile: COLOUR SIGN [SIGN [SIGN]].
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
        putSign(c, args.text(1), w * 0.44, h * 0.44, size * 0.9);
        putSign(c, args.text(2), w * 0.74, h * 0.74, size * 0.5);
        if (args.size() > 3)
            putSign(c, args.text(3), w * 0.24, h * 0.76, size * 0.45);
    } else {
        putSign(c, args.text(1), w / 2, h / 2, size);
    }
}

/// Characters in metal letters: TEXT [COLOUR] [SIZE], as a part of the height.
void letters(Canvas& c, const Args& args)
{
    const double size = c.height * args.number(2, 0.82);
    const Colour face = args.colour(1, "bone");
    const double middle = args.text(0) == "," ? 0.8 : 0.5; // a comma hangs below the line
    c.text(args.text(0), c.width / 2.0, c.height * middle, size, face);
    c.rim(std::max(1.0, size * 0.07), colour("soot"), 0);
}

/// Letters on a dark plate, which hides what passes behind it: TEXT [COLOUR].
void plate(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    c.round(0, 0, w, h, h / 2).fillDown(colour("brass"), colour("brass").darker(0.4));
    c.round(2, 2, w - 4, h - 4, h / 2 - 2).fillDown(colour("soot").lighter(0.06), colour("soot"));
    c.text(args.text(0), w / 2, h / 2, h * 0.62, args.colour(1, "bone"));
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

/// A gauge or medal of some stars, in two rows where that makes them larger: COUNT.
void stars(Canvas& c, const Args& args)
{
    const int count = static_cast<int>(args.number(0, 1));
    const int half = (count + 1) / 2;
    const double inOneRow = std::min(double(c.height), c.width / double(count));
    const double inTwo = std::min(c.height / 2.0, c.width / double(half));
    const double size = std::max(inOneRow, inTwo);
    const auto row = [&](int length, double y) {
        for (int i = 0; i < length; ++i)
            putSign(c, "⭐", c.width / 2.0 + (i - (length - 1) / 2.0) * size, y, size);
    };
    if (inOneRow >= inTwo)
        return row(count, c.height / 2.0);
    row(count - half, (c.height - size) / 2);
    row(half, (c.height + size) / 2);
}

/// A shield with a sign on it: COLOUR SIGN.
void crest(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const Colour face = args.colour(0, "red");
    const auto shield = [&](double in) {
        cairo_new_path(c.cr);
        cairo_move_to(c.cr, w * 0.12 + in, h * 0.1 + in);
        cairo_curve_to(c.cr, w * 0.34, h * 0.14 + in, w * 0.42, h * 0.08 + in, w * 0.5, h * 0.04 + in);
        cairo_curve_to(c.cr, w * 0.58, h * 0.08 + in, w * 0.66, h * 0.14 + in, w * 0.88 - in, h * 0.1 + in);
        cairo_curve_to(c.cr, w * 0.92 - in, h * 0.55, w * 0.8 - in, h * 0.82 - in, w * 0.5, h * 0.97 - in);
        cairo_curve_to(c.cr, w * 0.2 + in, h * 0.82 - in, w * 0.08 + in, h * 0.55, w * 0.12 + in, h * 0.1 + in);
        cairo_close_path(c.cr);
    };
    shield(0), c.fill(colour("soot"));
    shield(w * 0.018), c.fillDown(colour("gold"), colour("brass").darker(0.5));
    shield(w * 0.06), c.fillDown(face.lighter(0.15), face.darker(0.5));
    putSign(c, args.text(1), w / 2, h * 0.47, std::min(w, h) * 0.56);
}

/// Iron bars over a portrait.
void cage(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height, bar = std::max(4.0, w * 0.045);
    const int bars = 5;
    for (int i = 0; i < bars; ++i) {
        const double x = w * (i + 0.5) / bars;
        c.rect(x - bar / 2 - 1, 0, bar + 2, h).fill(colour("soot"));
        c.rect(x - bar / 2, 0, bar, h).fillAcross(colour("zinc"), colour("iron").darker(0.4));
    }
    for (double y : {h * 0.05, h * 0.95 - bar}) {
        c.rect(0, y - 1, w, bar + 2).fill(colour("soot"));
        c.rect(0, y, w, bar).fillDown(colour("zinc"), colour("iron").darker(0.4));
    }
}

} // namespace

void addIcons(Recipes& recipes)
{
    const Recipes all = {
        {"icon", icon},   {"tile", tile},   {"letters", letters}, {"badge", badge}, {"levelPlate", levelPlate},
        {"plate", plate}, {"stars", stars}, {"crest", crest},     {"cage", cage},
    };
    recipes.insert(all.begin(), all.end());
}

} // namespace art
