#pragma once

#include "client/core/BaseScreen.h"
#include "client/vo/TechVO.h"

namespace rt {
class GroupedList;
class Label;
class ScrollContainer;
} // namespace rt

namespace game {

class TechResearchTitle;

/// What the next level of a research needs and gives.
class TechResearch : public BaseScreen {
public:
    TechResearch();

    /// `techvo`: the research.
    void applyProperties(const Value& properties) override;
    void updateView() override { refresh(); }
    void refresh() override;

protected:
    void assetsLoaded() override;

private:
    void showNeeds();
    bool isMaster() const;
    Value requirements() const;
    Value rewards() const;
    Ref<DisplayObject> createRow(const Value& row);

    Ref<TechVO> techvo_;
    Ref<TechResearchTitle> title_;
    Ref<ScrollContainer> column_;
    Ref<Label> about_;
    Ref<GroupedList> rows_;
};

} // namespace game
