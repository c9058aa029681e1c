#pragma once

#include <vector>

#include "client/game/float_notice/FloatNoticeData.h"
#include "runtime/display/Container.h"

namespace rt {
class ImageLoader;
class TextField;
} // namespace rt

namespace game {

/// Short notices that slide up to the chat strip one after another, the lowest priority first.
/// They take no touches. Dropped while there is no HUD.
class FloatNotice : public Container {
public:
    static void show(const FloatNoticeData& notice);

protected:
    void made() override;

private:
    void start(const FloatNoticeData& notice);
    void wait();
    void hide();

    std::vector<FloatNoticeData> datas_; ///< waiting
    int showTime_ = 0;                   ///< seconds that the notice has rested
    Ref<ImageLoader> icon_;
    Ref<TextField> title_, content_;
};

} // namespace game
