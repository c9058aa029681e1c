#pragma once

#include "client/Using.h"
#include "client/game/map/vo/EditBookMarkVo.h"
#include "runtime/controls/Control.h"
#include "runtime/display/TextField.h"

namespace game {

/// A marked place in the list.
class BookMarkCellUI : public Control {
public:
    /// As the server sends it.
    explicit BookMarkCellUI(const Value& row);

    EditBookMarkVo bookMarkVo;
    void updateViewByVo();

protected:
    void made() override;

private:
    void createButtons();
    void share();
    void remove();
    void edit();
    void go();

    Ref<Image> icon_;
    Ref<TextField> name_, place_;
};

} // namespace game
