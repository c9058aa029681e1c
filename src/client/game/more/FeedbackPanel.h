#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace rt {
class WebView;
}

namespace game {

/// The support page, over the whole screen.
class FeedbackPanel : public LayoutGroup {
public:
    FeedbackPanel();

    /// In the player's language.
    static std::string supportPage();

protected:
    void initialize() override;

private:
    void showPage();
    void closePop();

    Ref<WebView> page_;
};

} // namespace game
