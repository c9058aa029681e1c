#pragma once

#include "runtime/controls/Button.h"

namespace rt {

struct Tab {
    std::string label;
    Ref<DisplayObject> icon;
};

/// A row (or column) of tabs, one of them selected. Filling it selects the first quietly. Event "change".
class TabBar : public Control {
public:
    void setTabs(std::vector<Tab> tabs);
    void setTabLabel(int index, std::string label);
    int selectedIndex() const;
    void setSelectedIndex(int index);
    void setSelectedIndexQuietly(int index);
    ToggleButton* tab(int index) const;
    int numTabs() const;

    void setVertical(bool vertical);
    void setGap(double gap);
    /// Style name of each tab; "tab" by default.
    void setTabStyleName(std::string name);
    void setEnabled(bool enabled) override;

protected:
    void made() override;
    void layout() override;

private:
    void onGroupChange(Event& event);
    Ref<ToggleGroup> group_;
    std::string tabStyleName_ = "tab";
    bool vertical_ = false;
    double gap_ = 0;
};

/// Buttons made from a list of labels. "triggered" bubbles from each; `style` names their look.
class ButtonGroup : public Control {
public:
    struct Item {
        std::string label;
        std::function<void()> triggered;
    };
    void setButtons(std::vector<Item> items);
    void setVertical(bool vertical);
    void setGap(double gap);
    void setButtonStyleName(std::string name);
    Button* button(int index) const;

protected:
    void layout() override;

private:
    std::vector<Ref<Button>> buttons_;
    std::string buttonStyleName_ = "button-group-button";
    bool vertical_ = true;
    double gap_ = 0;
};

} // namespace rt
