#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// What the player or his alliance has to spend, and a button that explains it.
class StoreBar : public Container {
public:
    static constexpr double HEIGHT = 84;

    StoreBar(std::string icon, int helpType) : icon_(std::move(icon)), helpType_(helpType) {}

    void setText(const std::string& text);

protected:
    void made() override;

private:
    std::string icon_;
    int helpType_; ///< of `AllianceStoreHelpPop`
    Ref<Label> text_;
};

} // namespace game
