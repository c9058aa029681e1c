#pragma once

#include "client/baseUI/BasePanel.h"

namespace game {

/// A panel that asks for the details of a tile or building whenever it is shown, and hears the server meanwhile.
class DetailsPanel : public BasePanel {
public:
    int id = 0; ///< of the tile or building

protected:
    void made() override;

    virtual void addStageHandler();
    virtual void removeStageHandler();
    /// Every message of the server, `{head, data}`.
    virtual void onConnEchoHandler(Event&) {}
    /// Empties the texts before the details arrive.
    virtual void clearTxt() {}
};

} // namespace game
