#pragma once

#include <array>

#include "client/baseUI/BasePanel.h"
#include "client/game/map/vo/EditBookMarkVo.h"

namespace rt {
class TextInput;
}

namespace game {

/// Names and labels a place, and keeps it.
class EditBookMarkUI : public BasePanel {
public:
    explicit EditBookMarkUI(EditBookMarkVo place);

    /// The picture of a label, in the map's atlas.
    static const char* pictureOf(std::uint32_t icon);

protected:
    void initBg(int panelHeight) override;
    void initTitle(const std::string& title) override;
    void initCustomUI() override;

private:
    void createInput();
    void createLabels();
    void choose(std::uint32_t icon);
    void confirm();

    EditBookMarkVo bookMarkVo_;
    Ref<TextInput> name_;
    std::array<Ref<Button>, 3> labels_;
    Ref<NineSlice> selector_;
};

} // namespace game
