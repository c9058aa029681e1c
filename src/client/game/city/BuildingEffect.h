#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// What moves on a building, such as smoke. It starts when its atlas is there.
class BuildingEffect : public Container {
public:
    /// A row of `buildingAni`.
    explicit BuildingEffect(int id);

    const int id;
    const std::string atlasName;

protected:
    void made() override;

private:
    void start();
};

} // namespace game
