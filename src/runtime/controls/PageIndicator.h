#pragma once

#include <functional>

#include "runtime/controls/Layout.h"

namespace rt {

/// A row of dots, one for each page. A tap chooses the nearest dot.
/// Event "change", with data true when a hand did it.
class PageIndicator : public LayoutGroup {
public:
    using Symbol = std::function<Ref<DisplayObject>()>;

    void setPageCount(int pages);
    int pageCount() const { return pages_; }
    void setSelectedIndex(int page);
    void setSelectedIndexQuietly(int page);
    int selectedIndex() const { return selected_; }

    void setSymbols(Symbol normal, Symbol selected);
    void setGap(double gap);
    void setPadding(const Padding& padding);

protected:
    void made() override;
    void layout() override;

private:
    void onTouch(Event& event);
    void select(int page, bool announce, bool byHand);

    int pages_ = 1, selected_ = 0;
    bool outdated_ = true;
    Symbol normal_, selectedSymbol_;
};

} // namespace rt
