#pragma once

#include <functional>

#include "client/baseUI/RowView.h"

namespace rt {
class Label;
}

namespace game {

/// The rows of "needs and gives", for whatever is built, researched, crafted, trained or produced:
///
///     NeedRow::building(5, 3, hasIt, [this] { goTo(5); })
///     NeedRow::resource(CostData::COSTFOOD, 1200, [this] { sellFood(); })
///     NeedRow::reward("reward/add_power", $("Power"), "+120")
///
/// A need that is met bears a tick; one that isn't, the button that leads to what is missing.
class NeedRow {
public:
    using Action = std::function<void()>;

    /// Any condition. `text` is markup. Without an action, an unmet one bears a cross.
    static Ref<RowView> condition(const Ref<DisplayObject>& icon, const std::string& text, bool met,
                                  const std::string& label = {}, Action action = {});
    static Ref<RowView> building(int buildingId, int level, bool met, Action go);
    /// `key` as in `CostData`; "owned/needed" of the player's stock.
    static Ref<RowView> resource(const std::string& key, double needed, Action getMore);
    static Ref<RowView> item(int itemId, double needed, Action getMore);
    /// What comes of it; the value may be empty.
    static Ref<RowView> reward(const std::string& picture, const std::string& name, const std::string& value);

    static Ref<RowView> reward(const Ref<DisplayObject>& picture, const std::string& text, int size = 20);

    /// Markup of "owned/needed", red where it isn't enough.
    static std::string amounts(double owned, double needed);
    /// A wrapping text for such a row, which gives it the room that is free.
    static Ref<Label> text(const std::string& markup);
};

} // namespace game
