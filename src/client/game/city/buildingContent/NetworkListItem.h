#pragma once

#include "client/baseUI/RowView.h"

namespace game {

/// A member of the alliance, with the button that sends him resources.
class NetworkListItem : public RowView {
public:
    static constexpr double HEIGHT = 124;

    explicit NetworkListItem(Value member);

protected:
    void made() override;

private:
    void help();

    const Value member_;
};

} // namespace game
