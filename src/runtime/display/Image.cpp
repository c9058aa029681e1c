/*
 * Paints pictures, nine-slices, tiles and rectangles through a Painter, and runs clips through
 * their frames. Setters of what is seen store the value and report it with changed(), while the
 * draw methods only read the fields. A clip is driven by the loop: advance() turns elapsed seconds
 * into a frame number, show() sets the texture of that frame, and the draw inherited from Image
 * paints it. The timing relies on setFrames() keeping exactly one duration for each frame.
 */
#include "runtime/display/Image.h"

#include <algorithm>
#include <cmath>

#include "runtime/core/Loop.h"
#include "runtime/display/Painter.h"

namespace rt {

// ---------------------------------------------------------------- Image

Image::Image(Ref<Texture> texture) { setTexture(std::move(texture)); }

void Image::setTexture(Ref<Texture> texture, bool refit)
{
    // A null texture leaves the size as it was. Even without `refit`, a texture that follows a
    // null one sets the size.
    if (texture && (refit || !texture_)) {
        width_ = texture->width();
        height_ = texture->height();
    }
    texture_ = std::move(texture);
    changed();
}

void Image::setColor(std::uint32_t color)
{
    if (color == color_)
        return;
    color_ = color;
    changed();
}

Rect Image::localBounds() const { return {0, 0, width_, height_}; }

void Image::draw(Painter& painter)
{
    if (texture_)
        painter.texture(*texture_, width_, height_, color_);
}

// ---------------------------------------------------------------- sized objects

void SizedObject::resize(double width, double height)
{
    if (width == width_ && height == height_)
        return;
    width_ = width;
    height_ = height;
    changed();
}

NineSlice::NineSlice(Ref<Texture> texture, const Rect& grid, double textureScale)
    : texture_(std::move(texture)), grid_(grid), textureScale_(textureScale)
{
    if (texture_)
        resize(texture_->width() * textureScale, texture_->height() * textureScale);
}

void NineSlice::setTexture(Ref<Texture> texture)
{
    // Size, grid and scale stay, so the new texture is cut along the old grid.
    texture_ = std::move(texture);
    changed();
}

void NineSlice::setColor(std::uint32_t color)
{
    color_ = color;
    changed();
}

namespace {

/// Where the three parts of one direction begin and end. Ends that don't fit share the room there is.
std::array<double, 4> slices(double size, double first, double last)
{
    // Size 100 with ends of 20 and 30 gives 0, 20, 70, 100. For a positive size, which draw() sees
    // to, the division below can't meet a sum of 0.
    if (first + last < size)
        return {0, first, size - last, size};
    // Size 30 with ends of 20 and 40 gives 30 * 20 / 60 = 10: the ends become 10 and 20 wide, and
    // nothing is left between them.
    const double middle = size * first / (first + last);
    return {0, middle, middle, size};
}

} // namespace

void NineSlice::draw(Painter& painter)
{
    // Written as negations, so that NaN is turned away along with zero and negative sizes.
    if (!texture_ || !(width_ > 0) || !(height_ > 0))
        return;
    const double width = texture_->width(), height = texture_->height();
    // A grid reaching beyond the texture would give parts of negative size, so it is cut to the
    // picture first.
    const Rect grid = grid_.intersected({0, 0, width, height});
    const double u[] = {0, grid.x, grid.right(), width};
    const double v[] = {0, grid.y, grid.bottom(), height};
    const auto x = slices(width_, u[1] * textureScale_, (width - u[2]) * textureScale_);
    const auto y = slices(height_, v[1] * textureScale_, (height - v[2]) * textureScale_);
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column)
            painter.part(*texture_, {u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]},
                         {x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]}, color_);
}

TiledImage::TiledImage(Ref<Texture> texture, double textureScale) : texture_(std::move(texture)), textureScale_(textureScale)
{
    if (texture_)
        resize(texture_->width() * textureScale, texture_->height() * textureScale);
}

void TiledImage::draw(Painter& painter)
{
    if (!texture_)
        return;
    // Tiles of less than a unit would only be noise, and take for ever.
    const double across = std::max(texture_->width() * textureScale_, 1.0),
                 down = std::max(texture_->height() * textureScale_, 1.0);
    // With a tile 64 wide and a width of 100, the second tile is 36 wide and shows 36 / 64 of the
    // texture, so it is cut and not squeezed.
    for (double y = 0; y < height_; y += down) {
        for (double x = 0; x < width_; x += across) {
            const double width = std::min(across, width_ - x), height = std::min(down, height_ - y);
            painter.part(*texture_, {0, 0, texture_->width() * width / across, texture_->height() * height / down},
                         {x, y, width, height});
        }
    }
}

Quad::Quad(double width, double height, std::uint32_t color) : color_(color) { resize(width, height); }

void Quad::setColor(std::uint32_t color)
{
    if (color == color_)
        return;
    color_ = color;
    changed();
}

void Quad::draw(Painter& painter) { painter.fill({0, 0, width_, height_}, color_); }

// ---------------------------------------------------------------- MovieClip

MovieClip::MovieClip(std::vector<Ref<Texture>> frames, double framesPerSecond) : fps_(framesPerSecond)
{
    setFrames(std::move(frames));
}

void MovieClip::made()
{
    Image::made();
    Loop::get().onFrame(this, [this](double seconds) { advance(seconds); });
}

void MovieClip::play() { playing_ = true; }
void MovieClip::pause() { playing_ = false; }

void MovieClip::stop()
{
    playing_ = false;
    setCurrentFrame(0);
}

void MovieClip::setCurrentFrame(int frame)
{
    time_ = 0;
    show(frame);
}

void MovieClip::show(int frame)
{
    // Without frames the inner max keeps the upper bound at 0; std::clamp must not get one below
    // the lower bound.
    current_ = std::clamp(frame, 0, std::max(numFrames() - 1, 0));
    if (current_ < numFrames() && texture() != frames_[static_cast<std::size_t>(current_)])
        setTexture(frames_[static_cast<std::size_t>(current_)], false);
}

void MovieClip::setFrameDuration(int frame, double seconds)
{
    if (frame >= 0 && frame < numFrames())
        durations_[static_cast<std::size_t>(frame)] = seconds;
}

double MovieClip::durationOf(int frame) const
{
    // The index isn't checked here; advance() passes only frames that exist.
    const double own = durations_[static_cast<std::size_t>(frame)];
    return own > 0 ? own : 1 / fps_;
}

void MovieClip::setFrames(std::vector<Ref<Texture>> frames)
{
    frames_ = std::move(frames);
    durations_.assign(frames_.size(), 0);
    current_ = 0;
    time_ = 0;
    setTexture(frames_.empty() ? nullptr : frames_.front());
}

void MovieClip::advance(double seconds)
{
    // A rate above 0 makes every duration positive, so each turn of the loop below uses up some
    // time.
    if (!playing_ || frames_.empty() || !(fps_ > 0) || !stage())
        return;
    time_ += seconds;
    bool completed = false;
    int frame = current_;
    while (time_ >= durationOf(frame)) {
        const bool last = frame + 1 == numFrames();
        // Three frames at 10 per second and a gap of 1 second: the first round completes, the
        // second gets to the last frame, and there the remaining time is dropped.
        if (last && completed) { // after a long gap one round is enough
            time_ = 0;
            break;
        }
        time_ -= durationOf(frame);
        completed |= last;
        if (last && !loop_) {
            time_ = 0;
            // Cleared before the event goes out, so a listener may call play() again. The clip
            // stays on its last frame.
            playing_ = false;
            break;
        }
        frame = last ? 0 : frame + 1;
    }
    show(frame);
    // Sent last, when frame and time are settled, so nothing here overrides what a listener sets.
    // It goes out once per call at most.
    if (completed)
        dispatchWith("complete");
}

} // namespace rt
