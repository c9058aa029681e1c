#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// One figure of a resource building.
class ResourceContentItem : public Container {
public:
    static constexpr int INCOME = 1;
    static constexpr int UPKEEP = 2;
    static constexpr int CAPACITY = 3;
    static constexpr int OVERALL_INCOME = 4;

    /// `data`: type, resType, title, num, red and showHelp.
    explicit ResourceContentItem(Value data) : data_(std::move(data)) {}

protected:
    void made() override;

private:
    Value data_;
};

} // namespace game
