#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Using.h"
#include "runtime/controls/List.h"

namespace game {

/// A menu of the alliance: rows with a picture, a name, a number where something waits, and an arrow.
class MenuList : public List {
public:
    struct Entry {
        std::string icon;
        std::string name; ///< empty where the picture says it all
        int waiting = 0;
        bool shown = true;
    };

    MenuList(const std::vector<Entry>& entries, std::function<void(int index)> open);
    /// An entry that comes and goes keeps its index.
    void setShown(int index, bool shown);
    void setWaiting(int index, int waiting);

private:
    Value entries_ = Value::list();
};

} // namespace game
