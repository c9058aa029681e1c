#pragma once

#include "runtime/controls/Button.h"
#include "runtime/controls/List.h"

namespace rt {

/// A button that shows the chosen row, and opens the list to choose another.
///
/// The list opens in a callout, or in the middle of the screen; a touch beside it closes it again.
/// Event "change", with data true when a hand did it. The button's look is `style::kPickerButton`.
class PickerList : public Control {
public:
    void setDataProvider(Ref<ListCollection> rows);
    void setDataProvider(Value rows) { setDataProvider(make<ListCollection>(std::move(rows))); }
    int selectedIndex() const { return selected_; }
    void setSelectedIndex(int index) { select(index, false); }

    /// Prepares each list before it opens.
    void setListStyle(std::function<void(List&)> style) { listStyle_ = std::move(style); }
    void setOpensInCallout(bool callout) { callout_ = callout; }
    void setPopUpMargin(double margin) { margin_ = margin; } ///< to the edges of the stage
    void setEnabled(bool enabled) override;
    void openList();
    void closeList();
    List* openedList() const { return list_.get(); }

protected:
    void made() override;
    void layout() override;
    void leftStage() override;

private:
    void beforeStageTouch(Event& event);
    void select(int index, bool byHand);
    void showLabel();

    Ref<Button> button_;
    Ref<ListCollection> rows_;
    Weak<List> list_;
    std::function<void(List&)> listStyle_;
    double margin_ = 0;
    int selected_ = -1;
    bool callout_ = false;
};

} // namespace rt
