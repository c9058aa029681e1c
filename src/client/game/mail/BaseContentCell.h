#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"
#include "runtime/data/Value.h"

namespace game {

/// A section of a report: a title, and below it one row for each thing.
class BaseContentCell : public LayoutGroup {
public:
    /// `total` stands at the right of the title.
    explicit BaseContentCell(std::string title, std::string total = {}) : title_(std::move(title)), total_(std::move(total)) {}

    /// A name, and its number at the right.
    void addFigure(const std::string& name, const Value& number);

    /// As reports write numbers: whole, without commas.
    static std::string plain(const Value& number);

protected:
    void made() override;

private:
    const std::string title_, total_;
};

/// Resources by name with their amounts, also those of 0.
class ResourceCell : public BaseContentCell {
public:
    explicit ResourceCell(Value amounts);

protected:
    void made() override;

private:
    const Value amounts_;
};

/// Items `{id, count}`.
class StuffCell : public BaseContentCell {
public:
    StuffCell(std::string title, Value stuff) : BaseContentCell(std::move(title)), stuff_(std::move(stuff)) {}

protected:
    void made() override;

private:
    const Value stuff_;
};

/// Monsters `{id, count}`, with how they attack and defend.
class EnemyCell : public BaseContentCell {
public:
    explicit EnemyCell(Value monsters);

protected:
    void made() override;

private:
    const Value monsters_;
};

} // namespace game
