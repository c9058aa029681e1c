/*
 * Loads pictures in the background and fits them into a control. Files are shared by path: a
 * texture still in use is handed out again, and requests for a file being read join that reading.
 * Each source set on a loader raises its request number, and a finished load counts only if the
 * number still matches. The result goes through show() and an invalidation to layout(), which
 * works out the box and the picture's place in it.
 */
#include "runtime/controls/ImageLoader.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "runtime/controls/Skin.h"
#include "runtime/core/Loop.h"

namespace rt {
namespace {

using Done = std::function<void(Ref<Texture>)>;

/// One reading of a file for all who ask for it meanwhile.
struct Reading {
    std::vector<Done> waiting;
    Bitmap bitmap;
};

std::map<std::string, Weak<Texture>> shown; // pictures in use, by path
// Weak, so that only the pending job keeps a reading alive. If the job is dropped, the next
// request starts over.
std::map<std::string, std::weak_ptr<Reading>> readings;

void load(const std::string& path, Done done)
{
    if (const Ref<Texture> known = shown[path].get()) {
        // Delayed although the texture is at hand, so that `done` does not run inside the caller's
        // setSource().
        Loop::get().after(0, nullptr, [known, done = std::move(done)] { done(known); });
        return;
    }
    if (const auto running = readings[path].lock()) {
        running->waiting.push_back(std::move(done));
        return;
    }
    auto reading = std::make_shared<Reading>();
    reading->waiting.push_back(std::move(done));
    readings[path] = reading;
    Loop::get().background([reading, path] { reading->bitmap = Bitmap::load(path); },
                           [reading, path] {
                               // Must go before the callbacks: one that asks for the same path
                               // again would otherwise add to `waiting` while it is being walked
                               // through.
                               readings.erase(path);
                               const Ref<Texture> texture = Texture::fromBitmap(std::move(reading->bitmap));
                               // Also clears the empty entry that looking up shown[path] leaves
                               // behind, so a file that fails to load does not stay in the map.
                               std::erase_if(shown, [](const auto& each) { return !each.second; });
                               if (texture)
                                   shown[path] = texture;
                               for (const Done& each : reading->waiting)
                                   each(texture);
                           });
}

} // namespace

void ImageLoader::made()
{
    Control::made();
    image_ = make<Image>();
    add(image_);
}

void ImageLoader::setSource(std::string path)
{
    // Setting the same path again keeps the picture while the file is asked for once more.
    if (path.empty() || (path != path_ && !keepsPicture_))
        clearSource();
    if (path.empty())
        return;
    ++request_;
    path_ = std::move(path);
    // The weak reference lets the loader go away while its file is being read. The number is
    // captured by value, so a later source makes this answer stale.
    load(path_, [self = Weak<ImageLoader>(this), request = request_](Ref<Texture> texture) {
        const Ref<ImageLoader> loader = self.get();
        if (!loader || loader->request_ != request)
            return;
        // Noted before the move empties `texture`. A failed load still reaches show() and removes
        // a picture that was kept, but sends no event.
        const bool loaded = texture.get() != nullptr;
        loader->show(std::move(texture));
        if (loaded)
            loader->dispatchWith("complete");
    });
}

void ImageLoader::setSource(Ref<Texture> texture)
{
    // Turns away a file that is still on its way.
    ++request_;
    path_.clear();
    show(std::move(texture));
}

void ImageLoader::clearSource() { setSource(Ref<Texture>()); }

void ImageLoader::show(Ref<Texture> texture)
{
    texture_ = std::move(texture);
    image_->setTexture(texture_);
    invalidate();
}

void ImageLoader::setTextureScale(double scale)
{
    textureScale_ = scale;
    invalidate();
}

void ImageLoader::setMaintainAspectRatio(bool maintain)
{
    maintainAspectRatio_ = maintain;
    invalidate();
}

void ImageLoader::layout()
{
    const Point own = texture_ ? Point{texture_->width() * textureScale_, texture_->height() * textureScale_} : Point{};
    Point natural = own;
    // A texture of 200 by 100 with an explicit width of 100 gets a natural height of 50. With both
    // sides given, sizeFor() ignores these values.
    if (maintainAspectRatio_ && own.x > 0 && own.y > 0) { // one given side decides on the other
        if (!std::isnan(explicitWidth()))
            natural.y = own.y * explicitWidth() / own.x;
        if (!std::isnan(explicitHeight()))
            natural.x = own.x * explicitHeight() / own.y;
    }
    const Point size = sizeFor(natural.x, natural.y);
    // Besides hiding an empty picture, this keeps zero out of the divisions below.
    image_->setVisible(own.x > 0 && own.y > 0 && size.x > 0 && size.y > 0);
    if (image_->visible()) {
        // The smaller factor shows the whole picture: 200 by 100 in a box of 100 by 100 gives 0.5,
        // so it is 100 by 50 and starts at y 25.
        const double fit = std::min(size.x / own.x, size.y / own.y);
        const Point shownSize = maintainAspectRatio_ ? Point{own.x * fit, own.y * fit} : size;
        fitTo(*image_, shownSize.x, shownSize.y);
        image_->moveTo((size.x - shownSize.x) / 2, (size.y - shownSize.y) / 2);
    }
    setActualSize(size.x, size.y);
}

} // namespace rt
