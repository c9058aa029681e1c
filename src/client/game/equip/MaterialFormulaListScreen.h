#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class List;
class TabBar;
} // namespace rt

namespace game {

/// The recipes by which materials become better ones, a tab for each quality. What the stock allows comes first.
class MaterialFormulaListScreen : public BaseScreen {
public:
    MaterialFormulaListScreen();
    /// Leads back to the screen that opened it first, until the window closes.
    static void open(const std::string& back);

    void updateView() override;

protected:
    void assetsLoaded() override;
    void enteredStage() override;

private:
    class ListItem;

    Ref<TabBar> tabs_;
    Ref<List> list_;
    Ref<DisplayObject> nothing_;
};

} // namespace game
