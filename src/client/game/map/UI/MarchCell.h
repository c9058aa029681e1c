#pragma once

#include "client/Using.h"
#include "client/queue/QueueData.h"
#include "runtime/display/Container.h"

namespace game {

/// One row of the march list: what it does, how many, where to, and what the player can do about it.
class MarchCell : public Container {
public:
    /// A row of `March::rows`.
    explicit MarchCell(Value row) : row_(std::move(row)) {}

protected:
    void made() override;

private:
    void addPictures();
    void addTexts();
    void addBar();
    void addButtons();
    void addButton(int slot, const std::string& label, int color, void (MarchCell::*action)());

    void callBack();
    void showTroops();
    void goTo();
    void speedUp();

    bool is(std::initializer_list<int> types) const;

    Value row_;
    int type_ = 0;
    std::string uid_;
    Ref<QueueData> queue_; ///< null for what stays where it is
};

} // namespace game
