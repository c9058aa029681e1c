#pragma once

#include <functional>

#include "runtime/controls/Button.h"
#include "runtime/controls/Layout.h"
#include "runtime/controls/StyleNames.h"

namespace rt {

struct Tab {
    std::string label;
    Ref<DisplayObject> icon;
};

/// A row of equal tabs, one of them selected. Filling it selects the first quietly.
/// Event "change", with data true when a hand did it.
class TabBar : public Control {
public:
    void setTabs(std::vector<Tab> tabs);
    void setTabLabel(int index, std::string label);
    int selectedIndex() const;
    void setSelectedIndex(int index);
    void setSelectedIndexQuietly(int index);
    ToggleButton* tab(int index) const;
    int numTabs() const;

    /// Style name of each tab; `style::kTab` by default. Set it before the tabs.
    void setTabStyleName(std::string name);
    void setEnabled(bool enabled) override;

protected:
    void made() override;
    void layout() override;

private:
    void onGroupChange(Event& event);
    Ref<ToggleGroup> group_;
    std::string tabStyleName_ = style::kTab;
};

/// Buttons made from a list of labels. "triggered" bubbles from each. A stretched column by default;
/// `setLayout` changes that.
class ButtonGroup : public LayoutGroup {
public:
    struct Item {
        std::string label;
        std::function<void()> triggered;
    };
    void setButtons(std::vector<Item> items);
    void setVertical(bool vertical);
    void setGap(double gap);
    /// `style::kButtonGroupButton` by default. Another name makes the buttons anew.
    void setButtonStyleName(std::string name);
    Button* button(int index) const;
    int numButtons() const { return static_cast<int>(buttons_.size()); }

protected:
    void made() override;

private:
    void build();
    std::vector<Item> items_;
    std::vector<Ref<Button>> buttons_;
    std::string buttonStyleName_ = style::kButtonGroupButton;
};

} // namespace rt
