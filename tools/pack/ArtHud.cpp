#include <cmath>

#include "ArtList.h"
#include "ArtSigns.h"

// Pieces of the main interface, and the strips that screens share with it.

namespace art
{

namespace
{

void rivet(Canvas& c, double x, double y, double r)
{
    c.oval(x, y + r * 0.4, r * 1.3, r * 1.3).fill(Colour{0, 0, 0, 0.5});
    c.oval(x, y, r, r).fillDown(colour("gold"), colour("brass").darker(0.5));
}

/// Sheet iron with a worn upper edge.
void sheet(Canvas& c, double x, double y, double w, double h)
{
    c.rect(x, y, w, h).fillDown(colour("#4b4037"), colour("#2a221b"));
    c.rect(x, y, w, 2).fill(colour("brass").darker(0.15));
    c.rect(x, y + 2, w, 1.2).fill(colour("soot"));
}

/// The band behind a building's or obstacle's buttons; it is stretched as a whole.
void strip(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.rect(0, 0, w, h).fillDown(colour("#6e5432"), colour("#3f3020"));
    c.grain(0.2, 3, 21);
    c.rect(0, 0, w, 2).fill(colour("brass"));
    c.rect(0, h - 4, w, 4).fillDown(colour("soot"), colour("brass").darker(0.45));
}

/// What the picture of a building lies on.
void plinth(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.cut(0, 0, w, h, 8).fill(colour("soot"));
    c.cut(1, 1, w - 2, h - 2, 8).fillDown(colour("brass"), colour("leather").darker(0.3));
    c.cut(4, 4, w - 8, h - 8, 6).fill(colour("soot"));
    c.cut(5, 5, w - 10, h - 10, 5).fillDown(colour("#7b7461"), colour("#3f3a2f"));
    c.cut(5, 5, w - 10, h - 10, 5).fillGlow(w / 2, h * 0.4, w * 0.6, Colour{1, 0.93, 0.75, 0.25}, Colour{1, 0.93, 0.75, 0});
}

/// Background of a notice, widest where it is stretched.
void notice(Canvas& c, const Args&)
{
    c.rect(0, 0, c.width, c.height).fill(colour("soot").faded(0.9));
    c.rect(0, 1, c.width, 1.5).fill(colour("brass"));
    c.rect(0, c.height - 2.5, c.width, 1.5).fill(colour("brass").darker(0.3));
}

void hudTop(Canvas& c, const Args&)
{
    const double w = c.width, bar = 88;
    const std::vector<Point> edge = {{0, 0}, {w, 0}, {w, bar}, {152, bar}, {132, c.height - 6.0}, {0, c.height - 6.0}};
    {
        const Canvas::State state(c);
        c.shape(edge).clip();
        sheet(c, 0, 0, w, c.height);
        c.grain(0.24, 2.5, 31);
        c.rect(238, 8, 302, 74).fill(Colour{0, 0, 0, 0.3});
    }
    const std::vector<Point> lower = {{w, bar}, {152, bar}, {132, c.height - 6.0}, {0, c.height - 6.0}};
    c.line(lower).stroke(colour("soot"), 6);
    c.line(lower).stroke(colour("brass").darker(0.1), 2.6);
    for (double x = 170; x < w; x += 92)
        rivet(c, x, bar - 8, 2.6);
}

void hudBottom(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    sheet(c, 0, 6, w, h - 6);
    c.grain(0.24, 2.5, 32);
    c.rect(0, 0, w, 6).fillDown(Colour{0, 0, 0, 0}, Colour{0, 0, 0, 0.6});
    c.rect(0, h - 3, w, 3).fill(colour("soot"));
}

void hudButton(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height;
    const bool down = args.text(0) == "down";
    c.cut(2, 2, w - 4, h - 4, 8).fill(colour("soot"));
    c.cut(3, 3, w - 6, h - 6, 8).fillDown(colour("hide"), colour("bark").darker(0.3));
    c.cut(5.5, 5.5, w - 11, h - 11, 6).fillDown(colour(down ? "umber" : "leather"), colour(down ? "bark" : "umber"));
    if (!down)
        c.oval(w / 2, h * 0.4, w * 0.42, h * 0.36)
            .fillGlow(w / 2, h * 0.4, w * 0.42, Colour{1, 0.85, 0.6, 0.2}, Colour{1, 0.85, 0.6, 0});
}

void sceneButton(Canvas& c, const Args& args)
{
    const double w = c.width, h = c.height, r = h / 2 - 2;
    c.shape({{0, 8}, {w * 0.6, 8}, {w * 0.6, h - 4}, {0, h - 4}}).fillDown(colour("hide"), colour("bark"));
    c.oval(w / 2, h / 2, r + 1.5, r + 1.5).fill(colour("soot"));
    c.oval(w / 2, h / 2, r, r).fillDown(colour("gold"), colour("brass").darker(0.5));
    c.oval(w / 2, h / 2, r - 4, r - 4).fillDown(colour("bark"), colour("leather"));
    putSign(c, args.text(0), w / 2, h / 2, h * 0.72);
}

/// Icon, bar and button of a running queue lie on this.
void queueBar(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.shape({{0, 1}, {w - 14, 1}, {w - 1, h / 2}, {w - 14, h - 1}, {0, h - 1}}).fill(colour("soot").faded(0.82));
    c.line({{0, 1.5}, {w - 14, 1.5}, {w - 2, h / 2}, {w - 14, h - 1.5}, {0, h - 1.5}}).stroke(colour("brass").darker(0.2), 1.6);
}

void rechargeBack(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.cut(0, 0, w, h, 7).fill(colour("soot"));
    c.cut(1.5, 1.5, w - 3, h - 3, 6).fillDown(colour("gold"), colour("rust"));
    c.cut(4, 4, w - 8, h - 8, 4).fillDown(colour("#33402a"), colour("#1c2417"));
}

void vipPlate(Canvas& c, const Args&)
{
    const double w = c.width, h = c.height;
    c.cut(0, 2, w, h - 4, 9).fill(colour("soot"));
    c.cut(1.5, 3.5, w - 3, h - 7, 8).fillDown(colour("gold"), colour("brass").darker(0.5));
    c.cut(4, 6, w - 8, h - 12, 6).fillDown(colour("purple").darker(0.2), colour("purple").darker(0.6));
    c.text("VIP", 30, 31, 19, colour("gold"));
}

} // namespace

void addHud(Recipes& recipes)
{
    const Recipes all = {
        {"strip", strip},
        {"plinth", plinth},
        {"notice", notice},
        {"hudTop", hudTop},
        {"hudBottom", hudBottom},
        {"hudButton", hudButton},
        {"sceneButton", sceneButton},
        {"queueBar", queueBar},
        {"rechargeBack", rechargeBack},
        {"vipPlate", vipPlate},
    };
    recipes.insert(all.begin(), all.end());
}

} // namespace art
