#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/core/BaseScreen.h"
#include "client/game/alliance/store/GoodsItem.h"
#include "client/game/alliance/store/StoreGoods.h"

namespace rt {
class ScrollContainer;
}

namespace game {

class FoldRow;
class StoreBar;

/// A screen of goods in groups that fold, below a balance. It shows each count that the server tells.
class GoodsScreen : public BaseScreen {
public:
    /// The screen of this class if it is the one that is open.
    template <class Screen> static Screen* active() { return dynamic_cast<Screen*>(activeScreen()); }

protected:
    explicit GoodsScreen(GoodsItem::Place place);

    void createBlocks(const char* balanceIcon, int helpType, const std::string& description);
    /// Once the server has told what is there.
    void showGroups();
    void showCounts(const Value& goods);

    StoreGoods goods_;
    Ref<StoreBar> bar_;

private:
    static Control* activeScreen();
    Ref<DisplayObject> createGrid(const StoreGoods::Group& group);
    void takeStock(const Value& data);

    GoodsItem::Place place_;
    Ref<ScrollContainer> column_;
    std::vector<Ref<FoldRow>> rows_;
    std::map<int, Ref<GoodsItem>> cells_; ///< by the id of their goods
};

} // namespace game
