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

    int id = 0; ///< of the tile or building whose details it asks for

protected:
    virtual void initBg(int panelHeight = 411);
    virtual void initCloseBtn(Texture* upSkin = nullptr, Texture* downSkin = nullptr);
    virtual void initTitle(const std::string& title = "Title");
    virtual void initCustomUI() {}
    virtual void setChildrenPosition() {}
    /// With true, the panel asks for the details of `id` whenever it is shown, and hears the server meanwhile.
    virtual void initCS(bool isSendServerData = false);

    /// Plays the click and ends the panel.
    virtual void touchCloseBtn();
    virtual void addStageHandler();
    virtual void removeStageHandler();
    /// Every message of the server, `{head, data}`, while the panel listens.
    virtual void onConnEchoHandler(Event&) {}
    /// Empties the texts before the details arrive.
    virtual void clearTxt() {}
    void sendServerIDByProtocol(int head);
    void sendServerDataByprotocol(int head, Value data);

    void made() override;

    Ref<TileBackground> _bg;
    Ref<Button> _closeBtn;
    Ref<TextField> _titleTxt;

private:
    bool isAutoSendServerDataAddedToStage_ = false;
};

} // namespace game
