#pragma once

#include "client/game/mail/ReportFrame.h"

namespace game {

/// What the player's scouts have seen. The server tells as much as the scouting research allows.
class ScoutMail : public ReportFrame {
public:
    using ReportFrame::ReportFrame;

protected:
    void createSections() override;

private:
    void addTroops();
    void addBuildings();
    void addHero();
};

/// The player was scouted himself.
class HasScountMail : public ReportFrame {
public:
    using ReportFrame::ReportFrame;

protected:
    void createSections() override;
};

/// What a march has gathered.
class ResMail : public ReportFrame {
public:
    using ReportFrame::ReportFrame;

protected:
    void createSections() override;
};

} // namespace game
