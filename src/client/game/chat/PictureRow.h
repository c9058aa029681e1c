#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A wide strip to tap, with a picture of the atlas "chat" and a text.
class PictureRow : public Container {
public:
    static constexpr double HEIGHT = 60;

    PictureRow(const std::string& picture, const std::string& text, std::function<void()> act);
};

} // namespace game
