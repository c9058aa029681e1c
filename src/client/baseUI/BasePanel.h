#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Button.h"
#include "runtime/display/TextField.h"

namespace game {

class TileBackground;

/// A framed panel that is built as it is made. Its hooks run in the order in which they stand here.
class BasePanel : public Container {
public:
    BasePanel();

protected:
    virtual void initBg(int panelHeight = 411);
    virtual void initCloseBtn(Texture* upSkin = nullptr, Texture* downSkin = nullptr);
    virtual void initTitle(const std::string& title = "Title");
    virtual void initCustomUI() {}
    virtual void setChildrenPosition() {}

    /// Plays the click and ends the panel.
    virtual void touchCloseBtn();

    void made() override;

    Ref<TileBackground> _bg;
    Ref<Button> _closeBtn;
    Ref<TextField> _titleTxt;
};

} // namespace game
