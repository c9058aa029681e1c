#pragma once

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

/// The options about language: whether the chat is translated, and what the game speaks.
class LanguageSprite : public LayoutGroup {
protected:
    void initialize() override;
};

} // namespace game
