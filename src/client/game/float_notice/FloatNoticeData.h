#pragma once

#include <initializer_list>
#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"

namespace game {

/// One notice. `icon` is a picture's path or a texture.
class FloatNoticeData {
public:
    /// The notice of a `floatNotice` row, "{0}", "{1}" ... of its content filled with the arguments.
    static FloatNoticeData ofRow(int type, Value icon, std::initializer_list<Value> arguments = {});

    std::string title;
    std::string content;
    Value icon;
    int type = 0; ///< id of a `floatNotice` row
    int priority = 0;
};

} // namespace game
