#pragma once

#include <vector>

#include "client/core/BaseScreen.h"

namespace game {

class TechTreeIcon;
class TechVO;
class TreeArrows;

/// The research tree of a category.
class TechClassifyList : public BaseScreen {
public:
    TechClassifyList();

    /// `type`: the category.
    void applyProperties(const Value& properties) override;
    void setType(int type);

    std::vector<Ref<TechTreeIcon>> icons;

protected:
    void assetsLoaded() override;
    void enteredStage() override;

private:
    static constexpr std::size_t TECH_TREE_ICONS_LOADED_MAX_COUNT = 2;

    void build();
    void loadIcons();
    void showState();
    void onTechData(Event& event);
    void leadGuideOn();

    int type_ = -1;
    Ref<Container> tree_;
    Ref<TreeArrows> arrows_;
    std::vector<Ref<TechTreeIcon>> waiting_; ///< for their picture, the next one last
    std::vector<Ref<TechTreeIcon>> loading_;
};

} // namespace game
