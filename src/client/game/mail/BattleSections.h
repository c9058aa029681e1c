/*
 * Declares the side-by-side sections of a battle report. Each takes the same `BattleSides` and
 * overrides `fill()` to write one side's column, with the other side at hand for comparing.
 * `BattleMail` decides which of them appear.
 */
#pragma once

#include "client/game/mail/VersusSection.h"

namespace game {

// The sections of a battle report, in their order.

/// Who they are and where.
class PlayerCell : public VersusSection {
public:
    explicit PlayerCell(const BattleSides& sides);

protected:
    void made() override;
    void fill(LayoutGroup& column, const Value& side, const Value& other) const override;
};

// Only the number of the fallen, which `ArmyDetail` repeats among its figures.
class LossCell : public VersusSection {
public:
    explicit LossCell(const BattleSides& sides);

protected:
    void fill(LayoutGroup& column, const Value& side, const Value& other) const override;
};

class ArmyDetail : public VersusSection {
public:
    explicit ArmyDetail(const BattleSides& sides);

protected:
    void fill(LayoutGroup& column, const Value& side, const Value& other) const override;
};

// Marks the better values, except for "Damage".
class HeroProDetail : public VersusSection {
public:
    explicit HeroProDetail(const BattleSides& sides);

protected:
    void fill(LayoutGroup& column, const Value& side, const Value& other) const override;
};

// Lists what each hero wears, without comparing.
class HeroEquipmentDetail : public VersusSection {
public:
    explicit HeroEquipmentDetail(const BattleSides& sides);

protected:
    void fill(LayoutGroup& column, const Value& side, const Value& other) const override;
};

class HeroSkillDetail : public VersusSection {
public:
    explicit HeroSkillDetail(const BattleSides& sides);

protected:
    void fill(LayoutGroup& column, const Value& side, const Value& other) const override;
};

// Works like the skills, but looks names up in the technology records.
class TechDetail : public VersusSection {
public:
    explicit TechDetail(const BattleSides& sides);

protected:
    void fill(LayoutGroup& column, const Value& side, const Value& other) const override;
};

} // namespace game
