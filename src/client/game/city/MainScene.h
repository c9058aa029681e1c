#pragma once

#include "client/Using.h"
#include "runtime/core/Event.h"

namespace game {

class InnerCity;

/// Puts the city on the game layer and turns taps in it into windows.
class MainScene : public EventDispatcher {
public:
    MainScene();

    void enterCity(Ref<InnerCity> city);
};

} // namespace game
