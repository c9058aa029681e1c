#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// A line of facts: what it is, perhaps an icon, and the value.
class LabelItem : public Container {
public:
    /// The title ends, and the value begins, around `titleWidth`.
    LabelItem(std::string title, double titleWidth, double valueWidth);

    void setValue(const std::string& value);
    /// A picture of the atlas "common"; an empty name takes it away.
    void setIcon(const std::string& name);

protected:
    void made() override;

private:
    std::string title_;
    double titleWidth_, valueWidth_;
    Ref<Label> value_;
    Ref<DisplayObject> icon_;
};

} // namespace game
