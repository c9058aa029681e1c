#pragma once

#include <functional>
#include <map>
#include <string>

#include "client/Using.h"
#include "runtime/core/Object.h"

namespace rt {
class Control;
}

namespace game {

/// A class of screens without its header: knows its id, makes its screens and knows them again. It stands
/// wherever the id of a screen is wanted.
struct ScreenClass {
    std::string NAME; ///< the id in the navigator
    std::function<Ref<Control>()> create;
    std::function<bool(const Object*)> isInstance;

    operator const std::string&() const { return NAME; }
    /// The same class under a second id.
    ScreenClass as(std::string id) const { return {std::move(id), create, isInstance}; }
};

/// The class of a screen that is only declared here, so that two features can open each other:
///
///     class BuildingInfoScreen;
///     navManager->showScreen(screen<BuildingInfoScreen>());
///
/// Each screen's .cpp says `SCREEN(BuildingInfoScreen, "buildingInfo")` once, before its first function; the linker
/// misses `screen<...>()` otherwise.
template <class T> const ScreenClass& screen();

/// Every screen by the name of its class, for tools that open one without its way there.
inline std::map<std::string, const ScreenClass& (*)(), std::less<>>& screenClasses()
{
    static auto& all = *new std::map<std::string, const ScreenClass& (*)(), std::less<>>;
    return all;
}

} // namespace game

/// Stands in namespace `game`. The class needs a constructor without arguments.
#define SCREEN(Class, id)                                                                                                        \
    template <> const ScreenClass& screen<Class>()                                                                               \
    {                                                                                                                            \
        static const ScreenClass& self =                                                                                         \
            *new ScreenClass{id, [] { return Ref<Control>(make<Class>()); },                                                     \
                             [](const Object* o) { return dynamic_cast<const Class*>(o) != nullptr; }};                          \
        return self;                                                                                                             \
    }                                                                                                                            \
    [[maybe_unused]] static const bool Class##IsListed = screenClasses().emplace(#Class, &screen<Class>).second;
