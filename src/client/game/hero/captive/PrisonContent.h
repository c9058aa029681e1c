#pragma once

#include "client/core/ITimeCounter.h"
#include "client/game/window/buildsprite/BuildingContent.h"

namespace rt {
class Label;
}

namespace game {

class PageBar;

/// The heroes of other players who are held in the prison.
class PrisonContent : public BuildingContent, public ITimeCounter {
public:
    using BuildingContent::BuildingContent;

    static constexpr int MAX_PAGE_SIZE = 3;

    void updateTime() override;

protected:
    void made() override;

private:
    void showCaptives(const Value& data);

    Ref<List> list_;
    Ref<Label> none_;
    Ref<PageBar> pages_;
};

} // namespace game
