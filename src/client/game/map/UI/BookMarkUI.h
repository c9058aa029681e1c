#pragma once

#include "client/core/BaseScreen.h"

namespace rt {
class Label;
class List;
class TabBar;
} // namespace rt

namespace game {

/// The places that the player has marked, by label.
class BookMarkUI : public BaseScreen {
public:
    BookMarkUI();

protected:
    void assetsLoaded() override;

private:
    void request();
    void showBookmarks(const Value& data);

    Ref<TabBar> tabs_;
    Ref<List> list_;
    Ref<Label> none_; ///< said while the list is empty
};

} // namespace game
