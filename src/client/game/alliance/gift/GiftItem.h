#pragma once

#include <string>

#include "client/baseUI/RowView.h"
#include "runtime/controls/LiveRow.h"

namespace rt {
class Button;
class Label;
} // namespace rt

namespace game {

/// A gift of the alliance: what is in it, or how long it can still be opened.
class GiftItem : public RowView, public LiveRow {
public:
    static constexpr int BOX_NOT_RECEIVED = 1;
    static constexpr int BOX_RECEIVED = 2;
    static constexpr int BOX_EXPRIED = 3;

    /// The gift screen counts `remainTime` down in an unopened gift.
    explicit GiftItem(Value data);

    void rowChanged() override;

protected:
    void made() override;

private:
    std::string about() const;
    std::string contents() const;
    void act();

    const Value gift_;
    const int level_; ///< of the alliance's gifts as the row was made: it says what this one adds
    Ref<Label> text_;
    Ref<Button> button_;
};

} // namespace game
