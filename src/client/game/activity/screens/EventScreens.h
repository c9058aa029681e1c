#pragma once

#include "client/core/BaseScreen.h"
#include "client/game/activity/ActivityData.h"

namespace game {

/// One event: all about it, and its past.
class EventScreen : public BaseScreen {
public:
    static constexpr int BAR_INFO = 0;
    static constexpr int BAR_RECORDS = 1;

    using BaseScreen::BaseScreen;

    void applyProperties(const Value& properties) override;
    /// Shows the chosen tab. What the tabs hold is made once.
    void updateView() override;

protected:
    void assetsLoaded() override;
    void onDispose() override;
    virtual Ref<LayoutGroup> createDetail() const = 0;

    Ref<ActivityData> data;

private:
    int tab_ = BAR_INFO;
    Ref<ScrollContainer> area_;
    Ref<LayoutGroup> detail_, history_;
};

class PersonalActivityScreen : public EventScreen {
public:
    PersonalActivityScreen();

protected:
    Ref<LayoutGroup> createDetail() const override;
};

class AllianceActivityScreen : public EventScreen {
public:
    AllianceActivityScreen();

protected:
    Ref<LayoutGroup> createDetail() const override;
};

} // namespace game
