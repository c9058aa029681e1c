#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Image.h"

namespace game {

/// A base on the overview map.
class ThumbMapStar : public Image {
public:
    explicit ThumbMapStar(const std::string& username);
    bool isMine() const { return isMine_; }

private:
    bool isMine_;
};

} // namespace game
