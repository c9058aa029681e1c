/*
 * Turns a tree of display objects into a list of quads and draws the parts of the stage that
 * differ from the frame before. `begin` comes first, as it swaps the two frame lists and resets
 * place, look and clip. Objects are then painted from the root down, each calling back here to
 * draw its pictures, fills and children, and `end` sends the list to the graphics processor.
 * Place, look and state are shared along the way and put back after each object. Groups of
 * children that repeat are copied from the frame before, while glows and still pictures are kept
 * as textures.
 */
#include "runtime/display/Painter.h"

#include <cmath>
#include <limits>
#include <unordered_map>
#include <vector>

#include "runtime/display/Damage.h"
#include "runtime/display/DisplayObject.h"
#include "runtime/display/DrawList.h"
#include "runtime/display/Pair.h"
#include "runtime/display/Shape.h"
#include "runtime/display/StillFilter.h"

namespace rt {
namespace {

/// The shape of an object, blurred, with what it was made from.
struct Glow {
    // The maps go by bare address, which a new object may get after the old one is gone, so this
    // is compared as well before anything is reused.
    Weak<DisplayObject> object;
    std::uint32_t version = 0;
    double blur = 0;
    Point scale;
    Rect area; ///< in the object's coordinates
    std::unique_ptr<RenderTarget> shape;
    bool used = true;
};

constexpr double kLargestGlow = 2048;
constexpr int kStillFrames = 2;   ///< after so many alike a picture is worth its price
constexpr std::size_t kGroup = 8; ///< fewer children are painted as quickly as looked up

std::uint32_t premultiplied(std::uint32_t color, double alpha)
{
    const auto a = static_cast<std::uint32_t>(std::clamp(alpha, 0.0, 1.0) * 255 + 0.5);
    if (color == 0xFFFFFF)
        return a * 0x01010101;
    const auto channel = [&](int shift) { return ((color >> shift & 255) * a + 127) / 255; };
    return channel(16) | channel(8) << 8 | channel(0) << 16 | a << 24;
}

ColorMatrix combined(const ColorMatrix& outer, const ColorMatrix& inner)
{
    ColorMatrix all{};
    for (std::size_t row = 0; row < 4; ++row) {
        for (std::size_t column = 0; column < 5; ++column)
            for (std::size_t k = 0; k < 4; ++k)
                all[row * 5 + column] += outer[row * 5 + k] * inner[k * 5 + column];
        // The fifth column is an offset and counts as if the inner matrix had a last row 0 0 0 0
        // 1, so the outer offset is added once, unscaled.
        all[row * 5 + 4] += outer[row * 5 + 4];
    }
    return all;
}

} // namespace

struct Painter::Impl {
    /// Where the object being painted stands on the stage. A new one for each object: putting the old
    /// values back into a common one would make the next object wait for them.
    struct Place {
        // Comparisons with NaN fail, so a quad below something turned never passes `inside` and
        // goes to `cutQuad`, which takes the whole matrix.
        Pair scale{1, 1}, shift{0, 0}; ///< NaN where something is turned
    };
    /// What few objects change for all that is below them.
    struct Look {
        double alpha = 1;
        std::uint32_t white = 0xFFFFFFFF; ///< with that alpha
        // Points to a local of `paintSpecial`, so it mustn't outlive that call.
        const Matrix* turned = nullptr;   ///< the whole matrix, where one is needed
    };
    /// What a clip or a filter changes for everything below.
    struct State {
        Rect box;                ///< nothing outside is drawn
        std::vector<Edge> edges; ///< of turned clips, beside the box
        int colorMatrix = DrawList::kNoMatrix;
        bool opaque = false;
    };

    /// The children of an object, where they lie in the last frame that painted them, and what that depended on.
    struct Group {
        Weak<DisplayObject> object;
        std::uint32_t version = 0, frame = 0;
        Place place;
        double alpha = 1;
        Rect box;
        // They are positions in the list of the frame noted above, so they can be copied from in
        // the next frame only.
        std::size_t first = 0, last = 0; ///< vertices
    };
    /// What a `StillFilter` has drawn, on a picture as large as the stage.
    struct Still {
        Group look;
        int alike = 0; ///< frames
        std::unique_ptr<RenderTarget> picture;
    };

    DrawList frame, frameBefore;
    std::unordered_map<const DisplayObject*, Group> groups;
    std::unordered_map<const DisplayObject*, Still> stills;
    std::uint32_t frames = 0;
    std::uint32_t filterChanges = 0;
    const DisplayObject* painted = nullptr; ///< the object whose `draw` runs
    bool lasting = true;                    ///< what was painted since this was set looks the same next time
    DrawList part;                          ///< of a frame, kept for its memory
    // Glows and still pictures point this to a list of their own for a while. `setState` has to
    // follow each change, since the list is told colour matrix and opacity there.
    DrawList* list = &frame;
    const Place* place = nullptr;
    Look look;
    State state;
    Four wholeFrom{}, wholeTo{}; ///< a quad with both corners between these needs no cutting
    double width = 0, height = 0;
    double pixels = 1; ///< of the screen, for one of the stage
    std::uint32_t background = 0, backgroundBefore = 0;
    std::unordered_map<const DisplayObject*, Glow> glows;
    bool unsettled = false;

    Matrix matrix() const
    {
        const auto& [scale, shift] = *place;
        return look.turned ? *look.turned : Matrix{scale[0], 0, 0, scale[1], shift[0], shift[1]};
    }

    /// Whether a quad is upright and lies wholly in the clip, as most do.
    Both inside(Four box) const { return Both((box >= wholeFrom) & (box <= wholeTo)); }

    void quad(TexturePage* page, const Rect& uv, const Rect& target, std::uint32_t color, std::uint32_t serial = 0)
    {
        const Pair from = place->shift + place->scale * pairAt(target.x);
        const Four box = joined(from, from + place->scale * pairAt(target.width));
        if (allTrue(inside(box)))
            list->add(page, box, joined(pairAt(uv.x), pairAt(uv.x) + pairAt(uv.width)), color, serial);
        else
            cutQuad(page, uv, target, color, serial);
    }

    /// Draws what the clips leave of a quad.
    void cutQuad(TexturePage* page, const Rect& uv, const Rect& target, std::uint32_t color, std::uint32_t serial)
    {
        const Matrix matrix = this->matrix();
        if (color >> 24 == 0 || matrix.apply(target).intersected(state.box).empty())
            return;
        // Kept between calls for its memory, so only one thread may paint at a time.
        static std::vector<Corner> shape;
        shape.clear();
        for (const Point& at : {Point{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
            const Point p = matrix.apply(Point{target.x + at.x * target.width, target.y + at.y * target.height});
            shape.push_back({p.x, p.y, uv.x + at.x * uv.width, uv.y + at.y * uv.height});
        }

        const Rect& box = state.box;
        // An edge {a, b, c} keeps the points with a*x + b*y >= c; the right and bottom sides are
        // negated to fit that form.
        for (const Edge& edge : {Edge{1, 0, box.x}, Edge{0, 1, box.y}, Edge{-1, 0, -box.right()}, Edge{0, -1, -box.bottom()}})
            cut(shape, edge);
        for (const Edge& edge : state.edges)
            cut(shape, edge);

        // A fan of quads; the last has a corner twice where the count is odd.
        const double area = matrix.apply(target).intersected(state.box).area();
        // Five corners give the quads 0 1 2 3 and 0 3 4 4, three give 0 1 2 2; fewer than three,
        // when everything was cut away, give none.
        for (std::size_t i = 1; i + 1 < shape.size(); i += 2) {
            std::uint32_t kind;
            Vertex* corners = list->quad(page, kind, area);
            kind |= serial << Vertex::kSerialShift;
            const std::size_t fan[] = {0, i, i + 1, std::min(i + 2, shape.size() - 1)};
            for (std::size_t k = 0; k < 4; ++k) {
                const Corner& c = shape[fan[k]];
                corners[k] = {static_cast<float>(c.x),
                              static_cast<float>(c.y),
                              static_cast<float>(c.u),
                              static_cast<float>(c.v),
                              color,
                              kind};
            }
        }
    }

    /// Leaves transparent edges out, which the processor would mix in, too.
    void pictureWithin(const Rect& seen, const Texture& texture, Pair source, double width, double height, std::uint32_t color)
    {
        // The inset is reckoned for the whole picture before both rectangles are narrowed by the
        // same fractions: a seen part of {0.25, 0, 0.5, 1} of 200 units is drawn from 50, 100
        // wide.
        const Rect uv = inset(texture.uv(), source, {0, 0, width, height});
        const auto part = [&](const Rect& all) {
            return Rect{all.x + seen.x * all.width, all.y + seen.y * all.height, seen.width * all.width,
                        seen.height * all.height};
        };
        quad(texture.page(), part(uv), part({0, 0, width, height}), premultiplied(color, look.alpha), texture.serial());
    }

    [[gnu::noinline]] void picture(const Texture& texture, const Rect& uv, Pair source, const Rect& target, std::uint32_t color)
    {
        const Rect shown = inset(uv, source, target);
        const std::uint32_t tint = premultiplied(color, look.alpha);
        if (texture.page()->tiles().empty())
            quad(texture.page(), shown, target, tint, texture.serial());
        else
            mosaic(texture, shown, target, tint);
    }

    /// Tiles out of sight aren't drawn, as any quad.
    void mosaic(const Texture& texture, const Rect& uv, const Rect& target, std::uint32_t color)
    {
        const TexturePage& page = *texture.page();
        const Rect pixels{uv.x * page.width(), uv.y * page.height(), uv.width * page.width(), uv.height * page.height()};
        const Point scale{target.width / pixels.width, target.height / pixels.height};
        for (const TexturePage::Tile& tile : page.tiles()) {
            const Rect part = tile.shown.intersected(pixels);
            if (part.empty())
                continue;
            const Rect place{target.x + (part.x - pixels.x) * scale.x, target.y + (part.y - pixels.y) * scale.y,
                             part.width * scale.x, part.height * scale.y};
            // Positions in a tile's own page count from what it holds: one that holds 528 pixels
            // from 512 on and shows them from 520 is read from 8/528.
            const double width = tile.held.width, height = tile.held.height;
            quad(tile.page,
                 {(part.x - tile.held.x) / width, (part.y - tile.held.y) / height, part.width / width, part.height / height},
                 place, color, texture.serial());
        }
    }

    /// A stretched picture is read from the middle of its outermost pixels on, so that it doesn't mix
    /// with its neighbours on the page, nor the one pixel of a stretched centre with the corners.
    Rect inset(Rect uv, Pair source, const Rect& target) const
    {
        const Point scale = pixelsPerUnit();
        const auto shrink = [](double& from, double& length, double texels, double shown) {
            if (shown <= texels)
                return;
            // Ten texels over 40 pixels lose 0.375 texel at each end; a single texel over 40
            // pixels loses 0.4875, so that nearly its middle alone is read.
            const double cut = 0.5 * (1 - texels / shown) * length / texels;
            from += cut;
            length -= 2 * cut;
        };
        shrink(uv.x, uv.width, source[0], scale.x * target.width);
        shrink(uv.y, uv.height, source[1], scale.y * target.height);
        return uv;
    }

    Point pixelsPerUnit() const
    {
        if (!look.turned)
            return {std::abs(place->scale[0]) * pixels, std::abs(place->scale[1]) * pixels};
        // The place is NaN here, so the lengths of the transformed unit vectors serve instead.
        const Matrix& m = *look.turned;
        return {std::hypot(m.a, m.b) * pixels, std::hypot(m.c, m.d) * pixels};
    }

    void setState(State next)
    {
        state = std::move(next);
        list->setState(state.colorMatrix, state.opaque);
        // With turned edges the left bound becomes infinite, no quad passes `inside`, and each is
        // cut against those edges.
        const double inside = state.edges.empty() ? 0 : std::numeric_limits<double>::infinity();
        const Pair from{state.box.x + inside, state.box.y}, to{state.box.right(), state.box.bottom()};
        wholeFrom = joined(from, from);
        wholeTo = joined(to, to);
    }

    void clip(State& state, const Rect& rect) const
    {
        const Matrix m = matrix();
        state.box = state.box.intersected(m.apply(rect));
        if (!look.turned)
            return;
        const Point corners[] = {
            {rect.x, rect.y}, {rect.right(), rect.y}, {rect.right(), rect.bottom()}, {rect.x, rect.bottom()}};
        const double side = m.a * m.d - m.b * m.c < 0 ? -1 : 1; // mirrored shapes run the other way
        for (int i = 0; i < 4; ++i) {
            const Point from = m.apply(corners[i]), to = m.apply(corners[(i + 1) % 4]);
            // The normal of each side, pointing inwards. From (0, 0) to (10, 0) it is (0, 10),
            // which keeps y >= 0.
            const double a = -(to.y - from.y) * side, b = (to.x - from.x) * side;
            state.edges.push_back({a, b, a * from.x + b * from.y});
        }
    }

    Rect draw(const Rect& box);
    void drawPart(const Rect& box, std::size_t from, std::size_t to);
    Group groupOf(const DisplayObject& object) const
    {
        return {const_cast<DisplayObject*>(&object), object.version_, frames, *place, look.alpha, state.box};
    }
    bool plain() const
    {
        // Groups count their vertices in `frame`, and what they don't record has to be at its
        // default before one may be kept or copied.
        return list == &frame && !look.turned && state.edges.empty() && !state.opaque && state.colorMatrix == DrawList::kNoMatrix;
    }
    bool repeats(const Group& group, const DisplayObject& object) const;
    void forgetOldGroups();
    void paint(Painter& painter, DisplayObject& object);
    void paintSpecial(Painter& painter, DisplayObject& object);
    void drawInState(Painter& painter, DisplayObject& object);
    bool paintStill(Painter& painter, DisplayObject& object);
    void paintGlow(Painter& painter, DisplayObject& object, const GlowFilter& filter);
    void drawShape(Painter& painter, DisplayObject& object, Glow& glow, double resolution);
};

Painter::Painter() : impl_(std::make_unique<Impl>()) {}
Painter::~Painter() = default;

void Painter::begin(double width, double height, std::uint32_t color)
{
    // The last frame becomes the one to compare with and to copy groups from, and the older one is
    // emptied for the new.
    std::swap(impl_->frame, impl_->frameBefore);
    impl_->frame.clear();
    impl_->backgroundBefore = impl_->background;
    impl_->width = width;
    impl_->height = height;
    impl_->background = color;
    // Static because `place` keeps pointing to it after this method returns.
    static const Impl::Place kStage;
    impl_->place = &kStage;
    impl_->look = {};
    impl_->setState({{0, 0, width, height}, {}});
    impl_->unsettled = false;
    const int across = Gpu::viewSize().first;
    const double pixels = across > 0 ? across / width : 1;
    // `repeats` asks for a group from exactly one frame ago. Neither pixel ratio nor filter
    // settings are in a Group, so a change of these makes the count skip one: a group of frame 7
    // fails in frame 9.
    impl_->frames += pixels == impl_->pixels && Filter::changes() == impl_->filterChanges ? 1 : 2; // 2: nothing is reused
    impl_->pixels = pixels;
    impl_->filterChanges = Filter::changes();
    // `paintGlow` marks those it meets, and `end` drops the others.
    for (auto& [object, glow] : impl_->glows)
        glow.used = false;
}

std::vector<Rect> Painter::end(bool keepsPicture)
{
    Impl& impl = *impl_;
    std::erase_if(impl.glows, [](const auto& entry) { return !entry.second.used; });
    std::erase_if(impl.stills, [&](const auto& entry) { return entry.second.look.frame != impl.frames; });
    impl.forgetOldGroups();
    if (!Gpu::context())
        return {};
    // Pages are marked as used before `restUnused` is called, so the order of the two matters.
    for (const DrawList::Run& run : impl.frame.runs())
        std::for_each_n(run.pages.begin(), run.pageCount, [](const auto& page) { page->use(); });
    TexturePage::restUnused();
    const Rect everything{0, 0, impl.width, impl.height};
    std::vector<Rect> boxes{everything};
    if (keepsPicture && impl.background == impl.backgroundBefore)
        boxes = damageBetween(impl.frameBefore, impl.frame, everything);
    for (Rect& box : boxes)
        box = impl.draw(box);
    return boxes;
}

/// Draws what lies in a box of the stage; returns the pixels that it covers.
Rect Painter::Impl::draw(const Rect& box)
{
    const auto [across, down] = Gpu::viewSize();
    // Rounded outwards with one pixel to spare: at 2 pixels a unit, 10.3 to 30.2 becomes 19 to 62.
    const double left = std::floor(box.x * pixels) - 1, top = std::floor(box.y * pixels) - 1;
    const Rect covered =
        Rect{left, top, std::ceil(box.right() * pixels) + 1 - left, std::ceil(box.bottom() * pixels) + 1 - top}.intersected(
            {0, 0, static_cast<double>(across), static_cast<double>(down)});
    const Rect onStage{covered.x / pixels, covered.y / pixels, covered.width / pixels, covered.height / pixels};
    if (!frame.fills(onStage)) {
        const Gpu::Limit limit(covered);
        Gpu::clear(background);
    }
    // What lies in the list before `first` can't be seen within `area`.
    const auto [first, area] = frame.coverOf(onStage);
    // Rounded inwards, so that a pixel covered only in part still gets what is below: 0.5 to 10.5
    // becomes 1 to 10.
    Rect hidden{std::ceil(area.x * pixels), std::ceil(area.y * pixels)};
    hidden.width = std::floor(area.right() * pixels) - hidden.x;
    hidden.height = std::floor(area.bottom() * pixels) - hidden.y;
    // An empty rectangle at the corner makes the last of the four strips the whole box and the
    // others empty.
    if (hidden.empty())
        hidden = {covered.x, covered.y, 0, 0};
    // Strips above, left, right and below. They don't overlap, or see-through quads would be mixed
    // in twice.
    for (const Rect& free : {Rect{covered.x, covered.y, covered.width, hidden.y - covered.y},
                             Rect{covered.x, hidden.y, hidden.x - covered.x, hidden.height},
                             Rect{hidden.right(), hidden.y, covered.right() - hidden.right(), hidden.height},
                             Rect{covered.x, hidden.bottom(), covered.width, covered.bottom() - hidden.bottom()}}) {
        if (!free.empty())
            drawPart(free, 0, first);
    }
    drawPart(covered, first, frame.size());
    return covered;
}

/// From one vertex to another, what may be seen in a box of pixels.
void Painter::Impl::drawPart(const Rect& box, std::size_t from, std::size_t to)
{
    const bool whole = from == 0 && to == frame.size() && box.width >= width * pixels && box.height >= height * pixels;
    if (!whole)
        part.takeWithin(frame, {box.x / pixels, box.y / pixels, box.width / pixels, box.height / pixels}, from, to);
    const Gpu::Limit limit(box);
    Gpu::draw(whole ? frame : part, width, height);
}

[[gnu::always_inline]] inline void Painter::Impl::paint(Painter& painter, DisplayObject& object)
{
    const Place& outer = *place;
    if (!object.plain_ || look.turned)
        return paintSpecial(painter, object);
    // `pairAt` reads the named field and the one after it, so x and y of position, scale and pivot
    // must stay side by side in the object.
    const Pair scale = pairAt(object.scaleX_);
    // The pivot lands on the position: at x 100 with pivot 10 and scale 2 the shift is 80, and 80
    // + 2 * 10 is 100 again.
    const Pair shift = outer.shift + outer.scale * (pairAt(object.x_) - pairAt(object.pivotX_) * scale);
    const Place inner{outer.scale * scale, shift};
    place = &inner;
    painted = &object;
    object.draw(painter);
    place = &outer;
}

void Painter::paint(DisplayObject& object) { impl_->paint(*this, object); }

void Painter::paint(const std::vector<Ref<DisplayObject>>& children)
{
    Impl& impl = *impl_;
    const auto paintAll = [&] {
        for (std::size_t i = 0; i < children.size(); ++i) // a control may change its parent when it is first laid out
            impl.paint(*this, *children[i]);
    };
    if (children.size() < kGroup || !impl.plain())
        return paintAll();

    // Read before any child is painted, as each puts itself into `painted`.
    const DisplayObject& object = *impl.painted;
    if (const auto known = impl.groups.find(&object); known != impl.groups.end() && impl.repeats(known->second, object)) {
        Impl::Group& group = known->second;
        const std::size_t first = impl.frame.size();
        // The copy needs the old positions; only then may they be replaced by those in the new
        // frame.
        impl.frame.take(impl.frameBefore, group.first, group.last);
        group.first = first;
        group.last = impl.frame.size();
        // Groups inside this one aren't renewed, so they are painted afresh once when this one no
        // longer repeats.
        group.frame = impl.frames;
        return;
    }
    // Noted before painting: if the object's version changes meanwhile, the group won't match next
    // time.
    Impl::Group group = impl.groupOf(object);
    group.first = impl.frame.size();
    // Watches this group alone. The result is joined with the outer value below, so one restless
    // object keeps all groups around it from being stored.
    const bool lastingBefore = std::exchange(impl.lasting, true);
    paintAll();
    group.last = impl.frame.size();
    if (impl.lasting)
        impl.groups[&object] = std::move(group);
    impl.lasting &= lastingBefore;
}

bool Painter::Impl::repeats(const Group& group, const DisplayObject& object) const
{
    // `frameBefore` holds just the last frame, so an older group has nothing left to be copied
    // from.
    return group.frame + 1 == frames && group.version == object.version_ && group.object.get() == &object &&
           allTrue(Both((group.place.scale == place->scale) & (group.place.shift == place->shift))) &&
           group.alpha == look.alpha && group.box == state.box;
}

void Painter::Impl::forgetOldGroups()
{
    // An entry that isn't from this frame can't match again, so dropping it costs nothing. Where
    // the count jumps over a multiple of 64, it waits for the next.
    if (frames % 64 == 0)
        std::erase_if(groups, [this](const auto& entry) { return entry.second.frame != frames; });
}

void Painter::Impl::paintSpecial(Painter& painter, DisplayObject& object)
{
    if (!object.visible_ || !(object.alpha_ > 0))
        return;
    const Place& outer = *place;
    const Look outerLook = look;
    // Has to come before `look` changes, since it reads the outer `turned`.
    const Matrix matrix = this->matrix() * object.matrix();
    Place inner{{matrix.a, matrix.d}, {matrix.tx, matrix.ty}};
    look.alpha *= object.alpha_;
    look.white = premultiplied(0xFFFFFF, look.alpha);
    look.turned = nullptr;
    if (!matrix.upright()) {
        look.turned = &matrix;
        inner.scale = inner.shift = Pair{} + std::numeric_limits<double>::quiet_NaN();
    }
    place = &inner;
    painted = &object;
    if (object.clip_ || object.filter_ || object.opaque_)
        drawInState(painter, object);
    else
        object.draw(painter);
    place = &outer;
    look = outerLook;
}

void Painter::Impl::drawInState(Painter& painter, DisplayObject& object)
{
    // An object with a filter must be met in each frame, as `end` throws away glows and still
    // pictures that weren't; a copied group would pass it by.
    if (object.filter_ || object.opaque_)
        lasting = false;
    // Painted first and in the outer state, so it lies below the object and isn't cut by the
    // object's own clip.
    if (const auto* glow = dynamic_cast<const GlowFilter*>(object.filter()))
        paintGlow(painter, object, *glow);

    const State outer = state;
    State inner = state;
    if (const auto* colors = dynamic_cast<const ColorMatrixFilter*>(object.filter())) {
        const bool nested = outer.colorMatrix != DrawList::kNoMatrix;
        inner.colorMatrix = list->addMatrix(nested ? combined(list->matrix(outer.colorMatrix), colors->matrix) : colors->matrix);
    }
    inner.opaque |= object.opaque_;
    if (object.clip_)
        clip(inner, *object.clip_);
    if (inner.box.empty())
        return;
    setState(std::move(inner));
    // Painting the glow may have left a child here.
    painted = &object;
    if (!dynamic_cast<const StillFilter*>(object.filter()) || !paintStill(painter, object))
        object.draw(painter);
    setState(outer);
}

/// False while the object has to be drawn as all others are.
bool Painter::Impl::paintStill(Painter& painter, DisplayObject& object)
{
    const auto [across, down] = Gpu::viewSize();
    // The picture stands for quads in `frame` without anything special around them; anywhere else,
    // such as inside a glow, the object is drawn normally.
    if (!plain() || across <= 0 || down <= 0)
        return false;
    Still& still = stills[&object];
    const bool same = repeats(still.look, object) && !(still.picture && still.picture->page().lost());
    still.look = groupOf(object);
    if (!same) {
        still.alike = 0;
        still.picture = nullptr;
    }
    // The first frame counts as 1 and the second as 2, both drawn as usual; the third makes the
    // picture.
    if (!still.picture && ++still.alike <= kStillFrames)
        return false;
    if (!still.picture) {
        DrawList all;
        // While this list is in use `plain` is false, so no group notes positions that belong to
        // it.
        list = &all;
        setState(state);
        object.draw(painter);
        list = &frame;
        setState(state);
        if (all.size() == 0)
            return true;
        still.picture = std::make_unique<RenderTarget>(across, down);
        const RenderTarget::Use use(*still.picture);
        Gpu::clear(0, 0);
        Gpu::draw(all, width, height);
    }
    // The picture already has place and alpha in it, so it goes over the stage unmoved and
    // untinted.
    static const Place kStage;
    const Place* const outer = std::exchange(place, &kStage);
    quad(&still.picture->page(), {0, 0, 1, 1}, {0, 0, width, height}, 0xFFFFFFFF);
    place = outer;
    return true;
}

// ---------------------------------------------------------------- glow

void Painter::Impl::paintGlow(Painter& painter, DisplayObject& object, const GlowFilter& filter)
{
    const Point scale = pixelsPerUnit();
    const double resolution = std::clamp(filter.resolution, 0.1, 1.0);
    if (!Gpu::context() || !(filter.blur > 0) || !(scale.x > 0) || !(scale.y > 0))
        return;

    // Painting the shape may add glows of objects below; an `unordered_map` keeps references valid
    // through that.
    Glow& glow = glows[&object];
    glow.used = true;
    const bool known = glow.shape && !glow.shape->page().lost() && glow.object.get() == &object &&
                       glow.version == object.version_ && glow.blur == filter.blur && glow.scale == scale;
    if (!known) {
        glow.object = &object;
        glow.version = object.version_;
        glow.blur = filter.blur;
        glow.scale = scale;
        drawShape(painter, object, glow, resolution);
    }
    // Colour and alpha are applied here, so changing them needs no new shape. An object with empty
    // bounds has none.
    if (glow.shape)
        quad(&glow.shape->page(), {0, 0, 1, 1}, glow.area, premultiplied(filter.color, look.alpha * filter.alpha));
}

void Painter::Impl::drawShape(Painter& painter, DisplayObject& object, Glow& glow, double resolution)
{
    const double sigma = 1.3 * std::sqrt(glow.blur); // in pixels of the shape's texture
    // Beyond three sigma next to nothing of the blur is left. A blur of 4 gives a sigma of 2.6 and
    // a margin of 8.
    const double margin = std::ceil(3 * sigma);
    const Rect bounds = object.clippedBounds();
    Point scale{glow.scale.x * resolution, glow.scale.y * resolution};
    const double largest = std::max(bounds.width * scale.x, bounds.height * scale.y);
    // Both axes shrink alike; 4096 pixels are drawn at half the scale and stretched when shown.
    if (largest > kLargestGlow)
        scale = {scale.x * kLargestGlow / largest, scale.y * kLargestGlow / largest};
    const double width = std::ceil(bounds.width * scale.x + 2 * margin), height = std::ceil(bounds.height * scale.y + 2 * margin);
    glow.shape = nullptr;
    if (bounds.empty() || !std::isfinite(width * height))
        return;
    // The margin goes back to units: bounds from 0, 100 wide, at scale 2 with margin 8 give a
    // texture of 216 pixels and an area from -4, 108 wide.
    glow.area = {bounds.x - margin / scale.x, bounds.y - margin / scale.y, width / scale.x, height / scale.y};

    const Place inShape{{scale.x, scale.y}, {-glow.area.x * scale.x, -glow.area.y * scale.y}};
    State inner{{0, 0, width, height}, {}};
    DrawList shape;
    const State outerState = state;
    // `pixelsPerUnit` multiplies this with the smaller scale and so still gives that of the
    // screen: at half resolution 1 * 2 instead of 2 * 1.
    const double outerPixels = std::exchange(pixels, glow.scale.x / scale.x); // texts stay as they are on the screen
    const Place* const outerPlace = std::exchange(place, &inShape);
    const Look outerLook = std::exchange(look, {});
    DrawList* const outerList = std::exchange(list, &shape);
    // `clip` reads place and look, so both have to be exchanged by now.
    if (object.clip_)
        clip(inner, *object.clip_);
    setState(std::move(inner));
    painted = &object;
    object.draw(painter);
    list = outerList;
    place = outerPlace;
    look = outerLook;
    pixels = outerPixels;
    // Comes after `list` is back, so that the outer list gets the state.
    setState(outerState);

    glow.shape = std::make_unique<RenderTarget>(static_cast<int>(width), static_cast<int>(height));
    // Blurring goes from the shape into this and back again, so that no texture is read while it
    // is drawn to.
    const RenderTarget half(static_cast<int>(width), static_cast<int>(height));
    {
        const RenderTarget::Use use(*glow.shape);
        Gpu::clear(0, 0);
        Gpu::draw(shape, width, height);
    }
    {
        const RenderTarget::Use use(half);
        Gpu::blurShape(glow.shape->page(), sigma, true);
    }
    const RenderTarget::Use use(*glow.shape);
    Gpu::blurShape(half.page(), sigma, false);
}

// ---------------------------------------------------------------- what objects draw

void Painter::texture(const Texture& texture, double width, double height, std::uint32_t color)
{
    Impl& impl = *impl_;
    const Impl::Place& place = *impl.place;
    const Pair size = place.scale * Pair{width, height}, source = pairAt(texture.area().width);
    const Four box = joined(place.shift, place.shift + size);
    if (DrawList::largeAlone)
        if (const Rect& seen = texture.seen(); seen.area() < 1)
            return impl.pictureWithin(seen, texture, source, width, height, color);
    // Nearly every other picture of a scene is this simple.
    const bool simple = allTrue(impl.inside(box) & (size * impl.pixels <= source));
    // Upright, within the clip, not stretched and without tint, it needs neither cutting nor
    // inset, and its colour is ready in `look.white`. A picture of 64 pixels shown on 128 takes
    // the other way.
    if (simple && color == 0xFFFFFF && impl.list->ready(texture.page()))
        impl.list->add(texture.page(), box, texture.corners(), impl.look.white, texture.serial());
    else
        impl.picture(texture, texture.uv(), source, {0, 0, width, height}, color);
}

void Painter::part(const Texture& texture, const Rect& source, const Rect& target, std::uint32_t color)
{
    if (source.empty() || target.empty())
        return;
    const Rect& uv = texture.uv();
    // A texture 200 wide that takes half its page has 0.0025 of it per pixel, so a source from 20
    // begins 0.05 further on.
    const double across = uv.width / texture.width(), down = uv.height / texture.height();
    const Rect piece{uv.x + source.x * across, uv.y + source.y * down, source.width * across, source.height * down};
    impl_->picture(texture, piece, pairAt(source.width), target, color);
}

void Painter::fill(const Rect& target, std::uint32_t color)
{
    if (!target.empty())
        impl_->quad(nullptr, {}, target, premultiplied(color, impl_->look.alpha));
}

Point Painter::pixelsPerUnit() const { return impl_->pixelsPerUnit(); }

void Painter::crisp(const Texture& texture, Point corner, Point offset, Point scale, std::uint32_t color)
{
    const Impl::Place& exact = *impl_->place;
    Impl::Place snapped = exact;
    // At one texture pixel per screen pixel, whole positions keep the picture from being smeared
    // by smooth drawing.
    if (!impl_->look.turned && scale == impl_->pixelsPerUnit()) {
        // At 2 pixels a unit, 10.3 is moved by 0.2 to 10.5, which is pixel 21.
        const auto toPixel = [&](double stage) { return std::round(stage * impl_->pixels) / impl_->pixels - stage; };
        const Point onStage = impl_->matrix().apply(corner);
        snapped.shift += Pair{toPixel(onStage.x), toPixel(onStage.y)};
    }
    const Rect target{corner.x + offset.x / scale.x, corner.y + offset.y / scale.y, texture.width() / scale.x,
                      texture.height() / scale.y};
    impl_->place = &snapped;
    impl_->quad(texture.page(), texture.uv(), target, premultiplied(color, impl_->look.alpha), texture.serial());
    impl_->place = &exact;
}

void Painter::setUnsettled()
{
    impl_->unsettled = true;
    // A group with this object in it isn't stored, so its children are painted again in the next
    // frame.
    impl_->lasting = false;
}
bool Painter::unsettled() const { return impl_->unsettled; }
int Painter::drawCalls() const { return static_cast<int>(impl_->frame.runs().size()); }
int Painter::quads() const { return static_cast<int>(impl_->frame.size() / 4); }

} // namespace rt
