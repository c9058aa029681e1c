#pragma once

#include "client/game/mail/ReportFrame.h"

namespace game {

/// A fight against a horde, or one of those that an elite boss takes.
class BossMail : public ReportFrame {
public:
    using ReportFrame::ReportFrame;

protected:
    void createSections() override;

private:
    void addBoss();
    void addOutcome();
    void addDamage();
    void addHealth();
    void addGift(int id);
    void addNote(const std::string& text);
    void addItems();
    void addMaterials();
    void addCasualties();

    const Value& fight() const { return body["client"]; }
};

/// What a hero has learnt in training.
class ExploreMail : public ReportFrame {
public:
    using ReportFrame::ReportFrame;

protected:
    void createSections() override;

private:
    void addHero();
    void addScene(const std::string& rating);
    void addRewards(const std::string& rating);
};

} // namespace game
