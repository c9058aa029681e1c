#pragma once

#include <functional>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace game {

/// Points to the right, or down while its row is open.
class FoldArrow : public Container {
public:
    void setOpen(bool open);

protected:
    void made() override;

private:
    Ref<DisplayObject> image_;
};

/// A row that shows more below itself after a tap, and hides it after the next:
///
///     const auto arrow = make<FoldArrow>();
///     head->setSide(arrow);
///     return make<FoldRow>(head, arrow, [march] { return FoldRow::troops(march["bullets"]); });
///
/// Buttons in the head keep their touches. A list measures the row anew by itself.
class FoldRow : public LayoutGroup {
public:
    using Content = std::function<Ref<DisplayObject>()>;

    /// `arrow` stands somewhere in the head. `content` is called at the first opening.
    FoldRow(Ref<DisplayObject> head, Ref<FoldArrow> arrow, Content content);

    bool isOpen() const { return isOpen_; }
    void setOpen(bool open);

    /// The troops of a march, `[{id, count}, ...]`, under their title.
    static Ref<DisplayObject> troops(const Value& bullets);

protected:
    void made() override;

private:
    void onTouch(Event& event);

    const Ref<DisplayObject> head_;
    const Ref<FoldArrow> arrow_;
    const Content makeContent_;
    Ref<DisplayObject> content_;
    bool isOpen_ = false;
};

} // namespace game
