#pragma once

#include "runtime/controls/Layout.h"

namespace rt {

/// A bubble with an arrow that points at something. It closes at the next touch elsewhere, or when
/// what it points at leaves the stage. Event "close".
class Callout : public Control {
public:
    enum class Side { Any, Above, Below, Left, Right };
    /// Shown in the pop-up layer, on the wished side where there is room.
    static Ref<Callout> show(Ref<DisplayObject> content, DisplayObject* origin, Side side = Side::Any);
    void close(bool dispose = true);

    static void setStageMargin(double margin) { stageMargin_ = margin; }

    void setBackground(Ref<DisplayObject> skin);
    /// Pictures that point up, right, down and left.
    void setArrows(Ref<DisplayObject> up, Ref<DisplayObject> right, Ref<DisplayObject> down, Ref<DisplayObject> left);
    void setPadding(const Padding& padding);

protected:
    void enteredStage() override;
    void layout() override;

private:
    void onStageTouch(Event& event);
    Side sideFor(const Rect& origin, Point bubble, const Rect& all) const;

    static inline double stageMargin_ = 16;
    Ref<DisplayObject> content_, background_, up_, right_, down_, left_;
    SkinSlot skin_, arrow_;
    Weak<DisplayObject> origin_;
    Side wished_ = Side::Any;
    Padding padding_;
};

} // namespace rt
