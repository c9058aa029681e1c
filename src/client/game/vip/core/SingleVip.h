#pragma once

#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A benefit of a VIP level.
class SingleVipLabel : public Container {
public:
    explicit SingleVipLabel(std::string text) : text_(std::move(text)) {}

protected:
    void made() override;

private:
    std::string text_;
};

/// The page of a VIP level: what it gives, and the way there.
class SingleVip : public Container {
public:
    SingleVip(int level, double height) : level_(level), height_(height) {}

    void refresh();
    /// The benefits of a level in the player's words.
    static std::vector<std::string> benefits(int level);

protected:
    void made() override;

private:
    void addBenefits(double bottom);
    void addBottom(bool isReached);

    const int level_;
    const double height_;
};

} // namespace game
