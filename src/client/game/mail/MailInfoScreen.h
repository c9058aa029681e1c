#pragma once

#include "client/core/BaseScreen.h"

namespace game {

/// One mail in full, and the way to its neighbours in the list.
class MailInfoScreen : public BaseScreen {
public:
    MailInfoScreen();

protected:
    void assetsLoaded() override;

private:
    void show(const Value& letter);
    void step(int by);
    void updateButtons();

    Ref<Button> last_, next_;
};

} // namespace game
