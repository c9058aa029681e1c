#pragma once

#include "client/Using.h"
#include "runtime/controls/Button.h"

namespace game {

/// A language that the game speaks.
struct Language {
    const char* id; ///< as it is stored
    const char* name;
    const char* icon; ///< its flag
};

/// A language's tile. A tap chooses it for the next start.
class LanguageItem : public Button {
public:
    explicit LanguageItem(const Language& language) : Button(language.name), language_(language) {}

protected:
    void made() override;
    void trigger() override;

private:
    const Language& language_;
};

} // namespace game
