#pragma once

#include <cstdint>

#include "client/Using.h"
#include "runtime/controls/ImageLoader.h"
#include "runtime/controls/Layout.h"
#include "runtime/display/Image.h"

namespace game {

/// A prize on the wheel.
class RouletteItem : public LayoutGroup {
public:
    static constexpr double SIZE = 120;
    static constexpr int TYPE_ITEM = 1;
    static constexpr int TYPE_BOX = 2;

    std::int32_t id = 0; ///< the light follows it
    std::int32_t itemId = 0;
    std::int32_t itemType = 0;

    /// A row of `gamble`, as {`id`, `itemId`, `type`}.
    void setData(const Value& row);
    void showRect(bool on);
    /// The light passes by.
    void flash();
    Texture* texture() const { return picture_->texture(); } ///< null while it loads
    std::string title() const;

    /// The picture of an item is numbered as the item itself; all boxes share one.
    static std::string getPicture(int itemId, int itemType);

protected:
    void made() override;

private:
    Ref<ImageLoader> picture_;
    Ref<Image> rect_;
};

} // namespace game
