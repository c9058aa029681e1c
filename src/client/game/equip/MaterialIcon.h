#pragma once

#include <string>

#include "client/Using.h"
#include "client/vo/MaterialVO.h"
#include "runtime/display/Container.h"

namespace rt {
class ImageLoader;
class NineSlice;
class TextField;
} // namespace rt

namespace game {

/// A material in the frame of its quality, which a badge names.
class MaterialIcon : public Container {
public:
    static constexpr double SIZE = 80;

    MaterialIcon() = default;
    explicit MaterialIcon(Ref<MaterialVO> materialvo) : materialvo_(std::move(materialvo)) {}
    MaterialIcon(int id, int quality);

    const Ref<MaterialVO>& materialvo() const { return materialvo_; }
    void setMaterialvo(Ref<MaterialVO> materialvo);
    /// Redraws it from its object. The picture follows a moment later.
    void refresh();
    /// A number in the lower right corner; none for an empty text.
    void setCount(const std::string& count, std::uint32_t color = 0xFFFFFF);

    static std::string getMaterialIconPath(int index);

protected:
    void made() override;

private:
    Ref<MaterialVO> materialvo_;
    Ref<NineSlice> frame_, badge_;
    Ref<ImageLoader> picture_;
    Ref<TextField> level_, count_;
};

} // namespace game
