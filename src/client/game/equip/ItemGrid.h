#pragma once

#include "client/Using.h"
#include "client/vo/EquipVO.h"
#include "runtime/controls/Button.h"

namespace game {

class EquipmentIcon;

/// What a cell of the storage shows of a piece.
class EquipmentStoreItem : public Container {
public:
    explicit EquipmentStoreItem(Ref<EquipVO> equipvo) : equipvo(std::move(equipvo)) {}

    const Ref<EquipVO> equipvo;
    void refresh();

protected:
    void made() override;

private:
    Ref<EquipmentIcon> icon_;
    Ref<TextField> level_, name_;
};

/// A cell of the storage.
class ItemGrid : public Button {
public:
    static constexpr int WIDTH = 154, HEIGHT = 170;

    EquipmentStoreItem* item() const { return item_; }
    void setItem(Ref<EquipmentStoreItem> item);

protected:
    void made() override;

private:
    Ref<EquipmentStoreItem> item_;
};

} // namespace game
