#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// A line of what an offer brings: picture, name and count. Without a record it stays empty.
class SubItemLine : public Container {
public:
    static constexpr double WIDTH = 588, HEIGHT = 70;

protected:
    void show(const std::string& icon, const std::string& name, int num);
};

class SubItem : public SubItemLine {
public:
    /// `fullWidth` changes nothing.
    SubItem(int id, int num, bool fullWidth = true);
};

class SubItemAlliance : public SubItemLine {
public:
    SubItemAlliance(int id, int num, bool fullWidth = true);
};

} // namespace game
