#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace rt {
class Control;
}

namespace game {

/// A class of screens without its header: makes its screens and knows them again.
struct ScreenClass {
    std::function<Ref<Control>()> create;
    std::function<bool(const Object*)> isInstance;
};

/// The class of a screen that is only declared here, so that two features can open each other:
///
///     class BuildingInfoScreen;
///     navManager->showScreen(screen<BuildingInfoScreen>(), UIType::BUILDING_INFO);
///
/// Each screen's .cpp says `SCREEN(BuildingInfoScreen)` once, before its first function; the linker
/// misses `screen<...>()` otherwise.
template <class T> const ScreenClass& screen();

} // namespace game

/// Stands in namespace `game`. The class needs a constructor without arguments.
#define SCREEN(Class)                                                                                                            \
    template <> const ScreenClass& screen<Class>()                                                                               \
    {                                                                                                                            \
        static const ScreenClass& self =                                                                                         \
            *new ScreenClass{[] { return Ref<Control>(make<Class>()); },                                                         \
                             [](const Object* o) { return dynamic_cast<const Class*>(o) != nullptr; }};                          \
        return self;                                                                                                             \
    }
