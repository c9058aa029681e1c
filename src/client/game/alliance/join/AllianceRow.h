#pragma once

#include <functional>
#include <string>

#include "client/Using.h"
#include "runtime/data/Value.h"
#include "runtime/display/Container.h"

namespace game {

/// An alliance in the lists that players choose from.
class AllianceRow : public Container {
public:
    static constexpr double WIDTH = 606, HEIGHT = 250;

    AllianceRow(const Value& alliance, std::string power);

    /// A button that joins the alliance or applies to it, whichever it wants. `first` runs before that, and may end the row.
    void offerToJoin(std::function<void()> first = {});

protected:
    void made() override;

private:
    void addBox(const char* icon, const std::string& text, double x, double y, double width);
    void addLine(const std::string& text, double y, std::uint32_t color, bool bold);

    const Value alliance_;
    const std::string power_;
};

} // namespace game
