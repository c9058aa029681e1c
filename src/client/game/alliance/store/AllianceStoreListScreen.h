#pragma once

#include "client/game/alliance/store/GoodsScreen.h"

namespace game {

/// All that the alliance can put into its store, and how many members want it.
class AllianceStoreListScreen : public GoodsScreen {
public:
    AllianceStoreListScreen();

    void updateContribution();
    /// `op` is 1 when the player has marked the goods now.
    void updateItemFavoriteCount(Value goods, int count, int op);

protected:
    void assetsLoaded() override;

private:
    void takeGoods(const Value& data);
};

} // namespace game
