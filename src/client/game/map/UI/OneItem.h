#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace game {

/// Something that can be won. A tap tells its name.
class OneItem : public Container {
public:
    OneItem(std::string picture, std::string name);
    static Ref<OneItem> ofItem(int itemId);
    static Ref<OneItem> ofAllianceGift(int giftId);

protected:
    void made() override;

private:
    void onTouch(Event& event);

    std::string picture_, title_;
};

} // namespace game
