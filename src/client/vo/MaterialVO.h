#pragma once

#include <cstdint>
#include <string>

#include "client/Using.h"
#include "client/vo/Fields.h"
#include "runtime/core/Object.h"

namespace game {

/// Units of one crafting material at one quality: held, needed, or placed in a recipe.
class MaterialVO : public Object, public HasFields {
public:
    std::string uid; ///< the place in a recipe that is being filled
    std::int32_t id = 0;
    std::int32_t count = 0;
    std::int32_t needCount = 0;
    std::string name;
    std::int32_t icon = 0;
    std::int32_t quality = 1;
    std::int32_t qualityRequire = 0; ///< the lowest quality that the place accepts
    Value flag;                      ///< a mark of the screen that lists materials

    /// Fills what comes from the material's row.
    void initData();

    bool setField(std::string_view name, const Value& value) override;
};

} // namespace game
