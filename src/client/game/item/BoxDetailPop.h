#pragma once

#include "client/baseUI/BasePop.h"

namespace rt {
class ScrollContainer;
}

namespace game {

/// What was in a chest or a box, or came out of recycling.
class BoxDetailPop : public BasePop {
public:
    using BasePop::BasePop;

    /// `itemId` of the chest, and `data`: items {id, num} with `isItem`, or materials {id, quality, num} with `isStuff`.
    /// `boxes` tells how many chests were opened, each with these contents.
    void setData(const Value& data);

protected:
    void initUI() override;
    void onClick(Event& event) override;

private:
    void showContents();

    Value data_;
    Ref<ScrollContainer> rows_;
};

} // namespace game
