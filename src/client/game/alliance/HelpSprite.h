#pragma once

#include "client/game/mainUI/IMainUIActivityButton.h"

namespace rt {
class TextField;
}

namespace game {

/// How many members of the alliance wait for help. Hidden while none does.
class HelpSprite : public AnimatedBtn {
public:
    HelpSprite();

protected:
    void made() override;
    void trigger() override;

private:
    void showWaiting();
    void setHelpNum(int num);

    Ref<TextField> num_;
};

} // namespace game
