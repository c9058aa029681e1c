#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class BuildingData;

/// The badge with a building's level.
class BuildingLevel : public Container {
public:
    explicit BuildingLevel(const BuildingData& data);

    void updateLevel(const BuildingData& data);

protected:
    void made() override;

private:
    void showLevel();

    Ref<Container> numSprite_;
    int level_;
};

} // namespace game
