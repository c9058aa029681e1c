#pragma once

#include <array>
#include <vector>

#include "runtime/display/DisplayObject.h"
#include "runtime/display/Texture.h"

namespace rt {

/// A picture at its own size. A null texture draws nothing.
class Image : public DisplayObject {
public:
    explicit Image(Ref<Texture> texture = {});

    Texture* texture() const { return texture_.get(); }
    /// Keeps the present size unless `refit`.
    void setTexture(Ref<Texture> texture, bool refit = true);
    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t color); ///< multiplied with the picture

    Rect localBounds() const override;
    void draw(Painter& painter) override;

private:
    Ref<Texture> texture_;
    double width_ = 0, height_ = 0;
    std::uint32_t color_ = 0xFFFFFF;
};

/// Anything with a size of its own that is stretched without its scale: nine-slices, tiles, quads.
class SizedObject : public DisplayObject {
public:
    virtual double layoutWidth() const { return width_; }
    virtual double layoutHeight() const { return height_; }
    virtual void resize(double width, double height);
    Rect localBounds() const override { return {0, 0, width_, height_}; }

protected:
    double width_ = 0;
    double height_ = 0;
};

/// A picture whose corners keep their size while edges and centre stretch to any size.
/// Smaller than its corners it squashes them; at size 0 it draws nothing.
class NineSlice : public SizedObject {
public:
    /// `grid` is the centre part, in pixels of the texture.
    NineSlice(Ref<Texture> texture, const Rect& grid, double textureScale = 1);

    Texture* texture() const { return texture_.get(); }
    const Rect& grid() const { return grid_; }
    void setTexture(Ref<Texture> texture);
    void setColor(std::uint32_t color); ///< multiplied with the picture
    void draw(Painter& painter) override;

private:
    Ref<Texture> texture_;
    Rect grid_;
    double textureScale_;
    std::uint32_t color_ = 0xFFFFFF;
};

/// A texture repeated over its size; the last tile is cut.
class TiledImage : public SizedObject {
public:
    explicit TiledImage(Ref<Texture> texture, double textureScale = 1);
    void draw(Painter& painter) override;

private:
    Ref<Texture> texture_;
    double textureScale_;
};

/// A plain rectangle. With alpha 0 it is not seen and still takes touches.
class Quad : public SizedObject {
public:
    Quad(double width, double height, std::uint32_t color = 0xFFFFFF);
    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t color);
    void draw(Painter& painter) override;

private:
    std::uint32_t color_;
};

/// Frames shown one after another while it is played and on stage; off stage it holds its frame.
/// Event: "complete" at the end of the last frame.
class MovieClip : public Image {
public:
    MovieClip(std::vector<Ref<Texture>> frames, double framesPerSecond);

    void play();
    void pause();
    void stop(); ///< back to the first frame
    bool isPlaying() const { return playing_; }
    void setLoop(bool loop) { loop_ = loop; }
    int numFrames() const { return static_cast<int>(frames_.size()); }
    int currentFrame() const { return current_; }
    void setCurrentFrame(int frame);
    /// Seconds that one frame stays, in place of 1 / fps.
    void setFrameDuration(int frame, double seconds);
    /// All frames anew; the clip takes the size of the first.
    void setFrames(std::vector<Ref<Texture>> frames);

protected:
    void made() override;

private:
    void advance(double seconds);
    void show(int frame);
    double durationOf(int frame) const;

    std::vector<Ref<Texture>> frames_;
    std::vector<double> durations_; ///< 0 where the rate decides
    double fps_;
    double time_ = 0;
    int current_ = 0;
    bool playing_ = false;
    bool loop_ = true;
};

} // namespace rt
