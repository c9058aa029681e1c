#pragma once

#include <string>

#include "client/game/window/buildsprite/BuildingContent.h"

namespace rt {
class Label;
}

namespace game {

/// The body lab: what an execution gives the base, and how long still.
class BodyLabContent : public BuildingContent {
public:
    using BuildingContent::BuildingContent;

protected:
    void made() override;

private:
    void addTip(const char* key);
    void showTime();

    Ref<class BuffItem> time_;
};

/// A picture with a text beside it.
class BuffItem : public Container {
public:
    BuffItem(std::string picture, std::string text) : picture_(std::move(picture)), first_(std::move(text)) {}

    void updateText(const std::string& text);

protected:
    void made() override;

private:
    const std::string picture_, first_;
    Ref<Label> text_;
};

} // namespace game
