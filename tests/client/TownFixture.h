#pragma once

#include <string>
#include <vector>

#include "GameFixture.h"

namespace game {

class BuildingManager;

/// The game with its tables and its HUD, but without texts: each shows its key.
class TownFixture : public GameFixture {
protected:
    using GameFixture::GameFixture;

    void SetUp() override;
    void TearDown() override;

    static void addBuilding(const Value& record);

    template <class T> static void collect(const Container& in, std::vector<T*>& found)
    {
        for (const auto& child : in.children()) {
            if (auto* match = dynamic_cast<T*>(child.get()))
                found.push_back(match);
            if (const Container* inner = child->asContainer())
                collect(*inner, found);
        }
    }
    /// All of a class on the stage, or in a part of it, bottom to top.
    template <class T> static std::vector<T*> all(const Container& in = *App::stage)
    {
        std::vector<T*> found;
        collect(in, found);
        return found;
    }
    template <class T> static T* first(const Container& in = *App::stage)
    {
        const auto found = all<T>(in);
        return found.empty() ? nullptr : found[0];
    }
    /// Whether a text is in sight, whole or as a part.
    static bool reads(const std::string& text)
    {
        for (const TextField* field : all<TextField>()) {
            const DisplayObject* object = field;
            while (object && object->visible())
                object = object->parent();
            if (!object && field->text().find(text) != std::string::npos)
                return true;
        }
        return false;
    }

    Ref<BuildingManager> buildings;
};

} // namespace game
