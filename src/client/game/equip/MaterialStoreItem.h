/*
 * Declares a grid cell of fixed size that holds one material and shows its icon, count and name.
 * refresh() writes into the parts that made() creates.
 */
#pragma once

#include "client/Using.h"
#include "client/vo/MaterialVO.h"
#include "runtime/display/Container.h"

namespace rt {
class TextField;
}

namespace game {

class MaterialIcon;

/// A cell of the material store.
class MaterialStoreItem : public Container {
public:
    static constexpr double WIDTH = 160, HEIGHT = 176;

    explicit MaterialStoreItem(Ref<MaterialVO> materialvo) : materialvo_(std::move(materialvo)) {}

    void refresh();

protected:
    void made() override;

private:
    Ref<MaterialVO> materialvo_;
    Ref<MaterialIcon> icon_;
    Ref<TextField> count_, name_;
};

} // namespace game
