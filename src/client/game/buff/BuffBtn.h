#pragma once

#include "client/baseUI/PriceButton.h"

namespace game {

/// Starts a buff, for the premium currency that it shows when materials are missing.
class BuffBtn : public PriceButton {
public:
    BuffBtn(bool isOK, int detailId, int goldNum);

    void updateView(bool isOK, int goldNum);

protected:
    void made() override;

private:
    void start();

    bool isOK_; ///< all materials are there
    const int detailId_;
    int goldNum_;
};

} // namespace game
