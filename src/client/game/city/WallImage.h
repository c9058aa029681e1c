#pragma once

#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class RenderTextureData {
public:
    /// Where the pieces of the wall stand on its plot.
    static const std::vector<Point> wallPos_1;
};

/// A picture of numbered pieces, later ones over earlier ones.
class WallImage : public Container {
public:
    WallImage(const std::vector<Point>& pos, std::string prefix, std::string atlasName);

protected:
    void made() override;

private:
    const std::vector<Point>& pos_;
    std::string prefix_, atlasName_;
};

} // namespace game
