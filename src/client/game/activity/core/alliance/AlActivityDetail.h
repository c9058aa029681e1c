#pragma once

#include "client/game/activity/core/EventDetail.h"

namespace game {

/// An event in which alliances play against each other.
class AlActivityDetail : public EventDetail {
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
    void createJoin();
    /// Those who have earned the most come first.
    Value sortedMembers() const;
    void allHandler();

    Ref<LayoutGroup> infoGroup, prizeGroup, leaderGroup, joinGroup;
};

} // namespace game
