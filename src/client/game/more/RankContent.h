#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Label;
class List;
} // namespace rt

namespace game {

/// A tab of the rankings. It asks for its ranking as it is first shown, and keeps it.
class RankContent : public LayoutGroup {
public:
    explicit RankContent(double height) : height_(height) {}

protected:
    virtual int reply() const = 0;
    virtual void request() const = 0;
    virtual std::string hint() const = 0;
    virtual std::string total(const Value& number) const = 0;
    virtual std::string ownRank(const Value& rank) const = 0;
    /// Who holds a place.
    virtual std::string nameOf(const Value& entry) const = 0;

    void initialize() override;

private:
    double createHead();
    void showRanking(const Value& ranking);

    double height_;
    Ref<Label> total_, ownRank_;
    Ref<List> list_;
};

} // namespace game
