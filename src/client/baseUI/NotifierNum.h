#pragma once

#include "client/Using.h"
#include "runtime/display/Container.h"

namespace rt {
class Label;
}

namespace game {

/// The red number on tabs and buttons, "···" above 99, hidden at 0.
class NotifierNum : public Container {
public:
    int num() const { return num_; }
    void setNum(int num);

protected:
    void made() override;

private:
    int num_ = 0;
    Ref<Label> label_;
};

} // namespace game
