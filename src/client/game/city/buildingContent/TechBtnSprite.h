#pragma once

#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

/// The strip below the laboratory's list. The "triggered" of its button "Information" rises through it.
class TechBtnSprite : public Container {
public:
    static constexpr double WIDTH = 640, HEIGHT = 80;

protected:
    void made() override
    {
        Container::made();
        DisplayUtil::createBtn1($("Information"), this, {}, {.x = (WIDTH - 195) / 2, .y = (HEIGHT - 60) / 2});
    }
};

} // namespace game
