#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace rt {
class TextField;
}

namespace game {

/// The HUD's strip with the goal of the recommended quest.
class RecommendSprite : public Button {
public:
    RecommendSprite();
    /// `number` fills the text, unless it is 0.
    void update(const std::string& text, int number = 0);

protected:
    void made() override;

private:
    void refresh();

    Ref<TextField> goal_;
};

} // namespace game
