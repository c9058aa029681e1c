#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A place in a ranking: its mark, who holds it, and the power.
class RankItem : public Container {
public:
    static constexpr double HEIGHT = 100;

    RankItem(const Value& entry, const std::string& name);
};

} // namespace game
