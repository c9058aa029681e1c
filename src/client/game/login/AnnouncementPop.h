#pragma once

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Label;
class ScrollText;
} // namespace rt

namespace game {

/// The announcement that the server keeps, asked for as the pop-up opens.
class AnnouncementPop : public LayoutGroup {
public:
    AnnouncementPop();

    void closePop();

protected:
    void initialize() override;

private:
    void showNews(const Value& data);

    Ref<Label> noNews_;
    Ref<ScrollText> text_;
};

} // namespace game
