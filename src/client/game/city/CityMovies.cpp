/*
 * Keeps one clip of each kind in a common list, made when first asked for. Playing is tied to the
 * stage: a clip starts when it enters and stops when it leaves. After endAll() the list is empty,
 * so the next getInstance() makes a new clip.
 */
#include "client/game/city/CityMovies.h"

#include <utility>
#include <vector>

#include "client/App.h"
#include "client/textures/HAssetsManager.h"
#include "runtime/display/Image.h"

namespace game {
namespace {

constexpr double kBurstScale = 3;

std::vector<Ref<CityMovie>>& movies()
{
    // Never freed, so no destructor of the list runs while the program exits.
    static auto& all = *new std::vector<Ref<CityMovie>>;
    return all;
}

template <class Movie> Movie& shared()
{
    for (const Ref<CityMovie>& movie : movies())
        if (auto* known = dynamic_cast<Movie*>(movie.get()))
            return *known;
    const auto made = make<Movie>();
    movies().push_back(made);
    return *made;
}

} // namespace

void CityMovie::endAll()
{
    // The list is emptied before the first dispose, so a lookup during the loop can't return a
    // clip from it.
    for (const Ref<CityMovie>& movie : std::exchange(movies(), {}))
        movie->dispose();
}

void CityMovie::made()
{
    setKept(true);
    setTouchable(false);
    clip_ = addNew<MovieClip>(App::sAssets->getTextures(frames_), fps_);
}

void CityMovie::enteredStage()
{
    Container::enteredStage();
    clip_->play();
}

void CityMovie::leftStage()
{
    Container::leftStage();
    clip_->stop();
}

BuildingMovie& BuildingMovie::getInstance() { return shared<BuildingMovie>(); }
GarbageMovie& GarbageMovie::getInstance() { return shared<GarbageMovie>(); }
InstandMovie& InstandMovie::getInstance() { return shared<InstandMovie>(); }

void InstandMovie::made()
{
    CityMovie::made();
    clip_->setScale(kBurstScale);
    clip_->setLoop(false);
    clip_->on("complete", this, &InstandMovie::removeSelf);
}

} // namespace game
