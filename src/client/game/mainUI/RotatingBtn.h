#pragma once

#include <functional>
#include <vector>

#include "client/core/ITimeCounter.h"
#include "client/game/mainUI/IMainUIActivityButton.h"

namespace rt {
class ImageLoader;
class TextField;
} // namespace rt

namespace game {

/// Shows the entries of a list in turn: each with its picture, which fades in and out, and the time it has left.
class RotatingBtn : public IMainUIActivityButton, public ITimeCounter {
public:
    void updateTime() override;

protected:
    struct Entry {
        Value picture;                      ///< a path or a texture
        std::function<double()> remainTime; ///< milliseconds
    };

    void made() override;
    /// Begins with the first one.
    void setEntries(std::vector<Entry> entries);

    Ref<Container> content_; ///< what fades
    Ref<ImageLoader> picture_;
    Ref<TextField> time_;

private:
    void showPicture();
    void waitAndFade();
    void showNext();

    std::vector<Entry> entries_;
    std::size_t index_ = 0;
};

} // namespace game
