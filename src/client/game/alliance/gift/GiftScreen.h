#pragma once

#include "client/core/BaseScreen.h"
#include "client/core/ITimeCounter.h"

namespace rt {
class Label;
class List;
class ListCollection;
} // namespace rt

namespace game {

class LabelBar;

/// The alliance's gift level, and the gifts that wait for the player.
class GiftScreen : public BaseScreen, public ITimeCounter {
public:
    GiftScreen();

    void updateTime() override;

protected:
    void assetsLoaded() override;

private:
    void createLevelBand();
    void createList();
    void takeChange(const Value& data);
    void showLevel(int level, double experience);
    void showGifts(const Value& gifts);
    void markOpened(const std::string& uid);
    void remove(const Value& uids);
    int indexOf(const std::string& uid) const; ///< -1 for a gift that isn't there

    double arrived_ = 0; ///< when the list came, on the local clock
    Ref<ListCollection> gifts_;
    Ref<List> list_;
    Ref<Label> level_, nextLevel_, tip_;
    Ref<LabelBar> experience_;
};

} // namespace game
