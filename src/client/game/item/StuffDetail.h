#pragma once

#include "client/baseUI/RowView.h"

namespace game {

/// A material that came out of a box or of recycling.
class StuffDetail : public RowView {
public:
    /// `data`: the material's id, quality and num.
    explicit StuffDetail(const Value& data);

protected:
    void made() override;

private:
    int id_, quality_, num_;
};

} // namespace game
