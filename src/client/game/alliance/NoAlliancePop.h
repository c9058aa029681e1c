#pragma once

#include <string>

#include "client/Using.h"
#include "runtime/controls/Layout.h"

namespace rt {
class Button;
}

namespace game {

/// What an alliance is good for, over a button that leads to one: a panel of its own, 640 wide, or a part of another.
class NoAlliancePop : public LayoutGroup {
public:
    static constexpr const char* JOIN = "加入联盟";
    static constexpr const char* CLOSE = "Close";

    explicit NoAlliancePop(double contentH = 510) : contentH(contentH) {}

    const double contentH; ///< height of the panel

    std::string buttonText() const; ///< as it is shown
    /// The key of its text, which also says what the button does: `JOIN`, the usual one, or `CLOSE`.
    void setButtonText(std::string key);

protected:
    void initialize() override;

private:
    void createBenefits();
    void press();

    std::string buttonKey_ = JOIN;
    Ref<Button> button_;
};

} // namespace game
