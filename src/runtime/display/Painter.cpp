#include "runtime/display/Painter.h"

#include <cmath>
#include <unordered_map>
#include <vector>

#include "runtime/display/DisplayObject.h"
#include "runtime/display/DrawList.h"

namespace rt {
namespace {

struct Corner {
    double x, y, u, v;
};

/// Keeps what has a x + b y >= c.
struct Edge {
    double a, b, c;
    double distance(const Corner& p) const { return a * p.x + b * p.y - c; }
};

/// Cuts a convex shape along an edge.
void cut(std::vector<Corner>& shape, const Edge& edge)
{
    static std::vector<Corner> whole;
    whole.swap(shape);
    shape.clear();
    for (std::size_t i = 0; i < whole.size(); ++i) {
        const Corner& from = whole[i];
        const Corner& to = whole[(i + 1) % whole.size()];
        const double d1 = edge.distance(from), d2 = edge.distance(to);
        if (d1 >= 0)
            shape.push_back(from);
        if ((d1 >= 0) == (d2 >= 0))
            continue;
        const double t = d1 / (d1 - d2);
        shape.push_back({from.x + t * (to.x - from.x), from.y + t * (to.y - from.y), from.u + t * (to.u - from.u), from.v + t * (to.v - from.v)});
    }
}

/// The shape of an object, blurred, with what it was made from.
struct Glow {
    Weak<DisplayObject> object;
    std::uint32_t version = 0;
    double blur = 0;
    Point scale;
    Rect area; ///< in the object's coordinates
    std::unique_ptr<RenderTarget> shape;
    bool used = true;
};

constexpr double kLargestGlow = 2048;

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
        all[row * 5 + 4] += outer[row * 5 + 4];
    }
    return all;
}

} // namespace

struct Painter::Impl {
    /// What a clip or a filter changes for everything below.
    struct State {
        Rect box;                ///< nothing outside is drawn
        std::vector<Edge> edges; ///< of turned clips, beside the box
        int colorMatrix = DrawList::kNoMatrix;
        bool opaque = false;
    };

    DrawList frame;
    DrawList* list = &frame;
    Matrix place;
    double alpha = 1;
    State state;
    double width = 0, height = 0;
    double pixels = 1; ///< of the screen, for one of the stage
    std::optional<std::uint32_t> background;
    std::unordered_map<const DisplayObject*, Glow> glows;
    bool unsettled = false;

    void quad(TexturePage* page, const Rect& uv, const Rect& target, std::uint32_t color)
    {
        if (color >> 24 == 0)
            return;
        const Matrix& m = place;
        if (m.upright() && m.a > 0 && m.d > 0 && state.edges.empty()) {
            const double left = m.a * target.x + m.tx, right = left + m.a * target.width;
            const double top = m.d * target.y + m.ty, bottom = top + m.d * target.height;
            const Rect& box = state.box;
            if (right <= box.x || bottom <= box.y || left >= box.right() || top >= box.bottom())
                return;
            if (left >= box.x && top >= box.y && right <= box.right() && bottom <= box.bottom()) {
                std::uint8_t unit;
                Vertex* corners = list->quad(page, unit);
                const auto set = [&](int i, double x, double y, double u, double v) {
                    corners[i] = {static_cast<float>(x), static_cast<float>(y), static_cast<float>(u), static_cast<float>(v), color, unit, !page, {}};
                };
                set(0, left, top, uv.x, uv.y);
                set(1, right, top, uv.right(), uv.y);
                set(2, right, bottom, uv.right(), uv.bottom());
                set(3, left, bottom, uv.x, uv.bottom());
                return;
            }
        }
        cutQuad(page, uv, target, color);
    }

    void cutQuad(TexturePage* page, const Rect& uv, const Rect& target, std::uint32_t color)
    {
        static std::vector<Corner> shape;
        shape.clear();
        const auto corner = [&](double x, double y, double u, double v) {
            const Point p = place.apply(Point{x, y});
            shape.push_back({p.x, p.y, u, v});
        };
        corner(target.x, target.y, uv.x, uv.y);
        corner(target.right(), target.y, uv.right(), uv.y);
        corner(target.right(), target.bottom(), uv.right(), uv.bottom());
        corner(target.x, target.bottom(), uv.x, uv.bottom());

        const Rect& box = state.box;
        for (const Edge& edge : {Edge{1, 0, box.x}, Edge{0, 1, box.y}, Edge{-1, 0, -box.right()}, Edge{0, -1, -box.bottom()}})
            cut(shape, edge);
        for (const Edge& edge : state.edges)
            cut(shape, edge);

        // A fan of quads; the last has a corner twice where the count is odd.
        for (std::size_t i = 1; i + 1 < shape.size(); i += 2) {
            std::uint8_t unit;
            Vertex* corners = list->quad(page, unit);
            const std::size_t fan[] = {0, i, i + 1, std::min(i + 2, shape.size() - 1)};
            for (std::size_t k = 0; k < 4; ++k) {
                const Corner& c = shape[fan[k]];
                corners[k] = {static_cast<float>(c.x), static_cast<float>(c.y), static_cast<float>(c.u), static_cast<float>(c.v), color, unit, !page, {}};
            }
        }
    }

    /// A stretched picture is read from the middle of its outermost pixels on, so that it doesn't mix
    /// with its neighbours on the page, nor the one pixel of a stretched centre with the corners.
    void picture(const Texture& texture, Rect uv, double sourceWidth, double sourceHeight, const Rect& target, std::uint32_t color)
    {
        const Point scale = pixelsPerUnit();
        const double across = scale.x * target.width, down = scale.y * target.height;
        if (across > sourceWidth) {
            const double texel = uv.width / sourceWidth, inset = 0.5 * (1 - sourceWidth / across);
            uv.x += inset * texel;
            uv.width -= 2 * inset * texel;
        }
        if (down > sourceHeight) {
            const double texel = uv.height / sourceHeight, inset = 0.5 * (1 - sourceHeight / down);
            uv.y += inset * texel;
            uv.height -= 2 * inset * texel;
        }
        quad(texture.page(), uv, target, premultiplied(color, alpha));
    }

    Point pixelsPerUnit() const
    {
        if (place.upright())
            return {std::abs(place.a) * pixels, std::abs(place.d) * pixels};
        return {std::hypot(place.a, place.b) * pixels, std::hypot(place.c, place.d) * pixels};
    }

    void clip(const Rect& rect)
    {
        state.box = state.box.intersected(place.apply(rect));
        if (place.upright())
            return;
        const Point corners[] = {{rect.x, rect.y}, {rect.right(), rect.y}, {rect.right(), rect.bottom()}, {rect.x, rect.bottom()}};
        const double side = place.a * place.d - place.b * place.c < 0 ? -1 : 1; // mirrored shapes run the other way
        for (int i = 0; i < 4; ++i) {
            const Point from = place.apply(corners[i]), to = place.apply(corners[(i + 1) % 4]);
            const double a = -(to.y - from.y) * side, b = (to.x - from.x) * side;
            state.edges.push_back({a, b, a * from.x + b * from.y});
        }
    }

    void paintSpecial(Painter& painter, DisplayObject& object);
    void paintGlow(Painter& painter, DisplayObject& object, const GlowFilter& filter);
    void drawShape(Painter& painter, DisplayObject& object, Glow& glow, double resolution);
};

Painter::Painter() : impl_(std::make_unique<Impl>()) {}
Painter::~Painter() = default;

void Painter::begin(double width, double height, std::optional<std::uint32_t> color)
{
    impl_->frame.clear();
    impl_->width = width;
    impl_->height = height;
    impl_->background = color;
    impl_->place = {};
    impl_->alpha = 1;
    impl_->state = {{0, 0, width, height}, {}};
    impl_->unsettled = false;
    const int across = Gpu::viewSize().first;
    impl_->pixels = across > 0 ? across / width : 1;
    for (auto& [object, glow] : impl_->glows)
        glow.used = false;
}

void Painter::end()
{
    std::erase_if(impl_->glows, [](const auto& entry) { return !entry.second.used; });
    if (!Gpu::context())
        return;
    if (impl_->background)
        Gpu::clear(*impl_->background);
    Gpu::draw(impl_->frame, impl_->width, impl_->height);
}

void Painter::paint(DisplayObject& object)
{
    if (!object.visible_ || !(object.alpha_ > 0))
        return;
    const Matrix outerPlace = impl_->place;
    const double outerAlpha = impl_->alpha;
    impl_->place = outerPlace * object.matrix();
    impl_->alpha = outerAlpha * object.alpha_;
    if (object.clip_ || object.filter_ || object.opaque_)
        impl_->paintSpecial(*this, object);
    else
        object.draw(*this);
    impl_->place = outerPlace;
    impl_->alpha = outerAlpha;
}

void Painter::Impl::paintSpecial(Painter& painter, DisplayObject& object)
{
    const State outer = state;
    if (const auto* glow = dynamic_cast<const GlowFilter*>(object.filter()))
        paintGlow(painter, object, *glow);
    if (const auto* colors = dynamic_cast<const ColorMatrixFilter*>(object.filter()))
        state.colorMatrix = list->addMatrix(outer.colorMatrix == DrawList::kNoMatrix ? colors->matrix : combined(list->matrix(outer.colorMatrix), colors->matrix));
    if (object.opaque_)
        state.opaque = true;
    if (object.clip_)
        clip(*object.clip_);

    if (!state.box.empty()) {
        list->setState(state.colorMatrix, state.opaque);
        object.draw(painter);
    }
    state = outer;
    list->setState(state.colorMatrix, state.opaque);
}

// ---------------------------------------------------------------- glow

void Painter::Impl::paintGlow(Painter& painter, DisplayObject& object, const GlowFilter& filter)
{
    const Point scale = pixelsPerUnit();
    const double resolution = std::clamp(filter.resolution, 0.1, 1.0);
    if (!Gpu::context() || !(filter.blur > 0) || !(scale.x > 0) || !(scale.y > 0))
        return;

    Glow& glow = glows[&object];
    glow.used = true;
    const bool known = glow.shape && !glow.shape->page().lost() && glow.object.get() == &object && glow.version == object.version_ &&
                       glow.blur == filter.blur && glow.scale == scale;
    if (!known) {
        glow.object = &object;
        glow.version = object.version_;
        glow.blur = filter.blur;
        glow.scale = scale;
        drawShape(painter, object, glow, resolution);
    }
    if (glow.shape)
        quad(&glow.shape->page(), {0, 0, 1, 1}, glow.area, premultiplied(filter.color, alpha * filter.alpha));
}

void Painter::Impl::drawShape(Painter& painter, DisplayObject& object, Glow& glow, double resolution)
{
    const double sigma = 1.3 * std::sqrt(glow.blur); // in pixels of the shape's texture
    const double margin = std::ceil(3 * sigma);
    const Rect bounds = object.clippedBounds();
    Point scale{glow.scale.x * resolution, glow.scale.y * resolution};
    const double largest = std::max(bounds.width * scale.x, bounds.height * scale.y);
    if (largest > kLargestGlow)
        scale = {scale.x * kLargestGlow / largest, scale.y * kLargestGlow / largest};
    const double width = std::ceil(bounds.width * scale.x + 2 * margin), height = std::ceil(bounds.height * scale.y + 2 * margin);
    glow.shape = nullptr;
    if (bounds.empty() || !std::isfinite(width * height))
        return;
    glow.area = {bounds.x - margin / scale.x, bounds.y - margin / scale.y, width / scale.x, height / scale.y};

    DrawList shape;
    const Impl::State outerState = std::exchange(state, {{0, 0, width, height}, {}});
    const Matrix outerPlace = std::exchange(place, {scale.x, 0, 0, scale.y, -glow.area.x * scale.x, -glow.area.y * scale.y});
    const double outerAlpha = std::exchange(alpha, 1);
    const double outerPixels = std::exchange(pixels, glow.scale.x / scale.x); // texts stay as they are on the screen
    DrawList* const outerList = std::exchange(list, &shape);
    if (object.clip_)
        clip(*object.clip_);
    object.draw(painter);
    list = outerList;
    pixels = outerPixels;
    alpha = outerAlpha;
    place = outerPlace;
    state = outerState;

    glow.shape = std::make_unique<RenderTarget>(static_cast<int>(width), static_cast<int>(height));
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

void Painter::texture(const Texture& texture, const Rect& target, std::uint32_t color)
{
    impl_->picture(texture, texture.uv(), texture.width(), texture.height(), target, color);
}

void Painter::part(const Texture& texture, const Rect& source, const Rect& target, std::uint32_t color)
{
    if (source.empty() || target.empty())
        return;
    const Rect& uv = texture.uv();
    const double across = uv.width / texture.width(), down = uv.height / texture.height();
    const Rect piece{uv.x + source.x * across, uv.y + source.y * down, source.width * across, source.height * down};
    impl_->picture(texture, piece, source.width, source.height, target, color);
}

void Painter::fill(const Rect& target, std::uint32_t color, double alpha)
{
    if (!target.empty())
        impl_->quad(nullptr, {}, target, premultiplied(color, impl_->alpha * alpha));
}

Point Painter::pixelsPerUnit() const { return impl_->pixelsPerUnit(); }

void Painter::crisp(const Texture& texture, Point corner, Point offset, Point scale)
{
    const Matrix exact = impl_->place;
    if (exact.upright() && scale == impl_->pixelsPerUnit()) {
        const auto toPixel = [&](double stage) { return std::round(stage * impl_->pixels) / impl_->pixels - stage; };
        const Point onStage = exact.apply(corner);
        impl_->place.tx += toPixel(onStage.x);
        impl_->place.ty += toPixel(onStage.y);
    }
    const Rect target{corner.x + offset.x / scale.x, corner.y + offset.y / scale.y, texture.width() / scale.x, texture.height() / scale.y};
    impl_->quad(texture.page(), texture.uv(), target, premultiplied(0xFFFFFF, impl_->alpha));
    impl_->place = exact;
}

void Painter::setUnsettled() { impl_->unsettled = true; }
bool Painter::unsettled() const { return impl_->unsettled; }
int Painter::drawCalls() const { return static_cast<int>(impl_->frame.runs().size()); }
int Painter::quads() const { return static_cast<int>(impl_->frame.size() / 4); }

} // namespace rt
