#pragma once

#include "client/baseUI/BasePanel.h"

namespace rt {
class TextInput;
}

namespace game {

/// Leads the camera to a tile by its coordinates.
class SearchUI : public BasePanel {
protected:
    void initBg(int panelHeight) override;
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

private:
    Ref<TextInput> createInput(const char* name, double y);
    void search();

    Ref<TextInput> x_, y_;
};

} // namespace game
