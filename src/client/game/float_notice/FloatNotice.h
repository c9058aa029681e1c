#pragma once

#include "client/game/float_notice/FloatNoticeData.h"

namespace game {

/// Short notices that slide in one after another. Dropped while there is no HUD.
class FloatNotice {
public:
    static void show(const FloatNoticeData&) {}
};

} // namespace game
