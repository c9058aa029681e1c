#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

class SliderField;

/// How much of one resource an ally gets.
class ResourceSliderItem : public Container {
public:
    static constexpr const char* RESOURCE_CHANGE_EVENT = "resourceChangeEvent"; ///< by the player; data `{name, num}`
    static constexpr double HEIGHT = 87;

    /// `name` is a key of `CostData`, `weight` the most that can be sent of all resources together.
    ResourceSliderItem(std::string name, int weight) : name_(std::move(name)), weight_(weight) {}

    int num() const;
    void setNum(int num);

protected:
    void made() override;

private:
    const std::string name_;
    const int weight_;
    Ref<SliderField> choice_;
};

} // namespace game
