#pragma once

#include "client/game/activity/core/EventDetail.h"

namespace game {

/// An event in which everybody plays for himself.
class PeActivityDetail : public EventDetail {
public:
    using EventDetail::EventDetail;

protected:
    std::string pointTitle() const override;
    void createSections() override;
    void removeSections() override;

private:
    void createInfo();
    void createPrizes();
    void createLeaders();

    Ref<LayoutGroup> infoGroup, prizeGroup;
};

} // namespace game
