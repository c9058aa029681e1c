#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "client/utils/ButtonListener.h"
#include "runtime/controls/Button.h"
#include "runtime/controls/Label.h"
#include "runtime/controls/Layout.h"

namespace game {

class LoadAssets;
class TileBackground;

/// A pop-up window: a frame around its content, a title and a close button.
///
///     class RewardPop : public BasePop {
///     public:
///         RewardPop() : BasePop(300) {}
///     protected:
///         void initUI() override { setTitle($("Reward")); ... }
///     };
///
///     PopUpManager::addPopUp(make<RewardPop>());
///
/// Content stands between `topHeight` and `contentBottom()`, in a frame 550 wide.
class BasePop : public LayoutGroup {
public:
    explicit BasePop(int contentHeight);

    /// Takes the pop-up away for good.
    virtual void closePop();
    /// Only once the frame is there, as in `initUI`.
    void setTitle(std::string title);

protected:
    static constexpr int topHeight = 100; ///< of the title's band

    /// Builds the content, the first time that the pop-up is shown. The frame stands already.
    virtual void initUI() {}
    /// A press of the close button. Other buttons may be led here, too.
    virtual void onClick(Event& event);
    /// Loads a group of atlases, released with the pop-up, then calls on unless that has ended.
    void loadAssets(const std::string& group, std::function<void()> done);
    double contentBottom() const { return topHeight + contentH; }
    /// A button of the usual size, whose top is `rise` above the end of the content.
    Ref<Button> addButton(const char* key, double x, int color, const ButtonListener& listener, int rise = 60);

    void initialize() final;
    void onDispose() override;

    const int contentH;
    bool isInited = false; ///< `initUI` has run
    Ref<TileBackground> _bg;
    Ref<Button> _closeBtn;
    Ref<Label> titleLabel;

private:
    Ref<LoadAssets> assets_;
};

} // namespace game
