#pragma once

#include "client/baseUI/BasePanel.h"
#include "client/themes/Ink.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// The frame of the help panels: a tall panel with a column that scrolls.
class MoreInfoBasePanel : public BasePanel {
public:
    static constexpr std::uint32_t TEXT_COLOR = 0xE6D3B3; // on the dark frame
    static constexpr std::uint32_t HEADING_COLOR = ink::HEADING;

    MoreInfoBasePanel();

protected:
    void initBg(int panelHeight) override;
    void initCustomUI() override;

    /// Rows directly below one another.
    void setRowGap(double gap);
    /// The head of a table of levels: its title, and a line under it.
    Ref<Container> addTableHeader();

    Ref<ScrollContainer> scrollContainer;
};

} // namespace game
