#pragma once

#include "client/utils/DisplayUtil.h"
#include "client/utils/Localization.h"

namespace game {

/// The strip below the laboratory's list. Its button "Information" dispatches "triggered" from here.
class TechBtnSprite : public Container {
public:
    static constexpr double WIDTH = 640, HEIGHT = 80;

protected:
    void made() override
    {
        Container::made();
        const auto button = DisplayUtil::createBtn1($("Information"), this, {this, [this](Event&) { dispatchWith("triggered"); }},
                                                    DisplayUtil::BUTTON_BLUE);
        button->resize(195, 60);
        button->moveTo((WIDTH - 195) / 2, (HEIGHT - 60) / 2);
    }
};

} // namespace game
