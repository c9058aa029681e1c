#pragma once

#include <string>

#include "client/baseUI/RowView.h"

namespace rt {
class Button;
}

namespace game {

/// One request for help: who asks for what, and how many have helped. The player's own has no button.
class HelpItem : public RowView {
public:
    static constexpr double HEIGHT = 130;

    explicit HelpItem(Value request);

protected:
    void made() override;

private:
    std::string wish() const;
    void help();

    const Value request_;
    Ref<Button> button_;
};

} // namespace game
